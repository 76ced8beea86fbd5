// Not built yet.
import type { Section } from '../../../../platform/record.ts';

export function handleNativeCall(_message: Section): void {}
