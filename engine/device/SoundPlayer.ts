/** Plays sounds: effects once, and one music round and round. */
import type { Sound } from './Sound.ts';
import { SoundChannel } from './SoundChannel.ts';

/** Signs of the player. Browsers stay silent until the first one, and some again after a phone call. */
const TOUCHES = ['pointerdown', 'pointerup', 'touchend', 'keydown'];

/** Many sounds at once are held back together: beyond full loudness a device cuts all waves off. */
const LIMIT = { threshold: -6, knee: 6, ratio: 12, attack: 0.002, release: 0.15 };

/** Where nothing can be heard everything works in silence; failures are logged. A hidden page is silent. */
class SoundPlayer {
  private context: AudioContext | null = null;
  private output: GainNode | null = null;
  private music: SoundChannel | null = null;
  private loudness = 1;
  /** On the context's clock: when it stood still, and an effect began all the same. */
  private stoodAt = -1;

  /** Of all sounds, 0 to 1. */
  get volume(): number {
    return this.loudness;
  }
  set volume(value: number) {
    this.loudness = value;
    if (this.output) this.output.gain.value = value;
  }

  /** An effect that could not be heard before the next touch or the return to the page is left out. */
  playEffect(sound: Sound): SoundChannel {
    this.open();
    return !document.hidden && this.mayBegin() ? this.play(sound, false) : new SoundChannel();
  }

  /**
   * The first touch wakes the device, a moment after its sound has begun. A call takes the device away for minutes, and whatever
   * begins meanwhile would be heard at once in the end: of that only the first does.
   */
  private mayBegin(): boolean {
    const { context, stoodAt } = this;
    if (!context || context.state === 'running') return true;
    if (!navigator.userActivation?.hasBeenActive || context.currentTime === stoodAt) return false;
    this.stoodAt = context.currentTime;
    return true;
  }

  /** Takes the place of the music before. Where the browser asks for it, it begins with the player's first touch. */
  playMusic(sound: Sound): SoundChannel {
    this.open();
    this.music?.stop();
    this.music = this.play(sound, true);
    return this.music;
  }

  private play(sound: Sound, loop: boolean): SoundChannel {
    const { context, output } = this;
    if (!context || !output || !sound.buffer) return new SoundChannel();
    const source = new AudioBufferSourceNode(context, { buffer: sound.buffer, loop });
    const gain = new GainNode(context);
    source.connect(gain).connect(output);
    source.start();
    return new SoundChannel(source, gain);
  }

  private open(): void {
    if (this.context || typeof AudioContext === 'undefined') return;
    try {
      this.context = new AudioContext();
      this.output = new GainNode(this.context, { gain: this.loudness });
      this.output.connect(new DynamicsCompressorNode(this.context, LIMIT)).connect(this.context.destination);
      document.addEventListener('visibilitychange', this.followPage);
      for (const type of TOUCHES) window.addEventListener(type, this.followPage, true);
    } catch (error) {
      console.warn('This browser plays no sounds', error);
    }
  }

  /** Sounds run while the page is in front, as soon as the browser lets them. */
  private readonly followPage = (): void => {
    const { context } = this;
    if (!context || (context.state === 'running') === !document.hidden) return;
    const change = document.hidden ? context.suspend() : context.resume();
    change.catch(error => console.warn('The sound did not follow the page', error));
  };
}

export const sound = new SoundPlayer();
