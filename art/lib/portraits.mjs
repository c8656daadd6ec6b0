// Pictures of a character for lists and cards: the whole figure, and the head in a round window.
import characters from '../characters.mjs';
import { draw, emoji, glow, shade } from './pictures.mjs';

const grounds = { hero: '#5aa0ea', soldier: '#7fbf6a', monster: '#b8707c', boss: '#8a5aa8', king: '#f0b84a' };

// A character's body as a sprite, with its colours.
export const figure = ({ body, kind, item, scale, job, ...colours }, options) => emoji(body, { ...options, ...colours });

export const fullPicture = (character) => figure(character, { size: 168 });

export function headPicture(character, pixels = 0.8) {
  const { kind, body } = character, colour = grounds[kind], [d, light] = glow([0, shade(colour, 0.6), 1], [1, colour, 1]);
  const zoom = typeof body === 'function' ? 1.3 : 1; // of people only head and shoulders, animals whole
  const size = 112 * zoom;
  return draw(128, 128, () => `<defs>${d}</defs><clipPath id="round"><circle cx="64" cy="64" r="58"/></clipPath><circle cx="64" cy="64" r="63" fill="${shade(colour, -0.6)}"/>
    <circle cx="64" cy="64" r="58" fill="${light}"/><g clip-path="url(#round)"><g transform="translate(${64 - size / 2} ${zoom > 1 ? 6 : 10})">${figure(character, { size }).body()}</g></g>
    <circle cx="64" cy="64" r="58" fill="none" stroke="#fff" stroke-width="4" opacity=".85"/>`, { pixels });
}

// All characters of the given kinds, each made into sprites by make(name, character).
export const everybody = (kinds, make) =>
  Object.fromEntries(Object.entries(characters).filter(([, { kind }]) => kinds.includes(kind)).flatMap(([name, character]) => make(name, character)));

// A hero's later jobs are characters too; this leaves only each hero as he is first met.
export const firstJobs = (make) => everybody(['hero'], (name, character) => (character.job ? [] : make(name, character)));
