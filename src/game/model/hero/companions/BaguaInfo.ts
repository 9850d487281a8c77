/** The eight trigrams of another player. */
import { BaseClass } from '#core/base/BaseClass';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';

type Trigrams = ProfileRecord['baguaInfo'];

export class BaguaInfo extends BaseClass {
  tag = 0;
  state = 0;
  /** By their places. */
  pieces: Trigrams['pieces'] = [];
  /** The smallest first. */
  suits: Trigrams['suits'] = [];

  /** What others see of a set is always awake. */
  override parseRecord({ tag, state, pieces, suits }: Trigrams, forProfile = false): void {
    this.tag = tag;
    this.state = forProfile ? 1 : state;
    this.pieces = [];
    for (const piece of pieces) this.pieces[piece.pos] = piece;
    this.suits = [...suits].sort((a, b) => a.count - b.count || a.id - b.id);
  }
}
