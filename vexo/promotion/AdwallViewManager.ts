// Not built yet.

/** Has all that the adwall needs ready before it opens. */
export async function preRunApp(): Promise<void> {}
/** The same, and opens it in place of the running application: in another app only. */
export async function callRunApp(): Promise<void> {}
