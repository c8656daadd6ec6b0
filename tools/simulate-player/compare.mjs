// Plays the month with several lucks, and fails when the average player strays from what the game was made for.
//
//     node tools/simulate-player/compare.mjs build/simulate-player
import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { strays } from '../check-tables/goals.mjs';

// Heroes come by luck, and this player spends every gem on them.
const tolerances = {
  firstHour: { stage: 0.3, heroes: 0.4 },
  firstWeek: { level: 0.15, stage: 0.25, heroes: 0.5, goldEarned: 0.3, gemsEarned: 0.3 },
  firstMonth: { level: 0.15, stage: 0.2, heroes: 0.3, goldEarned: 0.3, gemsEarned: 0.3 },
};
const lucks = Array.from({ length: 16 }, (_, i) => i + 1);

const average = {};
const runs = await Promise.all(lucks.map((luck) => promisify(execFile)(process.argv[2], [String(luck)])));
for (const { stdout } of runs) {
  for (const line of stdout.trim().split('\n')) {
    const [when, ...words] = line.split(' '), reached = (average[when] ??= {});
    for (let i = 0; i < words.length; i += 2) reached[words[i]] = (reached[words[i]] ?? 0) + Number(words[i + 1]) / lucks.length;
  }
}
console.log(average);
const faults = Object.entries(tolerances).flatMap(([when, allowed]) => strays(when, average[when], allowed));
if (average.firstWeek.idleVisits > 0) faults.push('in his first week he comes and finds nothing to make better');
for (const fault of faults) console.log(fault);
process.exitCode = faults.length > 0 ? 1 : 0;
