/**
 * What one payment brings in all: a role pays once and takes whatever comes of it, and is compared with one that hasn't paid.
 * Tables can't tell, since the same yuan count in a dozen activities.
 */
import { reachLevel } from '../../server/account/player.ts';
import { NEWEST_SERVER } from '../../server/account/servers.ts';
import { reachStage } from '../../server/battle/campaign.ts';
import type { Features } from '../../server/world/Features.ts';
import { readRow } from '../../server/world/TableRows.ts';
import { World } from '../../server/world/World.ts';
import { Customer, type Return } from './Customer.ts';

export interface Moment {
  readonly name: string;
  /** Of the server. */
  readonly day: number;
  readonly weekday: number;
  readonly time: string;
  /** How far the roles are. */
  readonly stage: number;
}

export const MOMENTS: readonly Moment[] = [
  { name: 'on the first day', day: 1, weekday: 6, time: '20:00', stage: 21 },
  { name: 'in the third week', day: 16, weekday: 2, time: '20:00', stage: 150 },
  { name: 'on a Thursday, before the places are paid', day: 18, weekday: 4, time: '23:50', stage: 150 },
];

/** Jade for ¥6, ¥30, ¥216 and ¥648, gifts for ¥6, ¥30 and ¥98, and the plans. */
const PRODUCTS = [1, 2, 5, 7, 2_100_102, 2_100_201, 2_600_203, 2004, 2005];
/** By then all that counts payments has ended once. */
const DAYS = 15;

export interface Outcome extends Return {
  readonly what: string;
}

export function whatPaymentsBring(
  features: Features,
  { day, stage, time, weekday }: Moment,
  log: (text: string) => void,
): Outcome[] {
  const world = new World({ features, secret: '', log });
  const { agenda, clock } = world;
  clock.set({ time: '00:05', weekday });
  clock.set({ time, day });
  agenda.settle();
  const begin = (account: string) => {
    const about = { account, server: NEWEST_SERVER, name: account, sex: 1, camp: 1, faction: 1 };
    const role = world.createRole({ veteran: false, ...about });
    reachStage(role, stage);
    reachLevel(role, Math.max(12, Math.ceil(stage / 3)));
    return new Customer(world, role);
  };
  const free = begin('free');
  // Some gifts aren't for sale at each moment.
  const payers = PRODUCTS.map(product => [product, begin(`payer${product}`)] as const).filter(
    ([product, player]) => player.buy(product),
  );
  const all = [free, ...payers.map(([, player]) => player)];
  // What comes day by day needs no line.
  for (const player of all) player.leave();
  for (let passed = 0; passed < DAYS; passed++) {
    clock.set({ time: '00:01' });
    agenda.settle();
    for (const { role } of all) {
      agenda.catchUp(role);
      features.enter(role);
    }
  }
  return payers.map(([product, player]) => {
    const { name, price } = readRow('RECHARGE_FIG', product) ?? {};
    return { what: `¥${price} for ${name}`, ...player.returnBeside(free) };
  });
}
