import { useState } from 'preact/hooks';
import type { ViewKey } from '../../../../platform/ViewKey.ts';
import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestCenterSectionUIData, QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { CLAIMED } from '../../../../vexo/records/QuestStatus.ts';
import type { ButtonType, QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import { AnimatedButtonV2 } from '../common/AnimatedButtonV2.tsx';
import { Completes, Face, getState, Tick } from '../common/ButtonParts.tsx';
import css from '../common/RewardButton.module.css';

interface Props {
  quest: QuestViewData;
  isDaily: boolean;
  section: QuestCenterSectionUIData;
  look: QuestListUIData;
  /** Where coins take off. */
  coin: ViewKey;
  act: () => void;
}

/**
 * What a quest pays, on a face that tells what a tap does. The servers choose one of three: with a face for all quests and a
 * count of those to claim, only with a word for those that lead somewhere, or with a face for all. Daily quests have the
 * first two.
 */
export function RewardButton({ quest, isDaily, section, look, coin, act }: Props) {
  const { buttonLayout, unclaimedButtonResource: go } = look;
  const layout = buttonLayout === 1 || (buttonLayout === 2 && !isDaily) ? buttonLayout : 0;
  const type = quest.getButtonType();
  const classes = `${css.button} ${isDaily || layout === 1 ? css.small : ''} ${layout === 2 ? css.right : ''}`;
  const [wasClaimed] = useState(quest.status === CLAIMED);
  if (isDaily && quest.status === CLAIMED) {
    const tick = getQuestAsset(section.sectionSpecificAssets.get('claim_tick'));
    return (
      <div class={classes}>
        <Tick src={tick} isNew={!wasClaimed} isLarge={layout === 1} />
      </div>
    );
  }
  const face = getFace(layout, type, isDaily, section, look);
  const content = (
    <>
      {face !== undefined && <Face src={getQuestAsset(face)} radius={look.normalBtnRadius} />}
      <Content quest={quest} layout={layout} type={type} look={look} coin={coin} />
      {layout === 0 && type === 'ready' && <Completes bucketId={quest.config.bucketId} />}
    </>
  );
  const isOwnButton = layout === 1 && (type === 'ready' || (type === 'leading' && go));
  const worn = `${classes} ${getState(quest)}`;
  return isOwnButton ? (
    <AnimatedButtonV2 name="rewardButton" class={worn} ignoresSwipes onTap={act}>
      {content}
    </AnimatedButtonV2>
  ) : (
    <div class={worn}>{content}</div>
  );
}

/** The picture's name; an empty one is an outline. */
function getFace(
  layout: number,
  type: ButtonType,
  isDaily: boolean,
  { sectionSpecificAssets }: QuestCenterSectionUIData,
  look: QuestListUIData,
): string | undefined {
  if (type === 'ready') return look.claimedButtonResource;
  if (isDaily && layout === 0) return sectionSpecificAssets.get('dq_button');
  if (type === 'leading') return look.unclaimedButtonResource || undefined;
  return layout === 1 ? undefined : look.normalButtonResource;
}

interface ContentProps extends Pick<Props, 'quest' | 'look' | 'coin'> {
  layout: number;
  type: ButtonType;
}

function Content({ quest, layout, type, look, coin }: ContentProps) {
  const reward = quest.getRewardButtonDisplayText();
  const picture = <img class={css.coin} src={getQuestAsset(look.questListCoinIcon)} alt="" ref={coin.ref} />;
  return (
    <span
      class={`${css.content} ${type === 'plain' ? '' : css.shaded}`}
      style={{ color: getColour(layout, type, look) }}
    >
      {type === 'ready' && layout !== 1 && <span class={css.claim}>{stringInstance.claim}</span>}
      <span class={css.reward}>
        {layout === 1 ? <>+{reward}</> : picture}
        {layout === 1 ? picture : reward}
      </span>
    </span>
  );
}

function getColour(layout: number, type: ButtonType, look: QuestListUIData): string | undefined {
  const { redirectionQuestTextColor: leading, nonRedirectionQuestTextColor: other } = look;
  if (layout === 2) return UiKit.fromArray(type === 'plain' ? look.questCTATextColor : leading);
  if (layout === 0) return UiKit.fromArray(type === 'plain' ? other : leading);
  if (type === 'ready') return UiKit.fromArray(look.completedQuestRewardTextColor);
  return UiKit.fromArray(type === 'leading' && look.unclaimedButtonResource ? leading : other);
}
