/** Where a view stands on the screen, by its key; zeros while it isn't there. */
export {
  centerOf as getMidPositions,
  cornerOf as getPositions,
  sizeOf as getSizes,
} from '../../../platform/measure.ts';
