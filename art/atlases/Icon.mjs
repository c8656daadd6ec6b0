// The picture in the middle of a card in the hand.
import { cards, each, picture } from '../boardCards.mjs';

export default each(cards, (name, card) => [[name, picture(card, 240)]]);
