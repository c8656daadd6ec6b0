// Heroes' heads, one a hero.
import { firstJobs, headPicture } from '../lib/portraits.mjs';

export default firstJobs((name, character) => [[name, headPicture(character)]]);
