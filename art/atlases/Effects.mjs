// The little pictures that particles are; white ones take the colour of their effect.
import { across } from '../lib/buildings.mjs';
import { weapons } from '../lib/people.mjs';
import { blur, draw, emoji, glow, glyph, paint } from '../lib/pictures.mjs';

const [softDef, soft] = glow([0, '#fff', 1], [0.4, '#fff', 0.55], [1, '#fff', 0]);
const [blurDef, blurred] = blur(3);
const [fadeDef, fade] = paint('#ffffff00', '#ffffffff');
const white = (path, more = '') => draw(64, 64, `<path d="${path}" fill="#fff" ${more}/>`);

export default {
  dot: draw(64, 64, `<defs>${softDef}</defs><circle cx="32" cy="32" r="32" fill="${soft}"/>`),
  spark: draw(64, 64, `<defs>${softDef}</defs><circle cx="32" cy="32" r="20" fill="${soft}" opacity=".7"/><path d="M32 0Q34 30 64 32Q34 34 32 64Q30 34 0 32Q30 30 32 0z" fill="#fff"/>`),
  burst: draw(128, 128, (() => {
    const points = [...Array(24)].map((_, i) => { const r = i % 2 ? 26 : 48 + (i * 37) % 16, a = (i * Math.PI) / 12; return `${64 + r * Math.cos(a)},${64 + r * Math.sin(a)}`; }).join(' ');
    return `<defs>${softDef}</defs><circle cx="64" cy="64" r="60" fill="${soft}" opacity=".6"/><polygon points="${points}" fill="#fff" stroke="#fff" stroke-width="3" stroke-linejoin="round"/>`;
  })()),
  slash: draw(128, 128, '<path d="M14 96A62 62 0 0 1 112 22A74 74 0 0 0 14 96z" fill="#fff"/><path d="M28 100A66 66 0 0 1 116 36" stroke="#fff" stroke-width="3" fill="none" opacity=".5"/>'),
  swing: draw(56, 96, '<path d="M6 4Q100 48 6 92Q56 48 6 4z" fill="#fff" stroke="#46506a" stroke-width="2" stroke-linejoin="round"/>'),
  CiYuanBo: draw(72, 128, '<path d="M6 4Q130 64 6 124Q70 64 6 4z" fill="#8a5cff" stroke="#e6dcff" stroke-width="4" stroke-linejoin="round"/><path d="M22 24Q94 64 22 104Q62 64 22 24z" fill="#dccdff" opacity=".85"/>'),
  puff: draw(64, 64, '<g fill="#fff"><circle cx="24" cy="36" r="16"/><circle cx="40" cy="38" r="15"/><circle cx="33" cy="24" r="15"/></g><g fill="#000" opacity=".07"><path d="M10 42a16 14 0 0 0 44 0a18 18 0 0 1 -44 0z"/></g>'),
  ring: draw(128, 128, `<defs>${blurDef}</defs><circle cx="64" cy="64" r="52" fill="none" stroke="#fff" stroke-width="12" filter="${blurred}" opacity=".8"/><circle cx="64" cy="64" r="54" fill="none" stroke="#fff" stroke-width="4"/>`),
  beam: draw(128, 256, `<defs>${fadeDef}${blurDef}</defs><rect x="24" width="80" height="248" rx="16" fill="${fade}" opacity=".45" filter="${blurred}"/><rect x="44" width="40" height="248" rx="12" fill="${fade}" opacity=".8"/>`, { pivot: [0.5, 0.02] }),
  drop: draw(12, 64, `<defs>${fadeDef}</defs><rect x="3" width="6" height="64" rx="3" fill="${fade}"/>`),
  flake: white('M32 4v56M8 18l48 28M56 18L8 46M24 8l8 8l8-8M24 56l8-8l8 8', 'stroke="#fff" stroke-width="5" stroke-linecap="round" fill-opacity="0"'),
  plus: white('M24 6h16v18h18v16H40v18H24V40H6V24h18z', 'stroke="#fff" stroke-width="6" stroke-linejoin="round"'),
  bubble: draw(64, 64, '<circle cx="32" cy="32" r="28" fill="#fff" opacity=".55"/><circle cx="32" cy="32" r="28" fill="none" stroke="#fff" stroke-width="5"/><circle cx="22" cy="21" r="7" fill="#fff"/>'),
  flame: draw(64, 64, `<defs>${softDef}</defs><circle cx="32" cy="36" r="28" fill="${soft}"/><path d="M32 4Q38 18 48 28Q58 44 44 56Q32 62 20 56Q6 44 18 28Q22 32 24 32Q24 16 32 4z" fill="#fff" opacity=".75"/>`),
  shard: white('M32 2L46 30L34 62L18 34z'),
  bolt: draw(96, 256, '<path d="M56 0L20 120H46L26 256L80 96H52L76 0z" fill="#fff"/>', { pivot: [0.5, 0] }),
  leaf: white('M6 58Q4 10 58 6Q60 58 14 52L40 24z'),
  star: white('M32 5L40 23L60 25L45 38L50 58L32 47L14 58L19 38L4 25L24 23z', 'stroke="#fff" stroke-width="5" stroke-linejoin="round"'),
  heart: white('M32 56Q6 36 6 20Q8 6 20 6Q29 7 32 18Q35 7 44 6Q56 6 58 20Q58 36 32 56z'),
  paper: draw(32, 20, '<rect width="32" height="20" rx="4" fill="#fff"/>'),
  coin: emoji('coin', { size: 64 }),
  gem: emoji('gem-stone', { size: 64 }),
  arrow: draw(96, 24, '<path d="M4 12H76" stroke="#7a4c22" stroke-width="6" stroke-linecap="round"/><path d="M70 3L94 12L70 21z" fill="#dfe8f4" stroke="#46506a" stroke-width="2"/><path d="M2 3L16 10V14L2 21L8 12z" fill="#e8503c"/>'),
  fireball: draw(96, 44, (() => {
    const [d1, tail] = across('#ff7a1a00', ['#ff8a2a', 0.7], '#ffc04a'), [d2, head] = glow([0, '#fffbe0', 1], [0.45, '#ffd24a', 1], [1, '#ff6a1a', 1]);
    return `<defs>${d1}${d2}</defs><path d="M2 22Q40 2 74 4A18 18 0 0 1 74 40Q40 42 2 22z" fill="${tail}"/><circle cx="73" cy="22" r="17" fill="${head}" stroke="#c2410c" stroke-width="3"/>`;
  })()),
  rock: emoji('rock', { size: 64 }),
  bomb: emoji('bomb', { size: 64 }),
  beans: emoji('beans', { size: 40 }),
  acorn: emoji('chestnut', { size: 40 }),
  snowball: emoji(weapons.snowball, { size: 44 }),
  yarn: emoji('yarn', { size: 48 }),
  popcorn: draw(36, 36, '<g fill="#fff3c4" stroke="#c98f2c" stroke-width="2"><circle cx="11" cy="14" r="8"/><circle cx="24" cy="11" r="8"/><circle cx="26" cy="24" r="8"/><circle cx="13" cy="26" r="7"/></g><circle cx="18" cy="18" r="7" fill="#ffd76a"/>'),
  target: glyph('crosshair', '#ffffff', { size: 96 }),
};
