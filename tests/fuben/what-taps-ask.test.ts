/** What the windows of the run ask the server for, where a wrong request would cost the player something. */
import { ServerConst } from '#core/const/ServerConst';
import { asks } from '#tests/asks';

const ID = ServerConst.MESSAGE_ID;
const [LOCK, REFRESH, CLAIM] = [4, 5, 4];

const run = { currentChapterId: 101, passedLevels: 1, maxPassedChapterId: 101, gauge: 90, blessingState: 1 };
const state = { [ID.SC_MEAT_PIGEON_INFO]: { ...run, coins: 900 } };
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
for (const [purse, type] of MINE_GOODS.entries()) {
  const mine = { role: { resource1001: 1000 }, state: { [ID.SC_CARBON_STONE_INFO]: { stoneC: 100 } } };
  const tap = [`purseGrp${purse}`, 'ITEM_FROM.buyGrp.confirmBtn'];
  asks('STONE_VIEW', { ...mine, tap }, ID.CS_CARBON_STONE_BUY_SOLDIER, { type, number: 1 });
}
