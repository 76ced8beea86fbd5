import { computed } from '@preact/signals';
import { ScrollController } from '../../../../platform/lists/ScrollController.ts';
import { elasticOut } from '../../../../platform/motion/curves.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Util from '../../../core/Util/index.ts';
import * as LLPConfig from './LLPConfig.ts';

let isInitDone = false;

/** Tells the app around the game that the map is there. */
export function init(): void {
  if (isInitDone) return;
  isInitDone = true;
  Util.makeNativeCall('LLP', { a: 'initComplete', gameName: 'LLP' });
}

export class LLPHomeState extends Owner {
  readonly scroll = new ScrollController();
  readonly profileIconKey = new ViewKey('profile_icon');

  constructor() {
    super();
    this.own(() => this.scroll.dispose());
    // From the journey's end down to where the player is.
    this.after(50, () => this.scroll.animateTo(markerTop() - 300, { duration: 400, curve: elasticOut }));
  }

  /** Where the player stands low on the screen, the picture is blurred, so that the path stands out. */
  readonly isBlurred = computed(() => markerTop() - this.scroll.offset > 700);
}

/** Above the current level, with room to bounce; in pixels from the map's upper end. */
export function markerTop(): number {
  const { y } = LLPConfig.placeOf(LLPConfig.CURRENT_LEVEL);
  return Positioning.getDefaultWidthDim(LLPConfig.LENGTH - y - 480) - BOUNCE;
}

/** In pixels. */
export const BOUNCE = 45;
