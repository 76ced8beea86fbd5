import { Phone } from '../../play/Phone.ts';
import { frameTimes, percentile } from './frames.ts';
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
    ${frameTimes(240)}`)) as number[];
  await phone.close();
  const steady = times.slice(40);
  return [
    ['Main thread in a frame that moves 200 elements, median', percentile(steady, 0.5), 'ms', 8],
    ['  95th percentile', percentile(steady, 0.95), 'ms', 16],
  ];
}
