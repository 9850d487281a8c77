/** A loaded sound, ready to be heard at once. */
import { bytesLoader } from '../assets/loaders.ts';
import type { ResourceLoader } from '../assets/ResourceLoader.ts';

export class Sound {
  readonly name: string;
  /** Nothing where there is no Web Audio; the sound then plays without being heard. */
  readonly buffer: AudioBuffer | null;

  constructor(name: string, buffer: AudioBuffer | null) {
    this.name = name;
    this.buffer = buffer;
  }
}

/** Loads resources of the type `sound`. */
export const soundLoader: ResourceLoader<Sound> = {
  async load(host, item) {
    const bytes = await bytesLoader.load(host, item);
    if (typeof OfflineAudioContext === 'undefined') return new Sound(item.name, null);
    // An ordinary context would ask for the player's touch before it decodes.
    const decoder = new OfflineAudioContext(1, 1, 44_100);
    return new Sound(item.name, await decoder.decodeAudioData(bytes.slice().buffer));
  },
};
