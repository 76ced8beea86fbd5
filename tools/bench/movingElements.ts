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

/** Each way to move them answers how to end it. */
const alone = `
  const move = (now) => {
    for (const [i, element] of elements.entries()) element.style.transform = placeAt((now % (1000 + i)) / 1000);
    if (field.isConnected) requestAnimationFrame(move);
  };
  requestAnimationFrame(move);
  const end = () => {};`;
const byControllers = `
  const { AnimationController } = await import('/platform/motion/AnimationController.ts');
  const { moves } = await import('/platform/motion/moves.ts');
  const ends = elements.map((element, i) => {
    const controller = new AnimationController(1000 + i);
    controller.repeat({ reverse: true });
    const stopWriting = moves({ transform: () => placeAt(controller.value) })(element);
    return () => {
      controller.dispose();
      stopWriting();
    };
  });
  const end = () => ends.forEach((end) => end());`;

/** 200 elements that each follow a controller, as the game's own do; and the same elements without the game. */
export async function movingElements(): Promise<Row[]> {
  const phone = await Phone.open({ slowdown: SLOWDOWN });
  const measure = async (way: string) => {
    const times = await phone.run(`${field}
      const measuring = (${frameTimes})(100);
      ${way}
      const times = await measuring;
      end();
      field.remove();
      return times;`);
    return (times as number[]).slice(20);
  };
  const theirs: number[] = [];
  const ours: number[] = [];
  for (let round = 0; round < 6; round++) {
    // In turns, so that whatever else this machine does slows both. At first the browser has yet to learn the code.
    const [one, other] = [await measure(alone), await measure(byControllers)];
    if (round === 0) continue;
    theirs.push(...one);
    ours.push(...other);
  }
  await phone.close();
  return [
    ['Main thread in a frame that moves 200 elements, median', percentile(ours, 0.5), 'ms', 8],
    ['  95th percentile', percentile(ours, 0.95), 'ms', 16],
    // Where this is too much already, it's the machine that is slow.
    ['  what the browser takes for it without the game, median', percentile(theirs, 0.5), 'ms', 8],
  ];
}
