/** Notices where the player taps in vain, whatever keeps the tap from its effect: no hand sends him there for ever. */
import { GameGlobal } from '#core/GameGlobal';
import type { DisplayNode } from '#engine';

/** In a row. */
const PATIENCE = 3;

export class VainTaps {
  private last: DisplayNode | null = null;
  private count = 0;
  private givenUp = new WeakSet<DisplayNode>();

  /** Call what it gives once windows and server have had their time. */
  watch(part: DisplayNode): () => void {
    const { requestCount } = GameGlobal.socket;
    return () => {
      const isVain = GameGlobal.socket.requestCount === requestCount;
      this.count = isVain ? 1 + (part === this.last ? this.count : 0) : 0;
      this.last = part;
      if (this.count >= PATIENCE) this.givenUp.add(part);
    };
  }

  isGivenUp(part: DisplayNode): boolean {
    return this.givenUp.has(part);
  }

  /** The player has done something else meanwhile, and may get on there by now. */
  forget(): void {
    this.count = 0;
    this.givenUp = new WeakSet();
  }
}
