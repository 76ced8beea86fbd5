import { Phone } from '../../play/Phone.ts';
import { frameTimes, percentile } from './frames.ts';
import { type Row, SLOWDOWN } from './main.ts';

const field = `
  const field = document.createElement('div');
  field.style = 'position: fixed; inset: 0; z-index: 9; background: #fff';
  document.body.append(field);
  const elements = Array.from({ length: 200 }, (_, i) => {
    const element = document.createElement('div');
    element.style = \`position: absolute; left: \${(i % 14) * 25}px; top: \${Math.floor(i / 14) * 50}px; width: 20px; height: 20px; background: #17b21e; will-change: transform\`;
    field.append(element);
    return element;
  });
  const placeAt = (value) => \`translateY(\${value * 30}px) scale(\${1 + value / 2})\`;`;

/** 200 elements that each follow a controller, as the game's own do. */
export async function movingElements(): Promise<Row[]> {
  const phone = await Phone.open({ slowdown: SLOWDOWN });
  const alone = (await phone.run(`${field}
    const times = (${frameTimes})(200);
    const move = (now) => {
      for (const [i, element] of elements.entries()) element.style.transform = placeAt((now % (1000 + i)) / 1000);
      if (field.isConnected) requestAnimationFrame(move);
    };
    requestAnimationFrame(move);
    setTimeout(() => field.remove(), 4000);
    return times;`)) as number[];
  await phone.wait(1000);
  const times = (await phone.run(`${field}
    const { AnimationController } = await import('/platform/motion/AnimationController.ts');
    const { moves } = await import('/platform/motion/moves.ts');
    const times = (${frameTimes})(240);
    for (const [i, element] of elements.entries()) {
      const controller = new AnimationController(1000 + i);
      controller.repeat({ reverse: true });
      moves({ transform: () => placeAt(controller.value) })(element);
    }
    return times;`)) as number[];
  await phone.close();
  const steady = times.slice(40);
  return [
    ['Main thread in a frame that moves 200 elements, median', percentile(steady, 0.5), 'ms', 8],
    ['  95th percentile', percentile(steady, 0.95), 'ms', 16],
    // Where this is too much already, it's the machine that is slow.
    ['  what the browser takes for it without the game, median', percentile(alone, 0.5), 'ms', 8],
  ];
}
