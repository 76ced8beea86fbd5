import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { QVTimer } from '../../../widgets/QVTimer.tsx';
import { IconButtonWidget } from '../../../widgets/TopBarWidgets.tsx';
import css from './LetterHuntAppBar.module.css';
import * as LetterHuntController from './LetterHuntController/index.ts';
import type { LetterHuntHomeState } from './LetterHuntHomeState.ts';
import * as LetterHuntHTP from './LetterHuntHTP.ts';

export function LetterHuntAppBar({ state }: { state: LetterHuntHomeState }) {
  LetterHuntController.watched();
  return (
    <header class={css.bar}>
      <IconButtonWidget
        name="rulesButton"
        icon="icon_info_ring.png"
        iconSize={84}
        label="How to play"
        onTap={() => {
          if (!state.isAnimationsPlaying()) LetterHuntHTP.show();
        }}
      />
      <h1 class={css.title}>
        LETTER HUNT
        {LetterHuntController.isEventSuccessState() ? <small>Completed!</small> : <TimeLeft />}
      </h1>
      <IconButtonWidget
        name="closeButton"
        icon="icon_close.png"
        iconSize={66}
        label="Close"
        onTap={() => {
          LetterHuntController.trackTap('close');
          state.closeLetterHuntScene();
        }}
      />
    </header>
  );
}

function TimeLeft() {
  if (!LetterHuntController.hasEnd()) return null;
  return (
    <small>
      <img src={QVThemes.url('icon_alarm.png')} alt="" />
      <QVTimer
        key={Util.appResumeTime}
        eventStarted
        timeAtStart={LetterHuntController.getTimeLeft()}
        timeFormat={1}
        timeUp="Time’s Up!"
      />
    </small>
  );
}
