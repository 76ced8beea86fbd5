import { useState } from 'preact/hooks';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestCenterSectionUIData, QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { COMPLETE } from '../../../../vexo/records/QuestStatus.ts';
import type { QuestViewData } from '../../../../vexo/records/QuestViewData.ts';
import { state } from '../../../../vexo/state.ts';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { claim } from '../common/claiming.ts';
import { QuestIcon } from '../common/QuestIcon.tsx';
import { QuestText } from '../common/QuestText.tsx';
import { ProgressBar } from './ProgressBar.tsx';
import css from './QuestRowWidget.module.css';
import { RewardButton } from './RewardButton.tsx';
import { RowTimer } from './RowTimer.tsx';

interface Props {
  quest: QuestViewData;
  section: QuestCenterSectionUIData;
  look: QuestListUIData;
}

/** A quest: what it asks for, how far the player is, and what it pays. A tap anywhere claims it, or leads to it. */
export function QuestRowWidget({ quest, section, look }: Props) {
  const [coin] = useState(() => new ViewKey());
  const isDaily = section.sectionType === 'daily';
  const isTimed = !isDaily && quest.timeLimit > 0 && quest.status < COMPLETE;
  const act = () => void claim(quest, coin);
  return (
    <div
      class={css.row}
      style={getSurface(quest, look)}
      data-key={`quest_${quest.config.questId}`}
      ref={QVGestureDetector.tap({ ignoresSwipes: true, up: act })}
    >
      <QuestIcon quest={quest} fallback={getQuestAsset(look.hostGameImage)} class={css.icon} />
      <div class={css.middle}>
        <QuestText quest={quest} class={css.text} />
        {quest.shouldShowProgressBar() && <ProgressBar quest={quest} look={look} />}
      </div>
      <RewardButton quest={quest} isDaily={isDaily} section={section} look={look} coin={coin} act={act} />
      {isTimed && <RowTimer quest={quest} look={look} />}
    </div>
  );
}

/** Some types of quests have a colour of their own. */
function getSurface({ config }: QuestViewData, look: QuestListUIData): Record<string, string | undefined> {
  const { questColor = [], questColorGradient = [] } = state.init.questTypeParams.get(config.questType) ?? {};
  const top = questColor.length > 0 ? questColor : look.questColorGradientStart;
  const bottom = [questColorGradient, questColor, look.questColorGradientEnd].find(({ length }) => length > 0) ?? [];
  const [opacity = 0, blur = 0] = look.questTileShadow;
  return {
    '--top': UiKit.fromArray(top) ?? '#0000',
    '--bottom': UiKit.fromArray(bottom) ?? '#0000',
    '--edge': getEdge(bottom),
    '--shadow': `0 3px ${blur}px rgb(0 0 0 / ${opacity})`,
    borderRadius: `${look.questTileCornerRadius}px`,
    color: UiKit.fromArray(look.questDescriptionTextColor),
  };
}

/** Its lower edge is in the shade: darker, and stronger in colour. */
function getEdge(colour: readonly number[]): string {
  const [red = 0, green = 0, blue = 0] = colour.map((part) => Math.round(215 * (part / 255) ** 4));
  return `rgb(${red} ${green} ${blue} / 0.4)`;
}
