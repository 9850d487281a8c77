/** What the player buys every day for the work on what heroes wear. */
import { buy, COIN_SHOP } from './heroes.ts';
import type { Player } from './Player.ts';

const [JADE, COIN] = [1001, 1002];
const TALISMAN_SHOP = 15;
const [A_FEW, JADE_KEPT] = [10, 1000];

/** By the feature that needs them; coins buy them. */
const MATERIALS: readonly (readonly [Parameters<Player['isOpen']>[0], readonly number[]])[] = [
  ['EQUIP_REFINE', [200_301]],
  ['EQUIP_GEM', [200_311, 200_312, 200_313, 200_314]],
  ['SHENGBING', [202_311, 202_312]],
  ['RIDES', [202_321, 202_322]],
];

/** No more than half of the purse goes there. */
export async function buyMaterials(player: Player): Promise<void> {
  const kept = player.owns(COIN) / 2;
  for (let before = -1; before !== player.owns(COIN); ) {
    before = player.owns(COIN);
    for (const [feature, items] of MATERIALS)
      for (const item of items)
        if (player.isOpen(feature) && player.owns(COIN) > kept) await buy(player, item, A_FEW, COIN_SHOP);
  }
  if (player.isOpen('TALISMAN') && player.owns(JADE) > JADE_KEPT)
    await buy(player, 201_406, A_FEW, TALISMAN_SHOP);
}
