// The pieces as the game puts them together: a disc on the ground, the body on it, the item in its hand.
import characters from './characters.mjs';

const discs = { hero: 'discBlue', soldier: 'discBlue', king: 'discGold', monster: 'discRed', boss: 'discRed' };

function piece(name, atlas = 'Pieces') {
  const { kind, item, scale = 1 } = characters[name];
  const bones = [
    { name: 'base', at: [0, 0], sprite: `${atlas}[${discs[kind]}]`, scale, order: 0 },
    { name: 'body', parent: 'base', at: [0, 2], sprite: `${atlas}[${name}]`, order: 1 },
  ];
  if (item) {
    const [art, x, y, size] = item;
    bones.push({ name: 'hand', parent: 'body', at: [x, y], order: 2 },
      { name: 'item', parent: 'hand', at: [0, 0], sprite: `${atlas}[item-${art}]`, scale: size / 64, order: 2 });
  }
  return { bones };
}

export default {
  ...Object.fromEntries(Object.keys(characters).map((name) => [name, piece(name)])),
  kingOnTheRoad: piece('king1', 'Land'),
  // A piece of the card board; the code puts its picture on it, and on a boar that of its rider.
  card: { bones: [{ name: 'base', at: [0, 0], order: 0 }, { name: 'body', parent: 'base', at: [0, 0], sprite: 'DanWei[1_shibing.1]', order: 1 },
    { name: 'rider', parent: 'body', at: [-5, 32], scale: 0.65, order: 2 }] },
};
