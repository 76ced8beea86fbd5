/*
 * Renders the game's sounds and encodes them with ffmpeg: node tools/sounds/build.mjs [name …]
 */

import { spawn } from 'node:child_process';
import { join } from 'node:path';
import * as effects from './effects.mjs';
import { air, dice, pitch, RATE, room } from './instruments.mjs';
import * as music from './music.mjs';

/** In decibels, for each group of effects. The music brings its own. */
const LOUDNESS = { touches: -20.5, events: -17, celebrations: -15.5 };

const huntSounds = [
  'build_appear',
  'object_reveal',
  'stage_complete_unlock',
  'stage_complete',
  'new_stage',
  'reward_collect',
  'user_collected_letters',
];

const beats = (notes) => notes.replaceAll('|', ' ').trim().split(/\s+/);
const fader = (decibels) => 10 ** (decibels / 20);

/** Notes already played, since a piece repeats most of them. */
const played = new Map();
function play(instrument, note, strength, ring) {
  const force = Math.round(strength * 16) / 16;
  const key = [instrument.name, note, force, ring].join();
  if (!played.has(key)) played.set(key, instrument(pitch(note), force, ring));
  return played.get(key);
}

/**
 * Finds out what sounds when, where and how loud. A part may say: `at` which second it begins, `every` how many seconds
 * its notes come, its `gain`, with how much `strength` it is played, how long it may `ring` (1 is the instrument's own
 * length), how much `echo` it gets; in a piece also its place from left (-1) to right (1) with `pan`, how far its high
 * notes stand to the right of its low ones with `wide`, and after how many notes a `pedal` damps them all.
 * `loose` is how far a player may stray, in seconds.
 */
function read([instrument, notes, how = {}], pace, loose, chance) {
  const { at = 0, every = pace, gain = 1, pan = 0, wide = 0, strength = 0.7, ring = 1, echo = 0.3, pedal } = how;
  if (instrument === air) {
    const sound = air(notes.split(' ').map(pitch), strength, how.seconds, how.peak);
    return [{ sound, at, gain, pan, echo, until: Infinity }];
  }
  return beats(notes).flatMap((beat, n) =>
    (beat === '.' ? [] : beat.split('+')).map((note) => {
      const soft = note === note.toLowerCase() ? 0.7 : 1;
      const force = strength * soft * (1 + loose * 8 * (chance() - 0.5));
      return {
        sound: play(instrument, note, force, ring),
        at: at + n * every + loose * chance(),
        gain: gain * force,
        pan: pan + wide * Math.log2(pitch(note) / 262),
        echo,
        until: pedal ? (Math.floor(n / pedal) + 1) * pedal * every : Infinity,
      };
    }),
  );
}

/** Plays all parts together in a room and answers with what reaches each ear. */
function perform(parts, { every, echoes, loose = 0 }) {
  const chance = dice(parts.length);
  const sounds = parts.flatMap((part) => read(part, every, loose, chance));
  const damping = 0.2;
  const ends = sounds.map(({ sound, at, until }) => Math.min(at + sound.length / RATE, until + damping));
  const length = Math.ceil((Math.max(...ends) + echoes) * RATE);
  const [left, right, sent] = [0, 0, 0].map(() => new Float32Array(length));

  sounds.forEach(({ sound, at, gain, pan, echo, until }, n) => {
    const start = Math.round(at * RATE);
    const end = Math.floor(ends[n] * RATE) - start;
    const held = (until - at) * RATE;
    const angle = ((Math.max(-1, Math.min(1, pan)) + 1) * Math.PI) / 4;
    const toLeft = gain * Math.cos(angle);
    const toRight = gain * Math.sin(angle);
    for (let i = 0; i < end; i++) {
      const value = i < held ? sound[i] : sound[i] * (1 - (i - held) / (damping * RATE));
      left[start + i] += value * toLeft;
      right[start + i] += value * toRight;
      sent[start + i] += value * gain * echo;
    }
  });

  const back = room(sent, echoes);
  return [left, right].map((ear, n) => ear.map((value, i) => value + back[n][i]));
}

/** A second-order filter, by its five numbers. */
function filter(sound, [b0, b1, b2, a1, a2]) {
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  return sound.map((x) => {
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    return y;
  });
}

/** The ear's liking for the upper middle (ITU-R BS.1770), and a phone's speaker, which loses what lies below 300 Hz. */
const EAR = [1.53084, -2.65098, 1.16908, -1.66366, 0.7126];
const SPEAKER = [0.97023, -1.94045, 0.97023, -1.93957, 0.94134];

/** How loud the loudest stretch of so many seconds is, in decibels. */
function loudness(channels, seconds) {
  const heard = channels.map((channel) => filter(filter(channel, EAR), SPEAKER));
  const stretch = Math.round(seconds * RATE);
  let energy = 0;
  let most = 0;
  for (let i = 0; i < heard[0].length; i++) {
    for (const channel of heard) energy += channel[i] ** 2 - (i < stretch ? 0 : channel[i - stretch] ** 2);
    most = Math.max(most, energy);
  }
  return 10 * Math.log10(most / stretch) - 0.7;
}

const peakOf = (sound) => sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);

/** Brings a sound to its loudness, with the slight warmth of a tape that is driven a little. */
function level(channels, target, seconds) {
  const drive = 0.5 / Math.max(...channels.map(peakOf));
  const warm = channels.map((channel) => channel.map((value) => Math.tanh(value * drive)));
  const gain = fader(target - loudness(warm, seconds));
  return warm.map((channel) => channel.map((value) => value * gain));
}

/** Lets the last moments of a sound fade to nothing. */
function fade(sound, seconds) {
  const length = seconds * RATE;
  for (let i = 0; i < length; i++) sound[sound.length - 1 - i] *= Math.sin((Math.PI / 2) * (i / length)) ** 2;
  return sound;
}

/**
 * An effect makes its impression within a fifth of a second: that much of it is levelled. It ends where it can no longer
 * be heard, since the game lets only eleven play at once.
 */
function effect(parts, target) {
  const [left, right] = perform(parts, { every: 0.07, echoes: 0.8 });
  const [sound] = level([left.map((value, i) => (value + right[i]) / 2)], target, 0.2);
  const faint = peakOf(sound) * fader(-42);
  const end = sound.findLastIndex((value) => Math.abs(value) > faint);
  return [fade(sound.slice(0, end + 0.04 * RATE), 0.08)];
}

/**
 * A piece is levelled as a whole. It begins after a moment and ends in a breath of silence, so it can simply be repeated:
 * whatever an mp3 or its player adds between two rounds only makes the breath a little longer.
 */
function piece({ parts, seconds, loudness: target }) {
  const every = seconds / Math.max(...parts.map(([, notes]) => beats(notes).length));
  const before = 0.1 * RATE;
  const channels = perform(parts, { every, echoes: 1.4, loose: 0.012 }).map((channel) => {
    const result = new Float32Array(seconds * RATE);
    result.set(channel.subarray(0, result.length - before), before);
    return fade(result, 0.7);
  });
  return level(channels, target, seconds);
}

function encode(file, channels, rate) {
  const samples = new Float32Array(channels[0].length * channels.length);
  for (let i = 0; i < samples.length; i++) samples[i] = channels[i % channels.length][Math.floor(i / channels.length)];
  const input = ['-f', 'f32le', '-ar', RATE, '-ac', channels.length, '-i', 'pipe:0'];
  const output = ['-c:a', 'libmp3lame', '-b:a', rate, '-compression_level', 0, file];
  const ffmpeg = spawn('ffmpeg', ['-v', 'error', '-y', ...input, ...output], { stdio: ['pipe', 'inherit', 'inherit'] });
  ffmpeg.on('exit', (status) => (process.exitCode ||= status));
  ffmpeg.stdin.end(Buffer.from(samples.buffer));
}

const packaged = join(import.meta.dirname, '../../assets/sounds');
/** A mini-game fetches its own. */
const letterHunt = join(import.meta.dirname, '../../server/content/qv_core_web/letterhunt/staging/sounds');
const fileOf = (name) => join(huntSounds.includes(name) ? letterHunt : packaged, `${name}.mp3`);

const wanted = process.argv.slice(2);
const asked = ([name]) => !wanted.length || wanted.includes(name);
for (const [group, sounds] of Object.entries(effects))
  for (const [name, parts] of Object.entries(sounds).filter(asked))
    encode(fileOf(name), effect(parts, LOUDNESS[group]), '96k');
for (const [name, score] of Object.entries(music).filter(asked)) encode(fileOf(name), piece(score), '64k');
