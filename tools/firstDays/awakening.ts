/** How the player wakes great heroes: node by node to their true form, layer by layer, and their talents. */
import { SHOP, type ShopId } from '#data/const/shops';
import { awakeningStep, nodeCost, talentCost } from '#rules/growth/heroGrowth';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { type HeroRecord, lineupOf } from '../../server/hero/HeroRoster.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { buy } from './heroes.ts';
import { ID, type Player } from './Player.ts';

/**
 * Upper limit for a single purchase in provide: 25 missing items are bought as 10, 10 and 5.
 */
const A_FEW = 10;

/** What is missing is bought, over several days if the shop has no more. */
async function provide(
  player: Player,
  price: readonly ItemCount[],
  shop: ShopId = SHOP.SOUL,
): Promise<boolean> {
  // The prices are met one after the other. If a later one cannot be met, the answer is false, but
  // what was bought for the earlier ones stays in the bag.
  for (const [item, count] of price) {
    // A function and not a number, because the bag has to be counted again after each purchase.
    const missing = () => count - player.owns(item);
    while (missing() > 0) if (!(await buy(player, item, Math.min(A_FEW, missing()), shop))) return false;
  }
  return true;
}

/** One hero after the other: the one who is the furthest is the first to be whole. */
async function lightNodes(player: Player): Promise<void> {
  const lit = ({ nodes }: HeroRecord) => nodes.filter(node => node > 0).length;
  // The filter makes a new list, so the sorting below does not change the order of the line-up
  // itself.
  const dreaming = lineupOf(player.role).filter(({ configId }) => readRow('HERO', configId)?.awakensTo);
  for (const hero of dreaming.sort((a, b) => lit(b) - lit(a))) {
    // The array of nodes is taken once. The loop below sees progress only if an accepted request
    // writes into this same array.
    const { instanceId: id, nodes } = hero;
    while (nodes.includes(0)) {
      // Requests count nodes from 1: with [1, 1, 0, 0] the first dark node is at 2, so index 3 is
      // sent.
      const index = nodes.indexOf(0) + 1;
      // Leaves the whole method, not just this hero, so that nothing goes to heroes who are less
      // far.
      if (!(await provide(player, nodeCost(readRow, hero, index), SHOP.HERO))) return;
      if (!(await player.ask(ID.CS_HERO_AWARK_FINISH, { id, index }))) return;
    }
    // With every node lit, an index one beyond the last is sent, such as 5 for four nodes.
    await player.ask(ID.CS_HERO_AWARK_FINISH, { id, index: nodes.length + 1 });
  }
}

async function wake(player: Player): Promise<void> {
  for (const hero of lineupOf(player.role)) {
    const config = readRow('HERO', hero.configId);
    // A hero without a row gets an empty object, so there is no cost and he is passed over.
    const { cost } = config ? awakeningStep(readRow, config, hero, hero.awakeningStage) : {};
    // One stage per hero and call. Here a price that cannot be met only skips this hero, and the
    // next one is still tried.
    if (cost && (await provide(player, [cost]))) await player.ask(ID.CS_HERO_WAKE, { id: hero.instanceId });
  }
}

async function raiseTalents(player: Player): Promise<void> {
  for (const hero of lineupOf(player.role)) {
    const config = readRow('HERO', hero.configId);
    // An empty price stands for nothing to raise, and no request is sent.
    const price = config ? talentCost(readRow, config, hero.talentLevel) : [];
    if (price.length > 0 && (await provide(player, price)))
      await player.ask(ID.CS_SHENGE_UPGRADE, { id: hero.instanceId });
  }
}

export async function awakenHeroes(player: Player): Promise<void> {
  const { ledger } = player;
  if (player.isOpen('JIE_XIAN')) await ledger.note('nodes', () => lightNodes(player));
  if (player.isOpen('ADAVANCE')) await ledger.note('awakening', () => wake(player));
  if (player.isOpen('SHEN_GE')) await ledger.note('talents', () => raiseTalents(player));
}
