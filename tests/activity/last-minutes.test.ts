/** Whoever buys something of an activity in its last minutes has what he has paid for, whether or not he still takes it. */
import { expect, test } from 'vitest';
import { CHARGE_TYPE } from '#data/const/charges';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dayStart, MINUTE } from '#data/const/time';
import { chooseGifts } from '#tests/server/buyEverything';
import { jadeFor } from '../../data/tables/shop/Worth.ts';
import { closingOf, runningActivities, runOf } from '../../server/activity/ActivityRuns.ts';
import { Features } from '../../server/world/Features.ts';
import { Refusal } from '../../server/world/Refusal.ts';
import type { Role, RoleState } from '../../server/world/Role.ts';
import { readRow, readTable } from '../../server/world/TableRows.ts';
import { World } from '../../server/world/World.ts';
import { type Goods, worthMore } from '../../tools/economy/worthMore.ts';

const { CS_CUSTOM_GIFT_GET_REWARD, CS_GET_NEW_DIRECT_REWARD, CS_TREASURE_MJ_DIRECT_REWARD } =
  ServerConst.MESSAGE_ID;
/** They have days, weeks and months of their own, and wait in them. */
const { LOOP_GIFT } = CHARGE_TYPE;
/** Every activity ends in them. */
const DAYS = 43;

const world = new World({
  features: await Features.load(),
  secret: '',
  log: text => expect.soft(text).toBe(''),
});
const { clock, features } = world;
const role = world.rolesOf('veteran')[0] as Role;

const isGranted = (act: () => void): boolean => {
  try {
    act();
    return true;
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
};

const customGift = (product: number): number =>
  Number(Object.entries(readTable('CUSTOM_GIFT_FIG')).find(([, { recharge }]) => recharge === product)?.[0]);

/** All that he has, and what lies in his letters. */
function goodsOf({ bag, mail }: RoleState): Goods {
  const goods: Goods = { ...bag };
  for (const [item, count] of mail.all.flatMap(letter => letter.goods))
    goods[item] = (goods[item] ?? 0) + count;
  return goods;
}

/** What the role has at a moment if it has done that before. Nothing of it stays. */
function outcome(act: () => void, at: number, end: number): Goods {
  const before = JSON.parse(JSON.stringify(role.state));
  clock.at(at, act);
  clock.at(end, () => features.newDay(role));
  const now = goodsOf(role.state);
  Object.assign(role.state, before);
  return now;
}

test('of all that is sold while an activity runs', () => {
  clock.set({ time: '00:01', day: 1 });
  role.state.server = 24;
  features.enter(role);
  const tried = new Set<string>();
  const cheated: string[] = [];
  for (let day = 0; day < DAYS; day++) {
    const midnight = addDays(dayStart(clock.now), 1);
    const late = midnight - 2 * MINUTE;
    for (const activity of runningActivities(role)) {
      const [, end = 0] = runOf(role, activity) ?? [];
      if (closingOf(role, activity) !== midnight) continue;
      const products = Object.entries(readTable('RECHARGE_FIG')).flatMap(([id, row]) =>
        Math.floor(Number(id) / 100) === activity && row.type !== LOOP_GIFT
          ? [{ ...row, id: Number(id) }]
          : [],
      );
      if (products.length === 0) continue;
      chooseGifts(role);
      const without = outcome(() => {}, late, end + MINUTE);
      for (const product of products) {
        const sale = features.sales[product.type];
        const buys = () => isGranted(() => sale?.check?.(role, product)) && sale?.deliver(role, product);
        const takes = () => {
          buys();
          isGranted(() =>
            features.requests[CS_GET_NEW_DIRECT_REWARD]?.(role, { child_id: product.id } as never),
          );
          isGranted(() =>
            features.requests[CS_CUSTOM_GIFT_GET_REWARD]?.(role, {
              childId: customGift(product.id),
            } as never),
          );
          isGranted(() =>
            features.requests[CS_TREASURE_MJ_DIRECT_REWARD]?.(role, { rank: product.id } as never),
          );
        };
        if (!isGranted(() => clock.at(late, () => sale?.check?.(role, product)))) continue;
        const [, price] = jadeFor(product.price);
        for (const act of [buys, takes]) {
          const goods = outcome(act, late, end + MINUTE);
          if (worthMore(goods, without) < price)
            cheated.push(`${readRow('ACTIVITY_TIME_FIG', activity)?.name}: ${product.name}`);
        }
        tried.add(product.name);
      }
    }
    clock.set({ time: '00:01' });
    features.newDay(role);
  }
  expect([...new Set(cheated)]).toEqual([]);
  expect(tried.size).toBeGreaterThan(30);
});
