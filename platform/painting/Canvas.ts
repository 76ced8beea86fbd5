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

  close(): void {
    this.element.remove();
    post({ closedStage: this.number });
  }
}
