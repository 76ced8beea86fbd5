import * as Util from '../../../core/Util/index.ts';
import * as EconomySpecific from '../../../game/EconomySpecific.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { Doubled } from '../../../widgets/Doubled.tsx';
import look from '../../../widgets/look.module.css';
import { QVTimer } from '../../../widgets/QVTimer.tsx';
import type { hints } from '../HintLogic/index.ts';
import css from './HintBadges.module.css';

/** How many of a hint the player has, how long it is stronger, or how long it costs half. */
export function HintBadges({ hint: { kind, booster } }: { hint: hints.Hint }) {
  const held = EconomySpecific.getSpecialHintInventory(kind);
  const isBoosted = booster !== undefined && EconomySpecific.isBoosterActive(booster);
  const isDiscounted = !held && !isBoosted && EconomySpecific.isDiscountActive(kind);
  const badge = GameUIController.shouldUseBlueJewelNotifs() ? look.blueBadge : look.redBadge;
  return (
    <>
      {held > 0 && <b class={`${badge} ${css.count}`}>{held}</b>}
      {isBoosted && (
        <span class={`${look.pill} ${booster === 'boostedNormalHint' ? css.doubled : css.booster}`}>
          <Countdown seconds={EconomySpecific.getBoosterTimeLeft(booster)} />
          {booster === 'boostedNormalHint' && <Doubled class={css.star} />}
        </span>
      )}
      {isDiscounted && (
        <>
          <img class={css.tag} src={QVThemes.url(GameUIController.getHintDiscountTagImageName())} alt="" />
          <span class={`${look.pill} ${css.discount}`}>
            <Countdown seconds={EconomySpecific.getDiscountTimeLeft(kind)} />
          </span>
        </>
      )}
    </>
  );
}

/** The button is drawn anew by itself when the time is up. */
function Countdown({ seconds }: { seconds: number }) {
  const end = Util.getCurrentTimestamp() + seconds;
  return <QVTimer key={end} eventStarted timeAtStart={seconds} timeFormat={2} timeUp="00:00" />;
}
