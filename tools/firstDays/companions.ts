/** What stands by the heroes and makes them stronger for ever: the player wakes it as soon as the jade is there, and feeds the pet. */
import { HeroConst } from '#data/const/HeroConst';
import { SHOP } from '#data/const/shops';
import { RELIC_OP } from '#rules/gains/relicGains';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { rowsOf } from '../../server/world/TableRows.ts';
import { buy } from './heroes.ts';
import { ID, type Player } from './Player.ts';

const { HUASHEN_OP } = HeroConst;
const FRUIT = 364_001;
const FRUITS_A_DAY = 30;

/**
 * What wakeCompanions has to know of each kind, so that one loop serves them all. The id given to
 * has and wake is the key of a row in the table.
 */
interface Wakened {
  feature: Parameters<Player['isOpen']>[0];
  table: 'JT_FIG' | 'HERO_HUASHEN' | 'DEMON_WEAPON_LIST_FIG';
  has: (player: Player, id: number) => boolean;
  wake: (player: Player, id: number) => Promise<unknown>;
}

const ALL: readonly Wakened[] = [
  {
    feature: 'JIANGTAI',
    table: 'JT_FIG',
    has: ({ state }, id) => state.totems.all.some(one => one.id === id),
    wake: (player, jtId) => player.ask(ID.CS_HERO_STAGE_ACTIVE, { jtId }),
  },
  {
    feature: 'HUASHEN',
    table: 'HERO_HUASHEN',
    has: ({ state }, id) => state.transforms.transforms.some(one => one.id === id),
    wake: (player, id) => player.ask(ID.CS_HUASHEN_OP, { id, opType: HUASHEN_OP.HUASHEN_OPEN }),
  },
  {
    feature: 'REMAINS',
    table: 'DEMON_WEAPON_LIST_FIG',
    has: ({ state }, id) => state.companions.relics.some(one => one.id === id),
    wake: async (player, id) => {
      await player.ask(ID.CS_DEMON_WEAPON_LEVEL_UP, { id, type: RELIC_OP.WAKE });
      // Counted after the waking, so that the new relic is included: with two relics before, the
      // third one is sent with 3.
      const Formation = player.state.companions.relics.length;
      await player.ask(ID.CS_DEMON_WEAPON_JOIN_OUT_TEAM, { id, Formation });
    },
  },
];

export async function wakeCompanions(player: Player): Promise<void> {
  for (const { feature, has, table, wake } of ALL) {
    if (!player.isOpen(feature)) continue;
    for (const [id, { cost }] of rowsOf(table)) {
      // Only the first item of the cost is looked at. A row without a cost becomes [0, 0] and is
      // skipped by the check for an item below.
      const [item, count] = (cost as readonly ItemCount[])[0] ?? [0, 0];
      if (has(player, id) || !item) continue;
      if (player.owns(item) < count) await buy(player, item, count, SHOP.TREASURE);
      // The bag decides, not the answer of the purchase: if the count is still not reached, this
      // one is left asleep and the next row is tried.
      if (player.owns(item) >= count) await wake(player, id);
    }
  }
  if (!player.isOpen('PET')) return;
  // The fruit has to be bought before the feeding, or the loop below would have only what was left
  // in the bag.
  await buy(player, FRUIT, FRUITS_A_DAY, SHOP.TREASURE);
  // The request is the whole loop: it is repeated until the first refusal, so its body is empty on
  // purpose.
  while (await player.ask(ID.CS_MAID_REQUESTLEVELUP, { count: 1 }));
}
