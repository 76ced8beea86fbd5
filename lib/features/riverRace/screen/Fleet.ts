import { signal } from '@preact/signals';
import { wait } from '../../../../platform/clock.ts';
import { easeInOut } from '../../../../platform/motion/curves.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { Owner } from '../../../../platform/Owner.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import * as SoundController from '../../../game/SoundController.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import * as race from '../race/index.ts';

/** From the start to the finish. */
const TOTAL_BOAT_DISTANCE = 990;

/** How far wheels bring a boat, in units of the design. */
export function distanceOf(wheels: number): number {
  return (TOTAL_BOAT_DISTANCE * wheels) / race.totalWheelsToCollect;
}

const idles = [
  'Player_Boat_Idle',
  'Opponent_Boat_Idle',
  'Opponent_Boat_Idle_2',
  'Opponent_Boat_Idle_3',
  'Opponent_Boat_Idle_4',
];
const WAVES = 'Common_Idle_Waves';

/** The boats of the five lanes rock on the water, and the player's own sails to where its wheels have brought it. */
export class Fleet extends Owner {
  readonly boats = idles.map(() => new Player());
  readonly waves = idles.map(() => new Player());
  private readonly way;
  private readonly sailing = this.controller(0);
  private readonly calming = this.controller(200);

  /** The player last saw their boat with so many wheels. */
  constructor(wheels: number) {
    super();
    this.way = signal({ from: wheels, to: wheels });
    for (const [lane, idle] of idles.entries()) {
      // Each rocks by itself.
      const from = Math.random() * 4000;
      this.boats[lane].play(idle, { from });
      this.waves[lane].play(WAVES, { from });
    }
    this.own(() => {
      for (const player of [...this.boats, ...this.waves]) player.stop();
    });
  }

  /** Those of the player's boat, where it is just now. */
  readonly wheels = () => mix(this.way.value.from, this.way.value.to, easeInOut(this.sailing.value));
  readonly waveOpacity = () => 1 - easeInOut(this.calming.value);
  /** The last of the tokens at the track's edge that it has passed, from 0; −1 before the first. */
  readonly lastTokenCheckpoint = () => FramesLogic.tokenCheckpoints.findLastIndex((wheels) => wheels <= this.wheels());

  async sailTo(wheels: number): Promise<void> {
    const from = this.wheels();
    const gained = wheels - from;
    this.sailing.duration = Math.trunc(distanceOf(gained) / speedFor(gained));
    this.sailing.value = 0;
    this.way.value = { from, to: wheels };
    const [waves] = this.waves;
    waves.play('Player_Long_Waves');
    SoundController.playSound('boat_sail_sound.mp3', wait(this.sailing.duration - 160));
    await this.sailing.forward();
    this.calming.forward(0).then(() => {
      waves.play(WAVES);
      this.calming.reset();
    });
  }
}

/** In units of the design per ms: whoever has far to go goes faster. */
function speedFor(wheels: number): number {
  if (wheels <= 4) return 0.039;
  if (wheels <= 8) return 0.116;
  return wheels <= 50 ? 0.195 : 0.273;
}
