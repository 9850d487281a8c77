/** Body of the doll: boots, skirt, upper robe, sleeves with hands, and what is worn on the back. */
import { darken, fade, lighten } from '../../draw/colour.ts';
import { apart, circle, downward, outward, shape } from '../../draw/paint.ts';
import type { Brush } from '../../Picture.ts';
import type { Part } from '../../Skeleton.ts';
import { crease, cutOut, gleam, INK } from './cloth.ts';
import type { Look } from './Look.ts';

/** Joint: the hip. */
export const leg = ({ trim, robe, cut }: Look): Part => ({
  room: [-14, -8, 20, 44],
  draw(brush) {
    cutOut(brush, 'M-8 -6 H8 L7 28 H-7 Z', darken(trim, 0.25), [-10, 10]);
    const boot = cut === 'armour' ? '#4a5560' : darken(robe, 0.55);
    cutOut(brush, 'M-8 20 H7 L8 31 Q18 33 17 41 H-9 Z', boot, [-10, 18], () =>
      gleam(brush, 'M-6 24 H6', boot, 2),
    );
  },
});

/** Joint: the waist. */
export const skirt = ({ robe, trim, sash, cut }: Look): Part => ({
  room: [-48, -14, 48, 62],
  draw(brush) {
    const wide = cut === 'dress' ? 8 : 0;
    const hem = 50;
    const outline = `M-19 -10 Q0 -15 19 -10 Q28 16 ${36 + wide} ${hem} Q${18} ${hem + 8} 0 ${hem + 5} Q-18 ${hem + 8} ${-36 - wide} ${hem} Q-28 16 -19 -10 Z`;
    cutOut(brush, outline, robe, [-44, 44], () => {
      shape(
        brush,
        `M${-46 - wide} ${hem - 8} Q0 ${hem + 2} ${46 + wide} ${hem - 8} V70 H-56 Z`,
        trim,
        darken(trim, 0.4),
        2,
      );
      crease(brush, `M-12 -8 Q-18 18 -22 ${hem} M14 -8 Q20 18 25 ${hem}`, robe);
      // The open front shows the inner robe.
      shape(brush, `M-1 -10 L-9 ${hem + 8} H13 L6 -10 Z`, lighten(trim, 0.3), darken(robe, 0.45), 2);
      if (cut === 'armour') {
        for (const x of [-27, 18]) {
          for (let row = 0; row < 3; row++) {
            shape(
              brush,
              `M${x - row * (x < 0 ? 3 : -3)} ${-2 + row * 13} h${14} v11 q-7 5 -14 0 Z`,
              downward(brush, 0, 40, '#c4d0d8', '#72858f'),
              INK,
              1.6,
            );
          }
        }
      }
    });
    // Ends of the sash.
    cutOut(brush, 'M-7 -8 L-13 30 L-3 26 L0 -8 Z M2 -8 L6 24 L14 20 L8 -8 Z', sash, [-14, 16]);
  },
});

/** Joint: the waist. */
export const torso = ({ robe, trim, sash, cut, skin = '#f8dcb8' }: Look): Part => ({
  room: [-32, -56, 34, 10],
  draw(brush) {
    const outline = 'M-20 4 L-24 -36 Q-14 -46 -6 -47 H10 Q20 -46 27 -36 L21 4 Q0 9 -20 4 Z';
    cutOut(brush, outline, robe, [-32, 34], () => {
      shape(brush, 'M-5 -50 L4 -26 L13 -50 Z', skin);
      shape(brush, 'M-12 -50 L5 -18 L-2 4 L-10 4 L-3 -16 L-18 -42 Z', trim, darken(trim, 0.45), 1.8);
      shape(brush, 'M17 -50 L5 -18 L-1 -8 L-7 -14 L10 -50 Z', lighten(trim, 0.18), darken(trim, 0.45), 1.8);
      crease(brush, 'M17 -30 Q14 -12 16 2 M-17 -26 Q-15 -10 -16 2', robe);
    });
    if (cut === 'armour') {
      const plate = 'M-19 -34 Q2 -28 24 -34 Q25 -14 19 -4 Q2 2 -16 -4 Q-21 -16 -19 -34 Z';
      cutOut(brush, plate, '#a9b9c3', [-30, 34], () => {
        gleam(brush, 'M12 -30 Q18 -20 15 -8', '#a9b9c3', 4);
        crease(brush, 'M2 -32 V0', '#a9b9c3', 2.4);
      });
      shape(brush, circle(3, -19, 5), downward(brush, -24, -14, '#ffe9a8', '#d9a441'), INK, 1.8);
    }
    cutOut(brush, 'M-21 -6 Q0 0 22 -6 L23 6 Q0 12 -22 6 Z', sash, [-24, 26], () =>
      gleam(brush, 'M-18 -2 Q0 4 19 -2', sash, 2),
    );
    shape(brush, 'M-4 -1 Q1 -5 6 -1 V8 Q1 11 -4 8 Z', '#f0c052', INK, 1.8);
  },
});

/** Joint: the shoulder; the hand hangs 46 points below it. */
export const sleeve = ({ robe, trim, cut, skin = '#f8dcb8' }: Look): Part => ({
  room: [-24, -12, 24, 60],
  draw(brush) {
    shape(brush, circle(0, 46, 8), skin, INK, 2.6);
    const wide = cut === 'armour' ? 9 : 16;
    const outline = `M-8 -6 Q0 -11 9 -5 Q14 14 ${wide} 40 Q2 47 ${-wide} 38 Q-14 14 -8 -6 Z`;
    cutOut(brush, outline, robe, [-20, 22], () => {
      shape(brush, `M${-wide - 4} 30 Q0 40 ${wide + 4} 32 V52 H-24 Z`, trim, darken(trim, 0.45), 2);
      crease(brush, 'M-2 2 Q-5 18 -4 32', robe, 2.2);
    });
    if (cut === 'armour') {
      cutOut(
        brush,
        'M-13 -2 Q-10 -14 2 -13 Q15 -12 14 2 Q14 10 10 14 Q0 18 -11 12 Z',
        '#a9b9c3',
        [-16, 20],
        () => gleam(brush, 'M2 -9 Q10 -8 10 2', '#a9b9c3', 3),
      );
    }
  },
});

type Back = (brush: Brush, look: Look) => void;

const backs: Record<NonNullable<Look['back']>, Back> = {
  cape(brush, { sash }) {
    const cloth = darken(sash, 0.12);
    cutOut(
      brush,
      'M-18 -34 Q2 -42 20 -34 Q26 10 22 56 Q-6 68 -54 60 Q-40 10 -18 -34 Z',
      cloth,
      [-60, 30],
      () => {
        crease(brush, 'M-12 -28 Q-26 20 -34 60 M0 -30 Q-6 20 -10 62', cloth, 3);
      },
    );
  },
  wings(brush, { trim }) {
    const feather = lighten(trim, 0.45);
    for (const side of [1, -1]) {
      apart(brush, () => {
        brush.scale(side, 1);
        cutOut(
          brush,
          'M6 -22 Q34 -74 78 -72 Q74 -60 66 -54 Q76 -50 80 -44 Q70 -34 58 -34 Q66 -28 68 -20 Q56 -12 44 -16 Q48 -8 46 -2 Q22 4 6 -10 Z',
          feather,
          side > 0 ? [0, 90] : [90, 0],
          () =>
            crease(
              brush,
              'M16 -26 Q40 -56 66 -54 M18 -20 Q40 -36 58 -34 M18 -14 Q34 -20 44 -16',
              feather,
              2.2,
              0.25,
            ),
        );
      });
    }
  },
  tails(brush, { hair }) {
    for (const turn of [-62, -36, -10]) {
      apart(brush, () => {
        brush.translate(-4, 12);
        brush.rotate((turn * Math.PI) / 180);
        cutOut(
          brush,
          'M-4 0 Q-24 -30 -10 -70 Q-4 -84 4 -86 Q20 -64 16 -36 Q12 -12 5 0 Z',
          hair,
          [-20, 22],
          () => shape(brush, 'M-16 -56 L-6 -62 L0 -54 L8 -64 L20 -56 V-90 H-16 Z', '#fff3e4'),
        );
      });
    }
  },
  ribbons(brush, { sash }) {
    const silk = lighten(sash, 0.25);
    const band = 'M16 -34 Q64 -70 70 -24 Q72 10 48 30 Q62 6 56 -18 Q46 -48 18 -24 Z';
    cutOut(brush, band, silk, [10, 76], () => gleam(brush, 'M24 -36 Q58 -56 63 -20', silk, 2.4));
    apart(brush, () => {
      brush.scale(-1, 1);
      cutOut(brush, band, silk, [76, 10]);
    });
  },
  swords(brush, { trim }) {
    for (const turn of [-34, 0, 34]) {
      apart(brush, () => {
        brush.translate(0, 4);
        brush.rotate((turn * Math.PI) / 180);
        shape(
          brush,
          'M-4 0 L-3 -88 L0 -96 L3 -88 L4 0 Z',
          downward(brush, -96, 0, '#ffffff', '#9fb6c2'),
          INK,
          2.4,
        );
        shape(brush, 'M-9 -2 H9 V4 H-9 Z', trim, INK, 2);
      });
    }
  },
};

/** Behind everything else. Joint: the waist. */
export const back = (look: Look): Part => ({
  room: [-88, -100, 88, 74],
  draw(brush) {
    if (look.back) backs[look.back](brush, look);
  },
});

/** The light of an attack, in front of the body: the trail of a blade, or the burst of a spell. */
export const flash = ({ weapon, weaponColour = '#bfeaff' }: Look): Part => ({
  room: [-20, -90, 100, 70],
  draw(brush) {
    if (['staff', 'fan', 'brush', 'lute', 'orb', 'bow'].includes(weapon)) {
      shape(
        brush,
        circle(44, -10, 44),
        outward(brush, 44, -10, 44, '#ffffffcc', [0.3, fade(weaponColour, 0.75)], fade(weaponColour, 0)),
      );
      apart(brush, () => {
        brush.translate(44, -10);
        for (let ray = 0; ray < 8; ray++) {
          brush.rotate(Math.PI / 4);
          shape(brush, ray % 2 ? 'M0 -5 L30 0 L0 5 Z' : 'M0 -6 L52 0 L0 6 Z', '#ffffffcc');
        }
      });
      return;
    }
    const light = brush.createRadialGradient(0, -10, 40, 0, -10, 96);
    light.addColorStop(0, fade(weaponColour, 0));
    light.addColorStop(0.72, fade(lighten(weaponColour, 0.3), 0.85));
    light.addColorStop(0.92, '#ffffff');
    light.addColorStop(1, fade(weaponColour, 0));
    shape(brush, 'M6 -88 Q104 -62 92 12 Q84 50 40 66 Q72 30 66 -8 Q58 -58 6 -88 Z', light);
  },
});
