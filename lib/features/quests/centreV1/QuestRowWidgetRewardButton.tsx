import { useState } from 'preact/hooks';
import { url } from '../../../../platform/pictures.ts';
import type { ViewKey } from '../../../../platform/ViewKey.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestCenterViewConfig } from '../../../../vexo/records/QuestCenterViewConfig.ts';
import { CLAIMED } from '../../../../vexo/records/QuestStatus.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import { AnimatedButtonV2 } from '../common/AnimatedButtonV2.tsx';
import { Completes, Face, getState, Tick } from '../common/ButtonParts.tsx';
import css from '../common/RewardButton.module.css';

interface Props {
  quest: QuestViewData;
  look: QuestCenterViewConfig;
  /** Where coins take off. */
  coin: ViewKey;
  act: () => void;
}

/** What a quest pays, on a face that tells what a tap does. */
export function QuestRowWidgetRewardButton({ quest, look, coin, act }: Props) {
  const { status, config } = quest;
  const [wasClaimed] = useState(status === CLAIMED);
  if (status === CLAIMED && config.dailyQuest) {
    return (
      <div class={css.button}>
        <Tick src={url('dailyquests/tick_2.png')} isNew={!wasClaimed} />
      </div>
    );
  }
  const type = quest.getButtonType();
  const isReady = type === 'ready';
  const faces = {
    ready: look.unclaimedButtonResource,
    leading: (config.dailyQuest && look.dqNormalButtonResource) || look.claimedButtonResource,
    plain: look.normalButtonResource,
  };
  const letters = {
    color: UiKit.fromArray(quest.getButtonLabelColor()),
    fontSize: `calc(${look.btnRewardFontSize} * var(--fs))`,
  };
  return (
    <AnimatedButtonV2
      name="rewardButton"
      class={`${css.button} ${getState(quest)}`}
      scale={1.1}
      enabled={look.buttonFeedback}
      ignoresSwipes
      onTap={act}
    >
      <Face src={QuestManagerViewModel.getPackagedImage(faces[type])} radius={look.normalBtnRadius} />
      <span class={`${css.content} ${type === 'plain' ? '' : css.shaded}`} style={letters}>
        {isReady && <span class={css.claim}>{stringInstance.claim}</span>}
        <span class={css.reward}>
          {quest.shouldShowCoinIcon() && (
            <img class={css.coin} src={QuestManagerViewModel.getUserCoinImage()} alt="" ref={coin.ref} />
          )}
          {quest.getRewardButtonDisplayText()}
        </span>
      </span>
      {isReady && <Completes bucketId={config.bucketId} />}
    </AnimatedButtonV2>
  );
}
