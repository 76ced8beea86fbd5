import { useState } from 'preact/hooks';
import { getLocalImage } from '../../../../platform/localImage.ts';
import { placeOf } from '../../../../platform/measure.ts';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Path } from '../../../../platform/motion/Path.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { type Ref, whileShown } from '../../../../platform/refs.ts';
import * as Positioning from '../../../core/Positioning.ts';
import { type Asset, getLetterHuntAssetPath } from './LetterHuntConfig.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';
import type { LetterRef } from './LetterHuntController/progress.ts';
import type { Flight, LetterHuntHomeState } from './LetterHuntHomeState.ts';
import css from './Words.module.css';

interface Props {
  state: LetterHuntHomeState;
  /** Leaves out all other words. */
  only?: number;
}

/** The current stage's words, a tile for each letter. */
export function Words({ state, only }: Props) {
  LetterHuntController.watched();
  const rows = LetterHuntController.stageGrid;
  const { side, height } = measures(rows);
  return (
    <section class={css.words} style={{ '--side': `${side}px`, height: `${height}px` }}>
      {rows.map((row, x) => (
        <p key={x} class={css.row}>
          {[...row].map((character, y) => {
            const letter = LetterHuntController.letterAt(x, y);
            const isShown = letter && (only === undefined || only === letter.wordIndex);
            return isShown ? (
              <Tile key={y} state={state} letter={letter} character={character} />
            ) : (
              <span key={y} class={css.tile} />
            );
          })}
        </p>
      ))}
    </section>
  );
}

/** As the design measures. Tiles fill the screen's width, but all rows together are no higher than this. */
const HIGHEST = 400;

function measures(rows: readonly string[]) {
  const wide = (Positioning.width.value - 16) / (rows[0]?.length ?? 1) - 4;
  const highest = Positioning.getValueInPixel(HIGHEST);
  const isHigh = wide * rows.length > highest;
  const side = isHigh ? highest / rows.length - 8 : wide;
  return { side, height: (isHigh ? highest : wide * rows.length) + (rows.length + 1) * 8 + 16 };
}

interface TileProps {
  state: LetterHuntHomeState;
  letter: LetterRef;
  character: string;
}

function Tile({ state, letter, character }: TileProps) {
  const known = LetterHuntController.getLetterState(letter);
  const flight = state.flights.value.find((flight) => LetterHuntController.isSame(flight.letter, letter));
  const { collected, free } = LetterHuntController.letters;
  return (
    <span class={css.tile} style={faceOf('tile_bg.png')}>
      {flight && <FlyingLetter flight={flight} character={character} />}
      {!flight && known === collected && <b style={faceOf('tile_filled.png')}>{character}</b>}
      {!flight && known === free && <b style={faceOf('tile_free.png')}>{character}</b>}
    </span>
  );
}

const faceOf = (picture: Asset) => ({
  backgroundImage: `url(${getLocalImage(getLetterHuntAssetPath(picture))})`,
});

function FlyingLetter({ flight: { isGift, run }, character }: { flight: Flight; character: string }) {
  const [way] = useState(() => (isGift ? fromBag(run) : moves({ scale: () => 6 - 5 * run.value })));
  return (
    <b class={css.flying} style={faceOf(isGift ? 'tile_free.png' : 'tile_filled.png')} ref={way}>
      {character}
    </b>
  );
}

const giftSize = passing({ 0: 0, 300: 2, 850: 2, 1000: 1 }, linear);

/** Up out of the bag in the screen's middle, around, and down onto the tile. */
function fromBag(run: AnimationController): Ref {
  return whileShown((letter) => {
    const { center } = placeOf(letter);
    const unit = Positioning.getDefaultHeightDim(1);
    const side = center.x > Positioning.width.peek() / 2 ? unit : -unit;
    const [x, y] = [Positioning.width.peek() / 2 - center.x, Positioning.height.peek() / 2 - center.y];
    const way = new Path([
      { x, y },
      { x: x + 300 * side, y: y - 1000 * unit },
      { x: x + 600 * side, y: y + 100 * unit },
      { x: 0, y: 0 },
    ]);
    const move = moves({
      transform() {
        const place = way.at(Math.min(1, run.ms / 850));
        return `translate(${place.x}px, ${place.y}px) scale(${giftSize(run.ms)})`;
      },
    });
    return move(letter);
  });
}
