import { exec, execSync } from 'node:child_process';

/** In milliseconds. */
const PATIENCE = 15 * 60_000;
/** In letters. Whatever prints more would do so for good. */
const MOST = 2 ** 26;

/** What came of a line of the shell that has failed. */
export interface Failure extends Error {
  stdout: string;
  stderr: string;
  /** Why it was ended, if it didn't end by itself. */
  ended?: string;
}

/** Runs a line of the shell. One that stands still or never stops talking is ended with all that it has started. */
export function runPatiently(line: string, patience = PATIENCE): Promise<void> {
  const env = { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }) };
  return new Promise((resolve, reject) => {
    let ended: string | undefined;
    let letters = 0;
    const child = exec(line, { env, maxBuffer: Infinity }, (error, stdout, stderr) => {
      clearTimeout(timer);
      if (error) reject(Object.assign(error, { stdout, stderr, ended }));
      else resolve();
    });
    const timer = setTimeout(stop, patience, 'It stood still');
    for (const output of [child.stdout, child.stderr]) {
      output?.on('data', (text: string) => {
        timer.refresh();
        letters += text.length;
        if (letters > MOST) stop('It printed without end');
      });
    }

    function stop(reason: string): void {
      if (ended || !child.pid) return;
      ended = reason;
      end(child.pid);
    }
  });
}

/** Halts the whole family before it ends anybody: whoever still runs may start more, which nobody would find again. */
function end(pid: number): void {
  const halted = new Set<number>();
  for (let found = [pid]; found.length > 0; found = familyOf(pid).filter((member) => !halted.has(member))) {
    for (const member of found) {
      signal(member, 'SIGSTOP');
      halted.add(member);
    }
  }
  for (const member of halted) signal(member, 'SIGKILL');
}

/** A browser has a process group of its own, so each process is looked up by its parent. */
function familyOf(pid: number): number[] {
  const all = execSync('ps -eo pid=,ppid=', { encoding: 'utf8' }).trim().split('\n');
  const pairs = all.map((row) => row.trim().split(/\s+/).map(Number));
  const family = new Set([pid]);
  // Sets also hand out what is added meanwhile.
  for (const parent of family) for (const [own = 0, of] of pairs) if (of === parent) family.add(own);
  return [...family];
}

function signal(pid: number, name: 'SIGSTOP' | 'SIGKILL'): void {
  try {
    process.kill(pid, name);
  } catch {
    // It has just ended by itself.
  }
}
