/* What is on the screen: pages on a stack; dialogs, sheets and overlays above them; and the way back. */
export { type Dialog, insertOverlay, isCovered, showDialog, showSheet } from './above.ts';
export { back, cover, isAway, leavePage, onBack } from './back.ts';
export type { Handle, OpenPage, Page } from './Layer.ts';
export { explain, isExplaining, isPausing } from './moments.ts';
export {
  current,
  type Observer,
  observe,
  onPage,
  pop,
  popUntil,
  push,
  replace,
  replaceAll,
  runApp,
  stack,
} from './pages.ts';
export { useRoute } from './route.ts';
export { addViews, onMissing, preload, setViews, type ViewName } from './views.ts';
