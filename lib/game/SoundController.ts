import { signal } from '@preact/signals';
import { assetUrl } from '../../platform/assets.ts';
import { wait } from '../../platform/clock.ts';
import { getLocalImage } from '../../platform/localImage.ts';
import { AnimationController } from '../../platform/motion/AnimationController.ts';
import * as sound from '../../platform/sound.ts';
import * as Log from '../core/Log.ts';
import * as Analytics from '../core/tracking/Analytics.ts';
import * as GameController from './GameController/index.ts';
import { type Screen, screens, type Track } from './screens.ts';

const MOST_AT_ONCE = 11;

const files: Readonly<Record<Track, string>> = { llp: 'llp_bgm.mp3', game_screen: 'bgm_main.mp3' };

/** The scale that a swipe climbs. */
const notes = Array.from({ length: 12 }, (_, i) => `letter_connect_${i + 1}.mp3`);

/** What mustn't be late the first time, in the order of a first puzzle. Its words have up to four letters. */
const firstSounds = [
  'button_tap.mp3',
  ...notes.slice(0, 4),
  'valid_word.mp3',
  'invalid_word.mp3',
  'puzzle_complete.mp3',
  'wisdom_blob_flying.mp3',
  'progress_bar.mp3',
  ...notes.slice(4),
];

/** In ms. What comes later than that would answer a touch of which the player doesn't think any more. */
const LATEST = 1000;

/** How many seconds `letter_connect_1.mp3` takes. */
const FIRST_LETTER = 0.472;

/** Volumes, from 0 to 1. The music's files are quiet themselves: an iPhone plays every track as loud as it is. */
export const otherSoundsLevel = signal(1);
export const bgMusicSoundLevel = signal(1);

export const isGameInBackGround = signal(false);

const music = new Map<Track, sound.Music>();
let lastScreen: Screen | '' = '';
let playing = 0;

/** A packaged sound by its name, or a downloaded one by its path on the device. */
function getSoundAsset(name: string): string {
  return name.startsWith('/') ? (getLocalImage(name) ?? '') : assetUrl(`assets/sounds/${name}`);
}

export async function initAudioPlayers(): Promise<void> {
  try {
    for (const track of ['llp', 'game_screen'] as const) {
      music.set(track, await sound.loadMusic(getSoundAsset(files[track])));
    }
    // The first screen may have come before its music, or before the touch that lets a page sound.
    sound.isAllowed.subscribe(() => playMusic(lastScreen));
    await prepare(firstSounds);
    await sound.skipSilence(getSoundAsset('letter_connect_1.mp3'), FIRST_LETTER);
  } catch (error) {
    Analytics.logException(error);
  }
}

/** Loads effects in advance, so that they play without delay. */
export function prepare(names: string[]): Promise<void> {
  return sound.prepare(names.map(getSoundAsset));
}

/** In ms. What is cut off at once clicks. */
const FADING = 250;

/** Plays an effect, which fades when its `end` has come; one too many at once is left out. */
export async function playSound(name: string, end?: Promise<unknown>): Promise<void> {
  if (!GameController.shouldPlaySounds.peek() || isGameInBackGround.peek() || playing >= MOST_AT_ONCE) return;
  playing++;
  try {
    const effect = await Promise.race([sound.loadEffect(getSoundAsset(name)), wait(LATEST)]);
    if (!effect) return;
    effect.volume = otherSoundsLevel.peek();
    await effect.play();
    end?.then(() => fade(effect));
    await effect.ended;
  } catch (error) {
    // A browser lets nothing sound before the first touch.
    Log.d(`sound error: ${error}`);
  } finally {
    playing--;
  }
}

function fade(effect: sound.Effect): void {
  const controller = new AnimationController(FADING, { value: 1 });
  const volume = effect.volume;
  controller.onValue((value) => {
    effect.volume = volume * value;
  });
  controller.reverse();
}

/** One note higher with each letter; after the last note it stays there. Without a letter there is none. */
export function playWordFormedLetterSound(letters: number): void {
  const note = notes[Math.min(letters, notes.length) - 1];
  if (note) playSound(note);
}

/** The music that belongs to a screen. Each piece goes on where it was. */
export function playMusic(screen: Screen | ''): void {
  lastScreen = screen;
  if (!isMusicWanted()) return;
  const wanted = trackOf(screen);
  for (const [track, player] of music) {
    if (track !== wanted) player.pause();
  }
  if (wanted) play(wanted);
}

function isMusicWanted(): boolean {
  return GameController.shouldPlayMusic.peek() && !isGameInBackGround.peek();
}

function trackOf(screen: Screen | ''): Track | undefined {
  return screen ? screens[screen].music : undefined;
}

function play(track: Track): void {
  const player = music.get(track);
  if (!player || player.isPlaying) return;
  player.volume = bgMusicSoundLevel.peek();
  // The browser may still refuse: the next screen tries again.
  player.play().catch(() => {});
}

/** The app goes into the background, or an advert comes. */
export function stopBgMusic(): void {
  for (const player of music.values()) {
    if (player.isPlaying) player.pause();
  }
}

/** The music goes on where it was, or begins when the settings have brought it back. */
export function resumeBgMusic(): void {
  const track = trackOf(lastScreen);
  if (track && isMusicWanted()) play(track);
}

/** The settings' switch. */
export function muteBgMusic(): void {
  for (const player of music.values()) player.stop();
}
