/**
 * Reads numbered notation. One sign a beat: `1 2 3 5 6` are the five notes, `'` after a note lifts it an octave, `,` drops
 * it one, `-` holds the note before, `0` is silent. Two notes that share a beat are joined by `_`; `|` only helps the eye.
 */
import { RATE } from '../../Sound.ts';
import type { Instrument } from './instruments.ts';

/** Half tones of the notes over the first. */
const HALF_TONES: Record<string, number> = { 1: 0, 2: 2, 3: 4, 4: 5, 5: 7, 6: 9, 7: 11 };

/** Hertz of a note such as `6'`, when the note `1` sounds at `base`. */
export function pitchOf(sign: string, base: number): number {
  const half = HALF_TONES[sign[0] ?? ''];
  if (half === undefined) throw new Error(`"${sign}" is no note`);
  const octaves = [...sign.slice(1)].reduce((sum, mark) => sum + (mark === "'" ? 1 : -1), 0);
  return base * 2 ** (half / 12 + octaves);
}

export interface Voice {
  instrument: Instrument;
  notes: string;
  /** Hertz of the note 1. */
  base: number;
  volume: number;
}

export interface Piece {
  /** Seconds a beat. */
  beat: number;
  voices: readonly Voice[];
}

const beatsOf = (notes: string) => notes.split(/\s+/).filter(sign => sign && sign !== '|');

/** Length of the piece in seconds. */
export function lengthOf({ beat, voices }: Piece): number {
  const [beats = 0, ...others] = new Set(voices.map(({ notes }) => beatsOf(notes).length));
  if (others.length > 0) throw new Error(`Voices of ${beats} and ${others.join()} beats do not form a loop`);
  return beat * beats;
}

/** Plays the piece as a loop: what still rings at its end sounds on at its start. */
export function perform(piece: Piece, waves: Float32Array): void {
  const tail = new Float32Array(waves.length + 4 * RATE);
  for (const { instrument, notes, base, volume } of piece.voices) {
    const beats = beatsOf(notes);
    beats.forEach((sign, beat) => {
      if (sign === '-' || sign === '0') return;
      let held = 1;
      while (beats[beat + held] === '-') held++;
      const parts = sign.split('_');
      parts.forEach((note, part) => {
        if (note === '0') return;
        const start = (beat + part / parts.length) * piece.beat;
        const length = parts.length > 1 ? piece.beat / parts.length : held * piece.beat;
        instrument(tail, start, pitchOf(note, base), length, volume * (beat % 4 === 0 ? 1 : 0.86));
      });
    });
  }
  for (let index = 0; index < tail.length; index++) {
    const at = index % waves.length;
    waves[at] = (waves[at] as number) + (tail[index] as number);
  }
}
