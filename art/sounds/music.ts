/** The music of the game: short loops in five notes for zither, flute, bells and drums. */
import { AudioConst, type MusicId } from '#data/const/AudioConst';
import type { Sound, Sounds } from '../Sound.ts';
import { bass, bell, drum, flute, hall, lute, wood, zither } from './band/instruments.ts';
import { lengthOf, type Piece, perform } from './band/score.ts';

/**
 * Turns scores written as text into looping sounds, keyed by the resource names the game asks for.
 * Each entry of `pieces` holds a beat and its voices; `loop` wraps it with its length, a common
 * level and a `play` that fills a buffer on demand. `sounds` then joins the two through the ids of
 * `AudioConst`, so a score reaches the game only by way of its id and the name that `MUSIC_RES`
 * gives it.
 */
const { MUSIC_ID, MUSIC_RES } = AudioConst;

/**
 * The `Record` type makes a missing piece a compile error, so a new id in `MUSIC_ID` needs a score
 * here. Within a piece the voices must stay equally long, or one falls silent before the loop
 * comes round: `COMMON` has 8 bars of 8 steps, 64 in each voice, and `BATTLE` has 12 bars, 96
 * steps. Patterns follow the same count, as in `FIGHTING`, where 4 bars of bass are repeated 3
 * times and 2 bars of drum 6 times. Lengthening a melody therefore means changing the `repeat`
 * counts too.
 */
const pieces: Record<MusicId, Piece> = {
  // A walk along the lake in the evening.
  [MUSIC_ID.COMMON]: {
    beat: 0.42,
    voices: [
      {
        instrument: flute,
        base: 523.3,
        volume: 0.34,
        notes: `3 - 5 6 1' - 6 5 | 3 - 2 3 5 - - - | 6 - 5 3 2 - 1 2 | 3 - - 2 1 - - 0 |
                5 - 6 1' 2' - 1' 6 | 5 - 3 5 6 - - - | 1' - 6 5 3 - 2 3 | 1 - - - - - 0 0`,
      },
      {
        instrument: zither,
        base: 261.6,
        volume: 0.5,
        notes: `1, 5, 1 3 5 3 1 5, | 6,, 3, 6, 1 3 1 6, 3, | 2, 6, 2 4 6 4 2 6, | 5,, 2, 5, 1 2 5, 1 2 |
                6,, 3, 6, 1 3 5 3 1 | 1, 5, 1 3 5 1' 5 3 | 2, 6, 2 5 6 5 2 6, | 1, 5, 1 3 5 1' 3' -`,
      },
    ],
  },
  // Wandering on the map: light steps.
  [MUSIC_ID.BATTLE]: {
    beat: 0.27,
    voices: [
      {
        instrument: lute,
        base: 523.3,
        volume: 0.42,
        notes: `6, - 1 2 3 - 3_2 1 | 2 - 1 6, 5, - - 0 | 6, - 1 2 3 5 3 2 | 1 - 2_1 6, 6, - - 0 |
                3 - 5 6 1' - 6_5 3 | 5 - 3 2 3 - - 0 | 6 5 3 2 1 - 2_3 5 | 3 2 1 6, 6, - 0 0 |
                6, - 1 2 3 - 5 6 | 1' - 6 5 3 - - 0 | 2 3 5 3 2 1 6, 1 | 2 - 1 6, 6, - - 0`,
      },
      {
        instrument: bass,
        base: 130.8,
        volume: 0.6,
        notes: `6, 0 3 0 6, 0 3 0 | 5, 0 2 0 5, 0 2 0 | 6, 0 3 0 1 0 5 0 | 6, 0 3 0 6, 0 3 0 |
                1 0 5 0 1 0 5 0 | 3 0 6 0 3 0 6 0 | 2 0 6 0 5, 0 2 0 | 6, 0 3 0 6, 0 3 0 |
                6, 0 3 0 1 0 5 0 | 1 0 5 0 3 0 6 0 | 2 0 6 0 5, 0 2 0 | 6, 0 3 0 6, 0 3 0`,
      },
      { instrument: wood, base: 880, volume: 0.16, notes: `${'1 0 1 0 1 0 1_1 0 | '.repeat(12)}` },
      { instrument: drum, base: 70, volume: 0.4, notes: `${'1 0 0 0 1 0 0 0 | '.repeat(12)}` },
    ],
  },
  // The great fight: drums under a hard melody.
  [MUSIC_ID.FIGHTING]: {
    beat: 0.21,
    voices: [
      {
        instrument: lute,
        base: 440,
        volume: 0.44,
        notes: `6 6 0 6 5 6 1' 6 | 5 - 3 - 5 - 6 0 | 6 6 0 6 1' 2' 3' 2' | 1' - 6 - 6 - - 0 |
                3' 3' 0 3' 2' 3' 2' 1' | 6 - 5 - 6 - 1' 0 | 2' 2' 1' 6 5 6 5 3 | 2 3 5 3 6 - - 0 |
                6 3 6 1' 2' 1' 6 3 | 5 2 5 6 1' 6 5 2 | 6 3 6 1' 3' 2' 1' 6 | 5 6 1' 2' 6 - - 0`,
      },
      {
        instrument: bass,
        base: 110,
        volume: 0.62,
        notes: `${"6, 6, 6 6, 6, 6, 6 6, | 5, 5, 5 5, 5, 5, 5 5, | 6, 6, 6 6, 1 1 1' 1 | 6, 6, 6 6, 6, 6, 6 6, | ".repeat(3)}`,
      },
      {
        instrument: drum,
        base: 62,
        volume: 0.8,
        notes: `${'1 0 0 1 0 0 1 0 | 1 0 0 1 1 0 1 1 | '.repeat(6)}`,
      },
      {
        instrument: wood,
        base: 620,
        volume: 0.22,
        notes: `${'0 0 1 0 0 0 1 0 | 0 0 1 0 0 1_1 1 0 | '.repeat(6)}`,
      },
    ],
  },
  // The hall of the guild: bells and slow strings.
  [MUSIC_ID.GONGHUI]: {
    beat: 0.4,
    voices: [
      {
        instrument: bell,
        base: 523.3,
        volume: 0.3,
        notes: `1 - - 5 3 - - - | 2 - - 6 5 - - - | 3 - 5 - 6 - 5 3 | 2 - - - 5, - - - |
                1 - - 5 6 - - - | 1' - 6 5 3 - - - | 2 - 3 5 2 - 1 6, | 1 - - - - - - -`,
      },
      {
        instrument: zither,
        base: 261.6,
        volume: 0.5,
        notes: `1, 3, 5, 1 3 1 5, 3, | 2, 5, 6, 2 5 2 6, 5, | 6,, 3, 6, 1 3 1 6, 3, | 5,, 2, 5, 6, 2 6, 5, 2, |
                1, 3, 5, 1 3 5 3 1 | 6,, 3, 6, 1 3 5 3 1 | 2, 5, 6, 2 5,, 2, 5, 6, | 1, 5, 1 3 5 3 1 5,`,
      },
      { instrument: drum, base: 58, volume: 0.42, notes: `${'1 0 0 0 0 0 0 0 | '.repeat(8)}` },
    ],
  },
  // Deep in the caves: a low flute and drops of water.
  [MUSIC_ID.LILIAN]: {
    beat: 0.46,
    voices: [
      {
        instrument: flute,
        base: 293.7,
        volume: 0.4,
        notes: `6, - - 1 2 - - - | 3 - 2 1 6, - - - | 5, - 6, 1 2 - 3 - | 6, - - - - - 0 0 |
                3 - - 5 6 - - 5 | 3 - 2 3 1 - - - | 2 - 1 6, 5, - 6, 1 | 6, - - - - - 0 0`,
      },
      {
        instrument: zither,
        base: 146.8,
        volume: 0.46,
        notes: `6, 0 3 0 6 0 0 0 | 4 0 1' 0 6 0 0 0 | 2 0 6 0 5 0 0 0 | 6, 0 3 0 6 0 3' 0 |
                1 0 5 0 1' 0 0 0 | 6, 0 3 0 1' 0 0 0 | 2 0 5 0 3 0 0 0 | 6, 0 3 0 6 0 3' 0`,
      },
      {
        instrument: bell,
        base: 1174.7,
        volume: 0.07,
        notes: `0 0 0 6 0 0 0 0 | 0 0 0 0 0 3 0 0 | 0 1' 0 0 0 0 0 0 | 0 0 0 0 6 0 0 0 |
                0 0 0 0 0 0 5 0 | 0 0 3 0 0 0 0 0 | 0 0 0 0 0 2 0 0 | 0 0 0 6 0 0 0 0`,
      },
    ],
  },
  // The gate to the world: wide strings, then the song.
  [MUSIC_ID.LOGIN]: {
    beat: 0.38,
    voices: [
      {
        instrument: flute,
        base: 587.3,
        volume: 0.36,
        notes: `5, - - 1 3 - - 2 | 1 - 6, 1 5, - - - | 6, - 1 2 3 - 5 3 | 2 - - - - - 0 0 |
                3 - 5 6 1' - 6 5 | 6 - 5 3 2 - - 3 | 5 - 3 2 1 - 6, 2 | 1 - - - - - 0 0`,
      },
      {
        instrument: zither,
        base: 293.7,
        volume: 0.52,
        notes: `1,_5, 1_3 5_3 1 1,_5, 1_3 5_1' 5 | 6,,_3, 6,_1 3_1 6, 5,,_2, 5,_1 2_5 2 | 4,,_1, 4,_6, 1_4 1 1,_5, 1_3 5_3 1 | 5,,_2, 5,_6, 2_5 6 5_2 6,_5, 2, - |
                6,,_3, 6,_1 3_1 6, 1,_5, 1_3 5_3 1 | 2,_6, 2_4 6_4 2 5,,_2, 5,_1 2_5 2 | 4,,_1, 4,_6, 1 4 5,,_2, 5,_6, 2 5 | 1,_5, 1_3 5_1' 3' 1' - 0 0`,
      },
      {
        instrument: bell,
        base: 293.7,
        volume: 0.22,
        notes: `${'1 - - - - - - - | 6, - - - - - - - | 4, - - - - - - - | 5, - - - - - - - | '.repeat(2)}`,
      },
    ],
  },
};

/** Decibels beside effects; the game plays all music more quietly still. */
const LEVEL = -3;

/**
 * Only the length is worked out at once; no note is performed until `play` is called.
 */
const loop = (piece: Piece): Sound => ({
  length: lengthOf(piece),
  level: LEVEL,
  // Fills the caller's buffer in place and returns nothing. What ends up there is one round as it
  // sounds in the middle of endless repetition, not as it sounds from silence.
  play(waves) {
    // The dry notes must be complete before they are copied, since both rounds are taken from this
    // one performance.
    perform(piece, waves);
    // The second time round, the room still rings with the end of the first.
    const rounds = new Float32Array(waves.length * 2);
    rounds.set(waves);
    // The second copy starts where the first ends: with 1000 samples it fills 1000 to 1999 of the
    // 2000.
    rounds.set(waves, waves.length);
    // The echo goes over both rounds in one pass, after the copying. Applied to a single round, it
    // would leave the start dry and cut off the ringing at the end, which would be heard as a
    // break at each repeat.
    hall(rounds, 0.55);
    // Only the second round is kept, as its opening already carries the ring of the first one's
    // last notes. `subarray` is a view from the middle of `rounds`, and `set` copies it over the
    // dry notes, so the length of `waves` stays the same.
    waves.set(rounds.subarray(waves.length));
  },
});

/**
 * The keys are resource names, not ids: id 5 becomes `music_login_mp3`, the only piece in the
 * `start` package, while the other five go to `game`. Two ids with the same name in `MUSIC_RES`
 * would leave just the later piece. `as const` keeps the package a literal type instead of a plain
 * string.
 */
export const sounds: Sounds = Object.fromEntries(
  Object.values(MUSIC_ID).map(id => [
    MUSIC_RES[id],
    { ...loop(pieces[id]), package: id === MUSIC_ID.LOGIN ? ('start' as const) : ('game' as const) },
  ]),
);
