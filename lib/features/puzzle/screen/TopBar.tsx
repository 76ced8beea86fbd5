import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { refs } from '../../../../platform/refs.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import look from '../../../widgets/look.module.css';
import { BackButton, IconButtonWidget } from '../../../widgets/TopBarWidgets.tsx';
import { StoreIconBlock } from '../../store/StoreIconBlock.tsx';
import * as FtueController from '../../tutorials/FtueController.ts';
import type { Board } from '../board/Board.ts';
import { useRecord } from '../board/useRecord.ts';
import * as BonusWordPopup from '../bonusWord/BonusWordPopup.ts';
import type { Passage } from './Passage.ts';
import css from './TopBar.module.css';

interface Props {
  board: Board;
  passage: Passage;
  onBack: () => void;
  onStore: () => void;
}

/** Above a puzzle: the way back, the bonus words, the level, the coins. */
export function TopBar({ board, passage, onBack, onStore }: Props) {
  const [outer] = useState(() =>
    moves({ opacity: () => (passage.animateStoreAndBackBtn.value ? passage.entryFade() : 1) }),
  );
  return (
    <header class={css.bar}>
      <div class={look.first} ref={outer}>
        {/* The action decides whether it sounds. */}
        <BackButton buttonSoundEnabled={false} onTap={onBack} />
      </div>
      <div class={look.second} ref={passage.fading}>
        <BonusWordButton board={board} />
      </div>
      {board.puzzle.isMain && (
        <div class={css.level} ref={passage.fading}>
          <SolvedByArea />
        </div>
      )}
      <div class={look.last} ref={outer}>
        <StoreIconBlock buttonSoundEnabled={false} onTap={onStore} />
      </div>
    </header>
  );
}

/** Grows when a word flies into it; its ring tells how far the next reward is. */
function BonusWordButton({ board }: { board: Board }) {
  const { bonusMeter, flyingBonusWords } = board;
  const [motion] = useState(() => ({
    // The next word may set off while one arrives.
    swelling: moves({
      scale: () => Math.max(1, ...flyingBonusWords.value.map((word) => word.buttonScale())),
    }),
    ring: moves({
      draw({ style }) {
        const ratio = bonusMeter.ratio();
        style.strokeDasharray = `${ratio} 2`;
        // Its round ends would show as a dot.
        style.visibility = ratio > 0 ? 'inherit' : 'hidden';
      },
    }),
  }));
  const isUnlocked = useRecord(board, () => GameController.puzzleData.showBonusWordButton);

  const open = () => {
    GameController.setLastGameActionTime();
    FtueController.hideFtue(false);
    const found = String(GameController.puzzleData.bonusWordsFoundLevel.length);
    TrackUtil.sendPuzzleTracking('bonus_word_popup', found, TrackUtil.getBwPopupProgressTracking());
    BonusWordPopup.show({ isAutoOpened: false, onClaimed: () => bonusMeter.drain() });
  };

  return (
    // The first word flies here before there is anything to see.
    <div
      style={{ visibility: isUnlocked ? 'inherit' : 'hidden' }}
      ref={refs(GameUIController.bonusWordsIcon.ref, motion.swelling)}
    >
      <IconButtonWidget icon="icon_star.png" iconSize={80} label="Bonus words" onTap={open}>
        <svg class={css.ring} viewBox="0 0 110 110" aria-hidden="true">
          <circle cx="55" cy="55" r="51" />
          <circle class={css.full} cx="55" cy="55" r="51" pathLength="1" ref={motion.ring} />
        </svg>
        {GameController.shouldShowBonusWordDotNotif.value && (
          <Vector
            name="dot_notif"
            animation={GameUIController.getDotNotifStaticAniamation()}
            player={bonusMeter.dot}
            class={css.dot}
          />
        )}
      </IconButtonWidget>
    </div>
  );
}

function SolvedByArea() {
  const isFirst = GameController.currentLevelToShow.value === 1;
  const showsPlayers = !(isFirst && GameController.puzzleData.isEligibleForFirstPuzzleFtueOpts);
  return (
    <>
      <b class={showsPlayers ? undefined : css.alone}>Level {GameController.currentLevelToShow}</b>
      {showsPlayers && <span>Solved by {GameController.solvedByLogicToShow}% players</span>}
    </>
  );
}
