/**
 * Runs in the page: how long its main thread works on each of the next frames, in ms. To be called while nothing moves:
 * what asks for a frame first is first in each that follows.
 */
export async function frameTimes(count: number): Promise<number[]> {
  const times: number[] = [];
  const { port1, port2 } = new MessageChannel();
  let begin = 0;
  // The message comes when the frame is drawn.
  port1.onmessage = () => times.push(performance.now() - begin);
  for (let i = 0; i < count; i++) {
    await new Promise(requestAnimationFrame);
    begin = performance.now();
    port2.postMessage(0);
  }
  return times;
}

export function percentile(values: readonly number[], part: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length * part)] ?? Number.NaN;
}
