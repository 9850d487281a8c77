/** Laws of what things are worth: they hold for all shops, draws, exchanges, offers and rewards at once. */
import { expect, test } from 'vitest';
import { ActivityConst } from '#data/const/ActivityConst';
import { BuildConst } from '#data/const/BuildConst';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { GOLDEN, RED } from '#data/const/qualities';
import { SystemConst } from '#data/const/SystemConst';
import { neededFor } from '#rules/baseBuildings';
import { heroAttrs } from '#rules/growth/heroGrowth';
import { IDENTIFYING, IMPRINTING } from '#rules/growth/wornAttrs';
import { POWER_GAIN, POWER_PRICE } from '#rules/petRules';
import { isLocked } from '#rules/prices/goods';
import { type ItemIcon, itemIcons } from '../../art/itemIcons.ts';
import { loadTables } from '../../data/tableFiles.ts';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { BETTER_PIECES, levelOfPieces } from '../../data/tables/fuben/campaign.ts';
import { discountOf, PER_JADE, percentOf, worthOf, yuanFor } from '../../data/tables/shop/Worth.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { readParameter, readRow, readTable } from '../../server/world/TableRows.ts';
import { poorOffers, STAGES } from '../../tools/economy/poorOffers.ts';
import { purchases, purchasesAt } from '../../tools/economy/purchases.ts';
import { circlesOf, type Way, waysOf } from '../../tools/economy/ways.ts';

const { TURN_MODE } = ActivityConst;
/**
 * Built once when the module loads and shared by the tests below, so none of them may alter it;
 * the search for circles adds its own ways to a copy.
 */
const ways = waysOf();
/** How items are used that enchant equipment. */
const ENCHANTS = 30;
/**
 * Turns a way into a line for the failure message. The tests compare lists of such lines with an
 * empty one, so a broken law names its culprits. Counts keep two decimals at most, and Number
 * drops idle zeros: 2.50 is shown as 2.5.
 */
const told = ({ from, to, what }: Way) => {
  const names = (goods: readonly ItemCount[]) =>
    goods.map(([item, count]) => `${readRow('ITEM', item)?.name}×${Number(count.toFixed(2))}`).join(' ');
  return `${what}: ${names(from)} → ${names(to)}`;
};

test('no currency comes back as more of itself, by whatever chain of ways', () => {
  // Keys of an object are strings, while goods are numbered, so they are turned back into numbers
  // before the search starts from them.
  const currencies = Object.keys(PER_JADE).map(Number);
  expect(circlesOf(ways, currencies)).toEqual([]);
  // The search does find them.
  const generous: Way = { what: 'gift', kind: 'buy', from: [[1001, 10]], to: [[210_002, 1]] };
  // Ten of 1001 buy one gift and the gift sells for eleven, a gain of one each round. If the
  // search missed this pair, the empty result above would prove nothing.
  const sale: Way = { what: 'sale', kind: 'turn', from: [[210_002, 1]], to: [[1001, 11]] };
  expect(circlesOf([...ways, generous, sale], [1001])).not.toEqual([]);
});

test('a draw, a sale, an exchange and what is left of a thing are worth no more than what went in', () => {
  // One percent of slack is left: what costs 100 may bring 101 but not 102. Purchases are left out
  // here, since their prices are held by a limit of their own further down.
  const gaining = ways.filter(
    ({ from, kind, to }) => (kind === 'draw' || kind === 'turn') && worthOf(to) > 1.01 * worthOf(from),
  );
  expect(gaining.map(told)).toEqual([]);
});

test('a draw brings at least half of what it costs', () => {
  const draws = ways.filter(({ kind }) => kind === 'draw');
  // Keeps the law from holding merely because no draws were found, for instance after a kind has
  // been renamed.
  expect(draws.length).toBeGreaterThan(30);
  // Together with the test above, this holds the average worth of a draw between 0.5 and 1.01 of
  // its cost: for 100 it brings from 50 to 101.
  expect(draws.filter(({ from, to }) => worthOf(to) < 0.5 * worthOf(from)).map(told)).toEqual([]);
});

test('nothing costs more than half as much again as elsewhere, in any currency', () => {
  // Both sides are measured in worth, so prices in different currencies can be compared. Something
  // worth 100 may cost 150, and fails at 151.
  const dear = ways.filter(({ from, kind, to }) => kind === 'buy' && worthOf(from) > 1.5 * worthOf(to));
  expect(dear.map(told)).toEqual([]);
});

test('what offers say of themselves is what the table of worth gives', () => {
  const rowsOf = <Row extends object>(table: Readonly<Record<string, Row>>) => Object.entries(table);
  // Each entry pairs the number that a row states with the one computed from its goods. The gift
  // and its price share an id across two tables; without a price row the price counts as 0.
  const gifts = rowsOf(readTable('POPUP_GIFT_FIG')).map(([id, { rewards, worth }]) => [
    worth,
    percentOf(rewards, readRow('RECHARGE_FIG', id)?.price ?? 0),
  ]);
  // Rows that state no discount claim nothing and are skipped. The price is the count in the cost
  // pair, at index 1.
  const discounts = rowsOf(readTable('LIMITBUY_FIG')).flatMap(([, { cost, discount, rewards }]) =>
    discount ? [[discount, discountOf(rewards, cost[1])]] : [],
  );
  // The full price that is shown struck against the real one must be the worth of the contents,
  // rounded to a whole number.
  const boxes = rowsOf(readTable('FAVORABLE_GIFT_FIG')).map(([, { fullCost, rewards }]) => [
    fullCost[1],
    Math.round(worthOf(rewards)),
  ]);
  // With a cost in goods, the stated price is compared with the worth of the reward; without one,
  // it is compared with its value in yuan.
  const sales = rowsOf(readTable('XCQJ_REWARD_FIG')).map(([, { cost, prices, reward }]) => [
    prices[0],
    Math.round((cost ? worthOf : yuanFor)([reward])),
  ]);
  // The comparison is exact, so changing rewards or a worth also means changing the numbers that
  // these rows state.
  for (const [said, truth] of [...gifts, ...discounts, ...boxes, ...sales]) expect(said).toBe(truth);
});

test('all that is sold for money stands in one proportion to plain jade', () => {
  // Least and most of what a yuan brings, measured by plain jade and chosen by how the goods come.
  // A gift for 10 yuan that comes once a day must hold goods for 10.5 to 28 yuan.
  const shares = {
    'as plain jade': [1, 1],
    'at once': [1.05, 1.67],
    'for a while': [1.55, 2.1],
    'once a day': [1.05, 2.8],
    'by and by': [1.1, 2.9],
  } as const;
  // Offers are collected for each stage, so one that is fair early on is measured again with what
  // it holds later.
  const outside = STAGES.flatMap(purchasesAt).flatMap(({ comes, goods, what, yuan }) => {
    const share = yuanFor(goods) / yuan;
    const [least, most] = shares[comes];
    // Both bounds are allowed. For plain jade they coincide at 1, so its value must match the
    // price exactly.
    return share < least || share > most ? [`${what} for ${yuan} yuan: ${share.toFixed(2)}`] : [];
  });
  expect(outside).toEqual([]);
});

test('no offer gives less of the same things for the same money', () => {
  const offers = purchases().map(({ goods, ...offer }) => {
    const counts = new Map<number, number>();
    // An item may stand in several entries of one offer. They are added up, so 2 and 3 of the same
    // thing compare as 5.
    for (const [item, count] of goods) counts.set(item, (counts.get(item) ?? 0) + count);
    return { ...offer, counts };
  });
  // Plain jade is what all others are measured by.
  const gifts = offers.filter(({ comes }) => comes !== 'as plain jade');
  // Compares each gift with all gifts, itself included, and reports it if another holds at least
  // as much of everything and more of something.
  const worse = gifts.flatMap(one =>
    gifts
      .filter(({ comes, counts, yuan }) => {
        // Several small gifts are no better than a large one, either.
        const times = comes === 'at once' ? Math.floor(one.yuan / yuan) : Number(yuan <= one.yuan);
        // Takes the items of both offers, so a thing that only one of them holds is compared with
        // zero instead of being overlooked.
        const items = [...new Set([...one.counts.keys(), ...counts.keys()])];
        // Positive where the other offer holds more, negative where it holds less. One negative
        // number is enough to clear the gift, for then the two are a matter of taste.
        const more = items.map(item => times * (counts.get(item) ?? 0) - (one.counts.get(item) ?? 0));
        // Equal offers yield only zeros and are no fault, which is also why a gift doesn't count
        // as worse than itself.
        return times > 0 && more.every(count => count >= 0) && more.some(Boolean);
      })
      .map(({ what, yuan }) => `${one.what} for ${one.yuan}: ${what} for ${yuan} has more`),
  );
  expect(worse).toEqual([]);
});

test.each(STAGES)(
  'at stage %i, gifts of one price bring the same, and what is praised brings no less',
  stage => {
    // Each stage runs as a test of its own, so a failure tells at which stage the offers disagree.
    expect(poorOffers(purchasesAt(stage))).toEqual([]);
  },
);

test('two gifts with one name are the same, since a receipt tells no more', () => {
  const goodsOf = new Map<string, string>();
  const others = purchases().filter(({ goods, what }) => {
    // The known goods are read before the map is overwritten, so each gift is compared with the
    // last one of its name. As text, the same goods in another order count as different.
    const [known, own] = [goodsOf.get(what), JSON.stringify(goods)];
    goodsOf.set(what, own);
    return known !== undefined && known !== own;
  });
  expect(others.map(({ what }) => what)).toEqual([]);
});

test('what is given for spending jade is worth a small part of it', () => {
  const tiers = Object.values(readTable('REWARD_CONSUMPTION_FIG'));
  const ofTiers = tiers.map(({ actId, need }) => {
    // Tiers add up: whoever has spent enough for this one has also collected the lower ones of the
    // same activity. With tiers at 100 and 500, the second is measured by both rewards over 500
    // jade.
    const reached = tiers.filter(tier => tier.actId === actId && tier.need <= need);
    return [`${need} jade in ${actId}`, worthOf(reached.flatMap(({ rewards }) => rewards)) / need] as const;
  });
  const turns = Object.values(readTable('REWARD_TURNTABLE_FIG')).filter(
    ({ mode }) => mode === TURN_MODE.JADE,
  );
  // The average worth of a row, divided by the price of a turn, which is read from the first row
  // on behalf of all.
  const ofTurns = worthOf(turns.flatMap(({ rewards }) => rewards)) / turns.length / (turns[0]?.price ?? 0);
  const chosen = Object.entries(readTable('TREASURE_PARAM_FIG')).flatMap(
    ([id, { hintAmount, tierLimits }]) => {
      if (!tierLimits || !hintAmount) return [];
      // Reckons with the best case: of each tier, the dearest prizes up to its limit. Limits of 1
      // and 3 take the best prize of tier 1 and the three best of tier 2.
      const prizes = tierLimits.flatMap((most, i) =>
        Object.values(readTable('RECHARGE_TURN_FULI_FIG'))
          .filter(({ activity, tier }) => activity === Number(id) && tier === i + 1)
          .map(({ reward }) => worthOf([reward]))
          .sort((a, b) => b - a)
          .slice(0, most),
      );
      // Averages the chosen prizes and divides by hintAmount, which serves here as the price of
      // one turn.
      return prizes.reduce((sum, worth) => sum + worth, 0) / prizes.length / hintAmount;
    },
  );
  // What tasks of the battle pass bring is counted in points.
  const tasks = Object.values(readTable('TASK_FIG')).filter(
    ({ deed, period }) => deed === DEED.SPEND_JADE && !period,
  );
  // A task's reward is found through its drop row, and the target is the jade that has to be spent
  // for it.
  const ofTasks = tasks.map(({ rewardId, target, text }) => {
    const { rewards = [] } = readRow('DROP_FIG', rewardId) ?? {};
    return [text, worthOf(rewards) / target] as const;
  });
  expect(ofTasks.length).toBeGreaterThan(3);
  const shares = [
    ...ofTiers,
    ...ofTasks,
    ['a turn of the wheel', ofTurns] as const,
    ...chosen.map(share => ['a turn of fortune', share] as const),
  ];
  // The condition is negated on purpose of NaN: an empty list of turns divides zero by zero, and
  // NaN is not below 0.4, so it is reported. Asking for 0.4 or more would let it pass.
  expect(shares.filter(([, share]) => !(share < 0.4))).toEqual([]);
});

test('whatever the pet is sent for, a point of its power brings the jade that it costs', () => {
  // The need is turned into jade through the price of a portion of power and the points it gives.
  // If 50 jade gave 100 points, an errand that needs 20 would cost 10 jade.
  const worths = Object.values(readTable('MAID_HOUSEWORK_FIG')).map(
    ({ need, rewards }) => worthOf(rewards) / ((need * POWER_PRICE) / POWER_GAIN),
  );
  expect(Math.max(...worths)).toBeLessThanOrEqual(1);
  expect(Math.min(...worths)).toBeGreaterThan(0.9);
});

test('stones that are given fit heroes whom players have', () => {
  /** Blue ones, for whom there is no hero; and those for lesser heroes, which only shops sell. */
  const useless = [340_001, 350_001, 340_002, 350_002, 340_003, 350_003];
  const tables = [
    'DROP_FIG',
    'LOOP_GIFT',
    'TASK_ACT_AWARD_FIG',
    'DIRECT_BIG_RECHARGE_FIG',
    'RECH_REWARD_FIG',
  ] as const;
  const rewards = tables.flatMap(name =>
    Object.entries(readTable(name)).map(([id, row]) => [name, id, row] as const),
  );
  const idle = rewards.filter(([, , row]) => {
    // Rows keep goods at different depths, so the whole row is searched as text. The bracket
    // before the number and the comma after it make it the first of a pair, not a count or part of
    // a longer number.
    const text = JSON.stringify(row);
    return useless.some(stone => text.includes(`[${stone},`));
  });
  expect(idle.map(([name, id]) => `${name} ${id}`)).toEqual([]);
  const sold = Object.values(readTable('SHOP_FIG')).map(({ item: [item] }) => item);
  // Only the first two, the blue ones, are banned from shops as well; the other four may be sold
  // there.
  expect(sold.filter(item => useless.slice(0, 2).includes(item))).toEqual([]);
});

test('things of one colour that lie side by side in the bag have icons of their own', () => {
  const names = new Map<string, string>();
  const twins: string[] = [];
  for (const { bagKind, icon, name, quality } of Object.values(readTable('ITEM'))) {
    // Things are twins only if bag section, icon and colour all agree. Sharing a picture across
    // sections or colours is allowed, and so are namesakes.
    const look = `${bagKind} ${icon} ${quality}`;
    const other = names.get(look);
    if (other && other !== name) twins.push(`${other} and ${name}: ${icon}`);
    names.set(look, name);
  }
  expect(twins).toEqual([]);
});

test('no two currencies differ by colour alone, since prices show them without their frames', () => {
  const signs = new Map<string, string>();
  const twins = Object.values(readTable('ITEM')).flatMap(({ icon, name, type }) => {
    if (type !== PackageConst.ITEM_TYPE.TYPE_CURRENCY) return [];
    // The middle part of the icon is skipped, so currencies that differ in nothing else share a
    // key and are reported.
    const [sign, , mark] = itemIcons[icon as ItemIcon] as readonly string[];
    const other = signs.get(`${sign} ${mark}`);
    signs.set(`${sign} ${mark}`, name);
    return other && other !== name ? [`${other} and ${name}`] : [];
  });
  expect(twins).toEqual([]);
});

test('the first step of what opens can be paid within three days, and has something to work on', () => {
  /** What a free account earns at least, in jade. */
  const aDay = 400;
  const { EQUIP_FUMO, EQUIP_IDENTIFY } = SystemConst.FEATURE_ID;
  // Cells may hold numbers as text, which the plus signs convert. The result is a pair that
  // worthOf accepts.
  const priceOf = ([item = 0, count = 0]: readonly (number | string)[]): ItemCount => [+item, +count];
  // The cheapest row by worth, not by count, since costs may be in different things. An empty
  // table gives undefined, which the loop below turns into a failure.
  const cheapestOf = (table: 'DEMON_WEAPON_LIST_FIG' | 'HERO_HUASHEN' | 'JT_FIG') =>
    Object.values(readTable(table))
      .map(({ cost }) => cost)
      .sort((a, b) => worthOf(a) - worthOf(b))[0];
  // One entry for each feature, with what its first step takes. The name serves as the message
  // when an expectation fails.
  const firstSteps: Readonly<Record<string, readonly ItemCount[] | undefined>> = {
    relic: cheapestOf('DEMON_WEAPON_LIST_FIG'),
    shape: cheapestOf('HERO_HUASHEN'),
    totem: cheapestOf('JT_FIG'),
    godhood: readRow('HERO_SHENGE_FIG', '1_0')?.cost,
    awakening: [priceOf(readRow('HERO_WAKE_FIG', '1_0')?.cost ?? [])],
    beast: readRow('GUARD_MONSTER_FIG', 1)?.cost,
    node: readRow('HERO_JIE_XIAN_FIG', 1)?.cost,
    identifying: [priceOf(readParameter(IDENTIFYING))],
    imprinting: [priceOf(readParameter(IMPRINTING))],
    enchanting: [[200_331, 1]],
    forging: [[32_000, 5]],
    gilding: [[200_303, 5]],
  };
  for (const [name, cost = []] of Object.entries(firstSteps)) {
    // Without this, a missing row would count as a price of nothing and pass the limit below.
    expect(cost, name).not.toEqual([]);
    // Three days at 400 jade make 1200, the most that a first step may be worth.
    expect(worthOf(cost), name).toBeLessThanOrEqual(3 * aDay);
    for (const [item] of cost)
      expect(
        ways.some(({ kind, to }) => kind === 'buy' && to[0]?.[0] === item),
        name,
      ).toBe(true);
  }
  const [, , red] = BETTER_PIECES;
  for (const feature of [EQUIP_IDENTIFY, EQUIP_FUMO]) {
    const [condition] = readRow('SYSTEM_OPEN_FIG', feature)?.conditions ?? [];
    // The feature must open after the level at which red pieces appear, not together with it. A
    // missing condition becomes NaN, which is greater than nothing and fails.
    expect(Number(condition?.[1])).toBeGreaterThan(red);
  }
});

test('the bag, which shows five letters of a name, shows all of each name', () => {
  // Spreading the name counts whole characters, where length would count two for some rare ones.
  const cut = Object.values(readTable('ITEM')).flatMap(({ name }) => ([...name].length > 5 ? [name] : []));
  // Nobody gets it: windows are looked at with it.
  expect(cut).toEqual(['九转玲珑续命还魂金丹']);
});

test('what only red and golden equipment takes is neither sold nor given before such pieces are found', () => {
  const enchants = Object.entries(readTable('ITEM')).filter(([, { useKind }]) => useKind === ENCHANTS);
  // Items by the colour of equipment that they need. Parameters hold them as text, so the plus
  // signs are needed for comparing them with the numbers in shops.
  const needs: Readonly<Record<number, readonly number[]>> = {
    [RED]: [+readParameter(IDENTIFYING)[0], +readParameter(IMPRINTING)[0], ...enchants.map(([id]) => +id)],
    [GOLDEN]: [
      HeroConst.HERO_ITEM,
      ...Object.values(readTable('EQUIP_CAST_GOLD_FIG')).flatMap(({ cost }) => cost?.[0] ?? []),
    ],
  };
  const given = JSON.stringify([
    readTable('DROP_FIG'),
    readTable('LOOP_GIFT'),
    readTable('TASK_ACT_AWARD_FIG'),
  ]);
  for (const [quality, items] of Object.entries(needs)) {
    // A player one level short of the first such pieces. The high guest level is meant to leave
    // the player's level as the reason why goods are still locked.
    const early = { level: levelOfPieces(+quality) - 1, vipLevel: 20 };
    const sold = Object.values(readTable('SHOP_FIG')).filter(({ item }) => items.includes(item[0]));
    // Some of these items must be on sale at all, or the next line would have nothing to check.
    expect(sold.length).toBeGreaterThan(0);
    expect(sold.filter(row => !isLocked(row, early)).map(({ shop, item }) => [shop, ...item])).toEqual([]);
    expect(items.filter(item => given.includes(`[${item},`))).toEqual([]);
  }
});

/** Columns that say what something takes, as amounts of things or as a bare number. */
const COST = /(cost|price|consume)s?$/i;

/**
 * Flattens a cost of unknown shape. A bare number is an amount without a name, and a pair whose
 * first part is a known item is one amount; other lists are searched part by part. So [[1001, 10],
 * [1002, 3]] gives two amounts if both items exist.
 */
function amountsOf(cost: unknown): [thing: string, count: number][] {
  if (typeof cost === 'number') return [['', cost]];
  if (!Array.isArray(cost)) return [];
  const [item, count] = cost;
  // Two plain numbers are a pair only if the first is an item. Otherwise each of them is counted
  // as a bare number.
  const name = typeof count === 'number' && readRow('ITEM', item)?.name;
  return name ? [[name, count]] : cost.flatMap(amountsOf);
}

/** What all rows together take. Whoever writes a tenth of it somewhere moves the sum. */
function takenBy(rows: readonly unknown[]): string {
  const sums: Record<string, number> = {};
  for (const [column, cost] of rows.flatMap(row => Object.entries(row ?? {})))
    for (const [thing, count] of COST.test(column) ? amountsOf(cost) : []) {
      // The column is part of the key, so the same item under cost and under price gives two sums.
      // Bare numbers have no name, and trim removes the space left behind.
      const what = `${column} ${thing}`.trim();
      sums[what] = (sums[what] ?? 0) + count;
    }
  return Object.entries(sums)
    .map(([what, sum]) => `${what} ${sum}`)
    .join(', ');
}

/** After a change on purpose: `npx vitest run --project unit tests/shop/economy.test.ts -u`, and look at what has moved. */
test('the list of prices, openings and icons is up to date', async () => {
  const { TYPE_HERO } = PackageConst.ITEM_TYPE;
  const nameOf = (item: number) => readRow('ITEM', item)?.name ?? String(item);
  const prices = Object.values(readTable('SHOP_FIG')).map(
    ({ cost, discount, item, limit_num, limitType, shop, unlock }) => {
      // Discounts are kept in hundredths of a percent: 8000 is written as 80%.
      const share = discount ? ` at ${discount / 100}%` : '';
      const start = unlock ? `, from ${unlock[0] === 1 ? 'level' : 'privilege'} ${unlock[1]} on` : '';
      // No limit, or zero, writes nothing. A limit without a type is read as type 0, which adds no
      // period.
      const limit = limit_num
        ? `, ${limit_num} each ${{ 0: '', 1: 'day', 2: 'player', 7: 'week' }[limitType ?? 0]}`
        : '';
      return `${readRow('SHOP_WIN_FIG', shop)?.name ?? shop}: ${nameOf(item[0])}×${item[1]} for ${cost[1]} ${nameOf(cost[0])}${share}${limit}${start}`;
    },
  );
  const openings = Object.values(readTable('SYSTEM_OPEN_FIG')).map(
    ({ name, unlockText }) => `${name}: ${unlockText || 'from the start'}`,
  );
  const buildings = Object.entries(BuildConst.BUILD_KIND).flatMap(([name, kind]) => {
    const needed = neededFor(readRow, kind);
    return needed ? [`${name}: ${needed}`] : [];
  });
  // Goes through all tables that are loaded, not a chosen list, so a new table with costs enters
  // the list by itself. Tables without costs are left out.
  const costs = Object.entries(await loadTables()).flatMap(([name, rows]) => {
    const taken = takenBy(Object.values(rows));
    return taken ? [`${name}: ${taken}`] : [];
  });
  const icons = Object.entries(readTable('ITEM')).flatMap(([id, { icon, name, quality, type }]) =>
    type === TYPE_HERO ? [] : [`${id} ${name}: colour ${quality}, ${icon}`],
  );
  // With what levels, stars, breaks and awakening give to each kind of hero.
  const grown = { instanceId: 0, level: 100, star: 5, breakLevel: 5, awakeningStage: 5, talentLevel: 0 };
  const heroes = Object.entries(readTable('HERO')).map(([id, { name }]) => {
    // All heroes get the same growth, so differences between the lines come from their own rows.
    const attrs = heroAttrs(readRow, { ...grown, configId: Number(id) });
    const { ATT_M, ATT_P, DEF_M, DEF_P, HP } = HeroConst.ATTR;
    return `${id} ${name}: ${[ATT_P, ATT_M, DEF_P, DEF_M, HP].map(attr => Math.round(attrs[attr] ?? 0)).join(' ')}`;
  });
  // Titles and empty lines separate the sections, and the last empty string ends the file with a
  // line break.
  const list = [
    '# Prices',
    ...prices,
    '',
    '# Openings',
    ...openings,
    '',
    '# Levels, or the stage, that buildings of the home base wait for',
    ...buildings,
    '',
    '# What all steps and offers of a table take together',
    ...costs.sort(),
    '',
    '# Attacks, defences and health of heroes who have grown alike',
    ...heroes,
    '',
    '# Things and their icons',
    ...icons,
    '',
  ];
  const update = 'if it is meant so, `npx vitest run tests/shop/economy.test.ts -u` writes the list anew';
  // The comparison with the file is asynchronous; without await, a mismatch would come too late to
  // fail this test.
  await expect(list.join('\n'), update).toMatchFileSnapshot('economy.txt');
});
