import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import type { Section } from '../../../../vexo/centre/QuestCenterUIModel.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import css from './Header.module.css';
import { TimeToQuests } from './TimeToQuests.tsx';

/** A section's title, and on its right what goes with it: of the day's quests, how long they are there. */
export function Header({ section, look }: { section: Section; look: QuestListUIData }) {
  const { sectionHeaderText: title, sectionSubHeaderText: message, sectionSpecificAssets, ...colors } = section.look;
  const { sectionHeaderMargin: margin, showSectionHeaderShadow } = look;
  const picture = getQuestAsset(sectionSpecificAssets.get('cal_img'));
  const [first] = section.look.sectionType === 'daily' ? section.rows.value : [];
  const isOver = section.rows.value.every(({ quest }) => quest.value.status === 3);
  const styles = {
    '--above': `calc(${margin[0] ?? 0} * var(--oh))`,
    '--beside': `calc(${margin[1] ?? 0} * var(--ow))`,
  };
  return (
    <header class={`${css.header} ${showSectionHeaderShadow ? css.shaded : ''}`} style={styles}>
      {picture && <img class={css.picture} src={picture} alt="" />}
      <h2
        class={css.title}
        style={{
          fontSize: `calc(${colors.sectionHeaderTextSize} * var(--oh))`,
          color: UiKit.fromArray(colors.sectionHeaderTextColor),
        }}
      >
        {title}
      </h2>
      <p class={css.more} style={{ color: UiKit.fromArray(colors.sectionSubHeaderTextColor) }}>
        {first && !isOver && <img class={css.clock} src={getQuestAsset(look.questTimerClockIcon)} alt="" />}
        {first ? <TimeToQuests end={first.quest.value.getEndTime()} text={isOver ? message : undefined} /> : message}
      </p>
    </header>
  );
}
