// Not built yet.
export function getEconomyConfig() {
  return {};
}

/** 1 asks for normal hints, 2 for wind, 3 for burst hints. */
export function getSpecialHintInventory(_rewardType: number): number {
  return 0;
}

/** 4 asks for normal hints, 5 for wind, 6 for burst hints. */
export function isDiscountActive(_rewardType: number): boolean {
  return false;
}

/** 7 is the boosted normal hint, 8 the wind hint that comes by itself. */
export function isBoosterActive(_rewardType: number): boolean {
  return false;
}
