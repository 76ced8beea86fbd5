/** Code for the page: how long the main thread works on each of the next frames, in ms. */
export function frameTimes(count: number): string {
  return `
    const times = [];
    const { port1, port2 } = new MessageChannel();
    let begin = 0;
    port1.onmessage = () => times.push(performance.now() - begin);
    // Asked for before the game asks, it is the frame's first task; the message comes when the frame is drawn.
    for (let i = 0; i < ${count}; i++) {
      await new Promise(requestAnimationFrame);
      begin = performance.now();
      port2.postMessage(0);
    }
    return times;`;
}

export function percentile(values: readonly number[], part: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length * part)] ?? Number.NaN;
}
