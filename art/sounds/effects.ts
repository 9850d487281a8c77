/** The short sounds: taps, gains, wins, blows, and the calls of those who can be chosen for a new role. */
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst, type EffectId, type Moment } from '#data/const/AudioConst';
import type { Sound, Sounds } from '../Sound.ts';
import {
  bass,
  bell,
  drum,
  flute,
  hall,
  type Instrument,
  lute,
  rush,
  wood,
  zither,
} from './band/instruments.ts';
import { pitchOf } from './band/score.ts';

const { EFFECT_ID, EFFECT_RES, MOMENT } = AudioConst;

/** An instrument, its notes with one every `step` seconds, and how loud they are. */
type Line = readonly [
  instrument: Instrument,
  notes: string,
  step: number,
  volume: number,
  from?: number,
  base?: number,
];

/**
 * Builds a sound from lines that play over one another. `length` is in seconds, and `room` is how
 * much echo `hall` adds. Notes that ring past `length` are cut, because the instruments stop at
 * the end of the waves: the last bell of the win starts at 2.16 of 2.8 seconds, so only 0.64
 * seconds of its 2.6 are heard.
 */
const sound = (length: number, room: number, ...lines: Line[]): Sound => ({
  length,
  play(waves) {
    // Only `flute` and `rush` heed how long a note is held; the strings, bells, drums and wood
    // ring for their own time. For a rush the step therefore sets the length of the slide: a step
    // of 0.25 gives 0.4 seconds. Its note `1` makes the slide begin at `base` and end at the pitch
    // given to `rush`.
    for (const [instrument, notes, step, volume, from = 0, base = 523.3] of lines) {
      // Notes are parted by exactly one space, since an empty sign makes `pitchOf` throw. The `-`
      // and `_` of the longer pieces have no meaning here: a line takes single notes with their
      // octave marks, and `0`.
      notes.split(' ').forEach((note, index) => {
        // A `0` makes no sound but still takes up its step. The bells of the win, from 1.56 with a
        // step of 0.2, sound at 1.56, 1.96 and 2.16. A note is held for 1.6 steps, so it runs into
        // the next one instead of leaving a gap.
        if (note !== '0') instrument(waves, from + index * step, pitchOf(note, base), step * 1.6, volume);
      });
    }
    // Runs once, after all lines are in the waves, so that they share one room. It must also come
    // before the fade, or its echoes would bring sound back into the silenced end.
    hall(waves, room);
    // Ends without a click.
    const fade = Math.min(waves.length, 2400);
    // Walks backwards from the last sample, which is multiplied by 0; the one 1200 before it keeps
    // half its strength when the fade is 2400 long. A sound shorter than that fades over its whole
    // length.
    for (let index = 0; index < fade; index++) {
      const at = waves.length - 1 - index;
      waves[at] = (waves[at] as number) * (index / fade);
    }
  },
});

/**
 * The type asks for a sound for each effect and moment, so a new id without one does not compile.
 * Within a sound the start times tie the lines together: in the great summons seven quick drums
 * run from 1.5 to 2.04 seconds, the heavy one falls at 2.1 as the second rush starts, and the
 * bells follow at 2.15. Whoever moves one of these has to move the others with it.
 */
const effects: Record<EffectId | Moment, Sound> = {
  [EFFECT_ID.CLICK_BTN]: {
    ...sound(0.16, 0.1, [wood, '1', 0.1, 0.6, 0, 700], [lute, "5'", 0.1, 0.25]),
    package: 'start',
  },
  [EFFECT_ID.GUAJIZHANDOU]: sound(
    1,
    0.4,
    [drum, '1 0 1 1', 0.12, 0.9, 0, 80],
    [rush(2600), '1', 0.25, 0.7, 0.4, 500],
    [bell, '6', 0.1, 0.3, 0.45],
  ),
  [EFFECT_ID.HECHENG]: sound(
    1.2,
    0.6,
    [zither, "1 2 3 5 6 1' 2' 3'", 0.055, 0.45],
    [bell, "5'", 0.1, 0.5, 0.46],
  ),
  [EFFECT_ID.HONGBAO]: sound(1, 0.5, [bell, "5' 3' 6' 5' 1''", 0.07, 0.3], [lute, "1' 3' 5' 1''", 0.09, 0.5]),
  [MOMENT.NEW_LINE]: sound(0.3, 0.3, [wood, '1 5', 0.06, 0.18, 0, 900], [lute, "5'", 0.1, 0.12, 0.06]),
  [MOMENT.NEW_MAIL]: sound(0.9, 0.5, [bell, "3' 6'", 0.12, 0.25], [lute, "6 3'", 0.12, 0.2]),
  [EFFECT_ID.SHOUHUO]: sound(0.9, 0.4, [lute, "5 6 1' 3' 5'", 0.05, 0.5], [wood, '1 0 1', 0.08, 0.4, 0, 800]),
  [EFFECT_ID.WIN]: sound(
    2.8,
    0.7,
    [lute, "5 5 5 1' 0 6 1' 0 3' 0 0 5'", 0.13, 0.5],
    [flute, "1' 0 0 3' 0 0 5'", 0.26, 0.3, 0.4],
    [drum, '1 0 1 1 1 0 0 0 1', 0.13, 0.35, 0, 90],
    [bell, "1' 0 5' 1''", 0.2, 0.5, 1.56],
  ),
  [EFFECT_ID.LOSE]: sound(
    2.2,
    0.8,
    [zither, '6 5 3 2 1 6,', 0.24, 0.5, 0, 392],
    [flute, '3 0 2 0 6,', 0.26, 0.3, 0.1, 392],
    [bass, '6,', 0.4, 0.8, 1.2, 196],
  ),
  [EFFECT_ID.GET_HERO_BEST]: sound(
    3,
    0.8,
    [zither, "1 3 5 6 1' 2' 3' 5' 6' 1''", 0.06, 0.4],
    [rush(4200), '1', 0.7, 0.35, 0, 400],
    [drum, '1', 0.2, 1, 0.62, 60],
    [bell, "1' 0 3' 0 5' 0 1''", 0.11, 0.55, 0.62],
    [flute, "5' 0 0 6' 0 0 1''", 0.16, 0.3, 0.8],
  ),
  [EFFECT_ID.GET_REWARD]: sound(1.2, 0.6, [bell, "3' 6' 1''", 0.09, 0.45], [lute, "1' 5'", 0.09, 0.4]),
  // The light bursts a quarter of a second after it has begun.
  [EFFECT_ID.UPGRADE_SUCC]: sound(
    1.3,
    0.6,
    [zither, "5, 1 3 5 1' 3' 5'", 0.036, 0.45],
    [bell, "5' 1''", 0.05, 0.4, 0.22],
    [flute, "5' 1''", 0.16, 0.2, 0.25],
  ),
  // Lights fly into the gate, and it opens.
  [MOMENT.SUMMON]: sound(
    2.6,
    0.8,
    [zither, "1 2 3 5 6 1' 2' 3' 5' 6'", 0.075, 0.3, 0.7],
    [rush(3000), '1', 0.9, 0.4, 0.5, 500],
    [drum, '1', 0.2, 0.8, 1.6, 70],
    [bell, "1' 5' 1''", 0.08, 0.45, 1.6],
  ),
  // It trembles, breaks, and something great unfolds.
  [MOMENT.SUMMON_GREAT]: sound(
    4.2,
    0.9,
    [zither, "1 2 3 5 6 1' 2' 3' 5' 6'", 0.075, 0.3, 0.7],
    [drum, '1 1 1 1 1 1 1', 0.09, 0.5, 1.5, 50],
    [rush(140), '1', 0.6, 0.8, 1.5, 1400],
    [drum, '1', 0.2, 1.2, 2.1, 42],
    [rush(4600), '1', 1.1, 0.5, 2.1, 500],
    [bell, "1' 3' 5' 1'' 3'' 5''", 0.07, 0.5, 2.15],
    [flute, "5' 0 6' 0 1'' 0 0 3''", 0.15, 0.34, 2.4],
  ),
  // It comes: a horn from afar, and drums.
  [MOMENT.BOSS_HORN]: sound(
    3.4,
    0.9,
    [bass, '1 0 0 0 5 0 0 0', 0.3, 0.9, 0, 130],
    [flute, '1 0 0 0 5 0 0 0', 0.3, 0.7, 0.02, 392],
    [drum, '1 0 1 0 1 1 1 1', 0.2, 0.45, 1.2, 85],
  ),
  // The ground falls behind, and the sky opens.
  [MOMENT.RISE]: sound(
    3.2,
    0.9,
    [rush(400), '1', 1.4, 0.6, 0, 5200],
    [zither, "1 3 5 6 1' 3' 5' 6' 1'' 3''", 0.11, 0.35],
    [drum, '1', 0.2, 0.9, 1.15, 55],
    [bell, "1' 5' 1'' 3'' 5''", 0.08, 0.45, 1.2],
    [flute, "5' 0 6' 0 1''", 0.18, 0.32, 1.3],
  ),
  // Two low knocks: not now.
  [MOMENT.REFUSED]: sound(0.34, 0.15, [wood, '1 6,', 0.09, 0.6, 0, 392], [lute, '3 1', 0.09, 0.3, 0, 261.6]),
  [MOMENT.PLAYER_LEVEL]: sound(
    2.2,
    0.8,
    [drum, '1 0 1', 0.12, 0.5, 0, 90],
    [zither, "1 3 5 1' 3' 5' 1''", 0.05, 0.45, 0.05],
    [flute, "5' 0 6' 1''", 0.16, 0.34, 0.3],
    [bell, "1' 5' 1'' 3''", 0.09, 0.45, 0.4],
  ),
  [MOMENT.GOD_STRIKE]: sound(
    2.4,
    0.9,
    [rush(600), '1', 0.7, 1, 0, 2200],
    [drum, '1 0 0 1 1', 0.13, 0.5, 0, 75],
    [bell, "1 5 1'", 0.02, 0.7, 0.01, 196],
    [flute, "6 0 3' 0 6'", 0.16, 0.4, 0.1, 392],
  ),
  [MOMENT.GREAT_CARD]: sound(
    1.4,
    0.7,
    [rush(5200), '1', 0.25, 0.35, 0, 700],
    [bell, "5' 1'' 3'' 5''", 0.06, 0.5, 0.04],
    [drum, '1', 0.1, 0.6, 0.02, 80],
  ),
};

/** What is heard often is quieter, and the great moments are louder than all that leads to them: decibels. */
const levels: Partial<Record<EffectId | Moment, number>> = {
  [EFFECT_ID.CLICK_BTN]: -5,
  [MOMENT.NEW_LINE]: -8,
  [MOMENT.NEW_MAIL]: -4,
  [EFFECT_ID.SHOUHUO]: -2,
  [MOMENT.SUMMON]: 1,
  [EFFECT_ID.WIN]: 3,
  [EFFECT_ID.GET_HERO_BEST]: 3,
  [MOMENT.SUMMON_GREAT]: 2.5,
  [MOMENT.GREAT_CARD]: 2,
  [MOMENT.BOSS_HORN]: 2,
  [MOMENT.RISE]: 2,
  [MOMENT.REFUSED]: -6,
  [MOMENT.PLAYER_LEVEL]: 2,
  [MOMENT.GOD_STRIKE]: 3,
};

/** Many are heard at once. */
const BLOW_LEVEL = -3;

/** Seconds until a weapon touches; before that it is heard cutting the air. */
const TOUCH = 0.13;

/** Blows of skills; a skill's row names one as its sound. */
const blows: Record<string, Sound> = {
  slash: sound(
    0.6,
    0.3,
    [rush(2400), '1', 0.12, 0.45, 0, 5600],
    [rush(6200), '1', 0.1, 1, TOUCH, 1800],
    [bell, "6''", 0.1, 0.16, TOUCH],
  ),
  // Paws and bare hands: short and dull.
  fist: sound(
    0.5,
    0.2,
    [rush(900), '1', 0.1, 0.3, 0, 1800],
    [drum, '1', 0.08, 0.6, TOUCH, 150],
    [rush(1800), '1', 0.06, 0.9, TOUCH, 500],
  ),
  // Wood and iron.
  staff: sound(
    0.6,
    0.3,
    [rush(1400), '1', 0.12, 0.35, 0, 3000],
    [wood, '1 5,', 0.03, 1, TOUCH, 420],
    [drum, '1', 0.08, 0.6, TOUCH, 95],
  ),
  sword: sound(0.8, 0.5, [rush(5600), '1', 0.2, 1, 0, 2400], [bell, "3'' 6''", 0.05, 0.3, 0.1]),
  smash: sound(0.7, 0.4, [drum, '1', 0.1, 0.6, 0, 85], [rush(200), '1', 0.2, 0.8, 0, 1600]),
  arrow: sound(0.45, 0.2, [lute, '1,', 0.1, 0.6, 0, 220], [rush(900), '1', 0.16, 0.7, 0.03, 4200]),
  fire: sound(1, 0.4, [rush(300), '1', 0.5, 1, 0, 1500], [drum, '1', 0.1, 0.6, 0.08, 50]),
  ice: sound(0.9, 0.7, [bell, "6'' 3'' 5'' 2'' 6'", 0.04, 0.3], [rush(5200), '1', 0.2, 0.4, 0, 3000]),
  thunder: sound(1.3, 0.8, [rush(90), '1', 0.7, 1.2, 0, 2400], [drum, '1 0 1 1', 0.09, 0.9, 0.04, 45]),
  wind: sound(0.9, 0.5, [rush(2400), '1', 0.5, 1, 0, 500]),
  heal: sound(1.1, 0.8, [flute, "5 1' 3'", 0.14, 0.35], [bell, "1' 5' 1''", 0.14, 0.3]),
  dark: sound(1.1, 0.9, [flute, '6, 4', 0.24, 0.5, 0, 196], [rush(160), '1', 0.6, 0.8, 0, 700]),
};

/** The own call of each figure that can be chosen: strings for the bold, flutes for the gentle. */
const calls: Record<number, Sound> = {
  52011: sound(1.7, 0.7, [zither, "1 3 5 1' 0 5", 0.12, 0.5], [drum, '1', 0.1, 0.25, 0, 70]),
  52021: sound(1.7, 0.5, [lute, "6 1' 6 3 0 6", 0.1, 0.55], [drum, '1 1 0 1', 0.12, 0.25, 0, 80]),
  52031: sound(1.9, 0.8, [flute, "5 6 1' 0 3'", 0.16, 0.4], [zither, "1 5 1'", 0.2, 0.4]),
  52041: sound(1.9, 0.9, [flute, '6, 1 2 0 6,', 0.17, 0.45, 0, 392], [bell, '6, 3', 0.3, 0.35, 0, 392]),
  52111: sound(1.6, 0.6, [lute, "3' 5' 6' 1''", 0.11, 0.5], [bell, "1''", 0.1, 0.35, 0.44]),
  52121: sound(1.6, 0.5, [lute, "6 3' 2' 3' 6'", 0.09, 0.5], [wood, '1 0 1 0 1', 0.09, 0.4, 0, 760]),
  52131: sound(1.9, 0.9, [flute, "6 1' 7 6 3", 0.15, 0.38], [zither, '6, 3 6', 0.2, 0.45]),
  52141: sound(1.9, 0.8, [flute, "3' 5' 6' 0 5'", 0.15, 0.36], [bell, "1' 3' 5'", 0.2, 0.25]),
  52012: sound(1.7, 0.6, [zither, "5 1' 2' 5' 0 2'", 0.11, 0.5], [drum, '1 0 1', 0.14, 0.22, 0, 75]),
  52122: sound(1.8, 0.7, [lute, "3' 2' 1' 6 0 1'", 0.12, 0.5], [bell, "6' 3''", 0.18, 0.3]),
};

/**
 * Turns a table of sounds into entries named by prefix, key and the common ending. `common` is
 * spread last, so it wins over a `level` or `package` that a sound has of its own.
 */
const named = (
  before: string,
  sounds: Record<string, Sound>,
  common: Pick<Sound, 'level' | 'package'>,
): Sounds =>
  Object.fromEntries(
    Object.entries(sounds).map(([name, value]) => [before + name + ArtConst.SOUND, { ...value, ...common }]),
  );

/**
 * Effects are numbers and take their name from the table `EFFECT_RES`; moments are strings and are
 * themselves the name, apart from the ending.
 */
const nameOf = (effect: EffectId | Moment) =>
  typeof effect === 'number' ? EFFECT_RES[effect] : effect + ArtConst.SOUND;

/**
 * Gathers all short sounds under their final names; if two names were equal, the later entry would
 * replace the earlier. An effect or moment missing from `levels` gets 0 decibels, while the click
 * keeps its `package`, as only the level is laid over it. Blows all get -3. Calls get no level
 * here, which `soundLevels` reads as 0.
 */
export const sounds: Sounds = {
  ...Object.fromEntries(
    [...Object.values(EFFECT_ID), ...Object.values(MOMENT)].map(effect => [
      nameOf(effect),
      { ...effects[effect], level: levels[effect] ?? 0 },
    ]),
  ),
  ...named(ArtConst.BLOW_SOUND, blows, { level: BLOW_LEVEL }),
  ...named(ArtConst.VOICE, calls, { package: 'start' }),
};
