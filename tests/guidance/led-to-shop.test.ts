/** What heroes lack, the hand finds in a shop or in the bag, and leads back with it. */
import { expect, test } from 'vitest';
import { jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { COIN, JADE, SPIRIT_POINTS } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import { PackageConst } from '#data/const/PackageConst';
import { barrierToTask } from '#game/ctrl/jump/barrierToTask';
import type { Barrier } from '#game/model/common/Barrier';
import { windows } from '#tests/bench/gameWindows';
import { startInWorld } from '#tests/bench/inWorld';
import { fingertip } from '#tests/players/fingertip';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

const PILL = 200_802;
const SOUL_FOOD = 390_999;
const STAR_TASK = 1601;

const isMount = (item: number) => readRow('ITEM', item)?.type === PackageConst.ITEM_TYPE.TYPE_RIDE;

/** By task. */
const LACKS = {
  1191: '灵液不足',
  1506: '铜贝不足',
  2105: '天外陨铁不足',
  2205: '精炼石不足',
  2301: '阵旗不足',
  2305: '灵液不足',
  2403: '攻击宝石不足',
  2703: '破障丹不足',
  2801: '灵兽草不足',
  2803: '摘星丹不足',
  2805: '星纹铁不足',
};

/** The veteran, whose heroes could rise to the next star but for the pills. */
const startWith = (money: number) =>
  startInWorld({
    windows,
    role: world => {
      const veteran = world.rolesOf('veteran')[0] as Role;
      const { bag, heroes } = veteran.state;
      for (const hero of heroes.all) hero.star = 2;
      // Only these three entries are overwritten; the rest of the veteran's bag stays. The one
      // pill is the 1 that the purchase below starts from.
      Object.assign(bag, { [PILL]: 1, [JADE]: money, [COIN]: money });
      return veteran;
    },
  });

test('who can pay for no pills hears so, and is led to what makes stronger without them', async () => {
  const { game } = await startWith(0);
  GameGlobal.viewer.getView('BATTLE_UI')?.leadToTask(STAR_TASK);
  // Without jade and coins no way to a purchase is begun: one tip names the pills, the goal is 0,
  // and the search for strength is on instead.
  expect([game.tips(), jumpCtrl().goal, jumpCtrl().seeksStrength]).toEqual([['摘星丹不足'], 0, true]);
});

test('who has nothing left hears of each task what it lacks, before the hand leads anywhere', async () => {
  await startInWorld({
    windows,
    role: world => {
      const veteran = world.rolesOf('veteran')[0] as Role;
      veteran.state.bag = {};
      return veteran;
    },
  });
  // Object.keys() yields the task numbers as strings, so each is turned into a number for the call
  // and kept as a string for the comparison. A task without a barrier would give undefined and
  // fail.
  const lacks = Object.keys(LACKS).map(task => [task, barrierToTask(Number(task))?.text]);
  expect(Object.fromEntries(lacks)).toEqual(LACKS);
});

test('who lacks pills for a star is led to buy as many as it takes, and back to the hero', async () => {
  const { game, role, settle } = await startWith(1_000_000);
  const { viewer } = GameGlobal;
  viewer.getView('BATTLE_UI')?.leadToTask(STAR_TASK);
  const seen: string[] = [];
  // Ten rounds leave room for one without a hand: nine taps are noted, the first three of which
  // are not compared.
  for (let i = 0; i < 10; i++) {
    game.wait(1000);
    await settle();
    const target = fingertip();
    // Rewards go with a tap anywhere.
    if (!target && viewer.topViewId() === 'GET_REWARDS') viewer.close('GET_REWARDS');
    if (!target) continue;
    // Noted before the tap, so the number is what the bag held until then. The tap on confirmBtn
    // is noted with 1 and the next one with 12: it brought eleven pills. Two spaces in a row mean
    // that the target's parent has an empty name.
    seen.push(`${viewer.topViewId()} ${target.parent?.name} ${role.state.bag[PILL]}`);
    const { x, y } = target.toStage(0, 0);
    game.tapAt(x, y);
    await settle();
  }
  expect(seen.slice(3)).toEqual([
    'HREO_WIN goBtn 1',
    'ITEM_FROM goBtn 1',
    'SHOP_WIN  1',
    'ITEM_FROM confirmBtn 1',
    'SHOP_WIN closeBtn 12',
    'HREO_WIN goBtn 12',
  ]);
});

test('who rides nothing yet is led from the empty place to a first mount, and back to the task', async () => {
  const { game, role, settle } = await startInWorld({
    windows,
    role: world => {
      const veteran = world.rolesOf('veteran')[0] as Role;
      const { gear, pieces } = veteran.state;
      gear.mount = {};
      // Mounts go from the gear and from the spare pieces alike; with one left over, the count
      // would not begin at 0.
      pieces.all = pieces.all.filter(({ itemId }) => !isMount(itemId));
      return veteran;
    },
  });
  const { viewer } = GameGlobal;
  jumpCtrl().leadThereAndBack(JumpConst.TYPE.HERO_MOUNT);
  const mounts = () => role.state.pieces.all.filter(({ itemId }) => isMount(itemId)).length;
  const seen: string[] = [];
  // Before the first tap seen.at(-1) is undefined, which lets the loop begin. It ends once a tap
  // on the battle screen is noted, or after twenty rounds, so a hand that goes round in circles
  // fails at the comparison.
  for (let i = 0; i < 20 && !seen.at(-1)?.startsWith('BATTLE_UI'); i++) {
    game.wait(1000);
    await settle();
    const target = fingertip();
    if (!target && viewer.topViewId() === 'GET_REWARDS') viewer.close('GET_REWARDS');
    if (!target) continue;
    seen.push(`${viewer.topViewId()} ${target.parent?.name} ${mounts()}`);
    const { x, y } = target.toStage(0, 0);
    game.tapAt(x, y);
    await settle();
  }
  expect(seen).toEqual([
    'HERO_EQUIP_EX mountSlot 0',
    'ITEM_FROM goBtn 0',
    'SHOP_WIN  0',
    'EQUIPEX_INFO confirmBtn 0',
    'SHOP_WIN closeBtn 1',
    'HREO_WIN  1',
    'BATTLE_UI mainTaskButton 1',
  ]);
});

test('the hand feeds souls while there is food, and then leads back to the heroes', async () => {
  const { game, role, settle } = await startInWorld({
    windows,
    role: world => {
      const veteran = world.rolesOf('veteran')[0] as Role;
      const { bag, gear, pieces } = veteran.state;
      pieces.all = pieces.all.filter(
        ({ itemId }) => readRow('ITEM', itemId)?.type !== PackageConst.ITEM_TYPE.TYPE_XIANHUN,
      );
      for (const { info } of Object.values(gear.soul)) Object.assign(info, { level: 1, exp: 0 });
      bag[SOUL_FOOD] = 8;
      return veteran;
    },
  });
  const { viewer } = GameGlobal;
  jumpCtrl().leadToSystem(JumpConst.TYPE.GOD_WEN);
  jumpCtrl().stayFor(STAR_TASK);
  const seen: string[] = [];
  // The window itself ends the loop: once the tap on its closeBtn has shut it, getView() finds
  // nothing.
  for (let i = 0; i < 20 && viewer.getView('HERO_WEN'); i++) {
    game.wait(1000);
    await settle();
    const target = fingertip();
    // It comes once the server has answered.
    if (!target) continue;
    // Button and remaining food make up one entry. Tapping the same button twice without food
    // spent in between would give two equal entries, and the set below would then be smaller than
    // the list.
    seen.push(`${target.parent?.name} ${role.state.bag[SOUL_FOOD]}`);
    const place = target.toStage(0, 0);
    game.tapAt(place.x, place.y);
    await settle();
  }
  expect(seen.slice(0, 3)).toEqual([' 8', 'autoBtn 8', 'devourBtn 8']);
  // Each tap leads on, to whichever soul the rest is enough for.
  expect(new Set(seen).size).toBe(seen.length);
  expect(seen.at(-1)).toBe('closeBtn 0');
});

const FLAG = 202_401;

test.each([
  [
    'buys what pills there are for the money',
    2803,
    PILL,
    { [COIN]: 30_000 },
    [
      'ITEM_FROM goBtn 0',
      'SHOP_WIN  0',
      'ITEM_FROM confirmBtn 0',
      'SHOP_WIN closeBtn 15',
      'BATTLE_UI mainTaskButton 15',
    ],
  ],
  [
    'makes flags',
    2301,
    FLAG,
    { [COIN]: 30_000, [SPIRIT_POINTS]: 1000 },
    [
      'ITEM_FROM goBtn 0',
      'BUILD_WORKSHOP_MAKE_VIEW makeBtn 0',
      // It lies over the button, and goes with a tap anywhere.
      'GET_REWARDS makeBtn 15',
      'BUILD_WORKSHOP_MAKE_VIEW closeBtn 15',
      'BUILD_WORKSHOP_VIEW closeBtn 15',
      'BUILD_VIEW  15',
      'BATTLE_UI mainTaskButton 15',
    ],
  ],
])('who is led from a task to what it lacks %s, and finds back', async (_, task, item, bag, expected) => {
  const { game, role, settle } = await startInWorld({
    windows,
    role: world => {
      const veteran = world.rolesOf('veteran')[0] as Role;
      // The bag is replaced, not added to, so the item starts out missing and is noted as 0 until
      // it has been bought or made.
      veteran.state.bag = bag;
      return veteran;
    },
  });
  const { viewer } = GameGlobal;
  // The barrier is asked for after the start, when the role with this bag is in the game; the cast
  // relies on both tasks having one.
  jumpCtrl().leadToLack(task, barrierToTask(task) as Barrier);
  const seen: string[] = [];
  for (let i = 0; i < 16 && !seen.at(-1)?.startsWith('BATTLE_UI'); i++) {
    game.wait(1000);
    await settle();
    const target = fingertip();
    // Closes the rewards only when no hand is shown. After the flags are made a hand is shown
    // while the rewards are on top, and the tap on it is noted as 'GET_REWARDS makeBtn 15'.
    if (!target && viewer.topViewId() === 'GET_REWARDS') viewer.close('GET_REWARDS');
    if (!target) continue;
    seen.push(`${viewer.topViewId()} ${target.parent?.name} ${role.state.bag[item] ?? 0}`);
    const { x, y } = target.toStage(0, 0);
    game.tapAt(x, y);
    await settle();
  }
  expect(seen).toEqual(expected);
});
