/** Writes sounds as MP3, which every browser and every phone plays. */
import { Mp3Encoder } from '@breezystack/lamejs';
import type { Resource } from './Drawn.ts';
import { levelled, loudestOf } from './loudness.ts';
import { RATE, type Sound } from './Sound.ts';
import { unpacked } from './unpacked.ts';

/** Kilobits a second, one channel. */
const BIT_RATE = 40;

/** Encodes in portions, since the encoder cannot take a minute of sound at once. */
const PORTION = 1152 * 20;

/** What a frame of the file holds. */
const WAVES = 576;
const BYTES = (WAVES / 8) * (BIT_RATE / (RATE / 1000));

/** So many silent waves come out of the encoder before the sound. */
const DELAY = 576;

/** Waves swell as they are packed. None that players hear is louder than this: 1 would be cut. */
const LOUDEST = 0.88;
const SOFTER = 0.97;

export async function drawSound(name: string, sound: Sound): Promise<Resource> {
  let waves = levelled(sound);
  let content = packed(waves);
  while (loudestOf(await unpacked(content)) > LOUDEST) {
    waves = waves.map(wave => wave * SOFTER);
    content = packed(waves);
  }
  return { name, package: sound.package ?? 'game', type: 'sound', ending: 'mp3', content };
}

function packed(waves: Float32Array): Buffer {
  const samples = Int16Array.from(waves, wave => wave * 32_767);
  const encoder = new Mp3Encoder(1, RATE, BIT_RATE);
  const portions: Buffer[] = [];
  const keep = ({ buffer, byteOffset, byteLength }: Uint8Array) =>
    portions.push(Buffer.from(buffer, byteOffset, byteLength));
  for (let start = 0; start < samples.length; start += PORTION) {
    keep(encoder.encodeBuffer(samples.subarray(start, start + PORTION)));
  }
  keep(encoder.flush());
  const frames = Buffer.concat(portions);
  return Buffer.concat([infoFrame(frames, samples.length), frames]);
}

/**
 * A first frame that tells how much silence the encoder has put around the sound. Players cut it off: music goes round
 * without a gap, and a click is heard at once.
 */
function infoFrame(frames: Buffer, length: number): Buffer {
  const count = frames.length / BYTES;
  const after = count * WAVES - DELAY - length;
  const frame = Buffer.alloc(BYTES);
  // The header of any frame, and nothing to hear.
  frames.copy(frame, 0, 0, 4);
  frame.write('Info', 13);
  // It gives the number of frames and of bytes.
  frame.writeUInt32BE(0b11, 17);
  frame.writeUInt32BE(count, 21);
  frame.writeUInt32BE(BYTES + frames.length, 25);
  frame.write('LAME3.100', 29);
  frame.writeUIntBE(DELAY * 2 ** 12 + after, 50, 3);
  return frame;
}
