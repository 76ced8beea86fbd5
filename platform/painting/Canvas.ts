import { onceShown } from '../clock.ts';
import { post } from './threads.ts';

let count = 0;

/** A canvas that fills an element, for what is posted with its number. */
export class Canvas {
  readonly number = ++count;
  readonly element = document.createElement('canvas');

  constructor(parent: Element) {
    this.element.style.cssText = 'display: block; width: 100%; height: 100%; pointer-events: none';
    parent.append(this.element);
    post({ stage: this.number, canvas: this.element });
  }

  /** Browsers keep the pixels of one that has left the page, up to ten megabytes: first it shrinks, behind all else. */
  close(): void {
    const { element, number } = this;
    element.style.cssText = 'position: fixed; top: 0; z-index: -1; width: 1px; height: 1px';
    document.body.append(element);
    onceShown(() => {
      post({ closedStage: number });
      onceShown(() => element.remove());
    });
  }
}
