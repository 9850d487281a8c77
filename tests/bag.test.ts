/** What the player owns, and where more of it comes from. */
import { expect, test, vi } from 'vitest';
import { PackageConst } from '#core/const/PackageConst';
import { ServerConst } from '#core/const/ServerConst';
import { SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { TableOf } from '#core/utils/config/rows';
import type { ItemRow } from '#data/tables/Tables';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import { startPlay } from '#tests/play';
import { itemRecord } from '../server/BagChange.ts';

const { SC_BAG_DATA_LIST, SC_BAG_HISTROY_GETTED_ITEMS } = ServerConst.MESSAGE_ID;

const bags = () => GameGlobal.system.getModel(SystemConst.SYSTEM_ID.ITEM);

test('exchanges take only what nobody has worked on', () => {
  // Five records of one item: the first is plain, the other four each carry one trace of work,
  // namely a level, a refinement, a star or a gem. The list index becomes the uid and is spread
  // last, so it wins over whatever itemRecord sets.
  const game = startPlay();
  const worked = [{ level: 2 }, { refine: 1 }, { star: 1 }, { gems: [{ pos: 1, value: 3 }] }];
  const items = [{}, ...worked].map((info, uid) => ({ ...itemRecord(300041, 1, info), uid }));
  game.reply(SC_BAG_DATA_LIST, { bags: [{ kind: 3, items }] });
  // Every copy counts as owned, but only the untouched one may be given away in an exchange, hence
  // 5 and 1.
  expect([bags().getItemCount(300041), bags().countPlainInBag(300041)]).toEqual([5, 1]);
});

test('whoever lacks several things is led to the first of them', () => {
  const game = startPlay({ role: { resource1002: 5 } });
  const items = ConfigUtil.getTable('ITEM') as TableOf<'ITEM'>;
  const coins = items[1002] as ItemRow;
  // The stub keeps any window from opening and records which one was asked for.
  const open = vi.spyOn(GameGlobal.viewer, 'open').mockReturnValue(null);
  const enough = (...costs: [number, number][]) => bags().hasAllCosts(costs, true);
  // An empty list of costs, exactly the 5 coins owned, and a need of 0 for something not owned are
  // all enough.
  expect([enough(), enough([1002, 5]), enough([340001, 0])]).toEqual([true, true, true]);

  items[1002] = { ...coins, sources: [22] };
  // Both costs are short here, 5 of 6 coins and 0 of 1 of the other item, yet just the first opens
  // a window. The plain hasEnough call opens none, which is why a single call is recorded below.
  expect([enough([1002, 6], [340001, 1]), bags().hasEnough(340001, 1)]).toEqual([false, false]);
  expect(open.mock.calls).toEqual([['ITEM_FROM', 1002, undefined, true]]);
  // Without sources there is no window to lead to, so a tip has to name the missing item.
  items[1002] = { ...coins, sources: [] };
  expect([enough([1002, 6]), game.tips()]).toEqual([false, ['铜贝不足']]);
});

test('items that running activities keep count like others', () => {
  startPlay();
  const activities = GameGlobal.system.getModel(SystemConst.SYSTEM_ID.ACTIVITY);
  const count = () => [40234, 40235].map(id => bags().getItemCount(id));
  expect(count()).toEqual([0, 0]);
  // These two items are not in the bag: their counts come straight from the activity's state,
  // tickets for the first id and coins for the second.
  activities.relicSearch = { actId: 1, tickets: 7, coins: 30 };
  expect(count()).toEqual([7, 30]);
});

test('the gallery knows what the player has had, and shows it at its best', () => {
  const game = startPlay();
  // Null means that the history has not arrived yet, which is not the same as an empty history.
  expect(bags().ownedEquipIds).toBeNull();
  game.reply(SC_BAG_HISTROY_GETTED_ITEMS, { ids: [300041, 54002] });
  expect(bags().ownedEquipIds).toEqual([300041, 54002]);

  const { itemId, count, equipInfo } = new BagPropItemData().initPreviewPreset(
    300041,
    PackageConst.BAG_KIND.TYPE_EQUIP,
  );
  // A preview needs no owned record: it is built at the highest level with a gem in each of the
  // four positions.
  expect([itemId, count, equipInfo.level]).toEqual([300041, 1, ConfigUtil.maxEquipLevel]);
  expect(equipInfo.gems.map(({ pos }) => pos)).toEqual([1, 2, 3, 4]);
});
