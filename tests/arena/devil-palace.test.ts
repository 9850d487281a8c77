/** The windows of the palace of silence: how one walks there, who is seen, what is refused before it is asked. */
import { beforeEach, describe, expect, test } from 'vitest';
import { battles, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { devilPalace } from '#data/messages/arena/devilPalace';
import type { DisplayNode } from '#engine';
import type { PalaceWalk } from '#game/view/arena/palace/PalaceWalk';
import type { MapPopup } from '#game/view/common/map/MapPopup';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
const { SC_MAP_OTHERS_INFO, SC_PALACE_BARRIER_INFO, SC_PALACE_SELF_INFO } = devilPalace;
/**
 * Replies about the map carry this id, except SC_MAP_OTHER_MOVE, which names a floor instead.
 */
const MAP = 100_103;
/**
 * Values of a unit's status. A change to FIGHTING shows stateImg and bars an attack, a change to
 * BEATEN hides the sign again.
 */
const [FREE, FIGHTING, BEATEN] = [1, 2, 3];
/**
 * All the jade the player starts with. It is enough to ask for the first revival below, but not
 * for the one after seven revivals.
 */
const JADE_PRICE = 20;

type Unit = Partial<Record<'status' | 'x' | 'y', number>>;
/**
 * Fields that are not named here are filled by blank from the shape of the message. Because more
 * is spread last, it wins over the defaults. The default spot 1024, 1024 is the middle of the
 * ground, which measures 2048 each way.
 */
const unit = (roleId: number, more: Unit = {}) =>
  blank(SC_MAP_OTHERS_INFO.self, {
    roleId,
    serverId: 8,
    name: `${roleId}`,
    status: FREE,
    x: 1024,
    y: 1024,
    ...more,
  });

let game: ReturnType<typeof startPlay>;
// Every test gets a game of its own with a fixed clock, so requests, tips and open windows do not
// carry over from one test to the next.
beforeEach(() => {
  game = startPlay({
    now: '2026-01-03 19:10',
    role: { resource1001: JADE_PRICE },
    open: [SystemConst.FEATURE_ID.DEVILPALACE],
  });
});

/**
 * Whole seconds, the unit of reviveTime, endTime and expiresAt. It is a function because waiting
 * in a test moves the time on.
 */
const now = () => Math.floor(Date.now() / 1000);
type Self = Parameters<typeof blank<typeof SC_PALACE_SELF_INFO>>[1];
/**
 * A reviveTime of 1 lies long in the past, so by default he is alive, and the palace stays open
 * for another 3000 seconds. Each call tells a full record: what an earlier call set and this one
 * does not name falls back to these defaults.
 */
const tellSelf = (more: Self = {}) =>
  game.reply(
    ID.SC_PALACE_SELF_INFO,
    blank(SC_PALACE_SELF_INFO, { reviveTime: 1, endTime: now() + 3000, ...more }),
  );

/** The window has members that only it needs itself. */
type Inside = Skin<'DevilPalaceSkin'> & {
  walk: PalaceWalk;
  own: DisplayNode;
  crowd: { pool: { all: readonly (DisplayNode & { stateImg: DisplayNode })[] } };
  monsters: { all: readonly DisplayNode[] };
  boxes: { all: readonly (DisplayNode & { boxImg: DisplayNode })[] };
  boss: DisplayNode;
  popup: MapPopup;
};

/**
 * Plays the server's part of an entrance: his own state, then the people on the map, then the
 * floor. The last one comes without monsters, so tests that need some send it again. After two
 * frames the entry window must have given way to the palace.
 */
function enter(floor = 1, others: ReturnType<typeof unit>[] = [], own: Unit = {}): Inside {
  game.open('DEVIL_PALACE_ENTER_UI');
  tellSelf();
  game.reply(ID.SC_MAP_OTHERS_INFO, { mapId: MAP, self: unit(OWN_ROLE, own), units: others });
  game.reply(ID.SC_PALACE_BARRIER_INFO, blank(SC_PALACE_BARRIER_INFO, { floor }));
  game.frames(2);
  expect(GameGlobal.viewer.getView('DEVIL_PALACE_ENTER_UI')).toBeUndefined();
  return GameGlobal.viewer.getView('DEVIL_PALACE_UI') as unknown as Inside;
}

describe('the ground', () => {
  /** Of the figure's feet on the screen, and of the ground's corner. */
  const places = ({ mapGrp, own }: Inside) => {
    const feet = own.toStage(100, 160);
    return [feet.x, feet.y, mapGrp.x, mapGrp.y].map(Math.round);
  };
  // The size of the screen. With a ground of 2048 each way, its corner can move from 0 to 750 -
  // 2048 = -1298 across and to 1334 - 2048 = -714 down.
  const [width, height] = [750, 1334];

  // The ground keeps him in the middle until one of its edges is reached. For 1000, 1000 the
  // corner lies at 375 - 1000 = -625 and 667 - 1000 = -333. For x = 200 it would be 175, which is
  // cut to 0, so his feet stand at 200. For 1900, 1740 it stops at -1298, -714, which puts them at
  // 602, 1026. The way to y = 10 ends at the wall, at 600.
  test.each([
    [
      'from the upper left corner into the middle',
      [200, 620],
      [1000, 1000],
      [width / 2, height / 2, -625, -333],
    ],
    ['from the middle to the left edge', [1024, 1024], [200, 1024], [200, height / 2, 0, -357]],
    ['to the lower right corner', [1024, 1024], [1900, 1740], [602, 1026, width - 2048, height - 2048]],
    ['no further than to the walls', [1024, 1024], [1024, 10], [width / 2, 600, -649, 0]],
  ] as const)('he walks %s', (_, [x, y], [toX, toY], expected) => {
    const palace = enter(1, [], { x, y });
    palace.walk.walkTo(toX, toY);
    // Long enough for the longest of these ways, so the places are read after he has arrived and
    // not on the way.
    game.wait(20_000);
    expect(places(palace)).toEqual(expected);
  });

  test('ways that are broken off again and again never lead him off the screen', () => {
    const palace = enter(1, [], { x: 200, y: 1000 });
    // Each pair is a target x and the milliseconds until the next order. As y stays 1000
    // throughout, he goes back and forth on one line, and only x has to be checked.
    const ways = [
      [1600, 3700],
      [870, 1300],
      [730, 1300],
      [450, 1500],
      [1500, 1300],
    ] as const;
    for (const [x, time] of ways) {
      palace.walk.walkTo(x, 1000);
      game.wait(time);
      expect(places(palace)[0]).toBeGreaterThan(0);
      expect(places(palace)[0]).toBeLessThan(width);
    }
  });

  test('the server hears where he goes, every four seconds at most, and nothing before the first way', () => {
    const palace = enter();
    const sent = () => game.sent(ID.CS_MAP_MOVE_REQUEST).length;
    // Standing still for longer than the four seconds between two messages must not send one
    // either.
    game.wait(5000);
    expect(sent()).toBe(0);
    // Eight ways of one second each, turning between 1700 and 300 so that he is under way all the
    // time. At one message in four seconds, eight calls of walkTo lead to two messages.
    for (let second = 0; second < 8; second++) {
      palace.walk.walkTo(second % 2 ? 300 : 1700, 1000);
      game.wait(1000);
    }
    expect(sent()).toBe(2);
  });
});

test('as many as the screen can bear are seen; who leaves makes room, and one who fights is not attacked', () => {
  // One more than the 60 figures that are shown. The ids run from 100 to 160.
  const people = Array.from({ length: 61 }, (_, i) => unit(100 + i));
  const palace = enter(2, people);
  const seen = () => palace.crowd.pool.all.length;
  expect(seen()).toBe(60);
  // With 100 gone and 300 come, there are 61 people again, and still 60 are seen.
  game.reply(ID.SC_MAP_OTHER_LEAVE_REQUES, { mapId: MAP, roleId: 100 });
  game.reply(ID.SC_MAP_OTHER_ENTER, { mapId: MAP, unit: unit(300) });
  expect(seen()).toBe(60);
  // Since 100 has left, the first figure is that of 101, and the updates below name 101 to reach
  // it.
  const [first] = palace.crowd.pool.all;
  const touch = () => first?.emit('touchBegin', { id: 0, stageX: 0, stageY: 0 });
  touch();
  // The popup was opened while 101 was still free. The state must therefore be looked at twice:
  // when the button of the popup is tapped, and when a figure is touched. Each of them brings one
  // tip.
  game.reply(ID.SC_MAP_OTHER_UPDATE, { mapId: MAP, roleId: 101, unit: unit(101, { status: FIGHTING }) });
  expect(first?.stateImg.visible).toBe(true);
  // Somebody else was faster than the player's choice.
  palace.popup.firstBtn.emit('tap');
  touch();
  expect(game.tips()).toEqual(['对方正在战斗中', '对方正在战斗中']);
  game.reply(ID.SC_MAP_OTHER_UPDATE, { mapId: MAP, roleId: 101, unit: unit(101, { status: BEATEN }) });
  expect(first?.stateImg.visible).toBe(false);
  const at = first?.x ?? 0;
  const move = { roleId: 101, x: 1224, y: 1024 };
  // The player is on floor 2, so a move on floor 1 must leave the figure where it is, although the
  // roleId fits.
  game.reply(ID.SC_MAP_OTHER_MOVE, { moves: [{ ...move, floor: 1 }] });
  game.wait(500);
  expect(first?.x).toBe(at);
  game.reply(ID.SC_MAP_OTHER_MOVE, { moves: [{ ...move, floor: 2 }] });
  game.wait(2000);
  expect(first?.x).toBe(at + 200);
});

test('he walks to monsters before he attacks them, and strikes their lord from where he stands', () => {
  const palace = enter(2);
  // It stands 200 to the right of the player's place at 1024, so there is a way to go before the
  // fight.
  const monster = { id: 5, x: 1224, y: 1024, status: FREE, monsterId: 650_005 };
  game.reply(ID.SC_PALACE_BARRIER_INFO, { floor: 2, monsters: [monster] });
  expect(palace.boss.visible).toBe(false);
  game.reply(ID.SC_PALACE_BOSS_INFO, { bossId: 650_001, hp: 1 });
  expect(palace.boss.visible).toBe(true);
  // Requests of type 1 are left out; a monster shows as type 41 and the lord as type 42 with
  // bossFlag 1.
  const fights = () =>
    game
      .sent(ID.CS_BATTLE_CAMPAIGN)
      .flatMap(({ bossFlag, id, type }) => (type > 1 ? [[type, id, bossFlag]] : []));
  // The first tap brings up the popup, and its button begins the attack. The wait between them
  // lets the popup appear. Monsters and their lord listen to a tap, other players to touchBegin.
  const attack = (figure?: DisplayNode) => {
    figure?.emit('tap', { id: 0, stageX: 0, stageY: 0 });
    game.wait(300);
    game.tap(palace.popup.firstBtn);
  };
  attack(palace.monsters.all[0]);
  // The button only sets him on his way. The request follows when he has arrived, which the next
  // two seconds cover.
  expect(fights()).toEqual([]);
  game.wait(2000);
  expect(fights()).toEqual([[41, 5, 0]]);
  // No waiting here: the request must be there as soon as the button is tapped.
  attack(palace.boss);
  expect(fights()).toEqual([
    [41, 5, 0],
    [42, 650_001, 1],
  ]);
});

test('the list of those who carry boxes leaves out the player himself, and a robbery begins there', () => {
  const { attackGrp, bottomGrp } = enter(2, [unit(100), unit(101, { status: FIGHTING })]);
  // The box runs out in 60 seconds, which the first cell shows as 00:01:00.
  tellSelf({ items: [{ itemId: 210_241, expiresAt: now() + 60 }] });
  game.frames(2);
  const carried = bottomGrp.carriedList.cellAt(0) as unknown as Skin<'PalaceCarriedSkin'>;
  expect(carried.timeLbl.text).toBe('00:01:00');
  const holder = (roleId: number, value: number) => ({ roleId, value, serverId: 8, name: `${roleId}` });
  // His own entry drops out although it has the highest value, and so does 102 with a value of 0.
  // That leaves 101 and 100, in the order in which they came.
  const entries = [holder(OWN_ROLE, 4), holder(101, 3), holder(100, 2), holder(102, 0)];
  game.reply(ID.SC_PALACE_BOX_RANK_INFO, { entries });
  game.frames(3);
  const rows = attackGrp.attackList.items as typeof entries;
  expect(rows.map(({ roleId }) => roleId)).toEqual([101, 100]);
  const rob = (row: number) =>
    game.tap((attackGrp.attackList.cellAt(row) as unknown as Skin<'PalaceHolderSkin'>).attackBtn);
  // Row 0 is 101, who came in fighting, so there is a tip and no request. Row 1 is 100, who is
  // free.
  rob(0);
  expect(game.tips()).toEqual(['对方正在战斗中']);
  rob(1);
  expect(game.sent(ID.CS_BATTLE_CAMPAIGN).at(-1)).toMatchObject({ type: 43, id: 100 });
});

test('a touch picks up a box, as long as there is room for it', () => {
  const palace = enter(2);
  game.reply(ID.SC_PALACE_BARRIER_BOX_INFO, { boxes: [{ id: 7, x: 1024, y: 1000 }] });
  const [box] = palace.boxes.all;
  const touch = () => game.tap(box?.boxImg as DisplayNode);
  touch();
  expect(game.sent(ID.CS_PALACE_COLLECT_BOX_REQUEST)).toEqual([{ boxId: 7 }]);
  // Four boxes fill him up. The box on the ground is still there, as the server has not answered
  // the first touch, so the second one ends in the tip and the count of requests stays at 1.
  tellSelf({ items: [1, 2, 3, 4].map(() => ({ itemId: 210_241, expiresAt: now() + 60 })) });
  touch();
  expect([game.tips(), game.sent(ID.CS_PALACE_COLLECT_BOX_REQUEST).length]).toEqual([['携带的宝匣已满'], 1]);
});

test('each tab tells of its own ranking and day', () => {
  const ranks = game.open('DEVIL_PALACE_RANK_VIEW');
  // The two rankings differ in ownValue alone, 3 and 2, which tells whose numbers the window is
  // showing.
  const ranking = (value: number) => ({ ownRank: 1, ownValue: value, entries: [] });
  const shown = () => (ranks.ownList.items[0] as { value: number }).value;
  // Asks for nothing but a tabBar, so that it serves the ranking window as well as the one with
  // the rewards.
  const choose = (view: { tabBar: Skin<'DevilPalaceRankSkin'>['tabBar'] }, index: number) => {
    const tab = view.tabBar.cellAt(index);
    if (tab) game.tap(tab);
  };
  game.reply(ID.SC_PALACE_GROUP_RANK_INFO, ranking(3));
  game.reply(ID.SC_PALACE_LAST_RANK_INFO, ranking(2));
  // The first tab shows the last ranking and has asked for it on opening. The group's ranking is
  // asked for when its tab is chosen.
  expect([shown(), game.sent(ID.CS_PALACE_LAST_RANK_REQUEST).length]).toEqual([2, 1]);
  choose(ranks, 1);
  expect([shown(), game.sent(ID.CS_PALACE_GROUP_RANK_REQUEST).length]).toEqual([3, 1]);
  ranks.close();

  const rewards = game.open('DEVIL_PALACE_REWARD_VIEW');
  // A reward is a pair of item and amount, and this reads the amount of the first one.
  const jade = () => (rewards.rewardScroller.rewardList.items[0] as { rewards: number[][] }).rewards[0]?.[1];
  // Sundays bring half as much again, and come first.
  expect(jade()).toBe(750);
  choose(rewards, 1);
  expect(jade()).toBe(500);
});

test('the way up takes 50 points', () => {
  const palace = enter();
  // The limit itself is enough: 49 points give a tip and send nothing, 50 send the request.
  tellSelf({ floorPoints: 49 });
  game.tap(palace.nextBtn);
  expect([game.tips(), game.sent(ID.CS_DEVIL_PALACE_NEXT)]).toEqual([['积分不足，无法前往下一层'], []]);
  tellSelf({ floorPoints: 50 });
  game.tap(palace.nextBtn);
  expect(game.sent(ID.CS_DEVIL_PALACE_NEXT)).toHaveLength(1);
});

test('a fall is told with all news of him until he is alive again, even when the last second was missed', () => {
  const palace = enter(2);
  const view = () => GameGlobal.viewer.getView('DEVIL_PALACE_REBORN_VIEW');
  const reviveTime = now() + 30;
  // News of a reviveTime that lies ahead opens the window by itself; nothing else is called for
  // it.
  tellSelf({ reviveTime });
  const dead = view();
  expect(dead?.timeLbl.text).toBe('30 秒');
  if (dead) game.tap(dead.rebornBtn);
  expect(game.sent(ID.CS_PALACE_CLEAR_REBORNCD_REQUEST)).toHaveLength(1);
  // The window is closed by hand each time, so that the next check can only find one that was
  // opened anew.
  dead?.close();
  tellSelf({ reviveTime, score: 5 });
  expect(view()?.timeLbl.text).toBe('30 秒');
  view()?.close();
  // Whoever wants to walk is told again.
  palace.walk.walkTo(300, 1000);
  expect([palace.walk.isWalking, view()?.timeLbl.text]).toEqual([false, '30 秒']);
  view()?.close();
  // A new time with seven revivals behind him. The refusal is expected as a lack of jade, and the
  // count of requests stays at the 1 from before.
  const later = now() + 40;
  tellSelf({ reviveTime: later, rebornCount: 7 });
  // No row of the table tells the price of the eighth time.
  const again = view();
  if (again) game.tap(again.rebornBtn);
  expect([game.tips(), game.sent(ID.CS_PALACE_CLEAR_REBORNCD_REQUEST).length]).toEqual([
    ['仙玉不足，无法立即复活'],
    1,
  ]);
  // Two seconds more than the 40 he has to wait, so the end is passed and not hit exactly.
  game.wait(42_000);
  expect(view()).toBeUndefined();
  // The default reviveTime of 1 tells that he is alive, and then the same way as before is walked.
  tellSelf();
  palace.walk.walkTo(300, 1000);
  expect(palace.walk.isWalking).toBe(true);
});

// The ways out are functions because this table is built before beforeEach has started a game.
test.each([
  ['he leaves', () => game.reply(ID.SC_MAP_OTHER_LEAVE_REQUES, { mapId: MAP, roleId: OWN_ROLE })],
  [
    'the server does not know him there',
    () => game.reply(ID.SC_SYS_ERROR, { kind: 1, code: 808, request: ID.CS_MAP_MOVE_REQUEST, args: [] }),
  ],
])('he is back in the hub when %s', (_, leave) => {
  enter();
  // The first way out names OWN_ROLE, so it is about him only if the player really has this id.
  expect(player().roleId).toBe(OWN_ROLE);
  leave();
  game.frames(2);
  const { viewer } = GameGlobal;
  expect([viewer.getView('DEVIL_PALACE_UI'), viewer.getView('UNIVERSE_MAIN_WIN')]).toEqual([
    undefined,
    expect.anything(),
  ]);
});

test('nobody leaves in the middle of a battle', () => {
  enter();
  const ask = game.open('MAP_OUT_TIP_VIEW');
  // A battle is now running, so the yes of the window must end in a tip and send no request to
  // leave.
  battles().isIdleBattle = false;
  game.tap(ask.yesBtn);
  expect([game.tips(), game.sent(ID.CS_PALACE_EXIT_REQUEST)]).toEqual([['战斗结束后才能离开'], []]);
});

test('rewards that can be claimed come first, those that were claimed last', () => {
  enter();
  // With 130 points, 20, 60 and 120 are reached, and reward 1, the one for 20 points, is already
  // claimed. So 60 and 120 come first with status 2, those still out of reach follow with 1, and
  // 20 stands last with 0.
  tellSelf({ score: 130, claimedRewards: [1] });
  const { rewardScroller } = game.open('DEVIL_SCORE_REWAED_VIEW', 1);
  const rows = rewardScroller.rewardList.items as { pointnum: number; status: number }[];
  expect(rows.map(({ pointnum, status }) => [pointnum, status])).toEqual([
    [60, 2],
    [120, 2],
    ...[200, 300, 450, 650, 900].map(points => [points, 1]),
    [20, 0],
  ]);
  const first = rewardScroller.rewardList.cellAt(0) as unknown as Skin<'RewardRowSkin'>;
  game.tap(first.claimBtn);
  // The first row stands for 60 points, which is reward 2: the id must follow the reward and not
  // its place in the sorted list.
  expect(game.sent(ID.CS_PALACE_GET_SCORE_REWARD_REQUEST)).toEqual([{ rewardId: 2 }]);
});
