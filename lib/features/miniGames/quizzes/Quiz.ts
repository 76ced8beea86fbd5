import { wait } from '../../../../platform/clock.ts';
import type { FieldsOf, Heard, Said } from '../../../../platform/contractTypes.ts';
import * as files from '../../../../platform/files.ts';
import type { ViewName } from '../../../../platform/navigation/index.ts';
import { int, type Kind, layout, may, type Of, real, text } from '../../../../platform/record.ts';
import { addressOf } from '../../../../platform/remoteImage.ts';
import { StoredRecord } from '../../../../platform/StoredRecord.ts';
import { GuessRightWord, GuessTheClue } from '../../../core/downloads/packs.ts';
import * as Log from '../../../core/Log.ts';
import { pathOf } from '../../../core/storage/FileManager.ts';
import * as Analytics from '../../../core/tracking/Analytics.ts';
import * as Util from '../../../core/Util/index.ts';
import { folderOf } from '../common/content.ts';
import { renewed } from '../common/renewed.ts';

interface Pack<Puzzle> {
  loadPuzzles(): Promise<void>;
  getPuzzleAtIndex(index: number): (Puzzle & { puzzleIndex: number }) | undefined;
}

/** In ms. So long a bad network holds up a game, which can also be played without its pictures. */
const PATIENCE = 4000;

const arrival = (picture: string) =>
  new Promise<void>((resolve) => void addressOf(picture).subscribe((address) => address && resolve()));

/** What differs from game to game. */
interface Settings<Puzzle, Progress, Picture> {
  name: 'VirezOdaruv' | 'GuessTheBlank';
  title: string;
  view: ViewName;
  progress: Kind<Progress>;
  /** On the content server. */
  pictures: readonly Picture[];
  pack(): Pack<Puzzle>;
}

/** What the app may set. */
const config = layout({
  /** In seconds, for one puzzle of those against the clock. */
  eventTime: may('eventTime', int, 5),
  tournamentName: may('tournamentName', text),
  fontFamily: may('fontFamily', text, 'Inter'),
} satisfies FieldsOf<Said<'VirezOdaruv'>>);

/** A game that asks one thing after the other, as the app around the game knows it. */
class Quiz<Puzzle, Progress extends { curPuzzle: number }, Picture extends string> {
  config: Readonly<Of<typeof config>>;
  puzzle: Puzzle | undefined;
  /** Nobody has played it on this device yet. */
  isFirstTime = false;
  private readonly progress: StoredRecord<Progress>;
  private loading: Promise<void> | undefined;
  private initDone = false;

  constructor(private readonly settings: Settings<Puzzle, Progress, Picture>) {
    this.config = { ...config.empty(), tournamentName: settings.title };
    this.progress = new StoredRecord(() => this.path(), settings.progress);
  }

  private path(): string {
    return pathOf(`${this.settings.name}Data.json`);
  }

  handleNativeCall(message: Heard<'VirezOdaruv' | 'GuessTheBlank'>): void {
    Log.d(`${this.settings.name}: handling message from native ${message.action}`);
    if (message.action === 'init') this.init();
    if (message.action === 'open') this.open();
    if (message.action === 'config') this.config = renewed(config, this.config, message);
  }

  /** Tells the app when the puzzles are there. Without them, the next call tries again. */
  private async init(): Promise<void> {
    if (this.initDone || this.loading) return;
    const { name, pack } = this.settings;
    try {
      this.loading = pack().loadPuzzles();
      await this.loading;
      await this.fetchPictures();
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

  private async fetchPictures(): Promise<void> {
    const arrivals = this.settings.pictures.map((picture) => arrival(this.addressOf(picture)));
    await Promise.race([Promise.all(arrivals), wait(PATIENCE)]);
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

  /** The picture's address for the page, as soon as it has come from the content server. */
  getImage(picture: Picture): string {
    return addressOf(this.addressOf(picture)).value;
  }

  private addressOf(picture: Picture): string {
    return folderOf(this.settings.name.toLowerCase(), 'images') + picture;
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
  pictures: [
    'home_bg.webp',
    'score_plate.png',
    'answer_open.png',
    'answer_right.png',
    'answer_wrong.png',
    'ladder_marker.png',
    'ladder_rung.png',
    'ladder_rung_reached.png',
    'gift_box.png',
    'popup_bg.png',
    'htp_01.png',
    'htp_02.png',
    'htp_03.png',
    'htp_04.png',
  ],
  pack: () => GuessRightWord,
});

/** Which word is meant? */
export const clues = new Quiz({
  name: 'GuessTheBlank',
  title: 'Guess The Clue',
  view: 'GuessTheBlankApp',
  progress: layout({ curPuzzle: may('curPuzzle', int) }),
  pictures: ['home_bg.webp', 'shuffle_icon.png'],
  pack: () => GuessTheClue,
});

export function handleNativeCall(message: Heard<'VirezOdaruv' | 'GuessTheBlank'>): void {
  (message.route === 'VirezOdaruv' ? spelling : clues).handleNativeCall(message);
}
