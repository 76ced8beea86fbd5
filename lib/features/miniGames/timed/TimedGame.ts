import { type Signal, signal } from '@preact/signals';
import type * as Contract from '../../../../platform/contract.ts';
import type { ArgsOf, FieldsOf, Heard, Said } from '../../../../platform/contractTypes.ts';
import {
  anything,
  bool,
  int,
  isMap,
  layout,
  listOf,
  mapOf,
  may,
  type Of,
  parseJson,
  type Section,
  text,
} from '../../../../platform/record.ts';
import { StoredRecord } from '../../../../platform/StoredRecord.ts';
import { payments } from '../../../../wire/miniGames.ts';
import * as Log from '../../../core/Log.ts';
import { pathOf } from '../../../core/storage/FileManager.ts';
import * as Analytics from '../../../core/tracking/Analytics.ts';
import * as Util from '../../../core/Util/index.ts';
import { renewed } from '../common/renewed.ts';
import { checkAndDownloadAssets } from './pictures.ts';
import { type GameName, rules } from './rules.ts';
import type { TimedGameState } from './TimedGameState.ts';

/** What the app sets once for an event. */
const config = layout({
  ticketsRequiredToPlay: may('ticketsRequiredToPlay', int, 1),
  coinsRequiredToPlay: may('coinsRequiredToPlay', int, 5),
  /** In seconds, as the next one. */
  eventTime: may('eventTime', int),
  /** How long nobody may have found a word until a hand shows one. */
  ftuePlayDelay: may('ftuePlayDelay', int, 5),
  tournamentName: may('tournamentName', text),
  fontFamily: may('fontFamily', text, 'Inter'),
} satisfies FieldsOf<Said<'WordSearch'>>);

/** What it tells when it opens the game. */
const opening = layout({
  currentTickets: may('currentTickets', int),
  /** In unix seconds. */
  endTimeStamp: may('endTimeStamp', int),
  miniEventId: may('miniEventId', text),
  puzzleTheme: may('puzzleTheme', text),
} satisfies FieldsOf<Said<'WordSearch'>>);

const offer = layout({
  price: may('icon', int),
  coins: may('curCoins', int),
  isOpen: may('enablePlayAnother', bool),
} satisfies FieldsOf<Said<'WordSearch'>>);

const standing = layout({
  isShown: may('state', bool),
  hasChanged: may('isEligibleForRankChangeAnimation', bool),
  previousRank: may('prevRank', int),
  rank: may('currRank', int),
  previousScore: may('prevScore', int),
  score: may('currScore', int),
  footer: may('lBLiteFootertext', text, 'Place in top 3 ranks to win rewards!'),
  userName: may('userName', text, 'You'),
  /** The best player first. The player's own row is only a place. */
  players: may('leaderBoardData', listOf(layout({ name: may('Username', text), score: may('Score', int) }))),
} satisfies FieldsOf<Contract.Standing>);
export type Standing = Of<typeof standing>;

/** What a round has brought. */
interface Result {
  score: number;
  wordsSolved: number;
  longestWordFound: number;
  invalidWordsCount: number;
}

/** One of the games against the clock, as the app around the game knows it. */
export class TimedGame {
  readonly rules;
  config: Of<typeof config>;
  readonly offer = signal(offer.empty());
  readonly standing = signal(standing.empty());
  /** A ticket has come in, and the player doesn't know it yet. */
  isTicketNew = false;

  letters: readonly string[] = [];
  possibleWords: ReadonlySet<string> = new Set();
  /** Only while the game is open. */
  readonly homeState: Signal<TimedGameState | undefined> = signal();

  private event = opening.empty();
  private beganAt = 0;
  /** "curPuzzle", and whatever other versions of the game have put beside it. */
  private readonly progress: StoredRecord<Section>;
  private isReady = false;
  private preparing: Promise<void> | undefined;

  constructor(readonly name: GameName) {
    this.rules = rules[name];
    const { seconds, title, progressFile } = this.rules;
    this.config = { ...config.empty(), eventTime: seconds, tournamentName: title };
    this.progress = new StoredRecord(() => pathOf(progressFile), mapOf(anything));
  }

  handleNativeCall(message: Heard<GameName>): void {
    const data = parseJson(`${message.data}`);
    switch (message.action) {
      case 'init':
        this.init().catch((error) => Log.e(`${this.name}: can't begin: ${Log.reasonOf(error)}`));
        break;
      case 'open':
        this.open(message);
        break;
      case 'config':
        this.config = renewed(config, this.config, message);
        break;
      case 'update_data':
        this.offer.value = renewed(offer, this.offer.peek(), message);
        break;
      case 'onreward_complete':
        this.playNewGame();
        break;
      case 'lbLite':
        if (isMap(data)) this.standing.value = renewed(standing, this.standing.peek(), data);
        break;
      case 'showToaster':
        if (isMap(data) && typeof data.showToaster === 'boolean') this.isTicketNew = data.showToaster;
    }
  }

  /** Has all on the device that the game needs, and tells the app so. What couldn't be had is tried again the next time. */
  async init(): Promise<void> {
    this.preparing ??= this.prepare().finally(() => {
      this.preparing = undefined;
    });
    await this.preparing;
  }

  private async prepare(): Promise<void> {
    if (this.isReady) return;
    this.progress.load();
    await this.rules.pack().loadPuzzles();
    if (!(await checkAndDownloadAssets(this.name))) return;
    this.isReady = true;
    this.makeNativeCall({ a: 'initComplete', gameName: this.name });
  }

  private open(message: Section): void {
    this.trackOpening('open');
    if (!this.isReady) return;
    this.trackOpening('initialize');
    if (!this.loadPuzzle()) return;
    this.trackOpening('load');
    this.event = renewed(opening, this.event, message);
    this.beganAt = Util.getCurrentTimestamp();
    this.trackSession('start', this.beganAt);
    Util.runApp({ view: 'TimedGameHome', props: { game: this } });
  }

  /** Leaves the game for what was there before. */
  closeApp(): void {
    const now = Util.getCurrentTimestamp();
    this.trackSession('end', now);
    this.trackSession('length', now - this.beganAt);
    Util.closeApp();
  }

  /** The number of the puzzle that is played next, from 0 on. */
  getCurrentPuzzleLevel(): number {
    return Util.safeInt(this.progress.data.curPuzzle);
  }

  /** Whether a hand may show how to play. */
  isFtueAllowed(): boolean {
    return this.getCurrentPuzzleLevel() === 0;
  }

  /** After the last puzzle, the first comes again. */
  loadPuzzle(): boolean {
    const record = this.rules.pack().getPuzzleAtIndex(this.getCurrentPuzzleLevel());
    if (!record) return false;
    this.progress.data.curPuzzle = record.puzzleIndex;
    this.letters = record.puzzle;
    this.possibleWords = record.possibleWords;
    return true;
  }

  /** The round is over: the next puzzle waits, and the app hears of the result. */
  completePuzzle(result: Result): void {
    this.progress.data.curPuzzle = this.getCurrentPuzzleLevel() + 1;
    this.makeNativeCall({
      a: 'handleMiniGamesData',
      eventType: this.name,
      ticketsLeft: this.event.currentTickets,
      ...result,
    });
    this.progress.save().catch(Analytics.logException);
  }

  /** Whether the event still runs, and there is a way to pay for another round. */
  canPlayNewPuzzle(): boolean {
    return Util.getCurrentTimestamp() < this.event.endTimeStamp && this.offer.value.price !== payments.none;
  }

  /** The player has watched the video that pays for another round. */
  private playNewGame(): void {
    const screen = this.homeState.peek();
    if (!this.canPlayNewPuzzle() || !this.loadPuzzle()) {
      Util.showToastMiddle('Unable to complete action. Please try again in some time.');
    } else screen?.beginRound();
  }

  makeNativeCall(news: ArgsOf<GameName>): void {
    Util.makeNativeCall(this.name, news);
  }

  sendTracking(kingdom: string, order: string, family: string, genus: string): void {
    const { miniEventId, puzzleTheme } = this.event;
    Util.sendTracking(kingdom, miniEventId, puzzleTheme, order, family, genus, this.species());
  }

  /** How far it came. */
  private trackOpening(step: string): void {
    if (this.name !== 'WordSearch') this.sendTracking('debug', 'flutter_check', step, this.name);
  }

  private trackSession(what: string, value: number): void {
    Util.sendTracking('session', what, `${value}`, this.name, 'flutter', '', this.species());
  }

  private species(): string {
    return [this.name, this.getCurrentPuzzleLevel(), this.event.puzzleTheme].join();
  }
}
