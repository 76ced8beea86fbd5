import {
  cloud,
  crest,
  d,
  dim,
  from,
  grove,
  heap,
  hill,
  lit,
  mix,
  on,
  oval,
  series,
  shape,
  straight,
} from './paint.mjs';

/** Height of a line of points at x. */
const heightAt = (line, x) => {
  const i = line.findIndex(([u]) => u > x);
  const [[x0, y0], [x1, y1]] = [line[i - 1], line[i]];
  return y0 + ((y1 - y0) * (x - x0)) / (x1 - x0);
};

/** Sheer rock under a ragged edge: columns with a bright face and a shaded flank. */
function cliff(s, edge, foot, step) {
  const c = s.stone;
  const [first, last] = [edge[0][0], edge.at(-1)[0]];
  const body = `${from(edge, straight)}V${foot}H${first - 20}Z`;
  s.path(body, lit(c, 0.7));
  s.path(
    body,
    s.fade(
      [
        [0, lit(c, 0.36)],
        [0.3, c],
        [1, dim(c, 0.24)],
      ],
      [0, 0, 1, 0],
    ),
    ' transform="translate(4 9)"',
  );
  const places = series(Math.floor((last - first) / step), (i) => {
    const x = first + 10 + i * step + s.rnd(-0.12, 0.12) * step;
    return [x, heightAt(edge, Math.max(x + step * 0.3, first + 1)) + s.rnd(14, 150), step * s.rnd(0.75, 1.1)];
  });
  // Points of a column: shares of its width, and how far below its top (no number: at the foot).
  const columns = (...pts) =>
    places
      .map(
        ([x, y, w]) =>
          `${from(
            pts.map(([u, down]) => [x + u * w, down === undefined ? foot : y + down]),
            straight,
          )}Z`,
      )
      .join('');
  const inside = s.clip(shape(body, '#000'));
  const faces = columns([0], [0.08, 120], [0.02, 60], [0.24, 0], [0.5, 26], [0.44, 150], [0.56]);
  const flanks = columns([0.5, 26], [0.78, 70], [0.72, 160], [0.9], [0.56], [0.44, 150]);
  s.path(
    faces,
    s.fade([
      [0, lit(c, 0.55)],
      [1, lit(c, 0.1)],
    ]),
    ` opacity=".75"${inside}`,
  );
  s.path(
    flanks,
    s.fade([
      [0, dim(c, 0.36)],
      [1, dim(c, 0.2)],
    ]),
    ` opacity=".7"${inside}`,
  );
}

/** White walls that lean inwards, a red band under the eaves, golden roofs. */
function temple(s, x, y, w, h, roofs) {
  const [red, top] = ['#b5403c', y - h];
  const lean = (v) => w / 2 - (y - v) * 0.06;
  const wall = (a, b, fill) =>
    s.path(d`M${x - lean(a)} ${a}L${x - lean(b)} ${b}H${x + lean(b)}L${x + lean(a)} ${a}Z`, fill);
  wall(
    y,
    top,
    s.fade(
      [
        [0, '#fff'],
        [0.5, '#fffaf0'],
        [1, mix('#98a4dc', s.haze, 0.3)],
      ],
      [0, 0, 1, 0],
    ),
  );
  wall(top + 30, top, s.solid(red, 0.3, 0.3));
  const count = Math.round(w / 36);
  const at = (i) => x + ((i + 0.5) / count - 0.5) * 1.7 * lean(top);
  s.path(series(count, (i) => oval(at(i), top + 16, 6)).join(''), s.accent);
  const pane = (i) => d`M${at(i % count) - 8} ${top + 46 + Math.floor(i / count) * 44}h16v26h-16z`;
  s.path(series(count * Math.floor((h - 50) / 44), pane).join(''), dim(red, 0.3));
  let [eaves, r] = [top, w / 2 + 26];
  for (let i = 0; i < roofs; i++, r *= 0.62) {
    if (i) {
      s.path(d`M${x - r * 0.72} ${eaves + 4}v-22h${r * 1.44}v22z`, s.solid(red, 0.3, 0.3));
      eaves -= 16;
    }
    const slope = d`q${r * 0.44} -6 ${r * 0.56} -36h${r * 0.88}q${r * 0.12} 30 ${r * 0.56} 36q${-r} 16 ${-2 * r} 0z`;
    s.path(d`M${x - r} ${eaves - 2}${slope}`, s.solid(s.accent, 0.45, 0.35));
    eaves -= 36;
  }
  s.path(d`M${x - 6} ${eaves + 1}l6 -34 6 34z`, lit(s.accent, 0.3));
}

/** A tall prayer flag, tied to its pole from top to bottom. */
function banner(s, x, y, high, colour) {
  const [w, top, foot] = [high * 0.07, y - high * 0.97, y - high * 0.2];
  const wind = (t) => Math.sin(t * 17 + x);
  const edge = series(19, (_, t) => [x + w * (1 + 0.2 * wind(t)), top + (foot - top) * t]);
  s.path(d`M${x - 6} ${y}V${y - high}h12V${y}Z`, s.solid('#c29468'));
  s.path(d`${from(edge)}L${x} ${foot}V${top}Z`, s.solid(colour, 0.3, 0.16));
  // Folds, where the cloth swings away from the light.
  const folds = series(19, (_, t) => [x + w * (0.62 + 0.3 * wind(t - 0.04)), top + (foot - top) * t]);
  s.path(`${from(edge)}${on(folds.reverse())}Z`, dim(colour, 0.3), ' opacity=".35"');
}

export default {
  name: 'Bhutan',
  seed: 31,
  sun: [390, 400],
  palette: {
    sky: '#4d86ea',
    light: '#fff0d6',
    haze: '#dbe8f8',
    stone: '#b08f88',
    land: '#6cc46a',
    leaf: '#1f7a62',
    accent: '#f7b53a',
  },
  flower: { petals: 5, colour: '#4f9cff', heart: '#ffd84a' },
  leaf: { pairs: 13, size: 0.2, width: 0.22 },
  far(s) {
    hill(s, crest(s, 700, 800, 30), s.leaf, 0.85);
    hill(s, crest(s, 860, 900, 30), s.leaf, 0.7);
  },
  mark(s) {
    const top = [
      [500, 800],
      [512, 620],
      [532, 520],
      [520, 450],
      [590, 392],
      [660, 350],
      [770, 334],
      [880, 352],
      [980, 338],
      [1090, 372],
      [1200, 360],
      [1320, 410],
      [1530, 400],
    ];
    const ledge = [
      [372, 960],
      [384, 880],
      [420, 810],
      [436, 748],
      [560, 758],
      [700, 770],
      [880, 764],
      [930, 716],
      [1060, 694],
      [1120, 640],
      [1260, 620],
      [1360, 560],
      [1530, 530],
    ];
    const firs = (line, depth, list) =>
      grove(
        s,
        depth,
        list.map(([x, high]) => ['fir', x, heightAt(line, x) + 10, high]),
      );
    firs(
      top,
      0.3,
      series(9, (i) => [620 + i * 96 + s.rnd(-24, 24), s.rnd(60, 100)]),
    );
    cliff(s, top, 1100, 120);
    temple(s, 985, 720, 116, 104, 1);
    temple(s, 855, 770, 140, 190, 1);
    temple(s, 700, 780, 176, 236, 2);
    temple(s, 545, 770, 120, 116, 1);
    temple(s, 800, 790, 120, 92, 1);
    cliff(s, ledge, 1120, 130);
    const bushes = series(17, (i) => [446 + i * 62, heightAt(ledge, 446 + i * 62) + 10, s.rnd(34, 58), s.rnd(8, 17)]);
    s.add(heap(s, bushes, s.air(s.leaf, 0.2), { bump: 0.6 }));
    firs(ledge, 0.2, [
      [456, 90],
      [626, 60],
      [1105, 110],
      [1180, 80],
      [1290, 130],
    ]);
  },
  middle(s) {
    const wood = mix(s.leaf, s.land, 0.3);
    // Ridge behind ridge, with clouds in the valleys and firs where no panel lies.
    const ridge = (left, right, depth, x, w) => {
      const pts = crest(s, left, right, 24);
      const edges = [-10, 50, 110, 180, 250, 1180, 1250, 1310, 1380, 1440];
      grove(
        s,
        depth,
        edges.map((at) => ['fir', at, heightAt(pts, at) + 20, s.rnd(90, 150)]),
      );
      hill(s, pts, wood, depth, { sun: left > right ? 1000 : 300 });
      cloud(s, x, Math.max(left, right) + 330, w);
    };
    ridge(1010, 1060, 0.5, -260, 860);
    ridge(1400, 1270, 0.36, 820, 900);
    ridge(1660, 1800, 0.22, -300, 900);
    for (const [x, y, high, colour] of [
      [30, 2380, 1050, '#3f8df0'],
      [110, 2400, 930, '#ffffff'],
      [190, 2420, 800, '#f0503e'],
      [1370, 2380, 1040, '#ffcf3a'],
      [1290, 2400, 900, '#45b865'],
      [1210, 2420, 760, '#ffffff'],
    ])
      banner(s, x, y, high, colour);
    hill(s, crest(s, 2150, 2060), s.land, 0.04, { sun: 900 });
    hill(s, crest(s, 2500, 2620), s.leaf, 0, { sun: 200 });
  },
};
