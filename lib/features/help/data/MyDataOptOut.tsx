import { useSignal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import * as AdMonetization from '../../../../taviq/AdMonetization.ts';
import { myData, savePrivacyData } from '../MyDataApp.ts';
import { Press } from '../pieces.tsx';
import { say } from './MyDataFlow.ts';
import css from './MyDataOptOut.module.css';
import { Check, leaving, Reasons, Step, track, useView } from './steps.tsx';

const FAMILY = 'mydata_optout';

const reasons = [
  'Data privacy issue',
  "Don't want to receive unwanted marketing ads",
  'Harassment/abuse concern',
  'Other',
];

/** Whether advertisers may learn what the player likes. The box shows what was decided last. */
export function MyDataOptOut() {
  const isOptedOut = useSignal(myData.isOptedOut);
  const reason = useSignal(myData.chosenOptOutReason);
  useView(FAMILY, '', [isOptedOut.value, reason.value]);
  const check = (isChecked: boolean) => {
    isOptedOut.value = isChecked;
    if (isChecked) track(FAMILY, 'optout');
  };
  const choose = (next: string) => {
    myData.chosenOptOutReason = next;
    reason.value = next;
  };
  const save = () => {
    const optedOut = isOptedOut.peek();
    myData.isOptedOut = optedOut;
    savePrivacyData();
    track(FAMILY, 'continue', `${reasons.indexOf(reason.peek())}`);
    const optOutReason = myData.chosenOptOutReason;
    AdMonetization.route({ action: 'updateConsentFromDart', currentStatus: !optedOut, optedOut, optOutReason });
    navigation.back();
  };
  return (
    <Step
      title={say('optOutHeader')}
      onBack={leaving(FAMILY)}
      hasWayOut={false}
      foot={
        <Press name="continue" color="lime" isOff={isOptedOut.value === myData.isOptedOut} onTap={save}>
          {say('optOutButtonText1')}
        </Press>
      }
    >
      <p class={css.info}>{say('optOutInfo1')}</p>
      <h3 class={css.why}>{say('optOutDropHeader')}</h3>
      <Reasons reasons={reasons} chosen={reason.value} onChoose={choose} />
      <p class={css.below}>{say('optOutDropBottom')}</p>
      <Check isChecked={isOptedOut.value} onChange={check}>
        {say('optOutCheckText')}
      </Check>
    </Step>
  );
}
