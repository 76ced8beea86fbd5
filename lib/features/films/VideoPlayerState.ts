import { computed, signal } from '@preact/signals';
import * as navigation from '../../../platform/navigation/index.ts';
import { Owner } from '../../../platform/Owner.ts';
import { whileShown } from '../../../platform/refs.ts';
import * as GameAds from '../adverts/GameAds/index.ts';
import {
  adClickCallback,
  adCloseCallback,
  endBroken,
  endCardClickCallback,
  sendQVXpromoAdsTracking,
} from './showing.ts';

export interface FilmProps {
  video: File;
  endCard: File;
}

/** In milliseconds. Some phones load nothing of a film before a touch. */
const PATIENCE = 3000;

/** A film, a question to whoever wants to leave it, and the picture that stays when it is over. */
export class VideoPlayerState extends Owner {
  readonly stage = signal<'loading' | 'film' | 'question' | 'endCard'>('loading');
  readonly isMuted = signal(false);
  /** The phone has the film wait for a touch. */
  readonly isHeldUp = signal(false);
  private readonly left = signal(0);
  /** In whole seconds. */
  readonly timeLeft = computed(() => Math.floor(this.left.value));
  readonly videoUrl: string;
  readonly endCardUrl: string;
  private video: HTMLVideoElement | undefined;

  constructor({ video, endCard }: FilmProps) {
    super();
    // Some browsers play nothing whose type they aren't told.
    this.videoUrl = this.addressOf(new Blob([video], { type: 'video/mp4' }));
    this.endCardUrl = this.addressOf(endCard);
    this.own(navigation.onBack(() => this.goBack()));
    this.after(PATIENCE, () => {
      this.isHeldUp.value = !this.video?.played.length;
      this.showFilm();
    });
  }

  private addressOf(file: Blob): string {
    const url = URL.createObjectURL(file);
    this.own(() => URL.revokeObjectURL(url));
    return url;
  }

  readonly player = whileShown((element) => {
    const video = element as HTMLVideoElement;
    this.video = video;
    const end = new AbortController();
    const on = (event: string, action: () => void, target: EventTarget = video) =>
      target.addEventListener(event, action, { signal: end.signal });
    on('loadedmetadata', () => this.begin(video));
    on('playing', () => (this.isHeldUp.value = false));
    on('pause', () => {
      this.isHeldUp.value = this.stage.peek() === 'film' && !video.ended && !document.hidden;
    });
    on('timeupdate', () => this.follow(video));
    on('ended', () => this.end());
    on('error', () => {
      // What was watched to its end is paid, even if the phone has dropped the film since.
      if (this.stage.peek() !== 'endCard') endBroken();
    });
    on('visibilitychange', () => (document.hidden ? video.pause() : this.goOn()), document);
    return () => {
      end.abort();
      // Otherwise the browser keeps all of the film.
      video.pause();
      video.removeAttribute('src');
      video.load();
    };
  });

  private begin(video: HTMLVideoElement): void {
    this.follow(video);
    this.track(`view_${this.timeLeft.peek()}`, 'video', false);
    this.showFilm();
  }

  /** The player may want to leave already. */
  private showFilm(): void {
    if (this.stage.peek() === 'loading') this.stage.value = 'film';
    this.goOn();
  }

  private follow({ duration, currentTime }: HTMLVideoElement): void {
    this.left.value = Math.max(0, duration - currentTime);
  }

  /** Until the first touch of a page, browsers play nothing that sounds; some phones that save power play nothing at all. */
  readonly goOn = async (): Promise<void> => {
    const { video } = this;
    if (!video || this.stage.peek() !== 'film' || document.hidden) return;
    try {
      await video.play();
    } catch (error) {
      if ((error as Error).name !== 'NotAllowedError') return;
      this.isHeldUp.value = video.muted;
      if (video.muted) return;
      this.setMuted(true);
      this.goOn();
    }
  };

  private setMuted(isMuted: boolean): void {
    this.isMuted.value = isMuted;
    if (this.video) this.video.muted = isMuted;
  }

  private end(): void {
    this.stage.value = 'endCard';
    // The card leads to a store, and phones may end the game meanwhile.
    GameAds.noteWatched();
    this.track('close_0', 'video');
    sendQVXpromoAdsTracking(false, 'view_0', 'end_card', true);
  }

  private track(action: string, genus: string, isMuted = true): void {
    sendQVXpromoAdsTracking(true, action, genus, isMuted);
  }

  readonly toggleSound = () => {
    const wasMuted = this.isMuted.peek();
    this.setMuted(!wasMuted);
    this.track(`${wasMuted ? 'unmuted' : 'muted'}_${this.timeLeft.peek()}`, 'video');
  };

  /** The store opens, and the film goes on when the player comes back. */
  readonly tapFilm = () => {
    if (this.stage.peek() !== 'film') return;
    adClickCallback({ timeLeft: this.timeLeft.peek(), isMuted: this.isMuted.peek() });
  };

  readonly tapEndCard = endCardClickCallback;
  readonly closeEndCard = () => adCloseCallback({ shouldGrantReward: true });

  readonly askToLeave = () => {
    this.video?.pause();
    this.stage.value = 'question';
    this.track('view_0', 'confirmation_popup');
  };

  readonly resume = () => {
    this.stage.value = 'film';
    this.track(`resume_${this.timeLeft.peek()}`, 'confirmation_popup', this.isMuted.peek());
    this.goOn();
  };

  readonly leave = () => {
    const [timeLeft, isMuted] = [this.timeLeft.peek(), this.isMuted.peek()];
    this.track(`close_${timeLeft}`, 'confirmation_popup', isMuted);
    adCloseCallback({ shouldGrantReward: false, timeLeft, isMuted });
  };

  private goBack(): void {
    const stage = this.stage.peek();
    if (stage === 'question') this.resume();
    else if (stage !== 'endCard') this.askToLeave();
  }
}
