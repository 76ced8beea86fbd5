import { signal } from '@preact/signals';
import { expect, test } from 'vitest';
import * as frame from './frame.ts';
import { refs } from './refs.ts';
import { stillness } from './stillness.ts';
import { ManualTime } from './testing/manualTime.ts';
import { find, frames, lift, middleOf, move, press, show } from './testing/views.tsx';
import { oneFinger, pan, type Touch, tap } from './touch.ts';
import { ViewKey } from './ViewKey.ts';

const box = (left: number, top = 100) =>
  ({ position: 'absolute', left: `${left}px`, top: `${top}px`, width: '100px', height: '100px' }) as const;

function noting() {
  const notes: string[] = [];
  const note = (name: string) => (touch?: Touch) =>
    void notes.push(touch ? `${name} ${Math.round(touch.local.x)},${Math.round(touch.local.y)}` : name);
  return { notes, note };
}

test('a finger stays with the view that it pressed, through scaled parents and beyond its edges', async () => {
  const { notes, note } = noting();
  const outer = noting();
  const ref = pan({ down: note('down'), update: note('update'), end: note('end') });
  await show(
    <div ref={pan({ down: outer.note('outer') })} style={{ ...box(50), transform: 'scale(2)' }}>
      <div ref={ref} style={{ width: '50px', height: '50px' }} />
    </div>,
  );
  await press({ x: 20, y: 70 });
  await move({ x: 300, y: 700 });
  await lift();
  expect(notes).toEqual(['down 10,10', 'update 150,325', 'end 150,325']);
  expect(outer.notes).toEqual([]);
});

test('two views each follow a finger of their own, and a second finger on one of them counts for none', async () => {
  const { notes, note } = noting();
  const views = ['a', 'b'].map((name, i) => (
    <div
      key={name}
      ref={pan({ down: note(`${name} down`), update: note(`${name} update`), end: note(`${name} end`) })}
      style={box(i * 150)}
    />
  ));
  await show(views);
  await press({ x: 10, y: 110 }, 0);
  await press({ x: 160, y: 110 }, 1);
  await press({ x: 20, y: 120 }, 2);
  await move({ x: 190, y: 150 }, 1);
  await lift(2);
  await lift(0);
  await lift(1);
  expect(notes).toEqual(['a down 10,10', 'b down 10,10', 'b update 40,50', 'a end 10,10', 'b end 40,50']);
});

test('a finger on the edge of a view belongs to it, also where a button is near', async () => {
  const { notes, note } = noting();
  await show(
    <>
      <div ref={pan({ down: note('letters') })} style={box(50)} />
      <button type="button" ref={tap({ down: note('button') })} style={box(50, 205)} />
    </>,
  );
  await press({ x: 100, y: 199 });
  await lift();
  expect(notes).toEqual(['letters 50,99']);
});

test('a view drawn anew keeps its finger; one that goes is told so, and nothing after it', async () => {
  const { notes, note } = noting();
  const round = signal(1);
  const View = () =>
    round.value < 3 ? (
      <div ref={pan({ update: note(`update ${round}`), end: note('end'), removed: note('removed') })} style={box(0)} />
    ) : null;
  await show(<View />);
  await press({ x: 10, y: 110 });
  round.value = 2;
  await frames();
  await move({ x: 20, y: 120 });
  expect(notes).toEqual(['update 2 20,20']);
  round.value = 3;
  await frames();
  await lift();
  expect(notes.slice(1)).toEqual(['removed']);
});

test('a finger is still heard of when what it touched in the view has gone', async () => {
  const told: string[] = [];
  await show(
    <div data-key="button" style="width: 80px; height: 80px" ref={tap({ up: () => told.push('up') })}>
      <div data-key="ring" style="height: 80px" />
    </div>,
  );
  await press(middleOf(find('button')));
  find('ring').remove();
  await lift();
  expect(told).toEqual(['up']);
});

test('a tap forgives a thumb that rolls, and ends when the finger drags away or a list takes it', async () => {
  const { notes, note } = noting();
  const list = { ...box(0, 0), height: '300px', overflow: 'scroll', touchAction: 'pan-y' } as const;
  await show(
    <div style={list}>
      <div ref={tap({ up: note('up'), cancel: note('cancel') })} style={box(0)} />
      <div style={{ height: '2000px' }} />
    </div>,
  );
  await press({ x: 90, y: 110 });
  await move({ x: 105, y: 110 });
  await lift();
  await press({ x: 90, y: 110 });
  await move({ x: 130, y: 110 });
  await lift();
  await press({ x: 50, y: 180 });
  await move({ x: 50, y: 160 });
  await move({ x: 50, y: 130 });
  await lift();
  expect(notes).toEqual(['up 105,10', 'cancel', 'cancel']);
});

test('a touch that closes a page does nothing to what comes to light below it', async () => {
  const isOpen = signal(true);
  const View = () => (
    <>
      <input type="checkbox" style={box(0)} />
      <input style={box(100)} />
      {isOpen.value && <div ref={tap({ up: () => (isOpen.value = false) })} style={{ ...box(0), width: '200px' }} />}
    </>
  );
  const time = new ManualTime(0);
  await show(<View />);
  const [check, field] = frame.element().querySelectorAll('input');
  for (const isMeant of [false, true]) {
    for (const x of [50, 150]) {
      isOpen.value = !isMeant;
      await frames();
      await press({ x, y: 150 });
      await lift();
      await frames(2);
      await time.advance(1000);
    }
    expect([check?.checked, document.activeElement === field]).toEqual([isMeant, isMeant]);
  }
});

test('an area for one finger keeps the others from what lies in it, and tells of them', async () => {
  const { notes, note } = noting();
  const others: boolean[] = [];
  const key = new ViewKey('area');
  await show(
    <div
      ref={refs(
        key.ref,
        oneFinger((isDown) => others.push(isDown)),
      )}
      style={{ ...box(0), width: '300px' }}
    >
      <div ref={pan({ down: note('a') })} style={box(0, 0)} />
      <div ref={pan({ down: note('b') })} style={box(150, 0)} />
    </div>,
  );
  expect(find('area').offsetWidth).toBe(300);
  await press({ x: 10, y: 110 }, 0);
  await press({ x: 160, y: 110 }, 1);
  await lift(1);
  await lift(0);
  await press({ x: 160, y: 110 });
  await lift();
  expect(notes).toEqual(['a 10,10', 'b 10,10']);
  expect(others).toEqual([false, true, false, false]);
});

test('work that nobody waits for waits for a lifted finger', async () => {
  const time = new ManualTime(0);
  const came: string[] = [];
  await show(<div ref={pan({})} style={box(0)} />);
  await press({ x: 10, y: 110 });
  stillness().then(() => came.push('work'));
  await time.advance(1000);
  came.push('lift');
  await lift();
  await time.advance(500);
  expect(came).toEqual(['lift', 'work']);
});
