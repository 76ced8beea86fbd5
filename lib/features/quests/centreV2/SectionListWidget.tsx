import { useState } from 'preact/hooks';
import type { QuestCenterUIModel, Section } from '../../../../vexo/centre/QuestCenterUIModel.ts';
import type { QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { DailyQuestLockedContainer } from './DailyQuestLockedContainer.tsx';
import { Guarded } from './Guarded.tsx';
import css from './SectionListWidget.module.css';
import { SectionUI } from './SectionUI.tsx';

interface Props {
  model: QuestCenterUIModel;
  look: QuestListUIData;
}

/** The sections, one above the other. */
export function SectionListWidget({ model, look }: Props) {
  const sections = model.sections.value;
  const [first] = useState(sections);
  return (
    <div class={`${css.list} ${sections === first ? css.opens : ''}`} data-scrolls key={sections}>
      {sections.map((section, i) => (
        <div key={section.look.sectionType} class={css.section} style={{ '--place': i }}>
          <Guarded name={section.look.sectionType === 'daily' ? 'daily_section_v2' : 'index_v2'}>
            <Tile section={section} look={look} />
          </Guarded>
        </div>
      ))}
    </div>
  );
}

function Tile({ section, look }: { section: Section; look: QuestListUIData }) {
  return section.isLocked ? (
    <DailyQuestLockedContainer section={section.look} look={look} />
  ) : (
    <SectionUI section={section} look={look} />
  );
}
