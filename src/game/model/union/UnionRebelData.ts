/** The three rebels whom the guild fights. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { Reply } from '../Reply.ts';

type RebelInfo = Reply<'SC_RECEIVE_REBEL_INFO'>;
export type Rebel = Readonly<RebelInfo['rebels'][number]>;

export class UnionRebelData extends BaseClass implements RebelInfo {
  /** Of today. */
  challengesUsed = 0;
  /** How many the guild has beaten today, and ever. */
  rebelCountA = 0;
  rebelCountB = 0;
  /** In the order of the server, which names them by it in battles. */
  rebels: Rebel[] = [];
  sweepState: readonly number[] = [];

  parse(source: RebelInfo): void {
    Object.assign(this, source);
  }

  /** Milliseconds until a beaten rebel is back; 0 or less while it can be fought. */
  static waitOf({ rebelId, killTime }: Rebel): number {
    const respawn = ConfigUtil.getField('CORPS_REBEL_FIG', rebelId, 'respawn', 0);
    return 1000 * (killTime + respawn) - Util.serverNow();
  }
}
