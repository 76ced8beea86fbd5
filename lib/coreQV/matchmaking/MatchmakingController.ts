// Not built yet.
import type { Section } from '../../../platform/record.ts';

export async function init(): Promise<void> {}
export function handleNativeCall(_message: Section): void {}
