// How near to the goals in data/design/curves.mjs a player has come; both simulations of a month are held against them.
import { goals } from '../../data/design/curves.mjs';

// Reached is { level, goldEarned, ... }; the tolerance of each is a share of its goal.
export function strays(when, reached, tolerances) {
  return Object.entries(tolerances)
    .filter(([name, tolerance]) => Math.abs(reached[name] / goals[when][name] - 1) > tolerance)
    .map(([name]) => `${when}: ${name} is ${Math.round(reached[name])}, the goal ${goals[when][name]}`);
}
