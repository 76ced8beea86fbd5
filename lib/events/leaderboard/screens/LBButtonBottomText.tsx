// Not built yet.

/** The caption under the event's trophy: "New", the time left, or "Results". */
export function LBButtonBottomText(_props: { finishCallback: () => void }) {
  return null;
}
