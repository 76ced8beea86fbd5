import { useComputed } from '@preact/signals';
import type { ComponentChildren } from 'preact';
import { useMemo } from 'preact/hooks';
import { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { ScrollThumb } from '../../../../platform/lists/ScrollThumb.tsx';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import { type Ref, refs, whileShown } from '../../../../platform/refs.ts';
import * as Util from '../../../core/Util/index.ts';
import type { Round } from './Round.ts';
import css from './TopWordBlock.module.css';

/** From so many letters on, a word takes the place of two. */
const LONG = 10;

/** Keeps the word in sight that the player has just formed. */
class FoundWords extends Owner {
  readonly scroll = new ScrollController();
  private readonly entries = new Map<string, HTMLElement>();

  constructor(round: Round) {
    super();
    this.own(() => this.scroll.dispose());
    // Each by itself: when a refusal goes, the list stays where it is.
    this.effect(() => this.follow(round.found.value.at(-1)));
    this.effect(() => this.follow(round.formed.refusal.value?.repeated));
  }

  entry(word: string): Ref<HTMLElement> {
    return whileShown((element: HTMLElement) => {
      this.entries.set(word, element);
      return () => this.entries.delete(word);
    });
  }

  private follow(word?: string): void {
    if (word) this.after(100, () => this.show(word));
  }

  private show(word: string): void {
    const { offsetTop = 0, offsetHeight = 0 } = this.entries.get(word) ?? {};
    const { offset, viewLength } = this.scroll;
    const isInSight = offsetTop >= offset && offsetTop + offsetHeight <= offset + viewLength;
    if (!isInSight) this.scroll.animateTo(offsetTop + offsetHeight - viewLength, { duration: 250, curve: easeInOut });
  }
}

/** The words that are found, and below them how the round stands. Its children lie behind. */
export function TopWordBlock({ round, children }: { round: Round; children?: ComponentChildren }) {
  const words = useOwned(() => new FoundWords(round));
  const { found, timeLeft, score, game } = round;
  return (
    <section class={css.card}>
      {children}
      <div class={css.words}>
        {found.value.length > 0 ? (
          <ul ref={words.scroll.ref}>
            {found.value.map((word, i) => (
              <FoundWord key={word} word={word} isNewest={i === found.value.length - 1} round={round} words={words} />
            ))}
          </ul>
        ) : (
          <p class={css.invitation}>
            Find as many words as you can in <b>{Util.getFormattedTime(game.config.eventTime)}</b>
          </p>
        )}
        <ScrollThumb scroll={words.scroll} class={css.thumb} />
      </div>
      <div class={css.figures}>
        <p>
          Time <b data-key="roundTime">{Util.getFormattedTime(timeLeft.value)}</b>
        </p>
        <p>
          Points <b data-key="roundPoints">{score}</b>
        </p>
        <p>
          Words <b>{`${found.value.length}/${game.possibleWords.size}`}</b>
        </p>
      </div>
    </section>
  );
}

interface FoundProps {
  word: string;
  isNewest: boolean;
  round: Round;
  words: FoundWords;
}

function FoundWord({ word, isNewest, round: { formed }, words }: FoundProps) {
  const isRepeated = useComputed(() => formed.refusal.value?.repeated === word).value;
  const ref = useMemo(
    () => refs<HTMLElement>(words.entry(word), isNewest ? moves({ scale: () => formed.scale() }) : undefined),
    [isNewest],
  );
  return (
    <li class={word.length >= LONG ? css.long : ''} ref={ref}>
      <span class={isRepeated ? css.repeated : ''}>{word}</span>
    </li>
  );
}
