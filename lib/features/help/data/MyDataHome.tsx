import * as navigation from '../../../../platform/navigation/index.ts';
import { getIndividualElements, pages } from '../htmlElements.ts';
import { Markup } from '../Markup.tsx';
import * as MyDataApp from '../MyDataApp.ts';
import { openPage } from '../pages.ts';
import { HelpPage, Panel, Press } from '../pieces.tsx';
import { getRequestDataInitialRoute, say } from './MyDataFlow.ts';
import css from './MyDataHome.module.css';

/** What the servers keep of players, and what these can do about it. */
export function MyDataHome() {
  // An answer of the servers may have come.
  MyDataApp.changes.value;
  const isOnItsWay = ['requested', 'processing'].includes(MyDataApp.myData.retrievalRequestStatus);
  return (
    <HelpPage title="My data" onBack={() => void navigation.back()} isFull>
      <Panel class={css.text} isTall>
        <h2 class={css.heading}>{say('myDataHomeHeader')}</h2>
        <Markup elements={getIndividualElements(say('myDataHomeInfo1'), pages)} />
      </Panel>
      <div class={css.choices}>
        <Press name="requestData" color="lime" isOff={isOnItsWay} onTap={() => openPage(getRequestDataInitialRoute())}>
          Request Personal Data
        </Press>
        <Press name="faq" onTap={() => openPage('/myDataFaq')}>
          {say('requestDownloadButtonText2')}
        </Press>
      </div>
    </HelpPage>
  );
}
