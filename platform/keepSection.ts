import type { Section } from './record.ts';

/** Stands in for a feature that isn't built yet: its saved section goes back as it came. */
export function keepSection() {
  let kept: Section = {};
  return {
    loadData(section: Section): void {
      kept = section;
    },
    saveData: (): Section => kept,
  };
}
