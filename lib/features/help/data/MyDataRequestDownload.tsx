import * as HelpBot from '../bot/HelpBot/index.ts';
import { getIndividualElements, pages } from '../htmlElements.ts';
import { Markup } from '../Markup.tsx';
import { myData } from '../MyDataApp.ts';
import { openPage } from '../pages.ts';
import { Link, Press } from '../pieces.tsx';
import { dateOf, getInitialHelpRouteForDataRequests, isOnline, mayRequestCopy, say } from './MyDataFlow.ts';
import css from './MyDataRequestDownload.module.css';
import { sendDataPrivacyRequest } from './requests.ts';
import { Facts, leaving, Step, track, useView } from './steps.tsx';

const FAMILY = 'mydata_request';

/** The copy is there: the conversation says where. */
export function MyDataRequestDownload() {
  useView(FAMILY);
  const download = () => {
    track(FAMILY, 'mydata_download');
    openPage(HelpBot.getInitialRoute());
  };
  const requestNew = () => {
    if (!isOnline()) return;
    track(FAMILY, 'mydata_request_New');
    if (!mayRequestCopy()) return;
    sendDataPrivacyRequest('createDataRetrievalRequest', 'data_request');
    openPage(getInitialHelpRouteForDataRequests());
  };
  return (
    <Step
      title={say('requestDownloadHeader')}
      onBack={leaving(FAMILY)}
      foot={
        <>
          <Press name="download" color="lime" class={css.first} onTap={download}>
            Download ready {dateOf(Number(myData.retrievalRequestSuccessTime))}
          </Press>
          <Press name="other" onTap={leaving(FAMILY)}>
            {say('requestDownloadButtonText2')}
          </Press>
          <p class={css.again}>
            New{' '}
            <Link name="newCopy" class={css.link} onTap={requestNew}>
              Data Copy
            </Link>{' '}
            request
          </p>
        </>
      }
    >
      <Markup elements={getIndividualElements(say('requestDownloadInfo1'), pages)} />
      <Facts player={say('requestDownloadColumnHeading1')} game={say('requestDownloadColumnHeading2')} />
    </Step>
  );
}
