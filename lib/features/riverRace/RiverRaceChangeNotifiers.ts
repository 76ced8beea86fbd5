// Not built yet.
export function togglerProfileCardUpdate(): void {}
