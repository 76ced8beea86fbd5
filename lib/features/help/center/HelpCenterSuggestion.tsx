import { useState } from 'preact/hooks';
import * as navigation from '../../../../platform/navigation/index.ts';
import { isMap, parseJson } from '../../../../platform/record.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as HelpCenter from '../HelpCenter.ts';
import { answers, getIndividualElements, type HtmlElement } from '../htmlElements.ts';
import { Markup } from '../Markup.tsx';
import { HelpPage, Panel } from '../pieces.tsx';
import * as HelpCenterFlow from './HelpCenterFlow.ts';
import css from './HelpCenterSuggestion.module.css';

/** The answer to a question. */
export function HelpCenterSuggestion({ title }: { title: string }) {
  const elements = elementsOf(HelpCenterFlow.getSuggestion(title));
  // Whatever the answer's length, the way on from it is in sight.
  const end = elements.findLastIndex(({ tag, text }) => tag !== 'button' && (tag !== 'text' || text.trim())) + 1;
  const buttons = elements.slice(end).filter(({ tag }) => tag === 'button');
  const leave = () => {
    Util.sendTracking('help_center', '', '', HelpCenterFlow.currentTopicForTracking, title, 'back');
    // The app may have opened it by itself.
    if (!navigation.pop()) HelpCenter.closeHelpCenter();
  };
  return (
    <HelpPage title="Help Center" onBack={leave}>
      <Panel class={css.answer} foot={buttons.length > 0 && <Markup elements={buttons} />}>
        <h1 class={css.question}>{title}</h1>
        <Markup elements={elements.slice(0, end)} />
      </Panel>
    </HelpPage>
  );
}

/** The first button is the one to press: those after it are grey. */
function elementsOf(answer: string): HtmlElement[] {
  const elements = getIndividualElements(answer.replaceAll('<br>', '\n'), answers);
  const first = elements.find(({ tag }) => tag === 'button');
  return elements.map((element) =>
    element.tag === 'button' && element !== first
      ? { ...element, params: { ...element.params, color: '#8c99ab' } }
      : element,
  );
}

/** The same in the game's place: the app says which question it is about. */
export function HelpCenterSuggestionApp() {
  const [title] = useState(() => {
    HelpCenter.loadData();
    const params = parseJson(Config.triggerParams ?? '');
    return isMap(params) ? `${params.issue ?? ''}` : '';
  });
  return <HelpCenterSuggestion title={title} />;
}
