import type { ReadonlySignal } from '@preact/signals';
import { moves } from '../../../../platform/motion/moves.ts';
import { Fitted } from '../../../../platform/painting/effects.tsx';
import { refs } from '../../../../platform/refs.ts';
import { tap } from '../../../../platform/touch.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as GameConstants from '../../../game/GameConstants.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { WornFrame } from '../../collection/SeasonFrame.tsx';
import * as ProfilePopup from '../../settings/ProfilePopup.ts';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import css from './PlayerCards.module.css';
import type { RiverRaceAnimations } from './RiverRaceAnimations.ts';
import { type Racer, trackTap } from './RiverRaceScreenState.ts';

interface Props {
  lanes: ReadonlySignal<readonly Racer[]>;
  animations: RiverRaceAnimations;
}

/** Who sails in the lanes above. */
export function PlayerCards({ lanes, animations }: Props) {
  return (
    <div class={css.cards}>
      <OwnCard animations={animations} />
      {lanes.value.slice(1).map(({ user }, i) => (
        <div class={css.card} ref={tap({ up: () => trackTap('other_card_tap') })} key={i}>
          <Face picture={user.image} frame={user.gameSpecificData.f} />
          <Name>{user.username}</Name>
        </div>
      ))}
    </div>
  );
}

function OwnCard({ animations }: { animations: RiverRaceAnimations }) {
  // Tells of a new name or picture.
  RiverRaceChangeNotifiers.profileUIUpdateToggle.value;
  const open = () => {
    ProfilePopup.show();
    trackTap('self_card_tap');
  };
  const growth = moves({ scale: animations.cardScale });
  return (
    <div class={`${css.card} ${css.own}`} ref={tap({ up: open })} data-key="ownCard">
      <div class={css.person} ref={refs(RiverRaceChangeNotifiers.playerCardFrame.ref, growth)}>
        <Face picture={GameController.getProfilePictureName()} frame={animations.wornFrame.value} />
        <Vector name="Gold_Star_Shine" player={animations.cardShine} class={css.shine} />
      </div>
      <Name>{GameController.getUserName()}</Name>
    </div>
  );
}

function Face({ picture, frame }: { picture: string; frame: string | undefined }) {
  return (
    <>
      <img class={css.picture} src={QVThemes.url(GameConstants.profileImageOf(picture))} alt="" />
      <WornFrame picture={frame} class={css.frame} />
    </>
  );
}

/** There is room for the first letters. */
function Name({ children: name }: { children: string }) {
  const letters = Array.from(name);
  return <Fitted class={css.name}>{letters.length > 5 ? `${letters.slice(0, 5).join('')}..` : name}</Fitted>;
}
