// Pictures on the cards of the collection, and the heroes that come from the same chests.
import { cards, each, picture } from '../boardCards.mjs';
import { firstJobs, fullPicture } from '../lib/portraits.mjs';

export default { ...each(cards, (name, card) => [[name, picture(card, 168)]]), ...firstJobs((name, hero) => [[name, fullPicture(hero)]]) };
