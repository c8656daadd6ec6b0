// Plays the month with a few different lucks, and fails when the player strays from what the game was made for.
//
//     node tools/simulate-player/compare.mjs build/simulate-player
import { execFileSync } from 'node:child_process';
import { strays } from '../check-tables/goals.mjs';

const tolerances = {
  firstHour: { stage: 0.25 },
  firstWeek: { level: 0.15, stage: 0.25, heroes: 0.35, goldEarned: 0.3, gemsEarned: 0.3 },
  firstMonth: { level: 0.15, stage: 0.2, heroes: 0.35, goldEarned: 0.3, gemsEarned: 0.3 },
};

let faults = 0;
for (const seed of ['1', '2']) {
  for (const line of execFileSync(process.argv[2], [seed], { encoding: 'utf8' }).trim().split('\n')) {
    const [when, ...words] = line.split(/\s+/), reached = {};
    for (let i = 0; i < words.length; i += 2) reached[words[i]] = Number(words[i + 1]);
    for (const fault of strays(when, reached, tolerances[when] ?? {})) { console.log(`luck ${seed}, ${fault}`); faults += 1; }
  }
}
process.exitCode = faults > 0 ? 1 : 0;
