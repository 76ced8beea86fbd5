import type { ComponentChildren } from 'preact';
import { expect, test } from 'vitest';
import * as frame from '../../../../platform/frame.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, lift, press } from '../../../../platform/testing/views.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import * as GameContent from '../../../game/GameContent.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPCountryData from '../../../game/model/LLPCountryData.ts';
import { tiny } from '../../../testing/content.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as ScreenTransition from '../../ScreenTransition.ts';
import { LandingPageRevamp } from '../landing/LandingPageRevamp.tsx';

/** Twenty countries of ten levels each. */
async function open(level: number, below?: ComponentChildren) {
  const countries = Array.from({ length: 20 }, (_, i) => ({ i: i + 1, cc: 'IT', c: `c${i + 1}`, pc: 10, bc: 'OR' }));
  LLPCountryData.markDataLoaded(JSON.stringify(countries.map((country) => ({ ...country, co: 10 * country.i }))));
  GameController.puzzleData.currentPuzzle = level;
  const { time } = await showInGame(below);
  await navigation.preload('ProgressionViewScreen');
  navigation.push(ScreenTransition.progressionViewScreenRoute());
  await time.advance(1000);
  const list = frame.element().querySelector<HTMLElement>('[data-scrolls]');
  if (!list) throw new Error('There is no list');
  return { time, list, texts: () => [...list.querySelectorAll('[data-row]')].map((row) => row.textContent) };
}

test('tells which countries are done, how far the player is, and where the others begin', async () => {
  const { texts } = await open(11);
  expect(texts().slice(0, 3)).toEqual(['C1', 'C20/10', 'C3Level 21']);
});

test('opens at the current country', async () => {
  const { list } = await open(75);
  expect(-list.scrollTop).toBe(Positioning.getDefaultHeightDim(4 * 310));
});

test('above the last country it says that more will come', async () => {
  const { list, texts } = await open(201);
  list.scrollTop = -list.scrollHeight;
  await frames(2);
  expect(texts().slice(-2)).toEqual(['C20', 'More puzzles coming soon!']);
});

test('a second tap on Back is not one on the button that lies below, which opens a puzzle', async () => {
  GameContent.markDataLoaded(JSON.stringify([tiny]));
  const { time } = await open(11, <LandingPageRevamp />);
  const { x, top } = find('ctaButton').getBoundingClientRect();
  const both = frame.pointAt(x + 100, top + 3);
  for (const _ of [1, 2]) {
    await press(both);
    await lift();
  }
  expect(navigation.current()?.view).toBe('Shown');
  await time.advance(900);
  await press(both);
  await lift();
  expect(navigation.current()?.view).toBe('GameScreen');
});
