/** What the player has in the mini games. It never leaves the device. */
import { BaseModel } from '#core/base/BaseModel';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import type { ItemCount } from '#data/tables/Tables';

interface GameState {
  /** Item to how many. */
  currencies?: Record<number, number>;
}

export class MiniGameModel extends BaseModel {
  /** Each mini game has its own purse. */
  addRewards(rewards: readonly ItemCount[]): void {
    const games = LocalDataUtil.getRoleValue<Record<number, GameState>>('MINI_GAME', {});
    const game = GameGlobal.settings.launchGameId ?? 0;
    const currencies = { ...games[game]?.currencies };
    for (const [item, count] of rewards) currencies[item] = (currencies[item] ?? 0) + count;
    LocalDataUtil.setRoleValue('MINI_GAME', { ...games, [game]: { ...games[game], currencies } });
  }
}
