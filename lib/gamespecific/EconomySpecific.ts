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

/** Coins, and hints at their price. */
export function getTotalEconomyValue(): number {
  return 0;
}

/** In seconds; −1 when the booster doesn't run. */
export function getBoosterTimeLeft(_rewardType: number): number {
  return -1;
}

/** In seconds; −1 when there is no discount. */
export function getDiscountTimeLeft(_rewardType: number): number {
  return -1;
}

/** The books tell of a wind hint that has come by itself. */
export function sendCustomCashSpendTracking(): void {}
