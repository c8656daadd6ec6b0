// The pieces of the card board, "name.level".
import { cards, each, others, piece } from '../boardCards.mjs';

export default each({ ...cards, ...others }, (name, card) => (card.kind === 'spell' ? [] : [1, 2, 3].map((level) => [`${name}.${level}`, piece(card, level)])));
