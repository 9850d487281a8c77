/** Writes sounds as MP3, which every browser and every phone plays. */
import { Mp3Encoder } from '@breezystack/lamejs';
import type { Resource } from './Drawn.ts';
import { levelled } from './loudness.ts';
import { RATE, type Sound } from './Sound.ts';

/** Kilobits a second, one channel. */
const BIT_RATE = 40;

/** Encodes in portions, since the encoder cannot take a minute of sound at once. */
const PORTION = 1152 * 20;

/** What a frame of the file holds. */
const WAVES = 576;
const BYTES = (WAVES / 8) * (BIT_RATE / (RATE / 1000));

/** So many silent waves come out of the encoder before the sound. */
const DELAY = 576;

export function drawSound(name: string, sound: Sound): Resource {
  const samples = Int16Array.from(levelled(sound), wave => wave * 32_767);

  const encoder = new Mp3Encoder(1, RATE, BIT_RATE);
  const portions: Buffer[] = [];
  const keep = ({ buffer, byteOffset, byteLength }: Uint8Array) =>
    portions.push(Buffer.from(buffer, byteOffset, byteLength));
  for (let start = 0; start < samples.length; start += PORTION) {
    keep(encoder.encodeBuffer(samples.subarray(start, start + PORTION)));
  }
  keep(encoder.flush());
  const frames = Buffer.concat(portions);
  const content = Buffer.concat([infoFrame(frames, samples.length), frames]);
  return { name, package: sound.package ?? 'game', type: 'sound', ending: 'mp3', content };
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
