import type { ViewKey } from '../../../../platform/ViewKey.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import look from '../../../widgets/look.module.css';
import * as theme from '../../../widgets/theme.ts';
import * as DailyChallengeController from '../../dailyChallenge/DailyChallengeController/index.ts';
import * as VexoFeatures from '../../quests/VexoFeatures.ts';
import * as ButtonNudgeLogic from '../../tutorials/ButtonNudgeLogic.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import type { Board } from '../board/Board.ts';
import { useRecord } from '../board/useRecord.ts';
import { HintBadges } from './HintBadges.tsx';
import css from './HintIconButton.module.css';
import { type ButtonCode, uiConfig } from './HintsBarConfig.ts';
import { NewTag } from './NewTag.tsx';

interface Props {
  board: Board;
  code: ButtonCode;
  action?: () => void;
  buttonKey: ViewKey;
}

/** One of the buttons, with what a tap costs or gives. */
export function HintIconButton({ board, code, action, buttonKey }: Props) {
  const { icon, label, ...button } = uiConfig[code];
  // Prices and buttons come and go with the puzzle's record.
  const isVisible = useRecord(board, button.isVisible);
  const isEnabled = useRecord(board, button.isEnabled);
  const text = useRecord(board, button.getText);
  if (!isVisible) return null;
  const tap = () => {
    ButtonNudgeLogic.sendButtonNudgeRuntimeTracking(code);
    action?.();
  };
  return (
    <AnimatedButton
      class={css.button}
      ref={buttonKey.ref}
      isEnabled={isEnabled}
      isComing={code === 'QC' && VexoFeatures.isComing('quests')}
      onTap={tap}
    >
      <span class={`${look.round} ${css.circle}`} style={theme.styleOf(GameUIController.getColorGradients())}>
        <span class={css.face} style={{ opacity: isEnabled ? 1 : 0.6 }}>
          <img class={text ? css.small : css.icon} src={QVThemes.url(icon)} alt={label} />
          {text && (
            <span class={css.text}>
              {text}
              {text !== 'FREE' && <img class={css.coin} src={QVThemes.url('coin_01.png')} alt="" />}
            </span>
          )}
        </span>
      </span>
      {/* A tutorial that explains the button lights its face and no more. */}
      {FtueController.ftueIconKey.value !== buttonKey && <Badges board={board} code={code} />}
    </AnimatedButton>
  );
}

function Badges({ board, code }: { board: Board; code: ButtonCode }) {
  board.changes.value;
  const { getHint } = uiConfig[code];
  return (
    <>
      {getHint && <HintBadges hint={getHint()} />}
      {hasDot(code) ? (
        <i class={`${look.dot} ${css.dot} ${GameUIController.shouldUseBlueJewelNotifs() ? css.blue : ''}`} />
      ) : (
        isNew(code) && <NewTag />
      )}
    </>
  );
}

function hasDot(code: ButtonCode): boolean {
  if (code === 'DC') return DailyChallengeController.getShowDotNotif();
  return code === 'QC' && VexoFeatures.getShowDotNotif();
}

/** There is something that the player hasn't seen. */
function isNew(code: ButtonCode): boolean {
  if (code === 'DC') return DailyChallengeController.getShowNewTag();
  return code === 'QC' && VexoFeatures.showNewTag.value;
}
