import { getIndividualElements, pages } from '../htmlElements.ts';
import { Markup } from '../Markup.tsx';
import { HelpPage, Panel } from '../pieces.tsx';
import css from './MyDataFaq.module.css';
import { say } from './MyDataFlow.ts';
import { leaving, useView } from './steps.tsx';

/** What players ask about their data, with the ways to all that they can have done. */
export function MyDataFaq() {
  useView('mydata_FAQ');
  return (
    <HelpPage title="FAQ" onBack={leaving('mydata_FAQ')}>
      <Panel class={css.faq}>
        <Markup elements={getIndividualElements(say('myDataFaqInfo'), pages)} />
      </Panel>
    </HelpPage>
  );
}
