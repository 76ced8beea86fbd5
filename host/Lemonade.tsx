import css from './Advert.module.css';

const SEGMENTS = [0, 45, 90, 135, 180, 225, 270, 315];

/** A glass that fills as the advert goes on: 1 is full. */
export function Lemonade({ level }: { level: number }) {
  return (
    <svg class={css.picture} viewBox="0 0 300 380" aria-hidden="true">
      <defs>
        <linearGradient id="lemonade" x2="0" y2="1">
          <stop stop-color="#fff04d" />
          <stop offset="1" stop-color="#ffb400" />
        </linearGradient>
        <linearGradient id="glass" x2="1" y2="0">
          <stop stop-color="#fff" stop-opacity=".75" />
          <stop offset=".3" stop-color="#fff" stop-opacity=".18" />
          <stop offset=".8" stop-color="#fff" stop-opacity=".1" />
          <stop offset="1" stop-color="#fff" stop-opacity=".55" />
        </linearGradient>
        <clipPath id="inside">
          <path d="M83 118H217L203 330Q201 346 185 346H115Q99 346 97 330Z" />
        </clipPath>
      </defs>
      <ellipse cx="150" cy="356" rx="104" ry="15" fill="#00496b" opacity=".35" />
      <g clip-path="url(#inside)">
        <g class={css.level} style={{ transform: `translateY(${(1 - level) * 210}px)` }}>
          <path d="M60 150Q105 138 150 150T240 150V380H60Z" fill="url(#lemonade)" />
          <path d="M60 150Q105 138 150 150T240 150V160Q195 172 150 160T60 160Z" fill="#fffbd0" opacity=".8" />
          {[
            [112, 158, -14],
            [158, 150, 18],
            [128, 204, 26],
          ].map(([x, y, turn]) => (
            <g key={turn} transform={`translate(${x} ${y}) rotate(${turn} 22 22)`}>
              <rect width="44" height="44" rx="9" fill="#fff" opacity=".5" />
              <path d="M9 30V15Q9 9 15 9H30" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" />
            </g>
          ))}
        </g>
        {[112, 140, 166, 188].map((x, i) => (
          <circle
            key={x}
            class={css.bubble}
            cx={x}
            cy="340"
            r={3 + (i % 3)}
            style={{ animationDelay: `${-i * 0.7}s` }}
          />
        ))}
      </g>
      <path d="M176 330L226 20" stroke="#fff" stroke-width="15" stroke-linecap="round" opacity=".95" />
      <path d="M176 330L226 20" stroke="#ff5d6c" stroke-width="15" stroke-dasharray="13 15" opacity=".9" />
      <path d="M72 104H228L213 332Q210 358 184 358H116Q90 358 87 332Z" fill="url(#glass)" />
      <path d="M92 124L103 318" stroke="#fff" stroke-width="9" stroke-linecap="round" opacity=".75" />
      <g transform="translate(84 98)">
        <circle r="56" fill="#ffcf0a" />
        <circle r="50" fill="#fffbe0" />
        {SEGMENTS.map((turn) => (
          <path key={turn} transform={`rotate(${turn})`} d="M0-6Q-20-30-14-43Q0-50 14-43Q20-30 0-6Z" fill="#ffe540" />
        ))}
        <path d="M-40-30A50 50 0 0 1-12-48" fill="none" stroke="#fff" stroke-width="6" stroke-linecap="round" />
      </g>
    </svg>
  );
}
