import { crest, d, dim, grove, hill, lit, mix, series, water } from '../countries/paint.mjs';

/** Itsukushima's gate in the sea. The country's background shows a pagoda, the stamp this. */
function gate(s, x, y) {
  const red = (light = 0.3, shade = 0.42) => s.solid(s.accent, light, shade);
  const bark = dim(mix(s.accent, s.sky, 0.7), 0.42);
  const beam = (half, top, high, rise, fill) => {
    const [low, slant] = [top + high, high * 0.3];
    const over = d`M${x - half} ${top - rise}Q${x - half * 0.45} ${top} ${x} ${top}T${x + half} ${top - rise}`;
    const under = d`l${-slant} ${high}Q${x + half * 0.45} ${low} ${x} ${low}T${x - half + slant} ${low - rise}Z`;
    s.path(over + under, fill);
  };
  const post = (at, top, w, lean) =>
    s.path(d`M${x + at - w / 2} ${y}L${x + at + lean - w * 0.4} ${top}h${w * 0.8}L${x + at + w / 2} ${y}Z`, red());
  const bar = (from, to, top, high) => s.path(d`M${x + from} ${top}h${to - from}v${high}h${from - to}z`, red(0.2, 0.5));

  // Each pillar leans on two smaller ones.
  for (const side of [-1, 1]) {
    post(side * 258, y - 236, 30, 0);
    post(side * 128, y - 236, 30, 0);
    bar(side * 193 - 84, side * 193 + 84, y - 196, 18);
    bar(side * 193 - 84, side * 193 + 84, y - 96, 18);
    for (const at of [128, 258]) s.path(d`M${x + side * at - 26} ${y - 232}l10 -16h32l10 16z`, bark);
  }
  for (const side of [-1, 1]) {
    post(side * 192, y - 430, 66, side * -14);
    s.path(d`M${x + side * 192 - 38} ${y}v-26h76v26z`, bark);
  }
  bar(-282, 282, y - 352, 40);
  s.path(d`M${x - 30} ${y - 440}h60v90h-60z`, red());
  s.path(d`M${x - 21} ${y - 432}h42v70h-42z`, '#f7c548');
  s.path(d`M${x - 13} ${y - 424}h26v54h-26z`, bark);
  beam(330, y - 470, 44, 22, red(0.5, 0.3));
  beam(366, y - 504, 36, 30, bark);
  beam(366, y - 510, 12, 30, lit(bark, 0.4));
}

export const torii = {
  far(s) {
    hill(
      s,
      [
        [-80, 800],
        [240, 740],
        [480, 800],
        [760, 700],
        [1010, 610],
        [1200, 680],
        [1530, 760],
      ],
      s.leaf,
      0.85,
    );
    hill(s, crest(s, 900, 850, 24), s.leaf, 0.6);
    grove(
      s,
      0.4,
      series(15, (i) => ['bloom', i * 104, 935 - i * 2, 74 + (i % 3) * 22]),
    );
    water(s, 925, { glints: 30, sun: 480 });
  },
  mark(s) {
    const ripple = (i) => {
      const w = 330 - i * 32;
      return d`M${720 - w + s.rnd(-9, 9)} ${1000 + i * (12 + i)}q${w} ${-8 - i} ${w * 2} 0q${-w} ${8 + i} ${-w * 2} 0`;
    };
    s.path(series(8, ripple).join(''), lit(s.accent, 0.2), ' opacity=".45"');
    gate(s, 720, 990);
  },
};
