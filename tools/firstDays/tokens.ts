/** What the player buys for all that is earned besides coins and jade. */
import { RECRUIT_TICKET } from '#data/const/items';
import { buy } from './heroes.ts';
import type { Player } from './Player.ts';

const A_FEW = 10;
const ARENA_SHOP = 3;
const BOAT_SHOP = 5;
const GUILD_SHOP = 25;
const CLOUD_SHOP = 32;
/** What contests, boats and the guild are paid with buys, from the most wanted on. */
const TOKEN_GOODS: readonly (readonly [
  shop: number,
  feature: Parameters<Player['isOpen']>[0],
  items: readonly number[],
])[] = [
  [ARENA_SHOP, 'EQUIP_GEM', [200_302, 200_311, 200_312, 200_313, 200_314]],
  [ARENA_SHOP, 'ARENA', [RECRUIT_TICKET]],
  [BOAT_SHOP, 'BOAT', [RECRUIT_TICKET]],
  [GUILD_SHOP, 'GUILD', [RECRUIT_TICKET]],
  [CLOUD_SHOP, 'NORTHERN_EXPEDITION', [200_311, 200_312, 200_313, 200_314]],
];

export async function spendTokens(player: Player): Promise<void> {
  for (const [shop, feature, items] of TOKEN_GOODS)
    if (player.isOpen(feature)) for (const item of items) await buy(player, item, A_FEW, shop);
}
