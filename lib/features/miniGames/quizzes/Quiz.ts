import * as files from '../../../../platform/files.ts';
import type { ViewName } from '../../../../platform/navigation/index.ts';
import { int, type Kind, layout, may, type Of, real, type Section, text } from '../../../../platform/record.ts';
import { StoredRecord } from '../../../../platform/StoredRecord.ts';
import { GuessRightWord, GuessTheClue } from '../../../core/downloads/packs.ts';
import * as Log from '../../../core/Log.ts';
import { pathOf } from '../../../core/storage/FileManager.ts';
import * as Analytics from '../../../core/tracking/Analytics.ts';
import * as Util from '../../../core/Util/index.ts';
import { folderOf } from '../common/content.ts';

interface Pack<Puzzle> {
  loadPuzzles(): Promise<void>;
  getPuzzleAtIndex(index: number): (Puzzle & { puzzleIndex: number }) | undefined;
}

/** What differs from game to game. */
interface Settings<Puzzle, Progress> {
  name: 'VirezOdaruv' | 'GuessTheBlank';
  title: string;
  view: ViewName;
  progress: Kind<Progress>;
  pack(): Pack<Puzzle>;
}

/** What the app may set. */
const config = layout({
  /** In seconds, for one puzzle of those against the clock. */
  eventTime: may('eventTime', int, 5),
  tournamentName: may('tournamentName', text),
  fontFamily: may('fontFamily', text, 'Inter'),
});

/** A game that asks one thing after the other, as the app around the game knows it. */
class Quiz<Puzzle, Progress extends { curPuzzle: number }> {
  config: Readonly<Of<typeof config>>;
  puzzle: Puzzle | undefined;
  /** Nobody has played it on this device yet. */
  isFirstTime = false;
  private readonly progress: StoredRecord<Progress>;
  private loading: Promise<void> | undefined;
  private initDone = false;

  constructor(private readonly settings: Settings<Puzzle, Progress>) {
    this.config = { ...config.empty(), tournamentName: settings.title };
    this.progress = new StoredRecord(() => this.path(), settings.progress);
  }

  private path(): string {
    return pathOf(`${this.settings.name}Data.json`);
  }

  handleNativeCall(message: Section): void {
    Log.d(`${this.settings.name}: handling message from native ${message.action}`);
    if (message.action === 'init') this.init();
    if (message.action === 'open') this.open();
    if (message.action === 'config') this.config = config.read({ ...config.write(this.config), ...message });
  }

  /** Tells the app when the puzzles are there. Without them, the next call tries again. */
  private async init(): Promise<void> {
    if (this.initDone || this.loading) return;
    const { name, pack } = this.settings;
    try {
      this.loading = pack().loadPuzzles();
      await this.loading;
      this.isFirstTime = !files.readText(this.path());
      this.progress.load();
      this.initDone = true;
      Util.makeNativeCall(name, { a: 'initComplete', gameName: name });
    } catch (error) {
      Log.e(`${name}: ${Log.reasonOf(error)}`);
    } finally {
      this.loading = undefined;
    }
  }

  private open(): void {
    if (this.initDone && this.loadPuzzle()) Util.runApp({ view: this.settings.view });
  }

  /** After the last puzzle, the first comes again. */
  loadPuzzle(): boolean {
    const { curPuzzle } = this.progress.data;
    const found = this.settings.pack().getPuzzleAtIndex(curPuzzle);
    if (!found) Log.d(`${this.settings.name}: Unable to find puzzle at index: ${curPuzzle}`);
    else {
      this.puzzle = found;
      this.progress.data.curPuzzle = found.puzzleIndex;
    }
    return found !== undefined;
  }

  /** The player has answered it, in whatever way. */
  completePuzzle(): void {
    this.progress.data.curPuzzle++;
    this.save();
  }

  get saved(): Readonly<Progress> {
    return this.progress.data;
  }

  save(news: Partial<Progress> = {}): void {
    Object.assign(this.progress.data, news);
    this.progress.save().catch(Analytics.logException);
  }

  /** Where the content server has a picture. */
  getImage(file: string): string {
    return folderOf(this.settings.name.toLowerCase(), 'images') + file;
  }
}

/** Which of four is spelled right? */
export const spelling = new Quiz({
  name: 'VirezOdaruv',
  title: 'Virezodaruv',
  view: 'VirezOdaruvApp',
  progress: layout({
    curPuzzle: may('curPuzzle', int),
    highScore: may('highScore', int),
    /** How many rungs of the ladder the player has climbed. */
    drawerCurSelectedRow: may('drawerCurSelectedRow', int),
    /** Where the ladder stands then, in pixels. */
    scrollLastPos: may('scrollLastPos', real),
  }),
  pack: () => GuessRightWord,
});

/** Which word is meant? */
export const clues = new Quiz({
  name: 'GuessTheBlank',
  title: 'Guess The Clue',
  view: 'GuessTheBlankApp',
  progress: layout({ curPuzzle: may('curPuzzle', int) }),
  pack: () => GuessTheClue,
});

export function handleNativeCall(message: Section): void {
  (message.route === 'VirezOdaruv' ? spelling : clues).handleNativeCall(message);
}
