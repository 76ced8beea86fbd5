// Not built yet.

/** Whether the album has a page for the season's frames. */
export const isFramesPageThere = false as boolean;
