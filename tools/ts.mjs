// Lets Node.js 20 run the project's TypeScript: node --import ./tools/ts.mjs FILE.ts
import { register } from 'node:module';

register('./ts-hooks.mjs', import.meta.url);
