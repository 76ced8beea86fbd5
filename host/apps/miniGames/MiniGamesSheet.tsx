import type { Host } from '../../index.ts';
import type { MiniGame } from './index.ts';
import css from './MiniGamesSheet.module.css';

interface Props {
  host: Host;
  games: readonly MiniGame[];
}

/** Shows each game by what the finger does there. */
export function MiniGamesSheet({ host, games }: Props) {
  return (
    <section class={css.sheet}>
      <h2>Mini-games</h2>
      {games.map((game) => (
        <Row key={game.name} game={game} onTap={() => game.open(host)} />
      ))}
    </section>
  );
}

function Row({ game: { name, line, picture, dark, letters, look }, onTap }: { game: MiniGame; onTap(): void }) {
  const style = { '--dark': dark, backgroundImage: `url(content/minigames/${picture}.webp)` };
  return (
    <button type="button" class={css.game} style={style} onClick={onTap}>
      <b>{name}</b>
      <small>{line}</small>
      <span class={`${css.hero} ${css[look]}`} aria-hidden="true">
        {look === 'answer' ? letters : Array.from(letters, (letter, i) => <i key={i}>{letter.trim()}</i>)}
      </span>
    </button>
  );
}
