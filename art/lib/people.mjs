// People in the clothes we give them: an emoji's head on a body of our own, so that hair, skin, clothes, colours,
// headgear and back can be combined freely and no two look alike.
//   person('man-beard-light', { wears: 'armour', colour: blue, hat: 'helm', back: 'cape' })
import { gold, paint, place, shade } from './pictures.mjs';

// What clothes and weapons are dyed with, beside the colours of pictures.mjs.
export const steel = '#b9c4d6', white = '#eef2fa', black = '#3d4258', crimson = '#b8324a', leaf = '#6fa53a', sand = '#d9b070';
const line = (colour) => `stroke="${shade(colour, -0.5)}" stroke-width=".5" stroke-linejoin="round"`;

// Drawn in the emoji's own box of 32 by 32; the head's middle is at 16, 11.5.
const clothes = {
  tunic: (c, trim) => {
    const [d, f] = paint(shade(c, 0.25), c, shade(c, -0.2));
    return `<defs>${d}</defs><path d="M5 32Q4.5 22 11 20.500H21Q27.5 22 27 32z" fill="${f}"/><path d="M12 20.500L16 26L20 20.500z" fill="${shade(c, -0.35)}"/>
      <path d="M5 29H27V31.200H5z" fill="${trim}"/><rect x="14" y="28.4" width="4" height="3.4" rx=".8" fill="${shade(trim, 0.5)}"/>`;
  },
  armour: (c, trim) => {
    const [d1, f] = paint(shade(c, 0.5), c, shade(c, -0.3)), [d2, pad] = paint(shade(c, 0.7), shade(c, -0.1));
    return `<defs>${d1}${d2}</defs><path d="M7 32Q6.5 22 12 20.500H20Q25.5 22 25 32z" fill="${f}"/>
      <path d="M16 21.500V32" stroke="${shade(c, -0.35)}" stroke-width=".7"/><path d="M9 28.500Q16 31 23 28.5" stroke="${trim}" stroke-width="1.3" fill="none"/>
      <path d="M11 20.500Q16 24.5 21 20.500L21.5 22.500Q16 26.5 10.5 22.500z" fill="${trim}"/>
      <ellipse cx="7.2" cy="24" rx="4.6" ry="3.9" fill="${pad}" ${line(c)}/><ellipse cx="24.8" cy="24" rx="4.6" ry="3.9" fill="${pad}" ${line(c)}/>
      <path d="M3.6 25.200Q7.2 28 10.8 25.200M21.2 25.200Q24.8 28 28.4 25.2" stroke="${trim}" stroke-width=".9" fill="none"/>`;
  },
  robe: (c, trim) => {
    const [d, f] = paint(shade(c, 0.25), c, shade(c, -0.3));
    return `<defs>${d}</defs><path d="M4 32Q5 21.5 12 20.300H20Q27 21.5 28 32z" fill="${f}"/><path d="M13.2 20.500L15 32H17L18.8 20.500L16 23z" fill="${trim}"/>
      <path d="M10.5 21Q16 27.5 21.5 21L22.8 22Q16 30 9.2 22z" fill="${shade(c, -0.3)}"/><circle cx="16" cy="26.3" r="1.5" fill="${shade(trim, 0.4)}" ${line(trim)}/>`;
  },
  fur: (c, trim) => {
    const [d, f] = paint(shade(c, 0.2), shade(c, -0.25));
    return `<defs>${d}</defs><path d="M5 32Q4.5 22 11 20.500H21Q27.5 22 27 32z" fill="${f}"/><path d="M7 21.500L25.5 30.500L24.5 32.500L6 24z" fill="${shade(c, -0.45)}"/>
      <path d="M4 24Q3 20 8 20.500Q9 18.5 12 20Q16 22 20 20Q23 18.5 24 20.500Q29 20 28 24Q25 27 22.5 24.500Q19.5 27.5 16 25Q12.5 27.5 9.5 24.500Q7 27 4 24z" fill="${trim}"/>`;
  },
};

const hats = {
  helm: (c, trim) => {
    const [d, f] = paint(shade(c, 0.65), c, shade(c, -0.2));
    return `<defs>${d}</defs><path d="M7.3 11.500Q6.6 1.5 16 1.300Q25.4 1.5 24.7 11.500Q22 8.3 16 8.300Q10 8.3 7.3 11.500z" fill="${f}" ${line(c)}/>
      <path d="M7.2 11.800Q10 7.6 16 7.600Q22 7.6 24.8 11.800L24.6 9.600Q22 5.8 16 5.800Q10 5.8 7.4 9.600z" fill="${trim}"/><path d="M15.1 6.200h1.800v6.300l-.9 1l-.9-1z" fill="${trim}"/>`;
  },
  plumed: (c, trim) => `<path d="M15 3Q15-1.5 21 0Q27 1.5 27 9Q24 4.5 17 4.500z" fill="${trim}" ${line(trim)}/>${hats.helm(c, gold)}`,
  horned: (c, trim) => `<path d="M8.5 6.500Q2.5 6.5 3-.2Q6.5 3 10.5 3.200zM23.5 6.500Q29.5 6.5 29-.2Q25.5 3 21.5 3.200z" fill="#fff1d2" ${line('#c9a873')}/>${hats.helm(c, trim)}`,
  hood: (c) => {
    const [d, f] = paint(shade(c, 0.25), shade(c, -0.2));
    return `<defs>${d}</defs><path fill-rule="evenodd" d="M16 0Q27.5 2 26.5 14Q26 21 21 22.500H11Q6 21 5.5 14Q4.5 2 16 0zM16 5.500Q9 6 9 13Q9.3 19.5 16 20.700Q22.7 19.5 23 13Q23 6 16 5.500z" fill="${f}" ${line(c)}/>`;
  },
  wizard: (c, trim) => {
    const [d, f] = paint(shade(c, 0.3), shade(c, -0.15));
    return `<defs>${d}</defs><path d="M9 7.500Q13 4 15.5-1.500Q18-1.5 21.5-.2Q19.5 1 20 2.500L23 7.500z" fill="${f}" ${line(c)}/><ellipse cx="16" cy="7.8" rx="12" ry="2.5" fill="${f}" ${line(c)}/>
      <path d="M9.6 6.600Q16 8.6 22.4 6.600L21.5 4.600Q16 6.2 10.9 4.800z" fill="${trim}"/>`;
  },
  crown: (c, trim) => {
    const [d, f] = paint('#ffe58a', '#f5a524');
    return `<defs>${d}</defs><path d="M8.5 7.500L7.3.5L12 3.800L16-1.200L20 3.800L24.7.5L23.5 7.500Q16 5.6 8.5 7.500z" fill="${f}" ${line('#d08a1a')}/><circle cx="16" cy="4.2" r="1.2" fill="${trim}"/><circle cx="11" cy="5" r=".8" fill="${trim}"/><circle cx="21" cy="5" r=".8" fill="${trim}"/>`;
  },
  crooked: (c, trim) => `<g transform="rotate(15 16 6)">${hats.crown(c, trim)}</g>`,
  band: (c) => `<path d="M7.8 8.800Q16 5.2 24.2 8.800V6.400Q16 2.8 7.8 6.400z" fill="${c}" ${line(c)}/><path d="M24 7L28.5 5.500L27.5 8L29.5 10.500L24 8.800z" fill="${shade(c, -0.2)}"/>`,
  bandana: (c) => {
    const [d, f] = paint(shade(c, 0.25), shade(c, -0.1));
    return `<defs>${d}</defs><path d="M7.4 9.200Q7 1.3 16 1.300Q25 1.3 24.6 9.200Q16 5 7.4 9.200z" fill="${f}" ${line(c)}/><path d="M24 7L29 7.500L26.5 9.300L28 12.500L23.8 9z" fill="${shade(c, -0.2)}"/><g fill="#fff" opacity=".8"><circle cx="12" cy="4.5" r=".7"/><circle cx="16.5" cy="3.3" r=".7"/><circle cx="20.5" cy="4.8" r=".7"/></g>`;
  },
  cap: (c, trim) => { // a ranger's cap with a feather
    const [d, f] = paint(shade(c, 0.3), shade(c, -0.15));
    return `<defs>${d}</defs><path d="M20 4Q25-3 30-1.500Q28 3 21 6z" fill="${trim}" ${line(trim)}/><path d="M5.5 8.800Q8 1 17 .8Q24 1 25.5 7Q16 5.5 5.5 8.800z" fill="${f}" ${line(c)}/><path d="M4.5 9.200Q16 4.5 26.5 7.300L26.3 5.500Q16 3.3 6 7z" fill="${shade(c, -0.3)}"/>`;
  },
};

const backs = {
  cape: (c) => {
    const [d, f] = paint(c, shade(c, -0.35));
    return `<defs>${d}</defs><path d="M10 19Q3 20 .8 32H31.200Q29 20 22 19z" fill="${f}"/>`;
  },
  quiver: (c) => `<g transform="rotate(28 24 18)"><path d="M21.5 8v8M24 7v8M26.5 8v8" stroke="#7a4c22" stroke-width=".8"/><path d="M20.5 7.500l1-3l1 3v2h-2zM23 6.500l1-3l1 3v2h-2zM25.5 7.500l1-3l1 3v2h-2z" fill="#fff"/><rect x="20" y="13" width="8" height="14" rx="2" fill="${c}" ${line(c)}/></g>`,
  wings: (c) => `<path d="M11 23Q3 24 0 13Q-1 8 2 6Q3 14 12 19zM21 23Q29 24 32 13Q33 8 30 6Q29 14 20 19z" fill="${shade(c, 0.6)}" ${line(c)}/>`,
  blade: () => '<path d="M25.5 4.500L27.5 6.500L12 24L10 22z" fill="#dfe8f4" stroke="#46506a" stroke-width=".5"/><path d="M21.3 6.200L26 11" stroke="#c9892e" stroke-width="1.6" stroke-linecap="round"/><circle cx="28" cy="3.8" r="1.5" fill="#f2b632"/>',
};

// Busts stand on round discs, so their lower edge is round as well.
const rounded = (body) => `<clipPath id="bust"><path d="M-4-4H36V28.6Q16 35.2-4 28.6z"/></clipPath><g clip-path="url(#bust)">${body}</g>`;

// An emoji that is a bust already.
export const bust = (name) => () => rounded(place(name, 0, 0.6, 32));

// wears: tunic armour robe fur; hat: helm plumed horned hood wizard crown crooked band bandana cap; back: cape quiver wings blade.
// skin turns the head's colours by so many degrees (90 makes an orc), ears are pointed and in the colour given, mirrored
// is the head alone.
export function person(head, { mirrored, wears = 'tunic', colour = steel, trim = gold, hat, hatColour = colour, back, backColour = trim, skin = 0, ears } = {}) {
  const pointed = ears ? `<path d="M8.5 9Q3 7.5 .8 4.500Q1.5 12 8.5 14.500zM23.5 9Q29 7.5 31.2 4.500Q30.5 12 23.5 14.500z" fill="${ears}" ${line(ears)}/>` : '';
  return () => rounded(`<g transform="translate(16 32) scale(.93) translate(-16 -32)">${back ? backs[back](backColour) : ''}${clothes[wears](colour, trim)}${pointed}
    ${place(head, 6.2, 1.7, 19.6, { mirrored, hue: skin })}${hat ? hats[hat](hatColour, trim) : ''}</g>`);
}

// Weapons held upright, in a box of 32 by 32; any emoji can be held too. What is thrown stands in
// battle/maze/skills/Shots.cpp, too.
const blade = (tip, width, guard) => `<path d="M16 ${tip}l${width} 3.500V21H${16 - width}V${tip + 3.5}z" fill="#e6edf7" stroke="#46506a" stroke-width=".8" stroke-linejoin="round"/>
  <path d="M16 ${tip + 1}V21" stroke="#a9b6cc" stroke-width=".8"/><path d="M${16 - guard} 21.500H${16 + guard}" stroke="#8a5a14" stroke-width="3.6" stroke-linecap="round"/>
  <path d="M${16 - guard} 21.300H${16 + guard}" stroke="#f7bd3e" stroke-width="2.2" stroke-linecap="round"/><path d="M16 23.500V28" stroke="#6b3f1c" stroke-width="2.6" stroke-linecap="round"/><circle cx="16" cy="29.3" r="1.7" fill="#f7bd3e" stroke="#8a5a14" stroke-width=".6"/>`;
const shaft = (from) => `<path d="M16 ${from}V31" stroke="#4a2c12" stroke-width="2.8" stroke-linecap="round"/><path d="M16 ${from}V31" stroke="#a86d36" stroke-width="1.6" stroke-linecap="round"/>`;
const tilted = (turn, body) => `<g transform="rotate(${turn} 16 16)">${body}</g>`;
export const weapons = {
  sword: () => tilted(24, blade(0, 2.2, 4.2)),
  knife: () => tilted(24, `<g transform="translate(4.5 6) scale(.72)">${blade(2, 2.4, 3.6)}</g>`),
  greatsword: () => tilted(20, blade(-1, 3.3, 5.6)),
  spear: () => tilted(12, `${shaft(6)}<path d="M16-.5L19 6L16 9.500L13 6z" fill="#e6edf7" stroke="#46506a" stroke-width=".8" stroke-linejoin="round"/><path d="M13.8 10.500H18.2" stroke="#d94b3d" stroke-width="2" stroke-linecap="round"/>`),
  staff: () => tilted(10, `${shaft(8)}<path d="M12 8Q10 2 16 1.500Q22 2 20 8" fill="none" stroke="#8a5a14" stroke-width="2" stroke-linecap="round"/><circle cx="16" cy="5.5" r="3.2" fill="#6fd0ff" stroke="#2a6fb0" stroke-width=".7"/><circle cx="15" cy="4.5" r="1" fill="#fff"/>`),
  mace: () => tilted(22, `${shaft(10)}<path d="M16-.5l2 2.500l3.3-.6l-.5 3.300l2.7 2l-2.7 2l.5 3.300l-3.3-.6l-2 2.500l-2-2.500l-3.3.6l.5-3.300l-2.7-2l2.7-2l-.5-3.300l3.3.6z" fill="#aab6ca" stroke="#46506a" stroke-width=".8" stroke-linejoin="round"/><circle cx="15" cy="5.5" r="1.6" fill="#fff" opacity=".7"/>`),
  snowball: () => {
    const [d, f] = paint('#ffffff', '#e4f1fb', '#a8cbe6');
    return `<defs>${d}</defs><circle cx="16" cy="16" r="12" fill="${f}" stroke="#6f9cc0" stroke-width=".8"/><g fill="#9cc3e0" opacity=".7"><circle cx="20" cy="20" r="1.6"/><circle cx="12" cy="19" r="1.1"/><circle cx="17" cy="12" r="1.1"/></g>`;
  },
};

// His hand is at the thing's lower left. Here the picture set draws the grip elsewhere, or an animal that looks at him.
const heldMirrored = ['hammer', 'axe', 'pick', 'cooking', 'lollipop', 'kite', 'telescope', 'teapot', 'sled', 'carousel-horse', 'eagle', 'honeybee'];
const heldUpsideDown = ['broom', 'dagger', 'fountain-pen', 'black-nib', 'pencil', 'crayon', 'paintbrush', 'sewing-needle', 'key', 'old-key', 'carrot'];
// What somebody holds, by its name: a weapon from above or an emoji.
export function held(name) {
  const options = { mirrored: heldMirrored.includes(name), turn: heldUpsideDown.includes(name) ? 180 : 0 };
  return weapons[name] ?? (() => place(name, 0, 0, 32, options));
}

// Clothes and hats by themselves, as they lie in the bag.
export const garment = (wears, colour, trim = gold) => () => `<g transform="translate(16 16) scale(1.12) translate(-16 -26)">${clothes[wears](colour, trim)}</g>`;
export const headgear = (hat, colour, trim = gold) => () => `<g transform="translate(16 17) scale(1.35) translate(-16 -6)">${hats[hat](colour, trim)}</g>`;
