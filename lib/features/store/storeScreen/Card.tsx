import type { ComponentChildren } from 'preact';
import * as SoundController from '../../../game/SoundController.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { PriceButton } from '../OfferViews.tsx';
import css from './Card.module.css';

interface Props {
  pid: string;
  /** As the phone's store writes it. Without one there is no button. */
  price: string | undefined;
  onBuy: () => void;
  class: string;
  /** Gives the button its place, and another size than 400 × 120. */
  priceClass: string;
  children: ComponentChildren;
}

/** Something to buy, wherever it is touched. A finger on the button doesn't reach the card, so that one tap buys once. */
export function Card({ pid, price, onBuy, class: name, priceClass, children }: Props) {
  const buy = () => {
    SoundController.playSound('button_tap.mp3');
    onBuy();
  };
  return (
    <section class={name} data-key={pid} ref={QVGestureDetector.tap({ up: buy })}>
      {children}
      {price !== undefined && (
        <PriceButton class={`${css.price} ${priceClass}`} onTap={onBuy}>
          {price}
        </PriceButton>
      )}
    </section>
  );
}
