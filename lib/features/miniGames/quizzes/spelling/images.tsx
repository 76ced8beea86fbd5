import { addressOf } from '../../../../../platform/images.tsx';
import { spelling } from '../Quiz.ts';

const files = [
  'home_bg.webp',
  'score_plate.png',
  'answer_open.png',
  'answer_right.png',
  'answer_wrong.png',
  'ladder_marker.png',
  'ladder_rung.png',
  'ladder_rung_reached.png',
  'gift_box.png',
  'popup_bg.png',
  'htp_01.png',
  'htp_02.png',
  'htp_03.png',
  'htp_04.png',
] as const;
type File = (typeof files)[number];

/** The game's picture, as soon as it has come from the content server. */
export const image = (file: File): string => addressOf(spelling.getImage(file)).value;

/** Has them on their way before they are shown. */
export function fetchImages(): void {
  for (const file of files) addressOf(spelling.getImage(file));
}
