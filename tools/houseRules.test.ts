import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { faultsIn } from './houseRules.ts';

const folders = ['platform', 'wire', 'lib', 'vexo', 'taviq', 'host', 'server', 'tools', 'play'];

test('every file keeps to the rules of the house', async () => {
  const files = folders.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
  );
  // Tests and what helps them bring the whole world together.
  const sources = files.filter((file) => /\.tsx?$/.test(file) && !/\.test\.|\/testing\//.test(file));
  const faults = await Promise.all(['index.ts', ...sources].map((file) => faultsIn(file, readFileSync(file, 'utf8'))));
  expect(faults.flat()).toEqual([]);
});

test.each([
  ['lib/a/B.ts', `import { C } from './C.ts'; class B extends C {}`],
  ['lib/a/B.ts', `import * as C from './C.ts'; const b = { c: [C.one] };`],
  ['lib/a/B.ts', `import { c } from './C.ts'; function b() { return c(); } export const d = b();`],
  ['lib/a/B.ts', `import { C } from './C.ts'; class B { c = new C(); } export const b = new B();`],
  ['lib/a/B.tsx', `import { C } from './C.tsx'; const icon = <C />;`],
  ['vexo/a/B.ts', `import { kind } from './C.ts'; const b = kind.empty();`],
  ['lib/a/B.ts', `import { C } from '../../vexo/a/C.ts'; class B extends C {}`],
  ['lib/a/B.ts', `export const open = () => import('./C.tsx');`],
  ['lib/a/B.ts', `import { CState } from './CState.ts'; export const open = () => new CState();`],
  ['lib/a/B.ts', `import { host } from '../../host/index.ts'; export { host };`],
  ['lib/game/B.ts', `import { c } from '../widgets/C.ts'; export { c };`],
  ['lib/features/a/B.ts', `export const open = () => import('../../C.ts');`],
  ['platform/a.ts', `export * from '../lib/a/B.ts';`],
])('%s may not say: %s', async (path, source) => {
  expect(await faultsIn(path, source)).toHaveLength(1);
});

test('what is only used later may come from everywhere', async () => {
  const source = `
    import { signal } from '@preact/signals';
    import { text } from '../../platform/record.ts';
    import type { Type } from '../../host/index.ts';
    import { C, type D } from './C.ts';
    export { C };
    const kind: Type | D = text;
    const maker = () => new C(kind);
    class B { C = 1; field = new C(); static C = signal(maker); method() { return { C: C.C }; } }
    export const b = () => new B();`;
  expect(await faultsIn('lib/a/B.ts', source)).toEqual([]);
});
