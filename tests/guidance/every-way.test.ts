/** Whatever says 前往 leads to what its row speaks of. While the way is closed it looks so, and tells what it waits for. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { COIN } from '#data/const/items';
import { Button, type DisplayNode, ItemRenderer, Label, TabBar } from '#engine';
import { HelpEntry } from '#game/view/help/HelpEntry';
import { seenBelow } from '#tests/players/below';
import { fingertip } from '#tests/players/fingertip';
import { startOnDay } from '#tests/players/newcomer';

/** What players read, and where they then expect to stand. The first that fits counts. */
const PLACES: readonly (readonly [words: RegExp, window: ViewId])[] = [
  [/商店|珍宝阁|消费/, 'SHOP_WIN'],
  [/寻宝/, 'LOOKING_VIEW'],
  [/精英招募/, 'LIMIT_GIFT'],
  [/招募/, 'RECRUIT_VIEW'],
  [/充值/, 'CHARGE_WIN'],
  [/镇妖塔/, 'TOWER_VIEW'],
  [/日常副本/, 'CARBON_DAILY'],
  [/迷雾仙境/, 'CARBON_CLOUD_LEVEL'],
  [/云舟/, 'BOAT_VIEW'],
  [/世界首领/, 'BOSS_VIEW'],
  [/魔神降临/, 'INVASION_PANEL'],
  [/神兽禁地/, 'HOLY_VIEW'],
  [/名将试炼/, 'MONSTER_VIEW'],
  [/遗迹/, 'RELIC_VIEW'],
  [/跨服争霸/, 'ARENA_CROSS_VIEW'],
  [/竞技场/, 'CARBON_ARENA_VIEW'],
  [/天梯/, 'ARENA_SKY_VIEW'],
  [/发言/, 'CHAT_WIN'],
  [/仙盟/, 'UNION_WIN'],
  [/主殿/, 'BUILD_MAIN_ALERT_UI'],
  [/功法/, 'BUILD_GONGFA_UI'],
  [/阵法/, 'FORMATION_VIEW'],
  [/法宝|命星/, 'HERO_FATE'],
  [/仙魂/, 'HERO_WEN'],
  [/神兵|坐骑/, 'HERO_EQUIP_EX'],
  [/通灵/, 'HERO_AWAKING'],
  [/装备|宝石/, 'HERO_EQUIP'],
  [/英雄|升星/, 'HREO_WIN'],
  [/关|战斗|游历|登录/, 'BATTLE_UI'],
];

/** Where such buttons stand. */
const WINDOWS: readonly (readonly [id: ViewId, ...args: unknown[]])[] = [
  ['DAILY_TASK_UI'],
  ['SEVEN_TASK_UI'],
  ['NEW_TASK_UI'],
  ['HELP_WIN'],
  ['SERVICE_OPEN_VIEW'],
  ['CELEBRATION_MAIN_VIEW'],
  ['LUCKY_TASK_VIEW', 1],
  ['PRAY_ALTAR_TASK_VIEW'],
  ['ITEM_FROM', COIN],
];

const rowOf = (node: DisplayNode) => node.lineage().find(one => one instanceof ItemRenderer);

/** Numbers aside: a task that asks for ten is like one that asks for five. */
const textOf = (row: DisplayNode): string =>
  seenBelow(row)
    .flatMap(one => (one instanceof Label && one.text && rowOf(one) === rowOf(row) ? one.text : []))
    .join(' ')
    .replace(/[\d./万]+/g, '');

const waysIn = (view: DisplayNode) =>
  seenBelow(view).flatMap(button => {
    if (!(button instanceof Button) || !/^(立即)?前往/.test(button.label)) return [];
    return { button, says: textOf(rowOf(button) ?? button) };
  });

const placeOf = (says: string) => PLACES.find(([words]) => words.test(says))?.[1];

test.each([
  ['on the first evening', 1, 20],
  ['on the sixth day', 6, 130],
  ['as the veteran', 0, 0],
])('%s', async (_, day, stage) => {
  const { game, settle } = await startOnDay(day, stage);
  await settle();
  const { viewer } = GameGlobal;
  const isShown = (id: ViewId) => Boolean(viewer.getView(id)?.stage) && !viewer.isHidden(id);

  const home = async () => {
    for (let top = viewer.topViewId(); top && top !== 'BATTLE_UI'; top = viewer.topViewId())
      viewer.close(top, true);
    viewer.getView('MAIN_BOTTOM_UI')?.showMainWindow('BATTLE_UI');
    await settle();
  };
  /** Its place `place`, counted through all tabs and all that unfolds there; nothing behind the last. */
  const openAt = async ([id, ...args]: (typeof WINDOWS)[number], place: number) => {
    viewer.close(id, true);
    const view = viewer.open(id, ...(args as never)) as DisplayNode | null;
    // Offers and stories come by themselves.
    const look = async () => {
      await settle();
      viewer.close('DIALOG', true);
      for (let top = viewer.topViewId(); view?.stage && top && top !== id; top = viewer.topViewId())
        viewer.close(top, true);
    };
    await look();
    if (!view?.stage) return undefined;
    let left = place;
    const choose = async (choices: readonly (DisplayNode | undefined)[]) => {
      const choice = choices[left % choices.length];
      left = Math.floor(left / choices.length);
      if (!choice) return;
      UIUtil.bringIntoSight(choice);
      game.frames(2);
      game.tap(choice);
      await look();
    };
    for (const bar of seenBelow(view)) {
      if (bar instanceof TabBar && bar.items.length > 0)
        await choose([...bar.items.keys()].map(i => bar.cellAt(i)));
    }
    const entries = seenBelow(view).filter(one => one instanceof HelpEntry);
    await choose([undefined, ...entries.map(entry => entry.find('headerGrp'))]);
    return left > 0 ? undefined : view;
  };

  await home();
  const faults: string[] = [];
  const tried = new Set<string>();
  for (const window of WINDOWS) {
    for (let place = 0; ; ) {
      const view = await openAt(window, place);
      if (!view) break;
      const way = waysIn(view).find(({ says }) => !tried.has(`${window[0]} ${says}`));
      if (!way) {
        place++;
        continue;
      }
      const { button, says } = way;
      tried.add(`${window[0]} ${says}`);
      const told = game.tips().length;
      const isReady = button.enabled && button.state !== 'disabled';
      // The way of a race that has ended can't be touched.
      const isOver =
        !button.enabled && seenBelow(view).some(one => one instanceof Label && one.text === '已结束');
      UIUtil.bringIntoSight(button);
      game.frames(2);
      game.tap(button);
      await settle();
      const said = game.tips().slice(told).join(' ');
      const expected = placeOf(says);
      // Tasks of the main line are shown from tab to tab.
      const isThere = (expected && isShown(expected)) || (window[0] === 'NEW_TASK_UI' && fingertip());
      // The boss answers himself.
      const isQuiet = !said || says.includes('挑战关卡');
      // Where the missing thing is found says what it is.
      const isTold = said || isOver || (window[0] !== 'ITEM_FROM' && isShown('ITEM_FROM'));
      if (isReady ? !isQuiet || !isThere : !isTold)
        faults.push(`${window} ${says} (${isReady ? 'ready' : 'waits'}): ${viewer.topViewId()}, ${said}`);
      await home();
    }
  }
  expect(faults).toEqual([]);
});
