// Not built yet.
export function shouldResetDailyQuests(): void {}
