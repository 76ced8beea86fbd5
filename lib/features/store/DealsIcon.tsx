import * as QVThemes from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import { QVTimer } from '../../widgets/QVTimer.tsx';
import { SideButton } from '../../widgets/SideButton.tsx';
import * as DealPopup from './DealPopup.ts';
import css from './DealsIcon.module.css';
import * as DealsLogic from './DealsLogic/index.ts';

/** Opens the running deal's popup, and shows how much time is left. */
export function DealsIcon({ activeDealType }: { activeDealType: DealsLogic.DealType }) {
  const open = () => {
    TrackUtil.sendDialogTracking(TrackUtil.getCurrentScreenTracking(), 'deal');
    DealPopup.show({ isCounted: false });
  };
  const time = <QVTimer eventStarted timeAtStart={DealsLogic.getTimeLeft()} timeFormat={3} timeUp="0h 0m" />;
  return (
    <SideButton name="dealButton" label={time} onTap={open}>
      <img
        class={css.chest}
        src={QVThemes.url(activeDealType === 'ld' ? 'coin_chest_blue.png' : 'coin_chest_red.png')}
        alt="Deal"
      />
    </SideButton>
  );
}
