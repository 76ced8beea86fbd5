import type { Cell, Pixels } from '../painting/painter.ts';
import { hasWorker, post } from '../painting/threads.ts';
import { breathe } from '../stillness.ts';
import { type AnimationFile, type Drawing, type Film, picturesIn } from './film.ts';

const inMemory = 16;
let count = 0;
let sheets: Sheet[] = [];

/** The pictures of a film's variant, on one bitmap: one for each would take far longer to make. */
export class Sheet {
  readonly number = ++count;
  private wanted = 0;
  private made = 0;
  private readonly waiting = new Set<() => void>();

  private constructor(
    private readonly film: Film,
    private readonly variant: string,
  ) {}

  static of(film: Film, variant: string): Sheet {
    const sheet = sheets.find((sheet) => sheet.film === film && sheet.variant === variant) ?? new Sheet(film, variant);
    // The last used come last; a canvas keeps what it shows of one that is given up.
    sheets = [...sheets.filter((other) => other !== sheet), sheet];
    if (sheets.length > inMemory) sheets.shift()?.close();
    return sheet;
  }

  /**
   * Makes it anew if it has too few pixels to a unit, though not at every step of a growing view, and tells when a
   * sharper one is there. Without anybody to tell, it takes its time.
   */
  sharpen(pixels: number, isSettled: boolean, ready?: () => void): void {
    const isTooSmall = pixels > this.wanted * (isSettled ? 1.1 : 2.5);
    if (isTooSmall) this.wanted = pixels;
    if (ready && this.made < this.wanted) this.waiting.add(ready);
    if (isTooSmall) this.make(pixels).catch((error) => console.warn('No pictures for an animation:', error));
  }

  private close(): void {
    this.wanted = 0;
    post({ closedSheet: this.number });
    this.tell();
  }

  private async make(pixels: number): Promise<void> {
    const { file, pictures } = this.film;
    const arts = new Map<string, Element>();
    const defs = new Set<string>();
    const cells: Cell[] = [];
    const shown = picturesIn(this.film, this.variant);
    // An animation that runs already would come many frames late.
    const letFingersThrough = async () => this.waiting.size > 0 || (await breathe());
    let [svg, left, top, bottom, right] = ['', 0, 0, 0, 0];
    for (const [index, { drawing, color }] of pictures.entries()) {
      if (!shown.has(index)) continue;
      await letFingersThrough();
      const picture = read(drawing, file, arts);
      const [width, height] = picture.box.slice(2).map((length) => Math.ceil(length * pixels));
      if (left + width > 2048) [left, top] = [0, bottom];
      const place = `x="${left}" y="${top}" width="${width}" height="${height}" viewBox="${picture.viewBox}"`;
      svg += `<svg ${place} preserveAspectRatio="none" color="${color}">${withOwnIds(picture.markup, index)}</svg>`;
      defs.add(picture.defs);
      cells[index] = [left, top, width, height, ...picture.box];
      left += width + 2;
      right = Math.max(right, left);
      bottom = Math.max(bottom, top + height + 2);
    }
    const colors = file.variants?.[this.variant]?.colors ?? {};
    const inside = [...defs, svg].join('').replace(/#\w{6}/g, (old) => colors[old] ?? old);
    await letFingersThrough();
    const image = new Image();
    const whole = `<svg xmlns="http://www.w3.org/2000/svg" width="${right}" height="${bottom}">${inside}</svg>`;
    image.src = `data:image/svg+xml,${encodeURIComponent(whole)}`;
    await image.decode();
    const isFree = !hasWorker || !stallsOnBitmaps();
    const picture = isFree ? await createImageBitmap(image) : pixelsOf(image);
    if (pixels !== this.wanted) {
      if (picture instanceof ImageBitmap) picture.close(); // a sharper one is on its way, or nobody needs it any more
      return;
    }
    post({ sheet: this.number, picture, cells }, [picture instanceof ImageBitmap ? picture : picture.bytes]);
    this.made = pixels;
    this.tell();
  }

  private tell(): void {
    for (const ready of this.waiting) ready();
    this.waiting.clear();
  }
}

/** WebKit halts the page for up to a second while a bitmap goes to a worker. Mere pixels go at once. */
const stallsOnBitmaps = () => navigator.vendor.startsWith('Apple');

function pixelsOf(image: HTMLImageElement): Pixels {
  const canvas = document.createElement('canvas');
  const { width, height } = Object.assign(canvas, { width: image.width, height: image.height });
  const context = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
  context.drawImage(image, 0, 0);
  const bytes = context.getImageData(0, 0, width, height).data.buffer as ArrayBuffer;
  // Otherwise its memory stays taken until there is too little.
  canvas.width = 0;
  return { width, bytes };
}

interface Picture {
  markup: string;
  /** What the markup refers to and may share with others. */
  defs: string;
  viewBox: string;
  /** Around the pivot, in the animation's units. */
  box: readonly [number, number, number, number];
}

const parse = (svg: string) => new DOMParser().parseFromString(svg, 'image/svg+xml').documentElement;

function read(drawing: Drawing, file: AnimationFile, arts: Map<string, Element>): Picture {
  const { svg = '', art = '', part, pivot, scale = 1, box } = drawing;
  let markup = [svg].flat().join('');
  let defs = [file.defs ?? ''].flat().join('');
  let drawn = box;
  const text = file.art?.[art];
  if (text) {
    const picture = arts.get(art) ?? parse(text);
    arts.set(art, picture);
    drawn ??= picture.getAttribute('viewBox')?.split(' ').map(Number) as unknown as Drawing['box'];
    markup = (part ? picture.querySelector(`#${part}`)?.outerHTML : picture.innerHTML) ?? '';
    defs += picture.querySelector('defs')?.outerHTML ?? '';
  }
  const [x, y, width, height] = drawn ?? [0, 0, 0, 0];
  const [pivotX, pivotY] = pivot ?? [x + width / 2, y + height / 2];
  return {
    markup,
    defs,
    viewBox: [x, y, width, height].join(' '),
    box: [(x - pivotX) * scale, (y - pivotY) * scale, width * scale, height * scale],
  };
}

/** Drawings are written apart and may use the same ids. */
function withOwnIds(markup: string, index: number): string {
  const ids = new Set([...markup.matchAll(/\bid=["']([\w-]+)/g)].map(([, id]) => id));
  return markup.replace(/(\bid=["']|#)([\w-]+)/g, (all, before, id) => (ids.has(id) ? `${before}${id}.${index}` : all));
}
