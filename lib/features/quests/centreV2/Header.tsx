import { getQuestAsset } from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import type { Section } from '../../../../vexo/centre/QuestCenterUIModel.ts';
import * as QuestManagerViewModel from '../../../../vexo/centre/QuestManagerViewModel/index.ts';
import type { QuestRow } from '../../../../vexo/centre/QuestRow.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { CLAIMED } from '../../../../vexo/records/QuestStatus.ts';
import { TimeToQuests } from '../common/TimeToQuests.tsx';
import css from './Header.module.css';

/** A section's title, and on its right what goes with it: of the day's quests, how long they are there. */
export function Header({ section: { look: section, rows }, look }: { section: Section; look: QuestListUIData }) {
  const [above = 0, beside = 0] = look.sectionHeaderMargin;
  const picture = getQuestAsset(section.sectionSpecificAssets.get('cal_img'));
  const title = {
    fontSize: `calc(${section.sectionHeaderTextSize} * var(--oh))`,
    color: UiKit.fromArray(section.sectionHeaderTextColor),
  };
  return (
    <header
      class={`${css.header} ${look.showSectionHeaderShadow ? css.shaded : ''}`}
      style={{ '--above': `calc(${above} * var(--oh))`, '--beside': `calc(${beside} * var(--ow))` }}
    >
      {picture && <img class={css.picture} src={picture} alt="" />}
      <h2 class={css.title} style={title}>
        {section.sectionHeaderText}
      </h2>
      <p class={css.more} style={{ color: UiKit.fromArray(section.sectionSubHeaderTextColor) }}>
        {section.sectionType === 'daily' ? (
          <TimeOfDay quests={rows.value} message={section.sectionSubHeaderText} look={look} />
        ) : (
          section.sectionSubHeaderText
        )}
      </p>
    </header>
  );
}

interface Day {
  quests: readonly QuestRow[];
  /** For whoever has claimed all of them. */
  message: string;
  look: QuestListUIData;
}

function TimeOfDay({ quests, message, look }: Day) {
  const [first] = quests;
  const isOver = quests.every(({ quest }) => quest.value.status === CLAIMED);
  return (
    <>
      {!isOver && <img class={css.clock} src={getQuestAsset(look.questTimerClockIcon)} alt="" />}
      {first && (
        <TimeToQuests
          end={first.quest.value.getEndTime()}
          ask={QuestManagerViewModel.uiRebuildHandler}
          format={isOver ? () => message : undefined}
        />
      )}
    </>
  );
}
