import type { ViewKey } from '../../../../platform/ViewKey.ts';

export {
  centerOf as getMidPositions,
  contains as checkIfContainsPoint,
  cornerOf as getPositions,
  sizeOf as getSizes,
  toLocal as getLocalOffset,
} from '../../../../platform/measure.ts';

/** Whether the view behind the key is on the page. */
export function isValidGlobalKey(key: ViewKey): boolean {
  return key.element.peek()?.isConnected ?? false;
}

export function isInListRange(list: readonly unknown[], index: number): boolean {
  return index >= 0 && index < list.length;
}
