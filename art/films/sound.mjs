/*
 * The films' sound, played by the game's own band: a little tune that all films share, each on other instruments, and
 * over it what happens in the film. A quaver lasts 0.2 s.
 */

import {
  air,
  bell,
  bottle,
  felt,
  mallet,
  pitch,
  pluck,
  RATE,
  room,
  shaker,
  tick,
} from '../../tools/sounds/instruments.mjs';

const band = { bell, bottle, felt, mallet, pluck, shaker, tick };

const QUAVER = 0.2;
const CHORDS = {
  F: 'F2 C3 A3 C4 F4',
  Dm: 'D3 A3 D4 F4 A4',
  Bb: 'Bb2 F3 Bb3 D4 F4',
  C: 'C3 G3 C4 D4 G4',
  Gm: 'G2 F3 Bb3 D4 G4',
};
const BARS = ['F', 'Dm', 'Bb', 'C', 'F', 'Dm', 'Gm', 'F'];
const TUNE =
  'C5 . F5 . A5 . G5 . | F5 . . . D5 . . . | . . . . F4 . A4 . | G4 . . . . . . . | . . . . A4 . C5 . | D5 . . . . . . . | D5 . F5 . G5 . A5 . | F5+A5 . . . . . . .';

/** Plays the score and gives both ears' samples in turn. */
export async function render({ lead, low, title, cues }, seconds) {
  const [left, right, sent] = [0, 0, 0].map(() => new Float32Array(seconds * RATE));

  const play = ([
    instrument,
    notes,
    { at = 0, every = QUAVER, gain = 1, ring = 1, strength = 0.6, pan = 0, echo = 0.35, seconds: last, peak } = {},
  ]) => {
    const beats = instrument === 'air' ? [notes] : notes.replaceAll('|', ' ').trim().split(/\s+/);
    beats.forEach((beat, n) => {
      if (beat === '.' || !beat) return;
      const sounds =
        instrument === 'air'
          ? [air(beat.split(' ').map(pitch), strength, last, peak)]
          : beat.split('+').map((note) => band[instrument](pitch(note), strength, ring));
      const start = Math.round((at + n * every) * RATE);
      const [toLeft, toRight] = [Math.cos(((pan + 1) * Math.PI) / 4), Math.sin(((pan + 1) * Math.PI) / 4)];
      for (const sound of sounds)
        for (let i = 0; i < sound.length && start + i < sent.length; i++) {
          const value = sound[i] * gain;
          left[start + i] += value * toLeft;
          right[start + i] += value * toRight;
          sent[start + i] += value * echo;
        }
    });
  };

  const picked = BARS.map((chord, n) => {
    const notes = CHORDS[chord].split(' ');
    return n === 7
      ? `${notes[0]}+${notes[2]}+${notes[4]} . . . . . . .`
      : [0, 2, 3, 4, 1, 3, 4, 3].map((i) => notes[i]).join(' ');
  });
  play([low, picked.join(' '), { gain: 0.3, ring: 0.5, pan: -0.3 }]);
  play([lead, TUNE, { gain: 0.34, pan: 0.3 }]);
  play(['shaker', Array(44).fill('C8').join(' '), { at: 1.6, gain: 0.1, pan: 0.5 }]);
  play(['bell', 'F5+A5 C6', { at: title + 0.2, gain: 0.4 }]);
  for (const cue of cues) play([cue[0], cue[1], { ...cue[2], gain: 0.75 * (cue[2].gain ?? 1) }]);

  const back = room(sent, 1.1);
  const ears = [left, right].map((ear, n) => ear.map((value, i) => Math.tanh(0.8 * (value + back[n][i]))));
  const most = Math.max(...ears.map((ear) => ear.reduce((loudest, value) => Math.max(loudest, Math.abs(value)), 0)));
  const result = new Float32Array(2 * sent.length);
  for (let i = 0; i < sent.length; i++) {
    const swell =
      Math.min(1, i / (0.25 * RATE)) * Math.sin((Math.PI / 2) * Math.min(1, (sent.length - 1 - i) / (0.9 * RATE)));
    for (const n of [0, 1]) result[2 * i + n] = ((0.55 * ears[n][i]) / most) * swell;
  }
  return Buffer.from(result.buffer);
}
