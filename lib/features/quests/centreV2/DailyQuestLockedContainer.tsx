import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestCenterSectionUIData, QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { LockedQuests } from '../common/LockedQuests.tsx';
import css from './DailyQuestLockedContainer.module.css';
import tile from './SectionUI.module.css';
import { getTile } from './SectionUI.tsx';

/** The daily quests' tile for players who don't have them yet. */
export function DailyQuestLockedContainer({
  section,
  look,
}: {
  section: QuestCenterSectionUIData;
  look: QuestListUIData;
}) {
  const pictureOf = (name: string) => getQuestAsset(section.sectionSpecificAssets.get(name));
  return (
    <LockedQuests
      class={`${tile.tile} ${css.tile}`}
      style={getTile(section, look)}
      titleStyle={{
        fontSize: `calc(${section.sectionHeaderTextSize} * var(--oh))`,
        color: UiKit.fromArray(section.sectionHeaderTextColor),
      }}
      calendar={pictureOf('cal_img')}
      clock={pictureOf('clock_img')}
      lock={pictureOf('lock_img')}
      ask={QuestManagerViewModel.uiRebuildHandler}
    />
  );
}
