/** The waves that players hear of a packed sound. */
import { MPEGDecoder } from 'mpg123-decoder';

export async function unpacked(file: Uint8Array): Promise<Float32Array> {
  const decoder = new MPEGDecoder();
  await decoder.ready;
  const [waves = new Float32Array()] = decoder.decode(file).channelData;
  decoder.free();
  return waves;
}
