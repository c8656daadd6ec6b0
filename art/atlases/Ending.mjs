// What the last tale is made of: the dark under the lid, the night when the first piece was carved, and the room around
// it all in the morning. Grounds are as wide as the widest screen; what moves in front of them is a picture of its own.
import { dice } from '../lib/buildings.mjs';
import { bothSides, child, headOf, light, nightLamp, planter, plump, pyjamas, starOf, stars, trim } from '../lib/morning.mjs';
import { blur, bodyOf, draw, emoji, glow, paint, place, shade } from '../lib/pictures.mjs';

const wide = 2400, high = 1080, soft = 0.7;

const ground = (...colours) => {
  const [def, fill] = paint(...colours);
  return `<defs>${def}</defs><rect width="${wide}" height="${high}" fill="${fill}"/>`;
};
const grain = (seed, count, y, h, colour, opacity) => {
  const roll = dice(seed);
  return `<g fill="none" stroke="${colour}" stroke-width="3" stroke-linecap="round" opacity="${opacity}">${[...Array(count)].map(() => {
    const x = roll() * wide, at = y + roll() * h, long = 120 + roll() * 320;
    return `<path d="M${x} ${at}q${long / 2} ${roll() * 10 - 5} ${long} 0"/>`;
  }).join('')}</g>`;
};

// A board that runs away from the one who looks at it.
const boardHigh = 330;
function board(colours, wood, sun = '') {
  const rows = 5, half = 7;
  const y = (row) => boardHigh - boardHigh * (1 - (1 - row / rows) ** 1.5);
  const x = (column, row) => wide / 2 + column * (210 - 100 * (1 - y(row) / boardHigh));
  const corner = (column, row) => `${x(column, row).toFixed(1)} ${y(row).toFixed(1)}`;
  const squares = [...Array(rows * half * 2)].map((_, i) => {
    const c = (i % (half * 2)) - half, r = Math.floor(i / (half * 2));
    return `<path d="M${corner(c, r)}L${corner(c + 1, r)}L${corner(c + 1, r + 1)}L${corner(c, r + 1)}z" fill="${colours[(c + r) & 1]}"/>`;
  }).join('');
  const [def, fill] = paint(...wood);
  return draw(wide, boardHigh, `<defs>${def}</defs><path d="M0 ${boardHigh}V150L${x(-half, rows) - 40} 0H${x(half, rows) + 40}L${wide} 150V${boardHigh}z" fill="${fill}"/>${squares}${sun}`, { pivot: [0.5, 0], pixels: soft });
}

function boxBody() { // under the lid: planks, a keyhole high up, and what little light it lets in
  const planks = [...Array(9)].map((_, i) => `<path d="M${i * 300} 0V${high}" stroke="#0b0a1c" stroke-width="10"/><path d="M${i * 300 + 9} 0V${high}" stroke="#57456a" stroke-width="3" opacity=".5"/>`).join('');
  const [def, beam] = paint('#ffe9a0b0', '#ffe9a000');
  return `${ground('#19152f', '#2d2344', '#3a2b48')}${planks}${grain(5, 90, 0, high, '#6a5478', 0.18)}
    <defs>${def}</defs><path d="M1186 120H1214L1500 900H900z" fill="${beam}"/>${light(1200, 110, 190, '#ffe7a0', 0.8)}
    <g fill="#fff6cf"><circle cx="1200" cy="92" r="26"/><path d="M1188 100H1212L1222 156H1178z"/></g>
    ${place('spider-web', 300, -30, 330, { vivid: 0.2, bright: 0.8 })}${place('spider-web', 1840, 30, 230, { vivid: 0.2, bright: 0.7, turn: 90 })}`;
}

function carving() { // the night when the first piece was made
  const [d1, desk] = paint('#a96b38', '#5d3519'), [d2, shadeOf] = paint('#ffdf8a', '#f2a83c');
  const roll = dice(23);
  const curls = [...Array(26)].map(() => {
    const x = 700 + roll() * 1000, y = 790 + roll() * 60;
    return `<path d="M${x} ${y}q18-26 34-4t-14 12" fill="none" stroke="#f0c88c" stroke-width="9" stroke-linecap="round"/>`;
  }).join('');
  return draw(wide, high, () => `${ground('#141b40', '#2a2750', '#4a3148')}${light(1200, 520, 900, '#ffc766', 0.75, 620)}
    <g opacity=".9"><rect x="1780" y="110" width="330" height="350" rx="16" fill="#54405c"/><rect x="1800" y="130" width="290" height="310" fill="#16235a"/>${place('crescent-moon', 1880, 190, 120)}${[[1830, 170], [2050, 230], [1850, 380], [2040, 390], [1950, 160]].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="4" fill="#fff6d0"/>`).join('')}<path d="M1945 130V440M1800 285H2090" stroke="#54405c" stroke-width="12"/></g>
    <svg x="1190" y="120" width="720" height="720" viewBox="0 0 640 640">${bodyOf(child('glad'))}</svg><defs>${d1}${d2}</defs><path d="M0 770H${wide}V${high}H0z" fill="${desk}"/>${grain(9, 50, 790, 200, '#3a1f0e', 0.4)}
    <path d="M520 780V470L660 400" fill="none" stroke="#5b6aa6" stroke-width="20" stroke-linecap="round" stroke-linejoin="round"/><ellipse cx="520" cy="786" rx="100" ry="22" fill="#46538a"/>
    <path d="M610 440L690 330L800 400L770 530z" fill="#e4544a"/><path d="M610 440L770 530Q680 530 610 440z" fill="${shadeOf}"/>${light(720, 540, 280, '#fff0b0', 0.9)}${curls}`, { pixels: soft });
}

function shelf() { // what he saw through the keyhole
  const [d1, plank] = paint('#a87a62', '#6b4a4c'), [d2, door] = paint('#fff0c0', '#ffcf78');
  const row = (y) => `<rect x="700" y="${y}" width="640" height="30" rx="8" fill="${plank}"/><rect x="700" y="${y + 30}" width="640" height="20" fill="#0d0c20" opacity=".3"/>`;
  return draw(wide, high, () => `${ground('#343a70', '#4b4478', '#6a5070')}<defs>${d1}${d2}</defs>
    <path d="M1400 90H1800V${high}H1400z" fill="${door}"/>${light(1500, 560, 620, '#ffe09a', 0.6)}<path d="M1400 700L1400 ${high}H760z" fill="#ffe09a" opacity=".3"/>
    ${row(300)}${row(560)}${place('teddy-bear', 900, 122, 186)}${place('books', 1236, 166, 136)}${place('locomotive', 920, 410, 156)}
    <rect x="1094" y="180" width="136" height="114" rx="12" fill="none" stroke="#ffffff" stroke-width="5" stroke-dasharray="18 13" opacity=".7"/>
    <ellipse cx="1330" cy="826" rx="170" ry="22" fill="#120e24" opacity=".45"/>${place('package', 1180, 520, 310)}${place('ribbon', 1258, 442, 156)}
    <path fill-rule="evenodd" d="M0 0H${wide}V${high}H0zM1050 660A340 340 0 1 1 1350 660L1500 860H900z" fill="#0d0a1a"/>
    <path d="M1050 660A340 340 0 1 1 1350 660L1500 860H900z" fill="none" stroke="#8a6a4a" stroke-width="14"/><path d="M1050 660A340 340 0 1 1 1350 660L1500 860H900z" fill="none" stroke="#ffe09a" stroke-width="4" opacity=".8"/>`, { pixels: soft });
}

// Under the first piece: two crooked words, and dust that somebody has half wiped off.
function sole() {
  const [d1, wood] = glow([0, '#e0a766', 1], [0.75, '#bd7d42', 1], [1, '#7d4a24', 1]), [soften, softly] = blur(14);
  const roll = dice(77);
  const rings = [70, 128, 190, 246, 296].map((r, i) => `<ellipse cx="${380 + i * 4}" cy="${384 - i * 3}" rx="${r}" ry="${r * 0.96}" fill="none" stroke="#8a5528" stroke-width="5" opacity=".4"/>`).join('');
  const dust = [...Array(60)].map(() => {
    const turn = 2.2 + roll() * 4.3, far = 215 + roll() * 110;
    return `<circle cx="${380 + Math.cos(turn) * far}" cy="${380 + Math.sin(turn) * far}" r="${20 + roll() * 26}"/>`;
  }).join('');
  return draw(760, 760, `<defs>${d1}${soften}</defs><circle cx="380" cy="380" r="366" fill="#4a2a14"/><circle cx="380" cy="380" r="350" fill="${wood}"/>${rings}<g fill="#a9a6b8" opacity=".8" filter="${softly}">${dust}</g>`);
}

function room(day) {
  const wall = day ? ['#ffe9bd', '#ffd79a', '#f4b877'] : ['#222a5c', '#2f3468', '#4b3f66'];
  const [d1, sky] = day ? paint('#4fa8f2', '#a9defc', '#fff2cf') : paint('#0f1a4a', '#27337a', '#5a4f94');
  const [d2, curtain] = paint(...(day ? ['#ffffff', '#dff1ff'] : ['#8fa0d8', '#6070ac']));
  const look = day ? {} : { vivid: 0.7, bright: 0.62 }, frame = day ? '#fffaf0' : '#7f88c0', edge = day ? '#d6a469' : '#3c4280';
  const stripes = [...Array(20)].map((_, i) => `<rect x="${i * 120 + 20}" width="46" height="${high}" fill="${day ? '#ffffff' : '#8f9ae0'}" opacity="${day ? 0.22 : 0.06}"/>`).join('');
  const x = 1290, y = 70, w = 620, h = 540;
  const [wood, woodFill] = paint(day ? '#c98a4a' : '#6a5070', day ? '#8a5528' : '#453558');
  return draw(wide, high, () => `${ground(...wall)}${stripes}<defs>${d1}${d2}${wood}</defs>
    ${day ? light(x + w / 2, y + 250, 900, '#fff3c0', 0.8) : ''}
    <rect x="${x - 26}" y="${y - 26}" width="${w + 52}" height="${h + 52}" rx="20" fill="${edge}"/><rect x="${x - 18}" y="${y - 18}" width="${w + 36}" height="${h + 36}" rx="16" fill="${frame}"/><rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${sky}"/>
    ${day ? `${light(x + 400, y + 190, 240, '#fffbe0', 1)}<circle cx="${x + 400}" cy="${y + 190}" r="74" fill="#fffbe4"/>${place('cloud', x + 60, y + 90, 190)}` : `${place('full-moon', x + 360, y + 90, 140)}${[[60, 80], [150, 200], [250, 60], [90, 330], [540, 60], [300, 260], [560, 300]].map(([sx, sy]) => `<circle cx="${x + sx}" cy="${y + sy}" r="5" fill="#fff6d0"/>`).join('')}`}
    <path d="M${x} ${y + h}V${y + h - 90}Q${x + 160} ${y + h - 170} ${x + 330} ${y + h - 90}T${x + w} ${y + h - 110}V${y + h}z" fill="${day ? '#8fd05c' : '#2f4a6a'}"/>
    <path d="M${x + w / 2} ${y}V${y + h}M${x} ${y + h * 0.45}H${x + w}" stroke="${frame}" stroke-width="22"/>
    ${[[x - 90, 1], [x + w + 90, -1]].map(([cx, way]) => `<path d="M${cx} ${y - 46}H${cx + way * 250}Q${cx + way * 210} ${y + 260} ${cx + way * 60} ${y + 380}Q${cx + way * 110} ${y + 500} ${cx + way * 70} ${y + h + 60}H${cx - way * 20}z" fill="${curtain}"/><path d="M${cx + way * 60} ${y - 40}Q${cx + way * 70} ${y + 200} ${cx + way * 20} ${y + 370}M${cx + way * 150} ${y - 40}Q${cx + way * 140} ${y + 200} ${cx + way * 40} ${y + 372}" stroke="${day ? '#b4d8f0' : '#4a589a'}" stroke-width="7" fill="none" opacity=".8"/><path d="M${cx - way * 14} ${y + 366}L${cx + way * 84} ${y + 366}V${y + 394}L${cx - way * 14} ${y + 394}z" fill="#f2a83c"/>`).join('')}
    <path d="M${x - 130} ${y - 48}H${x + w + 130}" stroke="${woodFill}" stroke-width="22" stroke-linecap="round"/><path d="M${x - 130} ${y - 48}H${x + w + 130}" stroke="${day ? '#a8662e' : '#5a4668'}" stroke-width="20" stroke-linecap="round"/>
    <rect x="250" y="330" width="560" height="30" rx="8" fill="${woodFill}"/><path d="M300 360V410M760 360V410" stroke="${shade(day ? '#a8662e' : '#5a4668', -0.2)}" stroke-width="16"/>
    ${place('books', 290, 168, 170, look)}${place('teddy-bear', 470, 150, 186, look)}${place('alarm-clock', 664, 196, 138, look)}`, { pixels: 0.8 });
}

const lid = () => { // the dark wall behind the old board; once it moves, the morning comes in under it
  const [def, rim] = paint('#fffbe0', '#ffd97a00');
  return draw(wide, 640, () => `<defs>${def}<clipPath id="wall"><path d="M0 0H${wide}V540H0z"/></clipPath></defs><g clip-path="url(#wall)">${boxBody()}</g><rect y="532" width="${wide}" height="12" fill="#fffbe0"/><rect y="544" width="${wide}" height="96" fill="${rim}"/>`, { pixels: soft });
};

// He holds on to his board: he leans over its far edge, with his elbows on it. Both pictures are measured from his
// middle and from the top of the screen; the pieces that he shelters stand between them.
function hug() {
  const farEdge = 525, [soften, softly] = blur(14);
  const sleeve = 'M130 424C210 414 268 436 318 484C376 540 452 590 488 660C520 724 492 776 436 802C400 818 360 828 318 832L296 722C324 718 346 708 358 694C306 664 240 610 196 556C168 520 142 470 130 424z';
  const folds = `<path d="M354 694Q386 688 406 666M354 694Q382 700 402 716" fill="none" stroke="${shade(pyjamas, -0.22)}" stroke-width="7" stroke-linecap="round" opacity=".7"/>`;
  const arm = () => plump(sleeve, pyjamas, 30, stars([250, 496, 16], [310, 590, 14], [392, 610, 16], [452, 704, 16], [380, 772, 14]) + folds);
  return draw(1100, 850, () => `<defs>${soften}<clipPath id="overBoard"><path d="M-550 0H550V${farEdge}H-550z"/></clipPath></defs><g transform="translate(550)">
    <g fill="#17401c" opacity=".32" filter="${softly}"><path d="M-250 ${farEdge}H250L360 700L290 690Q0 500-290 690L-360 700z"/>${bothSides(() => '<path d="M360 680L506 700Q516 830 320 850H120L280 760z"/>')}</g>
    <g clip-path="url(#overBoard)">${plump('M-100 420H100Q250 430 250 620H-250Q-250 430-100 420z', shade(pyjamas, -0.08), 24)}</g>
    ${bothSides(arm)}<g transform="translate(0 446) scale(1.04)">${headOf('calling', -7)}</g></g>`, { pivot: [0.5, 0] });
}
const hands = draw(720, 220, () => `<g transform="translate(360 -630)">${bothSides(() => `${place('leftwards-hand', 104, 660, 204, { turn: -4 })}
  ${plump('M272 730Q270 718 284 716L302 714Q314 714 316 726L330 820Q332 834 318 836L300 838Q288 838 286 826z', trim, 10)}`)}</g>`, { pivot: [0.5, 0] });

// The chair that waits for the player, pulled up to the table, which hides its legs.
function chair() {
  const wood = '#cf8a48';
  const post = () => plump('M124 62H160L152 420H118z', shade(wood, -0.08), 10) + plump('M142 18a26 26 0 1 0 .1 0z', wood, 12);
  const bars = [-66, 0, 66].map((x) => plump(`M${x - 12} 120h24V340h-24z`, shade(wood, -0.22), 7)).join('');
  return draw(380, 400, () => `<g transform="translate(190)">${bars}${plump('M-134 86Q0 24 134 86V162Q0 126-134 162z', wood, 16, starOf(0, 102, 26))}${bothSides(post)}
    ${plump('M-118 320Q0 300 118 320Q150 326 164 352Q184 386 180 440H-180Q-184 386-164 352Q-150 326-118 320z', '#e4645a', 22)}</g>`, { pivot: [0.5, 0] });
}

export default {
  box: draw(wide, high, boxBody, { pixels: soft }), carving: carving(), shelf: shelf(), sole: sole(), morning: room(true), evening: room(false), lid: lid(), hug: hug(), hands,
  hand: emoji('palm-up-hand', { size: 256 }), chair: chair(), planter, nightLamp,
  boardOld: board(['#5b5573', '#474260'], ['#54405c', '#2d2138']),
  board: board(['#a4de68', '#6cbc4c'], ['#d99c5a', '#a8662e'],
    '<g fill="#fff3a8" opacity=".34"><path d="M1250 0H1520L1330 150H960z"/><path d="M1580 0H1850L1760 150H1410z"/><path d="M930 166H1312L1080 330H560z"/><path d="M1394 166H1750L1640 330H1170z"/></g>'),
  boardNight: board(['#56799a', '#42628a'], ['#6a5070', '#453558']),
  // The near edge of the table; what is told stands on it.
  edge: draw(wide, 230, `${(() => { const [def, wood] = paint('#7a4a2a', '#4e2c1a', '#33190f'); return `<defs>${def}</defs><rect width="${wide}" height="230" fill="${wood}"/>`; })()}<rect width="${wide}" height="8" fill="#c98a4a"/>${grain(3, 40, 24, 190, '#1c0c06', 0.35)}`, { pivot: [0.5, 0], pixels: soft }),
  childAsleep: child('asleep'), childGlad: child('glad'),
};
