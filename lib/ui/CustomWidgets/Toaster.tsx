/** The card that slides down over a puzzle screen; what it shows is asked for by `Toaster.show`. */
export function Toaster(_props: { onEnd?: () => void }) {
  return null;
}
