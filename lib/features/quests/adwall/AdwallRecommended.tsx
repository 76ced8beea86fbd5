import { adwallPictures } from '../../../../vexo/config/VexoAssetManager.ts';
import * as AdwallActionHandler from '../../../../vexo/promotion/AdwallActionHandler.ts';
import type { AdwallGameInfo } from '../../../../vexo/records/adwall.ts';
import { stringInstance } from '../../../../vexo/VexoStrings.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import { Picture } from '../common/Picture.tsx';
import css from './AdwallRecommended.module.css';

interface Props {
  games: readonly AdwallGameInfo[];
  source: string;
}

const PLACES = [0, 1, 2];

/** Six games on two lit shelves. */
export function AdwallRecommended({ games, source }: Props) {
  const [recommended, others] = AdwallActionHandler.rows.map((placement, row) => (
    <div class={css.shelf}>
      {PLACES.map((place) => {
        const game = games[3 * row + place];
        return (
          <div key={place} class={css.slot} style={{ '--place': place }}>
            {game && (
              <AdwallGameIcon game={game} tap={() => AdwallActionHandler.onGameClicked(placement, game.id, source)} />
            )}
          </div>
        );
      })}
    </div>
  ));
  return (
    <section class={css.shelves}>
      <h2 class={css.title}>{stringInstance.recommended}</h2>
      {recommended}
      <hr class={css.line} />
      <h2 class={css.title}>{stringInstance.otherGames}</h2>
      {others}
    </section>
  );
}

function AdwallGameIcon({ game: { id, icon, name }, tap }: { game: AdwallGameInfo; tap: () => void }) {
  return (
    <>
      <AnimatedButton
        name={`game_${id}`}
        class={css.button}
        aria-label={name}
        zoomEffectScale={1.1}
        ignoresSwipes
        onTap={tap}
      >
        <Picture class={css.icon} pictures={adwallPictures} url={icon} />
      </AnimatedButton>
      <span class={css.name}>{inTwoLines(name)}</span>
    </>
  );
}

/** The shelf is too low for three lines, and one would need smaller letters. */
function inTwoLines(name: string): string {
  const words = name.split(' ');
  const ways = words.slice(1).map((_, i) => [words.slice(0, i + 1), words.slice(i + 1)].map((line) => line.join(' ')));
  const lengthOf = (lines: string[]) => Math.max(...lines.map((line) => line.length));
  const [shortest] = ways.sort((a, b) => lengthOf(a) - lengthOf(b));
  return shortest?.join('\n') ?? name;
}
