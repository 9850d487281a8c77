/** What the windows of the run ask the server for, where a wrong request would cost the player something. */
import { GardenConst } from '#data/const/GardenConst';
import { ServerConst } from '#data/const/ServerConst';
import { asks } from '#tests/players/asks';
import { itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
/**
 * LOCK and CLAIM are both 4, but they belong to different messages: one to the shop, the other to
 * the blessing.
 */
const [LOCK, REFRESH, CLAIM] = [4, 5, 4];

const run = { currentChapterId: 101, passedLevels: 1, maxPassedChapterId: 101, gauge: 90, blessingState: 1 };
const state = { [ID.SC_MEAT_PIGEON_INFO]: { ...run, coins: 900 } };
/**
 * The taps are done one after the other: the tab has to bring up the shop before its buttons can
 * be reached.
 */
const inShop = (button: string) => ({ state, tap: ['tabBar.1', `contentGrp.1.${button}`] });
const order = (opType: number) => ({ opType, opParam: 0, heroList: [] });
asks('MEAT_PIGEON_PLAY_MAIN_VIEW', inShop('lockBtn'), ID.CS_MEAT_PIGEON_SHOP_OP, order(LOCK));
asks(
  'MEAT_PIGEON_PLAY_MAIN_VIEW',
  inShop('refreshGrp.refreshBtn'),
  ID.CS_MEAT_PIGEON_SHOP_OP,
  order(REFRESH),
);

const blessing = { opType: CLAIM, opParam: 0 };
asks('MEAT_PIGEON_BLESSING_VIEW', { state, tap: 'claimBtn' }, ID.CS_MEAT_PIGEON_ZHUFU, blessing);

/** What is bought for the mine, by the place of its purse. */
const MINE_GOODS = [1, 3, 2];
// The place of a purse does not give its type: purse 0 buys type 1, purse 1 buys type 3 and purse
// 2 buys type 2. Counting up from the place would buy the wrong goods for the last two.
for (const [purse, type] of MINE_GOODS.entries()) {
  const mine = { role: { resource1001: 1000 }, state: { [ID.SC_CARBON_STONE_INFO]: { stoneC: 100 } } };
  // The purse opens a second window, and the request goes out when that one is confirmed.
  const tap = [`purseGrp${purse}`, 'ITEM_FROM.buyGrp.confirmBtn'];
  asks('STONE_VIEW', { ...mine, tap }, ID.CS_CARBON_STONE_BUY_SOLDIER, { type, number: 1 });
}

const { SELL, SELL_FROM_BOWL } = GardenConst.FISHING_ACT;
const [FISH, WEIGHT, UID] = [12, 1500, 7];
const sale = { args: [FISH, WEIGHT] as [number, number], tap: 'sellBtn' };
asks('GARDEN_FISH_SELL_VIEW', sale, ID.CS_GARDEN_FISH_OP, { opType: SELL, opParam: 0 });
/**
 * The third argument makes the difference. With a uid the fish comes from the bowl and is named in
 * the request; without one it is the fresh catch, and the parameter stays 0.
 */
const fromBowl = { ...sale, args: [FISH, WEIGHT, UID] as [number, number, number] };
asks('GARDEN_FISH_SELL_VIEW', fromBowl, ID.CS_GARDEN_FISH_OP, { opType: SELL_FROM_BOWL, opParam: UID });

const [CHEST, KEY] = [103, 40_364];
const keys = { [ID.SC_BAG_DATA_LIST]: { bags: [{ kind: 1, items: [itemRecord(KEY, 2)] }] } };
/**
 * The first button sends the parameter 1, although the bag holds two keys.
 */
const plainly = { state: keys, args: [CHEST] as [number], tap: 'doubleGrp.firstGrp.openBtn' };
asks('GARDEN_BOX_OPEN_VIEW', plainly, ID.CS_GARDEN_EVENT, { eventId: CHEST, eventParam: 1 });

const gathered = (progress: number) => ({
  state: { [ID.SC_GARDEN_MAP_INFO]: { level: 1, tasks: [{ id: 101, progress }] } },
  args: [1] as [number],
  tap: 'taskList.0.boxGrp',
});
const claimed = { opType: GardenConst.TASK_ACT.CLAIM, taskId: 101 };
asks('GARDEN_TASK_VIEW', gathered(99), ID.CS_GARDEN_TASK, claimed);
// With nothing gathered, the tap on the box is given no request to expect.
asks('GARDEN_TASK_VIEW', gathered(0), ID.CS_GARDEN_TASK);
