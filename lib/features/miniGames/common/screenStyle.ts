import * as Positioning from '../../../core/Positioning.ts';

/** What a game's screen is told: how much of its edges the device keeps, and the letters that the app wants. */
export function screenStyle(fontFamily?: string) {
  return {
    fontFamily: fontFamily && `${JSON.stringify(fontFamily)}, Lato`,
    '--upper-inset': `${Positioning.paddingTop}px`,
    '--lower-inset': `${Positioning.paddingBottom}px`,
  };
}
