// Rows of everybody whom the player fights in the maze.
import { chapterStrength, killExp, killOre, monsterGrow, monsterStats, shapes } from './battle.mjs';
import { chapterMonsters, otherMonsters } from './lists/monsters.mjs';

const flying = 4, everybody = 1, groundOnly = 2;
// What counts as one fighter on the signs over areas, by chapter: so much that equal numbers are an equal fight.
const signs = [2, 6, 12, 12, 11, 11, 9, 6];
const skillLevel = (chapter) => (chapter < 3 ? 0 : 1); // added to the id of the first level's row

const rows = (casts, levelOf, signOf, strengthOf) => Object.values(casts).flatMap((cast, chapter) => cast.map(({ id, look, name, shape, rank = 1, life = 1, skills = [], flies }) => {
  const kind = flies ? flying : shapes[shape].kind, clumsy = ['tank', 'siege'].includes(shape) && rank === 1, stats = monsterStats(shape, rank, strengthOf(chapter));
  return {
    id, Name: name, type: rank, Career: kind, Model: look, Icon: look, AtkGoal: clumsy ? groundOnly : everybody, ...stats, Hp: Math.round(life * stats.Hp), Grow: monsterGrow,
    // Later raids make short work of a castle that nobody defends.
    AtkBuild: Math.round(stats.AtkBuild * (1 + 0.4 * chapter)),
    skill: skills.map((skill) => skill + levelOf(chapter)).join('|') || '0', killexp: killExp[rank], killgold: killOre[rank], Amplify1: 1, Amplify2: [1, 1.2, 1.5][rank - 1], Add: [10, 60, 150][rank - 1] * signOf(chapter),
  };
}));

export default { Monster: [...rows(chapterMonsters, skillLevel, (chapter) => signs[chapter], chapterStrength), ...rows(otherMonsters, () => 1, () => signs[3], () => 1)] };
