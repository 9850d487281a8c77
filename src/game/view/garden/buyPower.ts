/** Offers more of the garden's power for jade. */

import { garden, gardenCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { GardenConst } from '#data/const/GardenConst';
import { JADE } from '#data/const/items';
import type { ItemCount } from '#data/tables/Tables';

export function buyPower(): void {
  const { settings, tips, viewer } = GameGlobal;
  if (settings.restricted) return;
  const [purchase] = garden().purchaseList(GardenConst.ITEM_KIND.POWER);
  if (!purchase) return;
  const { cfg, id, num_buy } = purchase;
  const left = cfg.limit - num_buy;
  if (left <= 0) {
    tips.tipLang('NO_PURCHASES_TODAY');
    return;
  }
  const barrier = garden().barrierToBuy(GardenConst.ITEM_KIND.POWER);
  if (barrier) {
    tips.tip(barrier.text);
    return;
  }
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
