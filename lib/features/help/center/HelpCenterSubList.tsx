import * as navigation from '../../../../platform/navigation/index.ts';
import { HelpPage, List } from '../pieces.tsx';
import * as HelpCenterFlow from './HelpCenterFlow.ts';

interface Props {
  title: string;
  entries: readonly string[];
}

/** What there is about one topic. */
export function HelpCenterSubList({ title, entries }: Props) {
  return (
    <HelpPage title="Help Center" onBack={() => void navigation.back()}>
      <List entries={[title, ...entries]} onTap={HelpCenterFlow.tapListItem} />
    </HelpPage>
  );
}
