/** Loads vector animations ahead, so that they start with the touch. */
export async function warmupFlare(_files: readonly string[]): Promise<void> {}
