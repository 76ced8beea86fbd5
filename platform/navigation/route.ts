import { createContext } from 'preact';
import { useContext } from 'preact/hooks';
import { AnimationController } from '../motion/AnimationController.ts';
import type { OpenPage } from './Layer.ts';

interface Route {
  page: Omit<OpenPage, 'view'>;
  enter: AnimationController;
  covered: AnimationController;
}

/** A view that is drawn by itself stands as if it had been opened long ago. */
export const RouteContext = createContext<Route>({
  page: { transition: 'none', duration: 0, reverseDuration: 0 },
  enter: new AnimationController(0, { value: 1 }),
  covered: new AnimationController(0),
});

/** For a view: the page or dialog that it stands on, how far this has come, and how far the next page covers it. */
export function useRoute(): Route {
  return useContext(RouteContext);
}
