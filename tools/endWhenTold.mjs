import { execSync } from 'node:child_process';

/**
 * Lets a command end when whoever has started it is told to. npm tells only its shell, which ends alone, or nobody when it is
 * killed. And what a shell's `&` has put into the background outlives its terminal.
 */
export function endWhenTold(command) {
  const { env, pid, ppid } = process;
  const processes = readProcesses();
  const own = processes.get(pid);
  let isLeftAlone = false;

  // As a container's first process, Node.js ignores these unless somebody listens.
  const end = (_, number) => process.exit(128 + number);
  process.on('SIGINT', end).on('SIGTERM', end);
  // A closing terminal takes npm and its shell along. Of a `nohup`, Node.js keeps nothing.
  const stay = () => {
    isLeftAlone = true;
  };
  process.on('SIGHUP', own && !own.state.includes('+') ? stay : end);
  for (const output of [process.stdout, process.stderr]) output.on('error', ignoreClosedTerminal);

  if (env.npm_lifecycle_event !== command) return;
  const parent = processes.get(ppid);
  const npm = /^(\S*\/)?(ba|da|z)?sh$/.test(parent?.name) ? parent.parent : ppid;
  // On a busy machine, npm may have ended before this has begun. What it starts is of its own group.
  if (own && processes.get(npm)?.group !== own.group) process.exit();
  // If the terminal has ended it, this hears of that in the same moment.
  const endSoon = () => setTimeout(() => isLeftAlone || process.exit(), 100);
  setInterval(() => isLeftAlone || isRunning(npm) || endSoon(), 500).unref();
}

function ignoreClosedTerminal(error) {
  if (error.code !== 'EIO') throw error;
}

function isRunning(pid) {
  try {
    return process.kill(pid, 0);
  } catch (error) {
    return error.code !== 'ESRCH';
  }
}

/** By their ids. Small containers have no `ps`. */
function readProcesses() {
  try {
    const rows = execSync('ps -eo pid=,ppid=,pgid=,stat=,comm=', { encoding: 'utf8', stdio: 'pipe' }).trim();
    return new Map(rows.split('\n').map(readProcess));
  } catch {
    return new Map();
  }
}

function readProcess(row) {
  const [pid, parent, group, state, ...name] = row.trim().split(/\s+/);
  return [Number(pid), { parent: Number(parent), group, state, name: name.join(' ') }];
}
