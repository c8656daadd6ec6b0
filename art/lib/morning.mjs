// What the world outside the box shows of itself once the lid is open: the child, his lamp, and what became of the lid.
// The last tale and the hall both have them.
import { draw, glow, paint, place } from './pictures.mjs';

export const light = (x, y, r, colour, strength = 0.7, ry = r) => {
  const [def, fill] = glow([0, colour, strength], [0.5, colour, strength * 0.35], [1, colour, 0]);
  return `<defs>${def}</defs><ellipse cx="${x}" cy="${y}" rx="${r}" ry="${ry}" fill="${fill}"/>`;
};

// The child, in his pyjamas, as he looks over the edge of the table.
const lids = (bend) => `<path d="M8.300 17.200q2.7 ${bend} 5.4 0M18.300 17.200q2.7 ${bend} 5.4 0" fill="none" stroke="#7a3f1c" stroke-width=".9" stroke-linecap="round"/>`;
// The head without its open eyes; they lie between these two shapes.
const blind = (head) => head.replace(/<path fill="#fff"[^]*?(?=<g [^>]*><path [^>]*d="M17\.645)/, '');
const faces = { awake: (head) => head, asleep: (head) => blind(head) + lids(2.4), glad: (head) => blind(head) + lids(-2.8) };
export const starOf = (x, y, r) => `<path transform="translate(${x} ${y}) scale(${r})" d="M0-1L.3-.35L1-.3L.45.15L.62.85L0 .45L-.62.85L-.45.15L-1-.3L-.3-.35z" fill="#fff1b8"/>`;
export function child(look) {
  const [def, cloth] = paint('#8fc4f6', '#5d97dc');
  return draw(640, 640, () => `<defs>${def}</defs><path d="M40 640Q50 450 210 420H430Q590 450 600 640z" fill="${cloth}"/><path d="M230 418Q320 490 410 418L390 400H250z" fill="#fff6e2"/>
    ${[[120, 540, 18], [206, 606, 14], [236, 500, 13], [404, 520, 15], [462, 604, 18], [540, 548, 14], [330, 590, 13]].map((one) => starOf(...one)).join('')}
    <circle cx="320" cy="540" r="9" fill="#fff6e2"/><g transform="translate(104 24) scale(13.5)">${faces[look](place('child', 0, 0, 32))}</g>`, { pivot: [0.5, 0] });
}

export const planter = (() => { // what became of the lid
  const [def, wood] = paint('#8a5a3c', '#57394a');
  return draw(640, 330, () => `<defs>${def}</defs>${[[20, 96, 150], [140, 30, 190], [290, 84, 160], [420, 16, 200]].map(([x, y, size]) => place('sunflower', x, y, size)).join('')}
    <rect x="10" y="222" width="620" height="100" rx="12" fill="#3a2418"/><rect x="16" y="226" width="608" height="88" rx="10" fill="${wood}"/><path d="M30 256H610M30 288H610" stroke="#3a2430" stroke-width="5" opacity=".6"/><g fill="#ffe9a0"><circle cx="320" cy="262" r="13"/><path d="M313 266H327L333 296H307z"/></g>`, { pivot: [0.5, 0] });
})();

export const nightLamp = draw(360, 420, () => { // stands beside the bed, and is left on
  const [def, cover] = paint('#fff3b8', '#ffc65a');
  return `<defs>${def}</defs>${light(180, 170, 180, '#ffe08a', 0.8)}<path d="M172 220H188V372H172z" fill="#a8662e"/><ellipse cx="180" cy="380" rx="70" ry="20" fill="#8a5528"/><path d="M120 90H240L280 230H80z" fill="${cover}"/><path d="M84 218H276" stroke="#f2a83c" stroke-width="12"/>${starOf(180, 164, 26).replace('#fff1b8', '#f2a83c')}`;
}, { pivot: [0.5, 0] });
