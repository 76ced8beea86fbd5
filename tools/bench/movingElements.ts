import { Phone } from '../../play/Phone.ts';
import { type Row, SLOWDOWN } from './main.ts';

/** 200 elements that each follow a controller, as the game's own do. */
export async function movingElements(): Promise<Row[]> {
  const phone = await Phone.open({ slowdown: SLOWDOWN });
  const times = (await phone.run(`
    const { AnimationController } = await import('/platform/motion/AnimationController.ts');
    const { moves } = await import('/platform/motion/moves.ts');
    const field = document.createElement('div');
    field.style = 'position: fixed; inset: 0; z-index: 9; background: #fff';
    document.body.append(field);
    for (let i = 0; i < 200; i++) {
      const element = document.createElement('div');
      element.style = \`position: absolute; left: \${(i % 14) * 25}px; top: \${Math.floor(i / 14) * 50}px; width: 20px; height: 20px; background: #17b21e; will-change: transform\`;
      field.append(element);
      const controller = new AnimationController(1000 + i);
      controller.repeat({ reverse: true });
      moves({ transform: () => \`translateY(\${controller.value * 30}px) scale(\${1 + controller.value / 2})\` })(element);
    }
    const times = [];
    const { port1, port2 } = new MessageChannel();
    let begin = 0;
    port1.onmessage = () => times.push(performance.now() - begin);
    // Asked for before the game asks, it is the frame's first task; the message comes when the frame is drawn.
    for (let i = 0; i < 240; i++) {
      await new Promise(requestAnimationFrame);
      begin = performance.now();
      port2.postMessage(0);
    }
    return times.slice(40);`)) as number[];
  await phone.close();
  times.sort((a, b) => a - b);
  const at = (part: number) => times[Math.floor(times.length * part)] ?? Number.NaN;
  return [
    ['Main thread in a frame that moves 200 elements, median', at(0.5), 'ms', 8],
    ['  95th percentile', at(0.95), 'ms', 16],
  ];
}
