// The three pictures of the opening tale: the board is set up, its pieces wake, and somebody reaches for the first one.
import { dice } from '../lib/buildings.mjs';
import { draw, glow, paint, place } from '../lib/pictures.mjs';

const w = 1200, h = 640;

// The sky is a picture of its own, as wide as the widest screen.
const sky = () => {
  const roll = dice(3);
  return [...Array(190)].map(() => {
    const x = roll() * 2400, y = 6 + roll() * 700, faint = 1 - (y / 720) ** 2;
    return `<circle cx="${x}" cy="${y}" r="${1 + roll() * 3}" fill="#fff6d0" opacity="${(0.35 + roll() * 0.65) * faint}"/>`;
  }).join('');
};
const light = (x, y, r, colour = '#ffd98a', strength = 0.6) => {
  const [def, fill] = glow([0, colour, strength], [1, colour, 0]);
  return `<defs>${def}</defs><circle cx="${x}" cy="${y}" r="${r}" fill="${fill}"/>`;
};

// A table top seen by somebody who stands before it. Rows go from the far edge to the near one.
const top = 330, bottom = 600, columns = 10, rows = 5;
const edge = (y) => 150 + (bottom - y) * 0.42;
const at = (column, row) => {
  const y = top + (bottom - top) * (row / rows) ** 1.25;
  return [edge(y) + (w - 2 * edge(y)) * (column / columns), y];
};
function board(colours = ['#8ed05a', '#5fae46']) {
  const [wood, woodFill] = paint('#b9824a', '#7d4f28');
  const squares = [...Array(columns * rows)].map((_, i) => {
    const c = i % columns, r = Math.floor(i / columns);
    const corners = [at(c, r), at(c + 1, r), at(c + 1, r + 1), at(c, r + 1)];
    return `<path d="M${corners.map((corner) => corner.join(' ')).join('L')}z" fill="${colours[(c + r) % 2]}"/>`;
  }).join('');
  return `<defs>${wood}</defs><path d="M${edge(top) - 16} ${top - 12}H${w - edge(top) + 16}L${w - edge(bottom) + 26} ${bottom + 12}V${bottom + 38}H${edge(bottom) - 26}V${bottom + 12}z" fill="${woodFill}"/>${squares}`;
}
const on = (name, column, row, size, options) => {
  const [x, y] = at(column + 0.5, row + 0.6);
  return `<ellipse cx="${x}" cy="${y}" rx="${size * 0.36}" ry="${size * 0.1}" fill="#10204a" opacity=".35"/>${place(name, x - size / 2, y - size * 0.92, size, options)}`;
};
const dust = (x, y, size) => `<g fill="#8f95a8" opacity=".75"><circle cx="${x}" cy="${y}" r="${size}"/><circle cx="${x + size}" cy="${y + size * 0.2}" r="${size * 0.8}"/><circle cx="${x - size}" cy="${y + size * 0.3}" r="${size * 0.7}"/></g>`;
const grey = { vivid: 0.05, bright: 0.8 };

export default {
  stars: draw(2400, 720, sky(), { pixels: 0.8 }),
  story1: draw(w, h, `${place('crescent-moon', 90, 30, 130)}${light(600, 380, 340)}${place('child', 770, 56, 330)}${board()}
    ${on('castle', 4, 0, 130)}${on('horse-face', 2, 1, 96)}${on('crown', 6, 1, 90)}${on('guard', 1, 3, 130)}${on('man-mage', 3, 3, 130)}${on('chess-pawn', 5, 3, 130)}${on('dragon-face', 8, 3, 130)}`),
  story2: draw(w, h, `${place('full-moon', 960, 20, 110)}${board()}
    ${on('houses', 1, 0, 130)}${on('castle', 4, 0, 170)}${on('house-with-garden', 7, 0, 130)}
    ${[[0, 2], [3, 1], [6, 1], [9, 2]].map(([c, r]) => light(...at(c + 0.5, r), 110, '#ffc45a', 0.8) + on('red-paper-lantern', c, r, 84)).join('')}
    ${on('guard', 2, 3, 130)}${on('man-mage', 3.2, 3, 130)}${on('woman-elf', 5.4, 3, 130)}${on('ogre', 7, 3, 136, grey)}${on('troll', 8.3, 3, 130, grey)}
    ${dust(870, 240, 44)}${dust(1000, 300, 36)}${dust(760, 190, 30)}${dust(1060, 200, 26)}`),
  story3: draw(w, h, `${board(['#6d7a9c', '#55618a'])}
    ${[[0, 1], [1, 3], [3, 0], [7, 0], [8, 2], [9, 3]].map(([c, r]) => on('brick', c, r, 110, { vivid: 0.4 })).join('')}
    ${light(600, 400, 260, '#ffe9a0', 0.95)}${on('chess-pawn', 4.5, 3, 170)}${place('palm-down-hand', 490, -20, 330, { turn: 0 })}${dust(270, 290, 34)}${dust(930, 280, 40)}`),
};
