/** The player's guild. Guilds are still to come, so this is the state of a player without one. */
import { BaseModel } from '../../core/base/BaseModel.ts';

export class UnionModel extends BaseModel {
  ownUnion: { id: number; name: string } | null = null;
  /** Item 1006. */
  personalUnionCurrency = 0;
  readonly battleData = { battleActive: false };

  hasRedDot(): boolean {
    return false;
  }
}
