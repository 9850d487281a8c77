/** Whoever follows a way to a thing stands before just that thing; where the way is closed, he reads why. */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { JADE } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import { type DisplayNode, Image, Scroller } from '#engine';
import { jumpTargets } from '#game/ctrl/jump/jumpTargets';
import type { ItemFromItemRenderer } from '#game/view/package/ItemFromItemRenderer';
import { seenBelow } from '#tests/players/below';
import { startOnDay } from '#tests/players/newcomer';

/** There the player chooses from many things; elsewhere he fights, draws or gathers what there is. */
const CHOICES: readonly ViewId[] = ['SHOP_WIN', 'CARBON_DAILY', 'RECHARGE_VIP_VIEW'];

/** Activities come and go: their name says all. */
const ACTIVITIES = 99;

/** Of each way, so many of its things are tried, from the first to the last. */
const TRIED = 4;

/** The merchant may speak above it for a moment. */
const isInSight = (node: DisplayNode) => {
  const list = node.lineage().find(one => one instanceof Scroller);
  const { y } = node.toStage(0, node.height / 2);
  const top = list?.toStage(0, 0).y ?? 0;
  return !list || (y > top && y < top + list.height);
};

/** Ways to their things. */
function thingsByWay(): Map<number, number[]> {
  const ways = new Map<number, number[]>();
  for (const [key, { sources = [] }] of Object.entries(ConfigUtil.getTable('ITEM') ?? {}))
    for (const way of sources) ways.set(way, [...(ways.get(way) ?? []), Number(key)]);
  return ways;
}

const spread = (things: readonly number[]) =>
  things.filter((_, i) => i === things.length - 1 || i % Math.ceil(things.length / TRIED) === 0);

test.each([
  ['on the third day', 3, 60],
  ['as the veteran', 0, 0],
])('%s', async (_, day, stage) => {
  const { game, settle } = await startOnDay(day, stage);
  await settle();
  const { viewer } = GameGlobal;
  const faults: string[] = [];
  for (const [way, things] of thingsByWay()) {
    await settle();
    const jump = ConfigUtil.getRow('JUMP', way);
    // The boss answers himself, and his fight would lie over all else.
    if (jump?.type === JumpConst.TYPE.ENTER_BATTLE) continue;
    const window = jump && jumpTargets[jumpTargets[jump.type].first?.() ?? jump.type].window;
    for (const item of jump?.type === JumpConst.TYPE.LIANJIN_MAKE ? things : spread(things)) {
      // Whoever lacks jade is asked whether he buys some.
      if (item === JADE) continue;
      const { icon, name } = ConfigUtil.getItem(item) ?? {};
      items().showLack(item, items().getItemCount(item) + 3);
      const { sourceList } = viewer.getView('ITEM_FROM')?.sourceGrp ?? {};
      const row = sourceList?.cellAt(sourceList.items.indexOf(way)) as ItemFromItemRenderer;
      if (!row.goBtn.visible) {
        if (!row.descLbl.text && way !== ACTIVITIES) faults.push(`${name}: ${jump?.name} says nothing`);
        continue;
      }
      row.goBtn.emit('tap');
      game.frames();
      const view = window && viewer.getView(window);
      const isChosen = viewer.getView('BUILD_WORKSHOP_MAKE_VIEW')?.nameLbl.text === name;
      const shows = (node: DisplayNode) =>
        node instanceof Image && node.source === UIUtil.itemIconPath(icon) && isInSight(node);
      const isThere =
        window === 'BUILD_WORKSHOP_MAKE_VIEW'
          ? isChosen
          : view?.stage && (!CHOICES.includes(window as ViewId) || seenBelow(view).some(shows));
      if (!isThere) faults.push(`${name}: ${jump?.name} leads to ${viewer.topViewId()}`);
    }
  }
  expect(faults).toEqual([]);
});
