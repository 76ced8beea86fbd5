import { RemoteImage } from '../../../platform/images.tsx';
import type { PictureName } from '../../../platform/pictures.ts';
import * as Util from '../../core/Util/index.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { isScreen } from '../../game/screens.ts';
import type { HtmlElement } from './htmlElements.ts';
import css from './Markup.module.css';
import { openConversation, openPage, openWebPage } from './pages.ts';
import { Link, Press } from './pieces.tsx';

/** A text from the servers. What stands between two pictures, headings or buttons runs on. */
export function Markup({ elements }: { elements: readonly HtmlElement[] }) {
  return (
    <div class={css.text}>
      {partsOf(elements).map((part, i) => {
        const [first] = part;
        return first && !isWords(first) ? (
          <Block key={`${i}`} {...first} />
        ) : (
          <p key={`${i}`}>{trim(part).map(Words)}</p>
        );
      })}
    </div>
  );
}

const isWords = ({ tag }: HtmlElement) => tag === 'text' || tag === 'b' || tag === 'a';

/** Paragraphs, and what stands by itself. */
function partsOf(elements: readonly HtmlElement[]): HtmlElement[][] {
  const parts: HtmlElement[][] = [];
  for (const element of elements) {
    const last = parts.at(-1);
    if (last?.every(isWords) && isWords(element)) last.push(element);
    else parts.push([element]);
  }
  return parts.filter((part) => part.some(({ tag, text }) => tag !== 'text' || text.trim()));
}

/** Around a paragraph there is room already. */
function trim(words: readonly HtmlElement[]): HtmlElement[] {
  return words.map((element, i) => {
    const text = i === 0 ? element.text.trimStart() : element.text;
    return { ...element, text: i === words.length - 1 ? text.trimEnd() : text };
  });
}

const plain = (text = '') => text.replaceAll('&lt;', '<').replaceAll('&gt;', '>');

function Words({ tag, text, params: { href = '', title = 'Link', type } }: HtmlElement) {
  if (tag === 'b') return <b>{plain(text)}</b>;
  if (tag !== 'a') return plain(text);
  const follow = () => (type === 'nav' ? go(href) : openWebPage(href));
  return (
    <Link name={title} onTap={follow}>
      {title}
    </Link>
  );
}

/** To another page of the game's. */
function go(page: string): void {
  if (isScreen(page)) openPage(page);
}

function Block({ tag, params }: HtmlElement) {
  const { action, actionType, align, color, src = '', title = '', type } = params;
  if (tag === 'heading') return <h2 class={placeOf(align)}>{plain(title)}</h2>;
  if (tag === 'img' && type === 'local') {
    const picture = src.replace('assets/images/', '') as PictureName;
    return <img class={`${css.logo} ${placeOf(align)}`} src={QVThemes.url(picture)} alt="" />;
  }
  if (tag === 'img') return <RemoteImage url={src} class={css.picture} />;
  const act = () => {
    if (!action) openConversation();
    else if (actionType === 'nav') go(action);
    // The maker's own texts may name any call that takes nothing.
    else Util.makeNativeCall(action as 'acceptPrivacyPolicy');
  };
  return (
    <div class={css.button} style={color && { '--light': Util.getColorForHexCode(color), '--dark': 'var(--light)' }}>
      <Press name={title} color={color ? 'own' : 'blue'} onTap={act}>
        {title}
      </Press>
    </div>
  );
}

/** "topCenter", "bottomRight" and the like: of a line, only the side counts. */
function placeOf(align = ''): string {
  return `${/right$/i.test(align) ? css.right : /center$/i.test(align) ? css.center : ''}`;
}
