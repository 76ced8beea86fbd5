import { spawn } from 'node:child_process';
import { on, once } from 'node:events';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, relative, resolve } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { expect, test } from 'vitest';

/** Says its process id until it ends. When its terminal is gone, it can't. */
const WAIT = `
  const fail = () => process.stdout.emit('error', Object.assign(new Error('No terminal'), { code: 'EIO' }));
  export const main = () => new Promise(() => setInterval(() => console.log('pid', process.pid), 100));
  process.on('SIGHUP', fail);`;

test('a command ends with the npm that has started it, however that ends, and in the background not with its terminal', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'command-'));
  const command = relative(import.meta.dirname, join(folder, 'wait'));
  const line = `node ${resolve('tools/run.mjs')} ${command}`;
  await writeFile(join(folder, 'wait.ts'), WAIT);
  await writeFile(join(folder, 'package.json'), JSON.stringify({ scripts: { [command]: line } }));
  const start = (program: string, ...args: string[]) => {
    const started = spawn(program, args, {
      cwd: folder,
      detached: true,
      env: { ...process.env, npm_lifecycle_event: command },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    return { started, end: once(started.stdout, 'close').then(() => 'ended') };
  };
  const startNpm = async () => {
    const { started, end } = start('npm', 'run', command);
    for await (const [text] of on(started.stdout, 'data')) {
      const [, pid] = `${text}`.match(/^pid (\d+)/m) ?? [];
      if (pid) return { npm: started, pid: Number(pid), end };
    }
    throw new Error('It has said nothing');
  };

  for (const signal of ['SIGTERM', 'SIGKILL'] as const) {
    const { npm, end } = await startNpm();
    npm.kill(signal);
    expect([signal, await Promise.race([end, setTimeout(3000)])]).toEqual([signal, 'ended']);
  }
  // Its shell has gone before it looks for it.
  expect(await Promise.race([start('sh', '-c', `${line} &`).end, setTimeout(5000)])).toBe('ended');

  const { npm, pid, end } = await startNpm();
  process.kill(-Number(npm.pid), 'SIGHUP');
  expect(await Promise.race([end, setTimeout(1500)])).toBe(undefined);
  process.kill(pid);
  await end;
  await rm(folder, { recursive: true });
});
