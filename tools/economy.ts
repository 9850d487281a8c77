/**
 * Says what things are worth, and which ways bring back more than they take: `npm run economy`. A name behind it tells all
 * ways from and to one thing: `npm run economy -- 招贤令`. Offers are compared with their neighbours. Then roles pay once, and
 * it adds up what each payment has brought.
 */
import '../tests/support/bench/headless.ts';
import { PER_JADE, worthOf } from '../data/tables/shop/Worth.ts';
import type { ItemCount } from '../data/tables/Tables.ts';
import { Features } from '../server/world/Features.ts';
import { readRow, readTable } from '../server/world/TableRows.ts';
import { MOMENTS, whatPaymentsBring } from './economy/payers.ts';
import { poorOffers, STAGES } from './economy/poorOffers.ts';
import { purchasesAt } from './economy/purchases.ts';
import { circlesOf, waysOf } from './economy/ways.ts';

const [wanted] = process.argv.slice(2);
const ways = waysOf();
const told = (goods: readonly ItemCount[]) =>
  goods.map(([item, count]) => `${readRow('ITEM', item)?.name}×${Number(count.toFixed(2))}`).join(' ');

if (wanted) {
  const [id = 0] = Object.entries(readTable('ITEM')).find(([, { name }]) => name === wanted) ?? [];
  const isMeant = ([item]: ItemCount) => item === Number(id);
  console.log(`${wanted}: ${worthOf([[Number(id), 1]])} jade`);
  for (const { from, to, what } of ways)
    if (from.some(isMeant) || to.some(isMeant)) console.log(`${what}: ${told(from)} → ${told(to)}`);
} else {
  const circles = circlesOf(ways, Object.keys(PER_JADE).map(Number));
  console.log(`${ways.length} ways, ${circles.length} of them bring back more than they take`);
  for (const circle of circles) console.log(circle);
  for (const stage of STAGES) {
    const poor = poorOffers(purchasesAt(stage));
    console.log(`${poor.length} offers bring less than others for the same price at stage ${stage}`);
    for (const offer of poor) console.log(offer);
  }
  const features = await Features.load();
  for (const moment of MOMENTS) {
    console.log(`paid once ${moment.name}:`);
    for (const { parts, share, what } of whatPaymentsBring(features, moment, console.error))
      console.log(`  ${what}: ${share.toFixed(2)} times the price (${parts.join(', ')})`);
  }
  process.exit();
}
