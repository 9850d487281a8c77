/** Music goes round and round, and may have strains that take turns. It can be told where it is, to go on there later. */
import type { Sound } from './Sound.ts';
import { SoundChannel } from './SoundChannel.ts';

/** A strain, and how many seconds of it have been played. */
export interface MusicPlace {
  readonly strain: Sound;
  readonly seconds: number;
}

export class MusicChannel extends SoundChannel {
  private readonly context: AudioContext | null;
  private strains: readonly Sound[];
  private coming: AudioBufferSourceNode | null = null;
  /** On the clock of the context: when the strain that plays would have begun, had it been played from its beginning. */
  private begun = 0;

  /** Without a context it is silent. */
  constructor({ strain, seconds }: MusicPlace, context: AudioContext | null = null, output?: AudioNode) {
    super(null, context && new GainNode(context));
    this.context = context;
    this.strains = [strain];
    if (!context || !output) return;
    this.gain?.connect(output);
    this.source = this.begin(strain, context.currentTime, seconds);
    this.begun = context.currentTime - seconds;
  }

  get place(): MusicPlace {
    const [strain] = this.strains as [Sound];
    const { duration = 0 } = strain.buffer ?? {};
    const passed = (this.context?.currentTime ?? 0) - this.begun;
    return { strain, seconds: duration > 0 ? passed % duration : 0 };
  }

  /** From the next end of the strain on, the other one takes turns with it. */
  alternate(other: Sound): void {
    if (this.strains.length > 1 || !this.source) return;
    this.strains = [...this.strains, other];
    this.turn();
  }

  override stop(): void {
    super.stop();
    this.coming?.stop();
    if (this.source) this.source.onended = null;
    // A strain that is loaded only now must not begin.
    this.source = null;
  }

  /** The exact moment is left to the device: a page at work would be late, and the strain then only goes round once more. */
  private turn(): void {
    const { context, source } = this;
    const [strain, next] = this.strains;
    const { duration = 0 } = strain?.buffer ?? {};
    if (!context || !source || !next || duration === 0) return;
    const rounds = Math.ceil((context.currentTime - this.begun) / duration) || 1;
    const end = this.begun + rounds * duration;
    source.stop(end);
    this.coming = this.begin(next, end);
    source.onended = () => {
      this.strains = [...this.strains.slice(1), strain as Sound];
      this.source = this.coming;
      this.coming = null;
      this.begun = end;
      this.turn();
    };
  }

  private begin({ buffer }: Sound, time: number, seconds = 0): AudioBufferSourceNode | null {
    const { context, gain } = this;
    if (!context || !gain || !buffer) return null;
    const source = new AudioBufferSourceNode(context, { buffer, loop: true });
    source.connect(gain);
    source.start(time, seconds);
    return source;
  }
}
