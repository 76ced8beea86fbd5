import { useLayoutEffect } from 'preact/hooks';
import { getLocalImage } from '../../../../platform/localImage.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../../widgets/popups/PopupFrame.tsx';
import { Rules } from '../common/Rules.tsx';
import worlds from '../common/worlds.module.css';
import { getLetterHuntAssetPath } from './LetterHuntConfig.ts';

const rules = [
  ['htp_01.png', 'Golden Letters appear on random puzzles'],
  ['htp_02.png', 'Collect the letters to fill in the blank words on your scene'],
  ['htp_03.png', 'Completing an entire word unlocks an object'],
  ['htp_04.png', 'Collect all objects in each stage to move on to the next one'],
  ['htp_05.png', 'Complete the scene to earn exciting rewards!'],
  ['htp_06.png', 'Letters may randomly be gifted to you at the start of each stage!'],
] as const;

interface Props {
  popup: Popup;
  /** The player leaves by the device's Back. */
  goingBack(): void;
}

export function LetterHuntHTP({ popup, goingBack }: Props) {
  useLayoutEffect(
    () =>
      navigation.onBack(() => {
        goingBack();
        return 'pass';
      }),
    [goingBack],
  );
  return (
    <PopupFrame popup={popup} width={1350} height={2060}>
      <div class={worlds.LetterHunt}>
        <PopupHeader>HOW TO PLAY</PopupHeader>
      </div>
      <Rules rules={rules.map(([file, text]) => ({ picture: getLocalImage(getLetterHuntAssetPath(file)), text }))} />
    </PopupFrame>
  );
}
