// How panels and their widgets move; tracks as in clips.mjs. '.' is the animated widget itself, others go by their path
// below it. What a panel does not have is left out.
const skillCells = ['item1', 'item2', 'item3'];

const open = Object.fromEntries(skillCells.map((cell, i) => {
  const t = i * 0.08;
  return [cell, {
    y: [[t, -120, 'outBack'], [t + 0.28, 0]],
    alpha: [[t, 0, 'linear'], [t + 0.14, 1]],
  }];
}));

const select = (chosen) => ({
  length: 0.6,
  bones: Object.fromEntries(skillCells.map((cell) => {
    const scale = [[0, 1, 'outBack'], [0.22, 1.12, 'linear'], [0.42, 1.12, 'inBack'], [0.6, 0.4]];
    return [cell, cell === chosen
      ? { scaleX: scale, scaleY: scale, alpha: [[0.42, 1, 'inQuad'], [0.6, 0]] }
      : { y: [[0, 0, 'inQuad'], [0.2, -40]], alpha: [[0, 1, 'linear'], [0.2, 0]] }];
  })),
});

const still = (tracks) => ({ length: 0, bones: { '.': tracks } });
const both = (keys) => ({ scaleX: keys, scaleY: keys });

export default {
  // A window slides into its place, whole and in full size from its first picture on: all behind it is darkened at once,
  // and would flash dark through it or around it.
  intro: { length: 0.2, bones: { '.': { y: [[0, -30, 'outBack'], [0.2, 0]] } } },
  outro: { length: 0.16, bones: { '.': { ...both([[0, 1, 'inQuad'], [0.16, 0.9]]), alpha: [[0, 1, 'linear'], [0.16, 0]] } } },
  pulse: { length: 1, loop: true, bones: { '.': both([[0, 1, 'inOutSine'], [0.5, 1.08, 'inOutSine'], [1, 1]]) } },
  float: { length: 3, loop: true, bones: { '.': { y: [[0, 0, 'inOutSine'], [1.5, 10, 'inOutSine'], [3, 0]] } } },
  // Lasts as long as a toast does.
  toast: { length: 2, bones: { '.': { y: [[0, -40, 'outBack'], [0.18, 0]], ...both([[0, 0.8, 'outBack'], [0.18, 1]]), alpha: [[0, 0, 'linear'], [0.1, 1, 'linear'], [1.7, 1, 'linear'], [2, 0]] } } },
  // A picture in a tale: it comes out of the dark and drifts nearer.
  appear: { length: 6, bones: { '.': { ...both([[0, 0.94, 'outSine'], [6, 1.04]]), alpha: [[0, 0, 'linear'], [0.7, 1]] } } },
  // Words that are said one after the other.
  ...Object.fromEntries([1, 2, 3, 4].map((n) => [`say${n}`, { length: n * 0.9 + 0.3, bones: { '.': { ...both([[n * 0.9, 0.6, 'outBack'], [n * 0.9 + 0.3, 1]]), alpha: [[0, 0, 'linear'], [n * 0.9, 0, 'linear'], [n * 0.9 + 0.12, 1]] } } }])),
  // The lid over a whole world: it gives a little, and then it is gone.
  lidOpens: { length: 5, bones: { '.': { y: [[0, 0, 'outBack'], [0.6, 40, 'linear'], [1.8, 40, 'inOutSine'], [5, 700]] } } },
  daybreak: { length: 4.4, bones: { '.': { alpha: [[0, 1, 'linear'], [1.8, 1, 'inOutSine'], [4.4, 0]] } } },
  late: { length: 0.8, bones: { '.': { alpha: [[0, 0, 'linear'], [0.6, 0, 'linear'], [0.8, 1]] } } },
  turn: { length: 1.6, loop: true, bones: { '.': { rotation: [[0, 0, 'inOutSine'], [0.8, 180, 'inOutSine'], [1.6, 360]] } } },
  // A chest of cards: it shakes harder and harder and springs open.
  chestOpen: {
    length: 1.6,
    bones: {
      '.': { ...both([[0, 0.7, 'outBack'], [0.25, 1, 'linear'], [0.95, 1, 'inQuad'], [1.05, 0.86, 'outBack'], [1.3, 1.15]]), rotation: [[0.3, 0, 'inOutSine'], [0.4, 4, 'inOutSine'], [0.5, -5, 'inOutSine'], [0.6, 6, 'inOutSine'], [0.7, -7, 'inOutSine'], [0.8, 8, 'inOutSine'], [0.9, -8, 'inOutSine'], [1, 0]] },
      rays: { alpha: [[0, 0, 'linear'], [1.05, 0.2, 'linear'], [1.2, 1]] },
      closed: { alpha: [[0, 1, 'linear'], [1.04, 1, 'linear'], [1.06, 0]] },
      open: { alpha: [[0, 0, 'linear'], [1.04, 0, 'linear'], [1.06, 1]] },
    },
  },
  shake: { length: 0.3, bones: { '.': { x: [[0, 0, 'outSine'], [0.05, -14, 'inOutSine'], [0.12, 12, 'inOutSine'], [0.2, -6, 'inOutSine'], [0.3, 0]] } } },

  // A new star drops on the hero, shines, and makes room for the next.
  XinJi: {
    length: 2.4,
    bones: {
      '.': {
        ...both([[0, 2.6, 'inQuad'], [0.22, 1, 'outSine'], [0.3, 1.18, 'inOutSine'], [0.42, 1]]),
        rotation: [[0, -40, 'outQuad'], [0.22, 0]],
        alpha: [[0, 0, 'linear'], [0.12, 1, 'linear'], [2.1, 1, 'linear'], [2.4, 0]],
      },
    },
  },

  SkillUpOpen: { length: 0.44, bones: open },
  SkillUpSelect1: select('item1'),
  SkillUpSelect2: select('item2'),
  SkillUpSelect3: select('item3'),

  // The wheel of soldier classes, turned to one of its six.
  ...Object.fromEntries([1, 2, 3, 4, 5, 6].map((n) => [`zhuanpan_${n}`, still({ rotation: [[0, (n - 1) * 60]] })])),
};
