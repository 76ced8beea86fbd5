import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import * as DailyQuests from '../../../../vexo/quests/DailyQuests/index.ts';
import type { QuestCenterSectionUIData, QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import css from './DailyQuestLockedContainer.module.css';
import tile from './SectionUI.module.css';
import { getTile } from './SectionUI.tsx';
import { TimeToQuests } from './TimeToQuests.tsx';

/** Players who are new learn when their daily quests begin. */
export function DailyQuestLockedContainer({
  section,
  look,
}: {
  section: QuestCenterSectionUIData;
  look: QuestListUIData;
}) {
  const pictureOf = (name: string) => getQuestAsset(section.sectionSpecificAssets.get(name));
  const title = {
    fontSize: `calc(${section.sectionHeaderTextSize} * var(--oh))`,
    color: UiKit.fromArray(section.sectionHeaderTextColor),
  };
  return (
    <section class={`${tile.tile} ${css.tile}`} style={getTile(section, look)} data-key="dailyQuestsLocked">
      <img class={css.picture} src={pictureOf('cal_img')} alt="" />
      <div class={css.middle}>
        <h2 class={css.title} style={title}>
          {stringInstance.dqLockHeading}
        </h2>
        <p class={css.time}>
          <img class={css.clock} src={pictureOf('clock_img')} alt="" />
          <TimeToQuests end={DailyQuests.getDqUnlockMidnightTS()} prefix={stringInstance.dqLockDurationPrefix} />
        </p>
      </div>
      <img class={css.lock} src={pictureOf('lock_img')} alt="" />
    </section>
  );
}
