/** Seconds: a wave that is cut off cracks. */
const FADE = 0.04;

/** One sound that plays, or would if it could be heard. */
export class SoundChannel {
  private readonly source: AudioBufferSourceNode | null;
  private readonly gain: GainNode | null;
  private loudness = 1;

  constructor(source: AudioBufferSourceNode | null = null, gain: GainNode | null = null) {
    this.source = source;
    this.gain = gain;
  }

  /** 0 to 1. */
  get volume(): number {
    return this.loudness;
  }
  set volume(value: number) {
    this.loudness = value;
    if (this.gain) this.gain.gain.value = value;
  }

  stop(): void {
    const { gain, source } = this;
    if (!gain || !source) return;
    const now = source.context.currentTime;
    gain.gain.setTargetAtTime(0, now, FADE);
    source.stop(now + FADE * 5);
  }
}
