import { expect, test } from 'vitest';
import { runPatiently } from './runPatiently.ts';

test('a command that stands still is ended with all that it has started, and a slow one is not', async () => {
  await runPatiently('for i in 1 2 3 4 5 6; do echo $i; sleep 0.2; done', 1000);
  // The second one is in a process group of its own, as browsers are.
  const detach = "require('child_process').spawn('sleep', ['60'], { detached: true, stdio: 'inherit' })";
  const still = runPatiently(`echo begun; sleep 60 & node -e "${detach}"`, 1000);
  // Its output closes when the last process has gone.
  await expect(still).rejects.toMatchObject({ ended: 'It stood still', stdout: 'begun\n' });
});

test('so is what it starts while it is being ended', async () => {
  const still = runPatiently('while sleep 0.001; do sleep 300 & done', 500);
  await expect(still).rejects.toMatchObject({ ended: 'It stood still' });
});

test('so is one that prints without end', async () => {
  await expect(runPatiently('yes & sleep 60')).rejects.toMatchObject({ ended: 'It printed without end' });
});
