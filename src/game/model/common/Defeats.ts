/** Where the player has just lost. Until the heroes are stronger, nobody leads him to the same defeat again. */
import type { ViewId } from '#core/const/ViewConst';

/** The windows in which fights begin; the bosses of the stages stand on a screen that has more to do. */
export type Place = ViewId | 'STAGES';

/** One defeat may be bad luck. */
const ENOUGH = 2;
/** So much stronger, the fight is worth another try. */
const GROWN = 1.01;

interface Defeat {
  count: number;
  /** Of the heroes, when the first of them was lost. */
  readonly power: number;
}

export class Defeats {
  private readonly lost = new Map<Place, Defeat>();

  /** How a fight has ended that the player has begun there. */
  note(places: readonly Place[], won: boolean, power: number): void {
    for (const place of places) {
      const known = this.lost.get(place);
      if (won) this.lost.delete(place);
      else if (known && power <= GROWN * known.power) known.count++;
      else this.lost.set(place, { count: 1, power });
    }
  }

  /** Whether heroes of that power would only lose there once more. */
  awaitAt(place: Place, power: number): boolean {
    const { count = 0, power: then = 0 } = this.lost.get(place) ?? {};
    return count >= ENOUGH && power <= GROWN * then;
  }
}
