// Not built yet.
import type { Pack } from './catalogue.ts';

export function show(_pid: string, _pack: Pack | undefined): void {}
