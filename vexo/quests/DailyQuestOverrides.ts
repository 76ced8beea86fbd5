// Not built yet.

import type { Section } from '../../platform/record.ts';

export function loadDQOptimisationData(_overrides: Section): void {}
export function updateDQOptimisationData(_request: Section): void {}
