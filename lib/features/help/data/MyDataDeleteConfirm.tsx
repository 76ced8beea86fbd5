import { useSignal } from '@preact/signals';
import { wishes } from '../../../../wire/support.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as HelpBot from '../bot/HelpBot/index.ts';
import { myData } from '../MyDataApp.ts';
import { replacePage } from '../pages.ts';
import { Press } from '../pieces.tsx';
import { getInitialHelpRouteForDataRequests, isOnline, say } from './MyDataFlow.ts';
import { sendDataPrivacyRequest } from './requests.ts';
import css from './steps.module.css';
import { leaving, Reasons, Step, track, useView, Warning } from './steps.tsx';

const FAMILY = 'mydata_delete_2';

const reasons = [
  'Don’t play the game anymore',
  'Frequent Technical issues / bugs',
  'Abuse concern / harassment ',
  'Disagree with Terms/Privacy Policy',
  'Other',
];

/** The last step: from then on, there is a week to think again. */
export function MyDataDeleteConfirm() {
  const chosen = useSignal(myData.chosenDeleteReason);
  const isChosen = useSignal(false);
  useView(FAMILY, '', [chosen.value, isChosen.value]);
  const choose = (reason: string) => {
    myData.chosenDeleteReason = reason;
    chosen.value = reason;
    isChosen.value = true;
  };
  const remove = () => {
    if (!isOnline()) return;
    track(FAMILY, 'delete', `${reasons.indexOf(chosen.peek())}`);
    const next = getInitialHelpRouteForDataRequests();
    sendDataPrivacyRequest('createDataDeletionRequest', 'data_deletion');
    // Whoever has a ticket doesn't come by the form, which would say it.
    if (next === '/helpChatScreen') {
      HelpBot.sendRequestToBot(wishes.deletion, User.getChosenEmail(), User.getChosenName());
    }
    replacePage(next);
  };
  return (
    <Step
      title={say('deleteConfirmHeader')}
      onBack={leaving(FAMILY)}
      foot={
        <>
          <Press name="delete" color="red" isOff={!isChosen.value} onTap={remove}>
            {say('deleteConfirmButtonText1')}
          </Press>
          <Press name="cancel" onTap={leaving(FAMILY, 'cancel')}>
            {say('deleteConfirmButtonText2')}
          </Press>
        </>
      }
    >
      <Warning>{say('deleteConfirmHeading')}</Warning>
      <p class={css.small}>{say('deleteConfirmInfo1')}</p>
      <p class={css.small}>{say('deleteConfirmDropHeader')}</p>
      <Reasons reasons={reasons} chosen={chosen.value} onChoose={choose} />
    </Step>
  );
}
