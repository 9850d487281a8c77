/** What the player buys for all that is earned besides coins and jade. */
import { RECRUIT_TICKET } from '#data/const/items';
import { SHOP, type ShopId } from '#data/const/shops';
import { buy } from './heroes.ts';
import type { Player } from './Player.ts';

const A_FEW = 10;
/** What contests, boats and the guild are paid with buys, from the most wanted on. */
const TOKEN_GOODS: readonly (readonly [
  shop: ShopId,
  feature: Parameters<Player['isOpen']>[0],
  items: readonly number[],
])[] = [
  [SHOP.ARENA, 'EQUIP_GEM', [200_302, 200_311, 200_312, 200_313, 200_314]],
  [SHOP.ARENA, 'ARENA', [RECRUIT_TICKET]],
  [SHOP.BOAT, 'BOAT', [RECRUIT_TICKET]],
  [SHOP.GUILD, 'GUILD', [RECRUIT_TICKET]],
  [SHOP.CLOUD, 'NORTHERN_EXPEDITION', [200_311, 200_312, 200_313, 200_314]],
];

export async function spendTokens(player: Player): Promise<void> {
  for (const [shop, feature, items] of TOKEN_GOODS)
    if (player.isOpen(feature)) for (const item of items) await buy(player, item, A_FEW, shop);
}
