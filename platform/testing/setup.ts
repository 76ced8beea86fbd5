import { setDisk } from '../files.ts';
import { TestDisk } from './disk.ts';

/** Node.js has none of a browser's storage: every test file begins on an empty device. */
setDisk(new TestDisk());
