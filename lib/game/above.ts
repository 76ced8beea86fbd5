import type { Section } from '../../platform/record.ts';
import type { PuzzleData } from './model/PuzzleData.ts';
import type { Screen } from './screens.ts';

/** A feature that keeps something in the saved game. */
export interface Keeper {
  saveData(): Section;
  loadData(section: Section): void;
}

/** The fields of the saved game that belong to one feature each. */
export type SectionName = {
  [Name in keyof PuzzleData]: Section extends PuzzleData[Name] ? Name : never;
}[keyof PuzzleData];

export type Sections = Readonly<Record<SectionName, Keeper>>;

/** What the running game needs from the floors above it. */
interface Above {
  sections: Sections;
  /** Applies what the servers have set, here and in every feature. */
  updateRuntimes(): void;
  /** A page comes; its transition takes so many milliseconds. */
  handleNewScreen(name: Screen | '', duration: number): void;
  /** The player goes by another name or picture. */
  handleProfileChange(change: { name?: string; picture?: string }): void;
  /** The countries are known. */
  handleCountries(): void;
  /** A puzzle has been loaded. */
  handlePuzzle(answerWords: readonly string[], id: number): void;
  /** The day's quote and date, by which the rows name its puzzle. */
  getQuoteIdForToday(): number;
  getDateIdForToday(): string;
}

export let above: Above;

export function handOver(given: Above): void {
  above = given;
}
