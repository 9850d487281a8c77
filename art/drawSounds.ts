/** Writes sounds as MP3, which every browser and every phone plays. */
import { Mp3Encoder } from '@breezystack/lamejs';
import type { Resource } from './Drawn.ts';
import { RATE, type Sound } from './Sound.ts';

/** Kilobits a second, one channel. */
const BIT_RATE = 48;

/** Loudest wave after levelling, so that all sounds are about as loud. */
const PEAK = 0.82;

/** Encodes in portions, since the encoder cannot take a minute of sound at once. */
const PORTION = 1152 * 20;

export function drawSound(name: string, sound: Sound): Resource {
  const waves = new Float32Array(Math.round(sound.length * RATE));
  sound.play(waves);
  const loudest = waves.reduce((peak, wave) => Math.max(peak, Math.abs(wave)), 1e-6);
  const samples = Int16Array.from(waves, wave => (wave / loudest) * PEAK * 32_767);

  const encoder = new Mp3Encoder(1, RATE, BIT_RATE);
  const portions: Buffer[] = [];
  const keep = ({ buffer, byteOffset, byteLength }: Uint8Array) =>
    portions.push(Buffer.from(buffer, byteOffset, byteLength));
  for (let start = 0; start < samples.length; start += PORTION) {
    keep(encoder.encodeBuffer(samples.subarray(start, start + PORTION)));
  }
  keep(encoder.flush());
  const content = Buffer.concat(portions);
  return { name, package: sound.package ?? 'game', type: 'sound', ending: 'mp3', content };
}
