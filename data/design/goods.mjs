// The items that rewards and prices name most, by their numbers in Items.mjs, and how a reward is written.
export const gems = 11, gold = 12, exp = 16, ticket = 21, bigTicket = 22, techPoints = 24;
export const crystal = 10001, heartCrystal = 10002, essence = 10201, biscuit = 11004, stew = 11005;
export const fragmentOf = (hero) => 100000 + hero;

// give([gold, 100], [ticket, 1]); what comes to nothing is left out.
export const give = (...pairs) => pairs.filter(([, count]) => count > 0).map(([id, count]) => `1:${id}:${Math.round(count)}`).join('|');
