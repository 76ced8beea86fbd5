import * as User from '../../core/identity/User/index.ts';
import * as Log from '../../core/Log.ts';
import * as Track from '../../core/tracking/Track/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../GameController/index.ts';
import { triggerFirebaseEvent } from './analytics.ts';

/** The attribution service knows each milestone by a token of its own. */
const tokens: Readonly<Record<string, string>> = {
  install_launch: 'a7k2pd',
  dau: 'f3x9qm',
  retention_days_1: 'c8r4tw',
  retention_days_2: 'h1v6zn',
  retention_days_3: 'm5b0yg',
  retention_days_7: 'q2e7js',
  puzzle_clear_1: 't9u3kc',
  puzzle_clear_3: 'w4o8xf',
  puzzle_clear_5: 'z6i1hr',
  puzzle_clear_10: 'b0l5vd',
  puzzle_clear_12: 'd3n9qa',
  puzzle_clear_15: 'g7s2me',
  puzzle_clear_20: 'j1y6pw',
  puzzle_clear_25: 'l8c4tz',
  puzzle_clear_30: 'n5f0xk',
  puzzle_clear_40: 'p2h7ru',
  puzzle_clear_50: 's9j3vb',
  puzzle_clear_60: 'v4m8yo',
  puzzle_clear_70: 'x6q1di',
};

/** Tells the services that count installs, days and solved puzzles. Most days and puzzles are no milestone. */
export function triggerEvents(event: string, value?: number): void {
  const eventName = value === undefined ? event : `${event}_${value}`;
  const eventToken = tokens[eventName];
  if (!eventToken) return;
  Log.d(`Trigger adjust event, ${event} ${eventToken}`);
  const refid = User.getTrackingId();
  const duration = String(Util.getCurrentTimestamp() - GameController.puzzleData.installTime);
  Util.makeNativeCall('gameSpecific', { a: 'adjustEvent', refid, eventToken, eventName, duration });
  Track.trackCounterImmediate('adjust_event', eventName);
  if (event === 'puzzle_clear') triggerFirebaseEvent(`Puzzle_${value}_cleared`);
  if (event === 'retention_days') triggerFirebaseEvent(`D${value}_retained_user`);
}
