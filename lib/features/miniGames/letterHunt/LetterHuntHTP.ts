import * as Util from '../../../core/Util/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';

/** Tells how the hunt goes. */
export function show(): void {
  Util.sendTracking('dialog', '', '', 'letter_hunt', 'view', 'how_to_play');
  LetterHuntController.trackTap('how_to_play');
  let way: 'close' | 'back' = 'close';
  const goingBack = () => {
    way = 'back';
  };
  BasePopup.show({
    name: 'LETTER_HUNT_RULES_POPUP',
    view: 'LetterHuntHTP',
    props: { goingBack },
    popupCloseCallback(closer) {
      if (closer !== 'player') return;
      LetterHuntController.trackRules(way);
      LetterHuntController.saveData();
    },
  });
}
