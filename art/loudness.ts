/** Brings sounds to the loudness that they are meant to have, as heard from the small speaker of a telephone. */
import { RATE, type Sound } from './Sound.ts';

/** So long, in waves, does an ear listen before it judges. */
const MOMENT = RATE / 5;
/** Of power: moments that are weaker than this share of the strongest one say nothing about how loud a sound is. */
const FAINT = 0.1;
/** In decibels below the loudest wave that there can be. */
const COMMON = -16;
/** No wave gets louder. */
const PEAK = 0.82;
/** How far over that the loudest may reach before it is bent. */
const BENT = 2.2;

type Filter = readonly [b0: number, b1: number, b2: number, a1: number, a2: number];

/** Deep tones hardly leave a telephone: 12 dB less with every octave below 450 Hz. */
const speaker: Filter = (() => {
  const turn = (2 * Math.PI * 450) / RATE;
  const width = Math.sin(turn) * Math.SQRT1_2;
  const [pass, all] = [1 + Math.cos(turn), 1 + width];
  return [pass / 2 / all, -pass / all, pass / 2 / all, (-2 * Math.cos(turn)) / all, (1 - width) / all];
})();

function filtered(waves: Float32Array, [b0, b1, b2, a1, a2]: Filter): Float32Array {
  const heard = new Float32Array(waves.length);
  const at = (list: Float32Array, index: number) => list[index] ?? 0;
  for (let i = 0; i < waves.length; i++) {
    heard[i] =
      b0 * at(waves, i) +
      b1 * at(waves, i - 1) +
      b2 * at(waves, i - 2) -
      a1 * at(heard, i - 1) -
      a2 * at(heard, i - 2);
  }
  return heard;
}

/** In decibels below the loudest wave that there can be. */
export function loudnessOf(waves: Float32Array): number {
  const heard = filtered(waves, speaker);
  const moments: number[] = [];
  for (let start = 0; start === 0 || start + MOMENT <= heard.length; start += MOMENT / 2) {
    const power = heard.subarray(start, start + MOMENT).reduce((sum, wave) => sum + wave * wave, 0);
    moments.push(power / MOMENT);
  }
  const least = Math.max(...moments) * FAINT;
  const loud = moments.filter(power => power >= least);
  return 10 * Math.log10(loud.reduce((sum, power) => sum + power, 1e-12) / loud.length);
}

/** 1 is the highest that a wave can be. */
export const loudestOf = (waves: Float32Array): number =>
  waves.reduce((most, wave) => Math.max(most, Math.abs(wave)), 1e-6);

/** The sound's waves, as loud as they are meant to be. Those that would be too loud are bent, not cut. */
export function levelled({ length, level = 0, play }: Sound): Float32Array {
  const waves = new Float32Array(Math.round(length * RATE));
  play(waves);
  const wanted = 10 ** ((COMMON + level - loudnessOf(waves)) / 20);
  const gain = Math.min(wanted, (PEAK * BENT) / loudestOf(waves));
  return waves.map(wave => PEAK * Math.tanh((wave * gain) / PEAK));
}
