import type { Section } from '../../platform/record.ts';
import type { PuzzleData } from './model/PuzzleData.ts';

/** A feature that keeps something in the saved game. */
interface Keeper {
  saveData(): Section;
  loadData(section: Section): void;
}

/** The fields of the saved game that belong to one feature each. */
export type SectionName = {
  [Name in keyof PuzzleData]: Section extends PuzzleData[Name] ? Name : never;
}[keyof PuzzleData];

export type Sections = Readonly<Record<SectionName, Keeper>>;

/** What the running game needs from the features above it. */
interface Above {
  sections: Sections;
}

export let above: Above;

export function handOver(given: Above): void {
  above = given;
}
