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
      {paragraphsOf(elements).map((paragraph, i) =>
        Array.isArray(paragraph) ? (
          <p key={`${i}`}>{paragraph.map(Words)}</p>
        ) : (
          <Block key={`${i}`} {...(paragraph as HtmlElement)} />
        ),
      )}
    </div>
  );
}

const isWords = ({ tag }: HtmlElement) => tag === 'text' || tag === 'b' || tag === 'a';

function paragraphsOf(elements: readonly HtmlElement[]): (HtmlElement | HtmlElement[])[] {
  const paragraphs: (HtmlElement | HtmlElement[])[] = [];
  elements.forEach((element, i) => {
    const last = paragraphs.at(-1);
    if (!isWords(element)) paragraphs.push(element);
    else {
      // Around a paragraph there is room already.
      const isFirst = !Array.isArray(last);
      const isLast = !elements[i + 1] || !isWords(elements[i + 1] as HtmlElement);
      let { text } = element;
      if (isFirst) text = text.trimStart();
      if (isLast) text = text.trimEnd();
      if (!isFirst) last.push({ ...element, text });
      else if (text || element.tag !== 'text') paragraphs.push([{ ...element, text }]);
    }
  });
  return paragraphs;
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
    else Util.makeNativeCall(action);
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
