/** Every page, dialog, sheet and overlay by the name that it is opened by: the export of this name is the view. */
export const views: Record<string, () => Promise<object>> = {
  TitleScreen: () => import('./screens/titleScreen/TitleScreen.tsx'),
};
