import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { expect, test } from 'vitest';

test('a command ends with the npm that has started it, and in the background not with its terminal', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'command-'));
  await writeFile(
    join(folder, 'wait.ts'),
    'export const main = () => new Promise(() => setInterval(() => console.log(process.pid), 100));',
  );
  const command = relative(import.meta.dirname, join(folder, 'wait'));
  const start = async () => {
    // As npm does. The second command keeps the shell from becoming the first one.
    const shell = spawn('sh', ['-c', `node tools/run.mjs ${command}; true`], {
      detached: true,
      env: { ...process.env, npm_lifecycle_event: command },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    const [pid] = await once(shell.stdout, 'data');
    return { shell, pid: Number(pid), end: once(shell.stdout, 'close').then(() => 'ended') };
  };

  const stopped = await start();
  stopped.shell.kill();
  expect(await Promise.race([stopped.end, setTimeout(3000)])).toBe('ended');

  const left = await start();
  process.kill(-Number(left.shell.pid), 'SIGHUP');
  expect(await Promise.race([left.end, setTimeout(1000)])).toBe(undefined);
  process.kill(left.pid);
  await left.end;
  await rm(folder, { recursive: true });
});
