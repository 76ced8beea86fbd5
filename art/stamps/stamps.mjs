/* Stamps: each country's landmark as a small poster, and its silhouette while the stamp is still to be won. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { blossom, cloud, d, dim, from, mix, oval, scene, series, shape, sprig, straight } from '../countries/paint.mjs';
import { torii } from './torii.mjs';

const { stamps } = JSON.parse(
  readFileSync(join(import.meta.dirname, '../../assets/configs/stamp_collection.json'), 'utf8'),
);
/**
 * Width, height, and how much paper shows beside and above the picture. The game lays it over the stamp's
 * perforated paper and shrinks it to 95.5 % of the stamp's height; so it covers just the bed for the print.
 */
const FORMATS = { H: [1000, 800, 40, 60], V: [800, 1000, 45, 60], S: [900, 900, 50, 68] };
/** From the picture's lower edge up to the landmark's foot: the label of a stamp still to be won covers it. */
const GROUND = 130;

/**
 * What a stamp shows of its country's picture: the middle, the landmark's foot, the width, and the
 * side of the flowers (1 right, -1 left) where they don't stand opposite the sun.
 */
const VIEWS = {
  IT: [716, 985, 1010],
  US: [690, 984, 1240, 1],
  BS: [740, 932, 780],
  DE: [726, 956, 740],
  JP: [720, 990, 990],
  TR: [711, 990, 1010],
  BR: [700, 960, 840],
  CN: [720, 918, 1130],
  AU: [765, 945, 1130],
  PH: [705, 965, 1050],
  GB: [640, 962, 700],
  EG: [700, 975, 1090, -1],
  CA: [720, 1010, 1250],
  IN: [720, 915, 1040],
  NL: [773, 985, 980],
  GR: [722, 975, 1120],
  SG: [725, 985, 1000],
  ZA: [720, 985, 1130, -1],
  FR: [720, 976, 680],
  ZM: [740, 875, 1180],
  AR: [720, 960, 1000],
  FI: [760, 985, 1090],
  MA: [720, 975, 820],
  TH: [720, 952, 720],
  PE: [780, 950, 940],
  ID: [718, 960, 1090],
  PT: [745, 975, 760],
  KE: [760, 985, 1210],
  MX: [700, 955, 1000],
  CO: [720, 975, 820],
  ES: [720, 965, 1070],
  LK: [690, 990, 910],
  BO: [745, 935, 1060],
  ET: [725, 938, 940],
  NP: [760, 985, 1200],
  MG: [727, 1000, 780],
  VN: [725, 945, 1090],
  NO: [690, 950, 730],
  BT: [750, 965, 760],
  NZ: [760, 985, 1110],
  KR: [725, 945, 1130],
  IS: [700, 945, 710],
  CL: [808, 950, 720],
  JO: [735, 950, 720],
  VU: [740, 965, 1100],
  PA: [720, 985, 1130],
  WS: [718, 935, 1040],
  EC: [720, 940, 790],
};

/** Landmarks that the country's background doesn't show. */
const OTHERS = { JP: torii };

/** What belongs to a landmark that isn't all built: the distance, trees, greenery or the land itself. */
const GROWN = {
  BO: ['land'],
  FI: ['far', 'tree'],
  NP: ['far'],
  PE: ['far'],
  PH: ['tree'],
  KE: ['green'],
  MG: ['green'],
  NZ: ['land'],
};

/** The picture and the silhouette of a country's stamp as SVG text. */
export async function stamp(code) {
  const { default: background } = await import(`../countries/${code.toLowerCase()}.mjs`);
  const country = { ...background, ...OTHERS[code] };
  const [W, H, left, top] = FORMATS[stamps[code].orientation];
  const [x, foot, w, corner] = VIEWS[code];
  const scale = (W - 2 * left) / w;
  const h = (H - 2 * top) / scale;
  const view = { left: x - w / 2, top: foot + GROUND / scale - h, w, h, foot };
  const sun = country.sun[0] > x ? 1 : -1;

  const picture = (name, high, paint) => {
    const s = scene(code + name, country);
    const window = d`<rect x="${view.left}" y="${view.top}" width="${w}" height="${high}" rx="${12 / scale}"/>`;
    const place = `translate(${left} ${top}) scale(${scale}) translate(${-view.left} ${-view.top})`;
    s.add(`<g transform="${place}"${s.clip(window)}>`);
    paint(s);
    s.add('</g>');
    // resvg fails on see-through paths far outside the window, but not on see-through colours.
    return s.svg(W, H).replace(/(<path[^>]*) opacity=("[^"]*")/g, '$1 fill-opacity=$2 stroke-opacity=$2');
  };
  return {
    active: picture('a', h, (s) => {
      sky(s, view, [x + sun * w * 0.3, view.top + h * 0.2]);
      const end = choose(s, view);
      country.far(s);
      country.mark(s);
      end();
      posy(s, view, country, corner ?? -sun);
    }),
    silhouette: picture('s', h - GROUND / scale, (s) => {
      const kinds = ['built', ...(GROWN[code] ?? [])];
      s.add(`<g filter="url(#${s.def((id) => ink(id, view, scale))})">`);
      const end = choose(s, view, kinds);
      if (kinds.includes('far')) country.far(s);
      country.mark(s);
      end();
      s.add('</g>');
    }),
  };
}

/** What a painted part is, told by how the countries write it: copies, or several paths at once for leaves. */
const kindOf = (part) => {
  if (part.startsWith('<path d="M0 0H')) return 'sky';
  if (part.startsWith('<use')) return part.includes('translate') && !part.includes(' fill=') ? 'tree' : 'land';
  return /^<path[^>]*><path/.test(part) ? 'green' : 'built';
};

/**
 * Keeps away trees, boats and animals that the edge would cut, unless they are large enough to frame
 * the picture; for a silhouette also all that isn't one of `kinds` or stands in front of the landmark.
 * Answers how to end it.
 */
function choose(s, { left, w, h, foot }, kinds) {
  const { add, path } = s;
  const count = (part, tag) => part.split(tag).length - 1;
  let open = 0;
  const seen = (part) => {
    const [, x, y, size] = /^<[^>]*translate\(([1-9]\S*) (\S+)\) scale\((-?[\d.]+)/.exec(part) ?? [];
    const high = Math.abs(size) * 100;
    const cut = high < h / 2 && Math.min(Math.abs(x - left), Math.abs(x - left - w)) < high * 0.34;
    const shown = !open && !cut && (!kinds || (kinds.includes(kindOf(part)) && !(y > foot + 30)));
    // A group that stays away takes everything up to its end with it.
    if (!shown) open += count(part, '<g') - count(part, '</g>');
    return shown;
  };
  s.add = (...parts) => add(...parts.filter(seen));
  s.path = (...args) => s.add(shape(...args));
  return () => Object.assign(s, { add, path });
}

/** White, with a cut wherever the picture is darker than just around it. */
const ink = (id, { left, top, w, h }, scale) =>
  [
    d`<filter id="${id}" filterUnits="userSpaceOnUse" x="${left}" y="${top}" width="${w}" height="${h}"`,
    ' color-interpolation-filters="sRGB">',
    '<feColorMatrix values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 .3 .6 .1 0 0" result="light"/>',
    d`<feGaussianBlur stdDeviation="${10 / scale}" result="around"/>`,
    '<feComposite in="light" in2="around" operator="arithmetic" k2="7" k3="-7" k4="1"/>',
    '<feComponentTransfer result="cut"><feFuncA type="table" tableValues=".2 .2 .2 .2 1 1"/></feComponentTransfer>',
    '<feColorMatrix in="SourceAlpha" values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 0 0 1 0"/>',
    '<feComponentTransfer><feFuncA type="table" tableValues="0 0 1 1"/></feComponentTransfer>',
    '<feComposite in2="cut" operator="in"/></filter>',
  ].join('');

/** Deep blue above, light at the horizon, and broad rays from a large sun behind the landmark. */
function sky(s, { left, top, w, h }, [x, y]) {
  const white = mix(s.light, '#ffffff', 0.6);
  const tones = [
    [0, s.sky],
    [0.4, mix(s.sky, s.haze, 0.55)],
    [0.7, mix(s.haze, s.light, 0.7)],
    [1, s.light],
  ];
  s.path(d`M${left} ${top}h${w}v${h}h${-w}z`, s.fade(tones, [0, top, 0, top + h]));
  const edge = (a) => {
    const [u, v] = [Math.cos(a), Math.sin(a)];
    const far = Math.min((u > 0 ? left + w - x : left - x) / u, (v > 0 ? top + h - y : top - y) / v);
    return [x + u * far, y + v * far];
  };
  const ray = (i) => from([[x, y], ...series(9, (_, t) => edge(0.1 + (i + t / 2) * 0.349))], straight);
  s.path(
    series(18, ray).join(''),
    s.glow(
      [
        [0, white, 0.7],
        [0.5, white, 0.28],
        [1, white, 0.1],
      ],
      x,
      y,
      w,
    ),
  );
  const r = Math.min(w, h) * 0.15;
  s.path(oval(x, y, r * 1.45), white, ' opacity=".35"');
  s.path(
    oval(x, y, r),
    s.glow(
      [
        [0, '#fff'],
        [0.6, '#fff'],
        [1, mix(s.light, '#ffffff', 0.3)],
      ],
      x,
      y,
      r,
    ),
  );
  // The higher cloud keeps clear of the sun.
  const [high, low] = x > left + w / 2 ? [0.02, 0.68] : [0.62, -0.08];
  cloud(s, left + w * high, top + h * 0.32, w * 0.36);
  cloud(s, left + w * low, top + h * 0.6, w * 0.4);
}

/** The country's flower and leaves in a lower corner. */
function posy(s, { left, top, w, h }, { flower, leaf }, side) {
  const u = Math.min(w, h) / 10;
  const at = (dx, dy) => [left + (side > 0 ? w : 0) - side * dx * u, top + h - dy * u];
  const twig = (dx, tilt, colour, bend) =>
    s.add(sprig(...at(dx, -0.5), -Math.PI / 2 - side * tilt, u * 2.7, colour, { bend: bend * side, ...leaf }));
  twig(0.2, 0.6, dim(s.leaf, 0.1), -0.5);
  twig(0.4, 1.25, s.leaf, 0.4);
  for (const [dx, dy, r] of [
    [0.5, 0.5, 0.75],
    [1.6, 0.3, 0.55],
    [0.35, 1.7, 0.5],
  ]) {
    s.add(blossom(...at(dx, dy), r * u, flower));
  }
}
