import { useSignal } from '@preact/signals';
import { replacePage } from '../pages.ts';
import { Press } from '../pieces.tsx';
import { say } from './MyDataFlow.ts';
import css from './steps.module.css';
import { Check, leaving, Pair, Step, track, useView, Warning } from './steps.tsx';

const FAMILY = 'mydata_delete_1';

/** What a deletion takes away. */
export function MyDataDeleteTerms() {
  const hasReadTerms = useSignal(false);
  useView(FAMILY, '', [hasReadTerms.value]);
  const goOn = () => {
    track(FAMILY, 'continue');
    replacePage('/myDataDeleteConfirm');
  };
  return (
    <Step
      title={say('deleteTermsHeader')}
      onBack={leaving(FAMILY)}
      foot={
        <Pair>
          <Press name="continue" color="lime" isOff={!hasReadTerms.value} onTap={goOn}>
            {say('deleteTermsButtonText1')}
          </Press>
          <Press name="cancel" onTap={leaving(FAMILY, 'cancel')}>
            {say('deleteTermsButtonText2')}
          </Press>
        </Pair>
      }
    >
      <Warning>{say('deleteTermsHeading')}</Warning>
      <p class={css.small}>{say('deleteTermsInfo1')}</p>
      <Check isChecked={hasReadTerms.value} onChange={(isChecked) => (hasReadTerms.value = isChecked)}>
        {say('deleteTermsCheckText')}
      </Check>
    </Step>
  );
}
