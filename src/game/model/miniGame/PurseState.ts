/** The purses of the mini games. Each game has its own, and they never touch what the player really owns. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { items, miniGames } from '#core/features';
import { tell } from '#core/news';
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';

/** The player's own jade counts in every game; coins are won there. */
export class PurseState extends Family {
  currencyMap(kind = miniGames().currentGameId): Readonly<Record<number, number>> {
    return miniGames().loadGameState(kind).currencies ?? {};
  }

  currencyAmount(kind: number, item: number): number {
    const stored = this.currencyMap(kind || miniGames().currentGameId)[item] ?? 0;
    return item === JADE ? stored + items().getItemCount(JADE) : stored;
  }

  addCurrency(kind: number, item: number, change: number): void {
    if (change === 0) return;
    const game = kind || miniGames().currentGameId;
    const currencies = this.currencyMap(game);
    miniGames().change(game, { currencies: { ...currencies, [item]: (currencies[item] ?? 0) + change } });
    tell(MessageConst.MINI_GAME_ITEM_CHANGE, item, change);
  }

  addRewards(rewards: readonly ItemCount[]): void {
    for (const [item, count] of rewards) this.addCurrency(miniGames().currentGameId, item, count);
  }

  addOne(item: number): void {
    this.addCurrency(miniGames().currentGameId, item, 1);
  }
}
