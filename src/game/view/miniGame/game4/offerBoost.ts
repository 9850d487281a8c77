/** Sells a boost for coins, or coins for jade to whoever has too few. */

import { MessageConst } from '#core/const/MessageConst';
import { miniGames } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { COIN, JADE } from '#data/const/items';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { pay } from '../purses.ts';

const { GAME4 } = MiniGameConst.GAME;
const [COST, JADE_COST] = [10_000, 100];

export function offerBoost(kind: number, onBought: () => void): void {
  const { viewer } = GameGlobal;
  viewer.open('ALERT_UI', `花费${COST}碎银购买一个强化？`, () => {
    const model = miniGames();
    if (model.currencyAmount(GAME4, COIN) < COST) {
      // The boost itself is not bought with it.
      viewer.open('ALERT_UI', `碎银不足，是否花费${JADE_COST}仙玉兑换${COST}碎银？`, () => {
        if (pay(GAME4, [JADE, JADE_COST])) model.addCurrency(GAME4, COIN, COST);
      });
      return;
    }
    model.addCurrency(GAME4, COIN, -COST);
    model.addBoosts(kind, 1);
    onBought();
    tell(MessageConst.MINI_GAME_ITEM_CHANGE);
  });
}
