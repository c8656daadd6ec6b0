// What the world outside the box shows of itself once the lid is open: the child, his lamp, and what became of the lid.
// The last tale and the hall both have them.
import { blur, draw, glow, paint, place, shade } from './pictures.mjs';

export const light = (x, y, r, colour, strength = 0.7, ry = r) => {
  const [def, fill] = glow([0, colour, strength], [0.5, colour, strength * 0.35], [1, colour, 0]);
  return `<defs>${def}</defs><ellipse cx="${x}" cy="${y}" rx="${r}" ry="${ry}" fill="${fill}"/>`;
};

// The child, in his pyjamas, as he looks over the edge of the table.
const lids = (bend) => `<path d="M8.300 17.200q2.7 ${bend} 5.4 0M18.300 17.200q2.7 ${bend} 5.4 0" fill="none" stroke="#7a3f1c" stroke-width=".9" stroke-linecap="round"/>`;
// The head without its open eyes; they lie between these two shapes.
const blind = (head) => head.replace(/<path fill="#fff"[^]*?(?=<g [^>]*><path [^>]*d="M17\.645)/, '');
const calling = `<path d="M12.9 22.1Q16 22.7 19.1 22.1Q19.9 22.1 19.8 23C19.4 27.6 12.6 27.6 12.2 23Q12.1 22.1 12.9 22.1z" fill="#8a014f"/><path d="M13.8 25.6Q16 23.7 18.2 25.6Q16 27.3 13.8 25.6z" fill="#ff6a7c"/>
  ${light(9.4, 21.6, 3.4, '#ff6a5a', 0.6, 2.5)}${light(22.6, 21.6, 3.4, '#ff6a5a', 0.6, 2.5)}`;
const faces = { awake: (head) => head, asleep: (head) => blind(head) + lids(2.4), glad: (head) => blind(head) + lids(-2.8), calling: (head) => head + calling };
export const starOf = (x, y, r) => `<path transform="translate(${x} ${y}) scale(${r})" d="M0-1L.3-.35L1-.3L.45.15L.62.85L0 .45L-.62.85L-.45.15L-1-.3L-.3-.35z" fill="#fff1b8"/>`;
export const stars = (...all) => all.map((one) => starOf(...one)).join('');
export const bothSides = (right) => `${right()}<g transform="scale(-1 1)">${right()}</g>`;

// A shape as round as the pieces are: light along its upper edge, shade along its lower one. `on` is painted on it.
let shapes = 0;
export function plump(outline, colour, depth, on = '') {
  const id = `plump${++shapes}`, [soften, softly] = blur(depth / 2.5);
  const rim = (tone, wide, down) => `<path d="${outline}" fill="none" stroke="${tone}" stroke-width="${wide}" stroke-linejoin="round" transform="translate(0 ${down})" filter="${softly}"/>`;
  return `<defs>${soften}<clipPath id="${id}"><path d="${outline}"/></clipPath></defs><path d="${outline}" fill="${colour}"/>
    <g clip-path="url(#${id})">${on}${rim(shade(colour, -0.26), depth * 1.3, -depth * 0.5)}${rim(shade(colour, 0.42), depth * 0.6, depth * 0.75)}</g>`;
}

// A deeper blue than the sky's, before which he stands in the hall.
export const pyjamas = '#5272dc', trim = '#fff6e2';
// His head on its collar, measured from his chin.
export const headOf = (look, tilt = 0) => `${bothSides(() => plump('M0 4Q30 54 70 52Q128 14 124-34L60-50z', trim, 7))}<circle cy="62" r="10" fill="${trim}"/>
  <g transform="rotate(${tilt}) translate(-216 -405) scale(13.5)">${faces[look](place('child', 0, 0, 32))}</g>`;
// high: how far down he is drawn. Hills hide less of him than a table does.
export const child = (look, high = 640) => draw(640, high, () => `<g transform="translate(320)">
  ${bothSides(() => plump(`M150 416C250 420 286 480 296 570L312 ${high + 60}H150z`, pyjamas, 24, stars([244, 510, 15], [262, 630, 17])))}
  ${plump(`M-90 400H90Q150 404 186 424Q214 520 204 ${high + 60}H-204Q-214 520-186 424Q-150 404-90 400z`, pyjamas, 24, `${stars([-146, 496, 16], [-84, 580, 14], [136, 504, 14], [96, 596, 17], [-140, 670, 16])}<circle cy="560" r="10" fill="${trim}"/><circle cy="630" r="10" fill="${trim}"/>`)}
  <g transform="translate(0 429)">${headOf(look)}</g></g>`, { pivot: [0.5, 0] });

export const planter = (() => { // what became of the lid
  const [def, wood] = paint('#8a5a3c', '#57394a');
  return draw(640, 330, () => `<defs>${def}</defs>${[[20, 96, 150], [140, 30, 190], [290, 84, 160], [420, 16, 200]].map(([x, y, size]) => place('sunflower', x, y, size)).join('')}
    <rect x="10" y="222" width="620" height="100" rx="12" fill="#3a2418"/><rect x="16" y="226" width="608" height="88" rx="10" fill="${wood}"/><path d="M30 256H610M30 288H610" stroke="#3a2430" stroke-width="5" opacity=".6"/><g fill="#ffe9a0"><circle cx="320" cy="262" r="13"/><path d="M313 266H327L333 296H307z"/></g>`, { pivot: [0.5, 0] });
})();

export const nightLamp = draw(360, 420, () => { // stands beside the bed, and is left on
  const [def, cover] = paint('#fff3b8', '#ffc65a');
  return `<defs>${def}</defs>${light(180, 170, 180, '#ffe08a', 0.8)}<path d="M172 220H188V372H172z" fill="#a8662e"/><ellipse cx="180" cy="380" rx="70" ry="20" fill="#8a5528"/><path d="M120 90H240L280 230H80z" fill="${cover}"/><path d="M84 218H276" stroke="#f2a83c" stroke-width="12"/>${starOf(180, 164, 26).replace('#fff1b8', '#f2a83c')}`;
}, { pivot: [0.5, 0] });
