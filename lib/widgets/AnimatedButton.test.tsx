import { signal } from '@preact/signals';
import { expect, test } from 'vitest';
import { find, frames, lift, middleOf, move, press, tap } from '../../platform/testing/views.tsx';
import * as GameController from '../game/GameController/index.ts';
import { showInGame } from '../testing/showInGame.tsx';
import { AnimatedButton } from './AnimatedButton.tsx';
import * as QVGestureDetector from './QVGestureDetector.ts';

const place = (left: number, top = 100) =>
  `position: absolute; left: ${left}px; top: ${top}px; width: 100px; height: 100px`;

/** Two buttons side by side that note what they do. */
async function showButtons(settings: Partial<Parameters<typeof AnimatedButton>[0]> = {}) {
  const acted: string[] = [];
  const isShown = signal(true);
  const Buttons = () => (
    <>
      {isShown.value && (
        <div style={place(20)}>
          <AnimatedButton name="a" onTap={() => acted.push('a')} {...settings}>
            <div style="width: 100px; height: 100px" />
          </AnimatedButton>
        </div>
      )}
      <div style={place(200)}>
        <AnimatedButton name="b" onTap={() => acted.push('b')}>
          <div style="width: 100px; height: 100px" />
        </AnimatedButton>
      </div>
    </>
  );
  return { ...(await showInGame(<Buttons />)), acted, isShown };
}

test('two fingers on two buttons: only the first acts, when it lifts, wherever it has slid', async () => {
  const { acted, sounds } = await showButtons();
  await press(middleOf(find('a')), 0);
  await press(middleOf(find('b')), 1);
  expect(sounds.played).toEqual(['assets/sounds/button_tap.mp3']);
  await move({ x: 60, y: 600 }, 0);
  expect(acted).toEqual([]);
  await lift(0);
  await lift(1);
  expect(acted).toEqual(['a']);
  await tap(find('b'));
  expect(acted).toEqual(['a', 'b']);
});

test('a thumb beside a small face still finds the button', async () => {
  const acted: string[] = [];
  await showInGame(
    <div style={place(100)}>
      <AnimatedButton onTap={() => acted.push('small')}>
        <div style="width: 20px; height: 20px" />
      </AnimatedButton>
    </div>,
  );
  await press({ x: 110, y: 145 });
  await lift();
  await press({ x: 110, y: 128 });
  await lift();
  expect(acted).toEqual(['small']);
});

test('a short touch lets the button grow whole and fall back', async () => {
  const { time } = await showButtons();
  const width = () => Math.round(find('a').getBoundingClientRect().width);
  await tap(find('a'));
  await time.advance(165);
  expect(width()).toBe(120);
  await time.advance(165);
  expect(width()).toBe(100);
  expect(time.isFrameRequested).toBe(false);
});

test('a button that goes under the finger, or may not act any more, frees the others', async () => {
  let isDisabled = false;
  const { acted, isShown } = await showButtons({ isButtonTapDisabled: () => isDisabled });
  await press(middleOf(find('a')));
  isDisabled = true;
  await lift();
  await tap(find('b'));
  expect(acted).toEqual(['b']);

  isDisabled = false;
  await press(middleOf(find('a')));
  isShown.value = false;
  await frames();
  expect(GameController.isTouchActive.value).toBe(false);
  await lift();
  await tap(find('b'));
  expect(acted).toEqual(['b', 'b']);
});

test('a list that is scrolled by a button on it presses none', async () => {
  const acted: string[] = [];
  await showInGame(
    <div style="position: absolute; inset: 0; overflow: auto; touch-action: pan-y">
      <AnimatedButton name="a" onTap={() => acted.push('a')}>
        <div style="width: 300px; height: 300px" />
      </AnimatedButton>
      <div style="height: 2000px" />
    </div>,
  );
  await press({ x: 100, y: 250 });
  for (const y of [230, 200, 150]) await move({ x: 100, y });
  await lift();
  expect([acted, GameController.isTouchActive.value]).toEqual([[], false]);
});

test('a swipe that begins while a button is held stays dead', async () => {
  const heard: string[] = [];
  const note = (what: string) => () => void heard.push(what);
  const pan = QVGestureDetector.pan({ down: note('down'), update: note('update'), end: note('end') });
  await showInGame(
    <>
      <div style={place(20, 300)} ref={pan} data-key="grid" />
      <AnimatedButton name="a" onTap={() => {}}>
        <div style="width: 100px; height: 100px" />
      </AnimatedButton>
    </>,
  );
  await press(middleOf(find('a')), 0);
  await press(middleOf(find('grid')), 1);
  await lift(0);
  await move({ x: 90, y: 390 }, 1);
  await lift(1);
  expect(heard).toEqual([]);
  await tap(find('grid'));
  expect(heard).toEqual(['down', 'end']);
});
