import { Owner, useOwned } from '../../../../platform/Owner.ts';
import { Player } from '../../../../platform/vector/Player.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import { getLetterHuntAssetPath } from './LetterHuntConfig.ts';

class Sun extends Owner {
  readonly player = new Player(getLetterHuntAssetPath('rays.flr'));

  constructor() {
    super();
    this.player.play('rays_scale');
    this.after(700, () => this.player.play('rays_rotation'));
  }
}

/** The light behind what is celebrated: it opens, then turns. */
export function Rays({ class: name }: { class: string }) {
  const { player } = useOwned(() => new Sun());
  return <Vector name={getLetterHuntAssetPath('rays.flr')} player={player} class={name} />;
}
