/** Offers more of the garden's power for jade. */

import { garden, gardenCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { GardenConst } from '#data/const/GardenConst';
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';
import { type Barrier, unless } from '#game/model/common/Barrier';

/**
 * Answers whether power can be bought and opens the view that sells it. Both functions read the
 * first power purchase of the garden, one to explain a refusal, the other to set up prices, gain
 * and callback.
 */
const { POWER } = GardenConst.ITEM_KIND;

/**
 * Undefined means that nothing stands in the way; it is also the answer under restricted settings,
 * where buyPower() returns without opening anything.
 */
export function barrierToBuyPower(): Barrier | undefined {
  if (GameGlobal.settings.restricted) return undefined;
  const [purchase] = garden().purchaseList(POWER);
  const isLeft = !purchase || purchase.num_buy < purchase.cfg.limit;
  // The day's limit is tested first, and the garden's own barrier counts only if purchases are
  // left.
  return unless(isLeft, getText('NO_PURCHASES_TODAY')) ?? garden().barrierToBuy(POWER);
}

export function buyPower(): void {
  const { settings, viewer } = GameGlobal;
  if (settings.restricted) return;
  const [purchase] = garden().purchaseList(POWER);
  if (!purchase) return;
  const { cfg, id, num_buy } = purchase;
  // With a limit of 5 and 2 bought, 3 are left, and the view gets three equal prices, one for each
  // purchase.
  const left = cfg.limit - num_buy;
  const price: ItemCount = [JADE, cfg.gems ?? 0];
  viewer.open(
    'GARDEN_POWER_BUY_VIEW',
    `今日还可购买<font color="#14703f">${left}</font>次`,
    Array.from({ length: left }, () => price),
    cfg.rewards[0]?.[1] ?? 0,
    // The server sells one at a time.
    (count: number) => {
      for (let one = 0; one < count; one++) gardenCtrl().buyWithGems(id);
    },
  );
}
