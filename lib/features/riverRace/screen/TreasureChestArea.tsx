import * as QVThemes from '../../../game/QVThemes.ts';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import * as race from '../race/index.ts';
import type { RiverRaceAnimations } from './RiverRaceAnimations.ts';
import css from './TreasureChestArea.module.css';
import { Wheels } from './Wheels.tsx';

/** In the order in which they stand on the island. */
const chests = [
  { place: 2, open: 'open_treasure_box_2.png', closed: 'closed_treasure_box_2.png' },
  { place: 1, open: 'open_treasure_box_1.png', closed: 'closed_treasure_box_1.png' },
  { place: 3, open: 'open_treasure_box_3.png', closed: 'closed_treasure_box_3.png' },
] as const;

/** The treasures of the first three. They open as their places are taken. */
export function TreasureChestArea({ animations }: { animations: RiverRaceAnimations }) {
  const isOpen = RiverRaceChangeNotifiers.isTreasureChestOpen.value;
  return (
    <section class={css.island} style={{ backgroundImage: `url(${QVThemes.url('island_bg.png')})` }}>
      <p class={`${css.text} ${animations.isTreasureTextShown.value ? '' : css.hidden}`}>
        <MotivatingText />
      </p>
      <div class={css.chests}>
        {chests.map(({ place, open, closed }) => {
          const isTaken = isOpen[place - 1];
          return <img class={isTaken ? css.open : ''} src={QVThemes.url(isTaken ? open : closed)} alt="" key={place} />;
        })}
      </div>
      <img class={css.grass} src={QVThemes.url('island_grass.png')} alt="" />
    </section>
  );
}

function MotivatingText() {
  // The results may bring another rank.
  race.areResultsThere.value;
  if (race.isEligibleForReward()) return 'You got a treasure. Congratulations!';
  if (race.hasReachedTarget() || race.riverRaceEventObj.hasEventEnded()) {
    return 'Too late! Better luck next time!';
  }
  return (
    <>
      Collect <Wheels /> and beat others to the treasure!
    </>
  );
}
