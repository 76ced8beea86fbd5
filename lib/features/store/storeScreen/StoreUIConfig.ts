import type { PictureName } from '../../../game/QVThemes.ts';
import type { Pack } from '../catalogue.ts';

/** How a picture stands on its pack's card, in the design's lengths. */
interface PackUIData {
  imageName: PictureName;
  /** From the card's left edge for stacks of coins, from the right one for bundles and deals. */
  inset: number;
  width: number;
}

type Pictures = readonly [PackUIData, ...PackUIData[]];

const coinPackImageData: Pictures = [
  { imageName: 'coin_stack_1_2.png', inset: 157, width: 245 },
  { imageName: 'coin_stack_2_2.png', inset: 119, width: 295 },
  { imageName: 'coin_stack_3_2.png', inset: 144, width: 270 },
  { imageName: 'coin_stack_4_2.png', inset: 104, width: 294 },
  { imageName: 'coin_stack_5_2.png', inset: 120, width: 262 },
];
const bundleImageData: Pictures = [
  { imageName: 'coin_bundle_1.png', inset: 71, width: 306 },
  { imageName: 'coin_bundle_2.png', inset: 30, width: 420 },
  { imageName: 'coin_bundle_3.png', inset: 36, width: 415 },
  { imageName: 'coin_bundle_4.png', inset: 36, width: 412 },
  { imageName: 'coin_bundle_5.png', inset: 37, width: 400 },
];
const dealsImageData: Pictures = [
  { imageName: 'coin_chest_blue.png', inset: 31, width: 500 },
  { imageName: 'coin_chest_blue_without_hints.png', inset: 31, width: 500 },
  { imageName: 'coin_chest_red.png', inset: 24, width: 520 },
];

/** The picture that the catalogue names, or the first one when there is no such picture for this kind of pack. */
export function getPackUIData({ type, img }: Pack): PackUIData {
  const others = type === 'BUNDLE' ? bundleImageData : dealsImageData;
  const pictures = type === 'COINS' ? coinPackImageData : others;
  return pictures.find(({ imageName }) => imageName === img) ?? pictures[0];
}
