// How every piece moves. A track lists [second, value, ease into the next key]; x and y are units, rotation degrees
// counter-clockwise. Values are added to the bone's own place, scales and alpha multiply it.
export default {
  idle: {
    length: 1.8, loop: true, events: [],
    bones: {
      body: { scaleY: [[0, 1, 'inOutSine'], [0.9, 1.035, 'inOutSine'], [1.8, 1]], scaleX: [[0, 1, 'inOutSine'], [0.9, 0.985, 'inOutSine'], [1.8, 1]] },
      hand: { y: [[0, 0, 'inOutSine'], [1, 3, 'inOutSine'], [1.8, 0]], rotation: [[0, 0, 'inOutSine'], [0.9, 4, 'inOutSine'], [1.8, 0]] },
    },
  },
  // The whole piece hops, as a hand moves it over a board.
  run: {
    length: 0.56, loop: true, events: [{ time: 0.28, name: 'step' }, { time: 0.56, name: 'step' }],
    bones: {
      base: {
        y: [[0, 0, 'outQuad'], [0.14, 16, 'inQuad'], [0.28, 0, 'outQuad'], [0.42, 16, 'inQuad'], [0.56, 0]],
        rotation: [[0, 0, 'outSine'], [0.14, 6, 'inSine'], [0.28, 0, 'outSine'], [0.42, -6, 'inSine'], [0.56, 0]],
      },
      body: {
        scaleY: [[0, 0.9, 'outSine'], [0.08, 1.06, 'linear'], [0.2, 1.03, 'inSine'], [0.28, 0.9, 'outSine'], [0.36, 1.06, 'linear'], [0.48, 1.03, 'inSine'], [0.56, 0.9]],
      },
      hand: { rotation: [[0, -8, 'inOutSine'], [0.28, 8, 'inOutSine'], [0.56, -8]] },
    },
  },
  attack: {
    length: 0.6, loop: false, events: [{ time: 0.3, name: 'attack' }],
    bones: {
      base: {
        x: [[0, 0, 'outSine'], [0.18, -10, 'inQuad'], [0.3, 26, 'outSine'], [0.6, 0]],
        y: [[0.18, 0, 'outSine'], [0.24, 8, 'inSine'], [0.3, 0]],
        rotation: [[0, 0, 'outSine'], [0.18, 9, 'inQuad'], [0.3, -13, 'outBack'], [0.6, 0]],
      },
      body: {
        rotation: [[0, 0, 'outSine'], [0.18, 3, 'inQuad'], [0.3, -5, 'outBack'], [0.6, 0]],
        scaleY: [[0, 1, 'outSine'], [0.18, 0.92, 'inQuad'], [0.3, 1.06, 'outSine'], [0.6, 1]],
      },
      hand: { rotation: [[0, 0, 'outSine'], [0.18, 50, 'inQuad'], [0.3, -70, 'outSine'], [0.6, 0]], y: [[0, 0, 'outSine'], [0.18, 14, 'inQuad'], [0.3, -4, 'outSine'], [0.6, 0]] },
    },
  },
  // The blow alone, when nobody saw it coming.
  strike: {
    length: 0.4, loop: false, events: [],
    bones: {
      base: { x: [[0, 0, 'outQuad'], [0.07, 26, 'outSine'], [0.4, 0]], rotation: [[0, 0, 'outQuad'], [0.07, -13, 'outBack'], [0.4, 0]] },
      body: { rotation: [[0, 0, 'outQuad'], [0.07, -5, 'outBack'], [0.4, 0]], scaleY: [[0, 1, 'outQuad'], [0.07, 1.06, 'outSine'], [0.4, 1]] },
    },
  },
  skill: {
    length: 0.9, loop: false, events: [{ time: 0.5, name: 'skill' }],
    bones: {
      base: { y: [[0, 0, 'inSine'], [0.16, 0, 'outQuad'], [0.36, 34, 'inQuad'], [0.5, 0]] },
      body: {
        scaleY: [[0, 1, 'outSine'], [0.16, 0.8, 'outSine'], [0.28, 1.12, 'linear'], [0.46, 1.05, 'inSine'], [0.54, 0.84, 'outBack'], [0.9, 1]],
        scaleX: [[0, 1, 'outSine'], [0.16, 1.12, 'outSine'], [0.28, 0.94, 'linear'], [0.46, 1, 'inSine'], [0.54, 1.12, 'outBack'], [0.9, 1]],
      },
      hand: { rotation: [[0, 0, 'outSine'], [0.36, 110, 'inQuad'], [0.5, -30, 'outSine'], [0.9, 0]], y: [[0, 0, 'outSine'], [0.36, 26, 'inQuad'], [0.5, 0]] },
    },
  },
  hit: {
    length: 0.3, loop: false, events: [],
    bones: {
      base: {
        x: [[0, 0, 'outQuad'], [0.07, -10, 'inOutSine'], [0.17, 4, 'inOutSine'], [0.3, 0]],
        rotation: [[0, 0, 'outQuad'], [0.07, 10, 'inOutSine'], [0.17, -4, 'inOutSine'], [0.3, 0]],
      },
      body: { scaleX: [[0, 1, 'outQuad'], [0.07, 0.9, 'outSine'], [0.3, 1]] },
    },
  },
  // Tips over, bounces once and sinks away.
  dead: {
    length: 0.9, loop: false, events: [{ time: 0.9, name: 'dead' }],
    bones: {
      base: {
        rotation: [[0, 0, 'inQuad'], [0.34, 86, 'outSine'], [0.42, 77, 'inSine'], [0.5, 86]],
        y: [[0, 0, 'inQuad'], [0.34, 16, 'linear'], [0.55, 16, 'inSine'], [0.9, -4]],
        alpha: [[0, 1, 'linear'], [0.55, 1, 'inSine'], [0.9, 0]],
      },
    },
  },
  born: {
    length: 0.45, loop: false, events: [],
    bones: {
      base: { y: [[0, 90, 'inQuad'], [0.2, 0]], alpha: [[0, 0, 'linear'], [0.1, 1]] },
      body: {
        scaleY: [[0, 1.15, 'linear'], [0.2, 1.1, 'outSine'], [0.26, 0.78, 'outBack'], [0.45, 1]],
        scaleX: [[0, 0.9, 'linear'], [0.2, 0.92, 'outSine'], [0.26, 1.16, 'outBack'], [0.45, 1]],
      },
    },
  },
};
