import type { Section } from '../../../../vexo/centre/QuestCenterUIModel.ts';
import * as UiKit from '../../../../vexo/centre/UiKit.ts';
import type { QuestCenterSectionUIData, QuestListUIData } from '../../../../vexo/records/QuestCenterUIMetaData.ts';
import { Header } from './Header.tsx';
import { QuestRowPlace } from './QuestRowPlace.tsx';
import css from './SectionUI.module.css';

/** Quests of one kind on their tile. */
export function SectionUI({ section, look }: { section: Section; look: QuestListUIData }) {
  const { sectionType: type, sectionHeaderText: title } = section.look;
  const rows = section.rows.value.map((row) => (
    <QuestRowPlace key={row} row={row} section={section.look} look={look} />
  ));
  if (type === 'weekly') return <>{rows}</>;
  // It stands above and below a tile that has a title, as far as the servers want it.
  const room = title ? 30 * (look.sectionMargin[1] ?? 0) : 0;
  const styles = {
    ...getTile(section.look, look),
    '--above': `calc(${type === 'daily' ? 2 * room : room} * var(--oh))`,
    '--below': `calc(${room} * var(--oh))`,
    paddingBottom: `calc(${title ? 12 : 0} * var(--oh))`,
  };
  return (
    <section class={css.tile} style={styles} data-key={`${type}Section`}>
      {title && <Header section={section} look={look} />}
      {rows}
    </section>
  );
}

/** What all tiles are made of. */
export function getTile(section: QuestCenterSectionUIData, look: QuestListUIData): Record<string, string> {
  const { sectionBgColor: top, sectionGradientBgEnd: bottom } = section;
  return {
    '--top': `${UiKit.fromArray(top)}`,
    '--bottom': `${UiKit.fromArray(bottom) ?? UiKit.fromArray(top)}`,
    '--radius': `${look.sectionTileCornerRadius}px`,
    '--side': `calc(${look.sectionMargin[0] ?? 0} * var(--ow))`,
  };
}
