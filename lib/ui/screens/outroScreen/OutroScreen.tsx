// Not built yet.
import { LandingPageRevamp } from '../llpScreen/LandingPageRevamp.tsx';

/** After a solved puzzle: the way to the next. */
export function OutroScreen() {
  return <LandingPageRevamp />;
}
