import { useCallback } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { ScoreBubble } from '../../../widgets/ScoreBubble.tsx';
import * as FramesLogic from '../FramesLogic/index.ts';
import season from '../season.module.css';
import type { FramesScrollController } from './FramesScrollController.ts';
import css from './FramesScrollList.module.css';
import { BAR_START, FRAME_WIDTH, placeOf } from './places.ts';
import { ScrollSnapList } from './ScrollSnapList.tsx';

interface Props {
  controller: FramesScrollController;
  class?: string;
}

/** The season's frames side by side, above the bar of the tokens that win them. */
export function FramesScrollList({ controller, class: name = '' }: Props) {
  const { seasonShownToUser } = FramesLogic.state;
  const card = useCallback((index: number) => <Frame frame={index + 1} controller={controller} />, [controller]);
  return (
    <section class={`${css.list} ${season[FramesLogic.currentSeasonShortName()]} ${name}`}>
      <div class={css.light} />
      <ScrollSnapList
        count={FramesLogic.frameCosts.length}
        itemSize={Positioning.getValueInPixel(FRAME_WIDTH)}
        scroll={controller.scroll}
        card={card}
        class={controller.isFramesAnimationInProgress.value ? css.busy : ''}
      >
        <Bar controller={controller} />
      </ScrollSnapList>
      <h2 class={css.name}>{seasonShownToUser?.getFullName()}</h2>
      <p class={css.dates}>{seasonShownToUser?.getSeasonDateString()}</p>
    </section>
  );
}

function Frame({ frame, controller }: { frame: number; controller: FramesScrollController }) {
  const picture = FramesLogic.getFrameImageProvider(FramesLogic.getFrameImageNameForFrameId(frame));
  return <img class={css.frame} src={picture} alt="" ref={moves({ scale: () => controller.frameScale(frame) })} />;
}

const px = (length: number) => `calc(${length} * var(--px))`;

function Bar({ controller }: { controller: FramesScrollController }) {
  const costs = [0, ...FramesLogic.frameCosts];
  const length = FRAME_WIDTH * FramesLogic.frameCosts.length;
  const passed = controller.passed.value;
  const { place, bubbleScale, bubbleOpacity } = controller;
  const bubble = moves({ scale: bubbleScale, opacity: bubbleOpacity });
  const inPlace = moves({ transform: () => `translateX(${px(place())})` });
  return (
    <div class={css.bar}>
      <div class={css.track} style={{ left: px(BAR_START), width: px(length) }}>
        <div class={css.fill} ref={moves({ transform: () => `translateX(${px(place() - BAR_START - length)})` })} />
      </div>
      {costs.map((cost, i) => (
        <div class={css.stop} style={{ left: px(placeOf(cost)) }} key={cost}>
          {i > passed && <i class={css.dot} />}
          {cost}
        </div>
      ))}
      <div class={css.knob} ref={inPlace}>
        <i class={css.dot} />
        <div class={css.score} ref={bubble}>
          <ScoreBubble pointsDown>
            <Tokens controller={controller} />
            <img src={QVThemes.url('frame_token.png')} alt="" />
          </ScoreBubble>
        </div>
      </div>
    </div>
  );
}

function Tokens({ controller }: { controller: FramesScrollController }) {
  return (
    <span
      ref={moves({
        draw: (element) => {
          element.textContent = `${controller.tokens()}`;
        },
      })}
    />
  );
}
