/** No button that looks ready is refused: neither to whoever has nothing left, nor in the middle of all that can be begun. */
import { expect, test, vi } from 'vitest';
import { CommonConst } from '#core/const/CommonConst';
import type { ViewId } from '#core/const/ViewConst';
import { ButtonWalk, doorTo, ways } from '#tests/ButtonWalk';
import { windows } from '#tests/gameWindows';
import { startOnDay } from '#tests/newcomer';
import { BagChange, MONEY } from '../../server/shop/BagChange.ts';
import { DayCount } from '../../server/world/time/DayCount.ts';

const { SOURCE_GM } = CommonConst.ITEM_SOURCE;

test.each([
  ['on the third day', 3, 80],
  ['on the ninth day', 9, 210],
  ['as the veteran', 0, 0],
])('with neither money nor attempts, %s', async (_, day, stage) => {
  const counts = DayCount.prototype as unknown as { today(): { used: number; bought: number } };
  vi.spyOn(counts, 'today').mockReturnValue({ used: 1000, bought: 0 });
  const inWorld = await startOnDay(day, stage);
  const { role, settle } = inWorld;
  const things = Object.entries(role.state.bag).map(([id, count]) => [Number(id), Number(count)] as const);
  new BagChange(role, SOURCE_GM).take(things.filter(([, count]) => count > 0)).tell();
  await settle();
  const walk = new ButtonWalk(inWorld);
  await walk.round(ways);
  expect(walk.faults).toEqual([]);
});

/** They belong to the road into the game, to games of their own, and to the screen. */
const ELSEWHERE = /CREATE_|LOGIN|LOADING|^MINI_|^BATTLE_UI|^MAIN_|CHAT_BUTTON/;
/** The game opens them only with something to claim or to decide, which their samples don't bring along. */
const NEEDS_SOMETHING: readonly ViewId[] = [
  ...(['BOX_REWARD_UI', 'CARBON_INVASION_FIRST_UI', 'CARBON_RELIC_REWARD', 'CARBON_STONE_REWARD'] as const),
  ...(['GARDEN_FISH_GET_VIEW', 'GARDEN_FISH_OP_VIEW', 'GARDEN_FISH_SELL_VIEW', 'MAIL_INFO_VIEW'] as const),
  ...(['MEAT_PIGEON_FIGHT_ARTIFACT_VIEW', 'MEAT_PIGEON_INIT_CHOOSE_VIEW', 'SPECIAL_GIFT_VIEW'] as const),
  ...([
    'BOAT_CHARTER',
    'CARBON_CLOUD_BOSS_UI',
    'DEVIL_PALACE_REBORN_VIEW',
    'PLANES_DAY_REWARD_VIEW',
  ] as const),
  ...(['TEAM_FUBEN_CHOOSE_HERO_UI', 'TEAM_FUBEN_ROOM_UI', 'UNIVERSE_JOB_OPERATE_VIEW'] as const),
  // With a piece that the player doesn't own, and while their activity is over.
  ...(['EQUIP_FUMO_VIEW', 'EQUIP_TUOYIN_VIEW', 'ITEM_INFO_POPUI', 'MJ_RECHARGE_VIEW'] as const),
  ...(['ALIEN_INVASION_ENT_VIEW', 'TRIAL_BEHELP_VIEW', 'TRIAL_FINDINFO_VIEW'] as const),
];
const all = (Object.keys(windows) as ViewId[]).filter(
  id => !ELSEWHERE.test(id) && !NEEDS_SOMETHING.includes(id),
);

const PARTS = 3;
test.each([...Array(PARTS).keys()])(
  'with works, journeys and places held, and limits reached: windows %i',
  async part => {
    const inWorld = await startOnDay(0, 0);
    const change = new BagChange(inWorld.role, SOURCE_GM);
    change.add(Object.keys(MONEY).map(id => [Number(id), 1e8] as const)).tell();
    await inWorld.settle();
    const walk = new ButtonWalk(inWorld);
    const doors = all.filter((_, i) => i % PARTS === part).map(doorTo);
    // The first taps begin what is under way at the second.
    await walk.round(doors);
    await walk.round(doors);
    expect(walk.faults).toEqual([]);
  },
);
