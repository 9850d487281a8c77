/** The instruments of the game: plucked strings, bamboo flute, bronze bells, drums and wood, all made of waves. */
import { randomFrom } from '../../draw/random.ts';
import { RATE } from '../../Sound.ts';

/** Plays one note into the waves: when it starts in seconds, its pitch in hertz, how long it is held, how loud it is. */
export type Instrument = (
  waves: Float32Array,
  start: number,
  pitch: number,
  held: number,
  volume: number,
) => void;

const TURN = Math.PI * 2;

function each(
  waves: Float32Array,
  start: number,
  length: number,
  wave: (time: number, index: number) => number,
): void {
  const first = Math.round(start * RATE);
  const count = Math.min(Math.round(length * RATE), waves.length - first);
  for (let index = 0; index < count; index++) {
    waves[first + index] = (waves[first + index] ?? 0) + wave(index / RATE, index);
  }
}

/**
 * A string: a burst of noise runs around a line as long as one wave and loses its edge with every round. The line has a
 * whole number of places, so the rest of the wave's length is made up by a filter that only delays.
 */
const string =
  (bright: number, ring: number): Instrument =>
  (waves, start, pitch, _held, volume) => {
    const period = RATE / pitch - 0.5;
    const size = Math.floor(period - 0.1);
    const rest = period - size;
    const turn = (1 - rest) / (1 + rest);
    const random = randomFrom(size * 31 + 7);
    const line = new Float32Array(size);
    let last = 0;
    for (let index = 0; index < size; index++) {
      last += (random() * 2 - 1 - last) * bright;
      line[index] = last;
    }
    // A burst that leans to one side would leave the whole string off its rest.
    const lean = line.reduce((sum, wave) => sum + wave, 0) / size;
    const loss = 0.5 ** (1 / (pitch * ring));
    let at = 0;
    let before = 0;
    let soft = 0;
    let delayed = 0;
    each(waves, start, ring * 3.2, (time, index) => {
      const wave = (line[at] as number) - (index < size ? lean : 0);
      const softer = loss * 0.5 * (wave + before);
      delayed = turn * (softer - delayed) + soft;
      soft = softer;
      before = wave;
      line[at] = delayed;
      at = (at + 1) % size;
      return wave * volume * Math.min(1, time * 400);
    });
  };

export const zither = string(0.62, 0.75);
export const lute = string(0.85, 0.4);
export const bass = string(0.3, 1);

export const flute: Instrument = (waves, start, pitch, held, volume) => {
  const random = randomFrom(Math.round(pitch));
  let breath = 0;
  let phase = 0;
  each(waves, start, held + 0.14, time => {
    const swell = Math.min(1, time / 0.07) * Math.min(1, Math.max(0, (held + 0.14 - time) / 0.14));
    const vibrato = 1 + 0.006 * Math.sin(TURN * 5.2 * time) * Math.min(1, time * 2.5);
    phase += (TURN * pitch * vibrato) / RATE;
    breath += (random() * 2 - 1 - breath) * 0.25;
    const tone =
      Math.sin(phase) + 0.32 * Math.sin(2 * phase) + 0.12 * Math.sin(3 * phase) + 0.05 * Math.sin(4 * phase);
    return (tone * 0.55 + breath * 0.1) * swell * volume;
  });
};

/** Partials of a bronze bell: how high over the note, how loud, how long in seconds. */
const BRONZE = [
  [1, 1, 1.5],
  [2.01, 0.5, 0.9],
  [2.76, 0.35, 0.6],
  [4.1, 0.2, 0.35],
  [5.4, 0.14, 0.2],
] as const;

export const bell: Instrument = (waves, start, pitch, _held, volume) => {
  each(waves, start, 2.6, time => {
    let wave = 0;
    for (const [over, loud, length] of BRONZE) {
      wave += loud * Math.sin(TURN * pitch * over * time) * Math.exp(-time / (length * 0.45));
    }
    return wave * volume * 0.5 * Math.min(1, time * 900);
  });
};

export const drum: Instrument = (waves, start, pitch, _held, volume) => {
  const random = randomFrom(11);
  let phase = 0;
  each(waves, start, 0.7, time => {
    phase += (TURN * pitch * (1 + 1.6 * Math.exp(-time * 34))) / RATE;
    const skin = (random() * 2 - 1) * Math.exp(-time * 90) * 0.5;
    return (Math.sin(phase) * Math.exp(-time * 7) + skin) * volume;
  });
};

export const wood: Instrument = (waves, start, pitch, _held, volume) => {
  each(waves, start, 0.16, time => {
    const tone = Math.sin(TURN * pitch * time) + 0.5 * Math.sin(TURN * pitch * 2.7 * time);
    return tone * Math.exp(-time * 48) * volume * 0.7;
  });
};

/** Air, fire, blades: noise between two pitches that it slides through. */
export const rush =
  (to: number): Instrument =>
  (waves, start, pitch, held, volume) => {
    const random = randomFrom(Math.round(pitch + to));
    let low = 0;
    let band = 0;
    each(waves, start, held, time => {
      const share = time / held;
      const tune = 2 * Math.sin((Math.PI * (pitch + (to - pitch) * share)) / RATE);
      low += tune * band;
      band += tune * (random() * 2 - 1 - low - 0.55 * band);
      return band * Math.sin(Math.PI * share ** 0.6) * volume;
    });
  };

/** The room: echoes of four walls that die away. `wet` is how much of them is heard. */
export function hall(waves: Float32Array, wet: number): void {
  const walls = [0.0297, 0.0371, 0.0411, 0.0437].map(delay => ({
    line: new Float32Array(Math.round(delay * RATE)),
    at: 0,
  }));
  for (let index = 0; index < waves.length; index++) {
    const dry = waves[index] as number;
    let sum = 0;
    for (const wall of walls) {
      const echo = wall.line[wall.at] as number;
      sum += echo;
      wall.line[wall.at] = dry + echo * 0.8;
      wall.at = (wall.at + 1) % wall.line.length;
    }
    waves[index] = dry + sum * wet * 0.25;
  }
}
