/** A light that runs around the places of a relic and stops on the one that was drawn. */
import { clock, stopTweens, tween } from '#engine';
import type { HeroRelicsSkillItem } from './HeroRelicsSkillItem.ts';

/** Milliseconds. */
const STEP = 200;
const PULSE = 200;
const SWELLING = 1.2;

export class SlotRoulette {
  private readonly slots: readonly HeroRelicsSkillItem[];
  /**
   * 0 means that no step is waiting.
   */
  private timer = 0;
  private pulsing: HeroRelicsSkillItem | undefined;

  constructor(slots: readonly HeroRelicsSkillItem[]) {
    this.slots = slots;
  }

  get isRunning(): boolean {
    // A run has two phases: steps on the timer, then the swelling of the last slot. Both count as
    // running.
    return this.timer !== 0 || this.pulsing !== undefined;
  }

  /** Once around, and on to the target, which counts from 1. */
  run(target: number, onDone: () => void): void {
    this.stop();
    // With 6 slots and target 2 the light takes 8 steps: six for the full round, then slots 1 and
    // 2. Step 8 gives index 7 % 6 = 1, the second slot.
    const last = this.slots.length + target;
    const step = (count: number) => {
      const slot = this.slots[(count - 1) % this.slots.length];
      for (const other of this.slots) other.part.glowImg.visible = other === slot;
      if (count < last) this.timer = clock.after(STEP, () => step(count + 1));
      else this.pulse(slot, onDone);
    };
    step(1);
  }

  private pulse(slot: HeroRelicsSkillItem | undefined, onDone: () => void): void {
    // The last step has already fired, so its handle is dropped and `pulsing` alone now marks the
    // run.
    this.timer = 0;
    this.pulsing = slot;
    if (!slot) return;
    tween(slot.part)
      .to({ scaleX: SWELLING, scaleY: SWELLING }, PULSE)
      .to({ scaleX: 1, scaleY: 1 }, PULSE)
      .call(() => {
        // Cleared before the callback, so that `onDone` finds the roulette idle and may start
        // another run.
        this.pulsing = undefined;
        onDone();
      });
  }

  /**
   * Ends either phase without calling `onDone`. The scale is set back by hand because a stopped
   * tween can leave the slot half swollen.
   */
  stop(): void {
    clock.cancel(this.timer);
    this.timer = 0;
    const { pulsing } = this;
    this.pulsing = undefined;
    if (!pulsing) return;
    stopTweens(pulsing.part);
    pulsing.part.scaleX = pulsing.part.scaleY = 1;
  }
}
