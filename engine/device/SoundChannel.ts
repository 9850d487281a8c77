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
    this.source?.stop();
    this.gain?.disconnect();
  }
}
