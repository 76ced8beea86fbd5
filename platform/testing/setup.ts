import { vi } from 'vitest';

// All test files run in one process. Without this, a game that an earlier file has started would hear this file's host.
vi.resetModules();

/** Node.js has none of a browser's storage: every test file begins on an empty device. */
const [{ setDisk }, { TestDisk }] = await Promise.all([import('../files.ts'), import('./disk.ts')]);
setDisk(new TestDisk());
