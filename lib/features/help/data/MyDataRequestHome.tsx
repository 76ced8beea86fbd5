import { useSignal } from '@preact/signals';
import { bound } from '../../../../platform/fields.ts';
import * as frame from '../../../../platform/frame.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { getIndividualElements, pages } from '../htmlElements.ts';
import { Markup } from '../Markup.tsx';
import { replacePage } from '../pages.ts';
import { Press } from '../pieces.tsx';
import { getInitialHelpRouteForDataRequests, isOnline, mayRequestCopy, say } from './MyDataFlow.ts';
import css from './MyDataRequestHome.module.css';
import { sendDataPrivacyRequest } from './requests.ts';
import { Facts, leaving, Pair, Step, track, useView } from './steps.tsx';

const FAMILY = 'mydata_request';

/** Whoever types two words asks for a copy of their data. Nobody does so by a slip of the finger. */
export function MyDataRequestHome() {
  const typed = useSignal('');
  // Keyboards that complete words add a blank.
  const isRight = typed.value.trim().toUpperCase() === 'MY DATA';
  useView(FAMILY, typed.peek() ? 'toggle' : '', [isRight]);
  const submit = () => {
    track(FAMILY, isRight ? 'captcha_okey' : 'captcha_error');
    if (isRight) frame.hideKeyboard();
    else navigation.showDialog({ view: 'WrongCaptcha' });
  };
  const goOn = () => {
    if (!isOnline() || !mayRequestCopy()) return;
    track(FAMILY, 'continue');
    sendDataPrivacyRequest('createDataRetrievalRequest', 'data_request');
    replacePage(getInitialHelpRouteForDataRequests());
  };
  return (
    <Step
      title={say('requestDataHeader')}
      onBack={leaving(FAMILY)}
      foot={
        <Pair>
          <Press name="continue" color="lime" isOff={!isRight} onTap={goOn}>
            {say('requestDataButtonText1')}
          </Press>
          <Press name="cancel" onTap={leaving(FAMILY, 'cancel')}>
            {say('requestDataButtonText2')}
          </Press>
        </Pair>
      }
    >
      <h2>{say('requestDataHeading')}</h2>
      <Markup elements={getIndividualElements(say('requestDataInfo1'), pages)} />
      <Facts player={say('requestDataColumnHeading1')} game={say('requestDataColumnHeading2')} />
      <p>
        {say('requestDataCaptchaInfo1')}
        <b>{say('requestDataCaptchaInfo2')}</b> {say('requestDataCaptchaInfo3')}
      </p>
      <input
        class={css.field}
        data-key="captcha"
        aria-label={say('requestDataCaptchaInfo2')}
        maxLength={10}
        autocomplete="off"
        autocapitalize="characters"
        enterkeyhint="done"
        {...bound(typed)}
        onKeyDown={({ key, isComposing }) => void (key === 'Enter' && !isComposing && submit())}
      />
    </Step>
  );
}

/** Lies over the page. */
export function WrongCaptcha() {
  return (
    <div class={css.shade}>
      <section class={css.alert}>
        <h2>Wrong Captcha!</h2>
        <p>
          Please type <b>"MY DATA"</b>
        </p>
        <Press name="okay" color="lime" onTap={() => void navigation.back()}>
          Okay
        </Press>
      </section>
    </div>
  );
}
