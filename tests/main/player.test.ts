/*
 * Checks what a player owns, how levels and notices are told, and how profiles and role cards of
 * other players are kept, first in the client and then on the server. The client tests start a
 * game with startPlay, feed it server messages through game.reply, and read the result from the
 * feature models, from the event bus by way of listen(), or from game.sent. The server tests turn
 * this round: a real server runs, and a GameClient sends requests and waits for the replies. They
 * share server, veteran and told, which are set before each test, and the server is closed after
 * it.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { carbon, heroes, house, player, playerCtrl, union } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { holyBeasts } from '#data/messages/fuben/holyBeasts';
import { building } from '#data/messages/main/house';
import { player as messages } from '#data/messages/main/player';
import { hero, item, lineupHero } from '#data/messages/Records';
import { Image } from '#engine';
import { HolyData } from '#game/model/fuben/HolyData';
import { MainScene } from '#game/scene/MainScene';
import { OWN_ROLE, type PlayOptions, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { GameClient } from '#tests/server/GameClient';
import { heroes as allHeroes } from '../../data/tables/hero/heroes.ts';
import { mayEarnLook } from '../../server/account/EarnedLooks.ts';
import { gainExp } from '../../server/account/player.ts';
import { type GameServer, startServer } from '../../server/GameServer.ts';
import { addHero } from '../../server/hero/HeroRoster.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';
import { readTable } from '../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { PROPERTY: P } = PlayerConst;
const { FEATURE_ID } = SystemConst;
const { SOURCE_SHOP_BUY, SOURCE_RED_RAIN } = CommonConst.ITEM_SOURCE;
const M = MessageConst;

type Game = ReturnType<typeof startPlay>;

/**
 * Plays a change of one property as the server tells it. Strings and numbers travel in different
 * messages, so the type of the value picks the message. The value is the new amount and not the
 * difference: with 100 owned, a value of 130 is a gain of 30.
 */
function change(game: Game, id: number, value: number | string, reason: number = SOURCE_SHOP_BUY): void {
  if (typeof value === 'string') game.reply(ID.SC_STR_PLAYER_ATTR, { reason, changes: [{ id, value }] });
  else game.reply(ID.SC_PLAYER_ATTR, { reason, changes: [{ id, value }] });
}

/** Whatever is told on the event bus from now on, with its values. */
function listen(): unknown[][] {
  // The array that is returned goes on filling, so a test calls listen() after its setup and reads
  // the array after the step in question. Events from before the call are not in it.
  const told: unknown[][] = [];
  // The method is taken off its object here, so the wrapper has to hand the messager back as
  // "this" when it passes an event on.
  const { dispatch } = GameGlobal.messager;
  // An event is noted before it is passed on. If a listener dispatches another one in turn, that
  // one stands behind its cause, and the expected lists below rely on this order.
  GameGlobal.messager.dispatch = (event, ...values) => {
    told.push([event, ...(values as unknown[])]);
    dispatch.call(GameGlobal.messager, event, ...values);
  };
  return told;
}

// ---- what the player owns

test('every price is compared with what the player owns, wherever that is kept', () => {
  // Three of the amounts lie in fields of the role and one in the bag. The last item is owned
  // nowhere and must count as 0, not as undefined.
  const game = startPlay({ role: { resource1001: 500, resource1018: 60, resource210235: 9 } });
  // The two stacks of item 200229 have different uids, and the amount is their sum: 5 + 2 = 7.
  game.reply(ID.SC_BAG_DATA_LIST, {
    bags: [{ kind: 1, items: [itemRecord(200229, 5), { ...itemRecord(200229, 2), uid: 1 }] }],
  });
  const owned = (id: number) => player().getResourceAmount(id);
  expect([1001, 1018, 210235, 200229, 340001].map(owned)).toEqual([500, 60, 9, 7, 0]);

  // Removal goes by uid and not by item, so only the stack of 5 disappears and 2 are left. The new
  // item arrives in the same message.
  game.reply(ID.SC_BAG_DATA_UPDATE, {
    kind: 1,
    reason: SOURCE_SHOP_BUY,
    changed: [itemRecord(340001, 3)],
    removed: [itemRecord(200229, 5).uid],
  });
  expect([200229, 340001].map(owned)).toEqual([2, 3]);

  // The currency of the union counts only for a member: with 40 noted but no union id the amount
  // is 0, and as soon as the id is set it is 40.
  union().personalUnionCurrency = 40;
  expect(owned(1006)).toBe(0);
  union().ownUnion.id = 3;
  expect(owned(1006)).toBe(40);

  // Between a restart and the next role there is nobody who could own anything.
  player().roleInfo = null;
  // Without a role even the bag and the union, which still hold something, give 0.
  expect([1001, 1006, 200229].map(owned)).toEqual([0, 0, 0]);
});

// Each row gives the new value, the field that keeps it and the exact events in their order. The
// role begins with 100 jade, so 130 is told as 30 and 60 as -40. Some events carry the difference
// and others only the property, and a privilege level is told to nobody.
test.each<[what: string, id: number, value: number | string, field: string, told: unknown[][]]>([
  ['jade', P.PRO_PLAYER_GOLD, 130, 'resource1001', [[M.PLAYER_DATA_CHANGE, P.PRO_PLAYER_GOLD, 30]]],
  ['jade spent', P.PRO_PLAYER_GOLD, 60, 'resource1001', [[M.PLAYER_DATA_CHANGE, P.PRO_PLAYER_GOLD, -40]]],
  ['experience', P.PRO_PLAYER_EXP, 40, 'exp', [[M.PLAYER_DATA_CHANGE, P.PRO_PLAYER_EXP]]],
  ['a level', P.PRO_PLAYER_LEV, 31, 'level', [[M.PLAYER_DATA_CHANGE, P.PRO_PLAYER_LEV]]],
  [
    ...(['prestige', P.PRO_PRESTIGE, 5, 'resource1009'] as const),
    [[M.PLAYER_SKILLPOINT_DATA_CHANGE], [M.PLAYER_DATA_CHANGE, P.PRO_PRESTIGE]],
  ],
  [
    ...(['stamina', P.PRO_FORAGE, 5, 'resource1018'] as const),
    [[M.SHOW_GET_TIPS, 1018, 5], [M.PLAYER_DATA_CHANGE, P.PRO_FORAGE, 5], [M.CARBON_CHECK_SHINE]],
  ],
  [
    ...(['spirit water', P.PRO_PLAYER_LINGYE, 5, 'resource1021'] as const),
    [
      [M.PLAYER_LINGYE_DATA_CHANGE, 5],
      [M.PLAYER_DATA_CHANGE, P.PRO_PLAYER_LINGYE],
    ],
  ],
  ['a privilege level', P.PRO_VIP, 4, 'vipLevel', []],
  ['a payment', P.PRO_PAY_TOTAL, 648, 'rechargeTotal', [[M.RECHARG_CHANGE]]],
  ['a share', P.PRO_PLAYER_SHARE_REWARD, '1700000000', 'shareClaimTime', [[M.SHARE_DATA_CHANGE]]],
  ['any other currency', P.PRO_CLOUD_COIN, 8, 'resource1020', [[M.PLAYER_DATA_CHANGE]]],
])('the server changes %s', (_, id, value, field, expected) => {
  const game = startPlay({ role: { resource1001: 100 } });
  const told = listen();
  change(game, id, value);
  // The time of a share arrives as a string of seconds and is kept as a number of milliseconds:
  // '1700000000' becomes 1700000000000. The other fields keep the value as it came.
  const factor = field === 'shareClaimTime' ? 1000 : 1;
  expect((player() as unknown as Record<string, number>)[field]).toBe(Number(value) * factor);
  expect(told).toEqual(expected);
});

test('the player reads of gains and not of what was spent', () => {
  const game = startPlay();
  const gains = vi.spyOn(GameGlobal.tips, 'tipGain');
  change(game, P.PRO_PLAYER_COIN, 800);
  change(game, P.PRO_PLAYER_COIN, 300);
  // The first change leads from 0 to 800 and is shown as a gain of 800. The second leads down to
  // 300, a loss of 500, and adds no call.
  expect(gains.mock.calls).toEqual([[1002, 800]]);
});

test('a red packet from the sky tells what it has held before the money counts', () => {
  const game = startPlay({ role: { resource1001: 100 } });
  const told = listen();
  change(game, P.PRO_PLAYER_GOLD, 108, SOURCE_RED_RAIN);
  // The packet held 108 - 100 = 8. Its event must be the first one, ahead of whatever tells that
  // the amount of jade has changed.
  expect(told[0]).toEqual([M.GET_PACKET_GOLD, 1001, 8]);
});

test('properties of other features reach their models, if these have something to keep them in', () => {
  const game = startPlay();
  change(game, P.PRO_WEST_POACHAR_ID, 3);
  change(game, P.PRO_LEGION_LEVEL, 9);
  change(game, P.PRO_GUILD_CONTRIBUTE, 7);
  // There are no holy data and no union yet, so the three changes are dropped without an error:
  // the level stays 1 and the contribution 0.
  expect([carbon().holyData, union().ownUnion.level, union().personalUnionCurrency]).toEqual([null, 1, 0]);

  // Now both models have a place for the values, and the same messages as before get through.
  carbon().holyData = new HolyData(blank(holyBeasts.SC_CARBON_HOLY_DATA));
  union().ownUnion.id = 3;
  change(game, P.PRO_WEST_POACHAR_ID, 3);
  change(game, P.PRO_LEGION_LEVEL, 9);
  change(game, 6001, 12);
  change(game, P.PRO_HERO_SELECT_RATE, '1');
  change(game, P.PRO_HERO_SET_RATE, '');
  expect(carbon().holyData?.boss?.id).toBe(3);
  expect([union().ownUnion.level, carbon().propertyMap[6001]]).toEqual([9, 12]);
  expect([heroes().heroFlag, heroes().heroSetting]).toEqual([true, -1]);
});

// ---- levels and notices

test('logins and new levels go on, whatever becomes of the report to the publisher', () => {
  // Both reports throw, but the spies note the call before that, so the test can see that a report
  // was tried and that the game went on in spite of it.
  const fail = () => {
    throw new Error('The host has no network');
  };
  const [loginComplete, playerLevelUp] = [vi.fn(fail), vi.fn(fail)];
  const game = startPlay({ role: { resource1003: 5 }, sdk: { loginComplete, playerLevelUp } });
  expect(loginComplete).toHaveBeenCalledWith(expect.objectContaining({ roleId: OWN_ROLE, boundBalance: 5 }));
  expect(GameGlobal.director.currentScene).toBeInstanceOf(MainScene);
  const told = listen();
  game.reply(ID.SC_PLAYER_LEVEL_UP, { level: 31, maxExp: 900 });
  expect([player().level, player().maxExp]).toEqual([31, 900]);
  expect(playerLevelUp).toHaveBeenCalledWith(expect.objectContaining({ roleId: OWN_ROLE, level: 31 }));
  // A level-up message tells two events, the change of the property first. A plain change of the
  // level property, as in the table above, tells only that first one, so whoever waits for
  // PLAYER_LEVEL_CHANGE hears nothing of it.
  expect(told).toEqual([[M.PLAYER_DATA_CHANGE, P.PRO_PLAYER_LEV], [M.PLAYER_LEVEL_CHANGE]]);
});

// The limit lies between stages 15 and 16. The last row stands at 16 as well, so there it is the
// restricted mode alone that holds the offer back.
test.each<[who: string, options: PlayOptions, stage: number, offered: boolean]>([
  ['players beyond the first stages', {}, 16, true],
  ['new players', {}, 15, false],
  ['players in restricted mode', { settings: { restricted: true } }, 16, false],
])('the first offer to %s', (_, options, stage, offered) => {
  const game = startPlay(options);
  // The stage has to be known before the window message arrives, because the offer is decided when
  // that message is handled.
  game.reply(ID.SC_DUP_INFO_LIST, {
    battleType: BattleConst.BATTLE_TYPE.Campaign,
    finished: false,
    entries: [{ entryId: stage, progress: 0 }],
  });
  const told = listen();
  game.reply(ID.SC_AUTO_WINDOW, { showExtraEntries: 0, firstChargeNotice: 1 });
  expect(told.some(([event]) => event === M.AUTO_MONTH_CARD)).toBe(offered);
});

// What is stored is the name of the role with the number of a day behind it. The role of the bench
// is 叶凡 on day 0, so only '叶凡0' counts as the same visit; another day or another name makes the
// notice news.
test.each([
  ['the same player on the same day', '叶凡0', false],
  ['the same player on another day', '叶凡7', true],
  ['somebody else', '石昊0', true],
])('notices of the last visit when %s has come back', (_, last, isNews) => {
  startPlay({ storage: { lastRole: last } });
  expect(house().mineNoticePending).toBe(isNews);
});

test('a step of the spirit gathering that can be paid for is news once a day', () => {
  const game = startPlay({
    role: { resource1022: 200 },
    open: [FEATURE_ID.BUILD_TECH],
    now: '2024-05-20T12:00',
  });

  // Nothing is known of the steps yet, so there is no news, and by now they have been asked for
  // exactly once.
  expect(player().checkDailyBuildNotice()).toBe(false);
  expect(game.sent(ID.CS_JULINGCHI_STEPINFO_REQUEST)).toHaveLength(1);

  // A building of type 3 at level 1, a step at level 0 and the 200 of resource 1022 from the setup
  // together make a step that can be paid for.
  house().setBuildings({ buildings: [blank(building, { type: 3, level: 1 })] });
  game.reply(ID.SC_JULINGCHI_STEP_LISTDATA, { steps: [{ type: 1, level: 0 }] });
  // The flag is already stored when the list of steps has come in, before the next check reads it.
  expect(game.storage.get('buildNoticeFlag')).toBe('1');
  expect(player().checkDailyBuildNotice()).toBe(true);
  // The window of the steps notes the day on which it was looked at.
  game.storage.set('buildNoticeDate', '2024420');
  // The stored day joins year, month and day without padding, and the month counts from zero: 20
  // May 2024 gives 2024, 4 and 20. It equals the day of the game, so the notice is silent.
  expect(player().checkDailyBuildNotice()).toBe(false);
});

// ---- other players

const heroAt = (lineupPosition: number, configId: number) =>
  blank(lineupHero, { lineupPosition, heroData: blank(hero, { instanceId: lineupPosition, configId }) });

/**
 * The heroes come in the order 3, 1, 2 on purpose, so that sorting has something to do. In the
 * positions of the equipment the hundreds name the hero and the rest the slot: 104 is slot 4 of
 * hero 1, and 301 is slot 1 of hero 3.
 */
const profileOf = (roleId: number) =>
  blank(messages.SC_OTHER_PLAYER.profile, {
    roleId,
    roleName: '素衣问剑',
    level: 168,
    modelPair: [1, 2],
    heroes: [heroAt(3, 55006), heroAt(1, 52111), heroAt(2, 55021)],
    equipment: [
      { lineupPosition: 104, propInfo: blank(item, { itemId: 300044 }) },
      { lineupPosition: 301, propInfo: blank(item, { itemId: 300041 }) },
    ],
  });

test('a profile shows the line-up in its order, each hero with what it wears', () => {
  const game = startPlay();
  game.reply(ID.SC_OTHER_PLAYER, { profile: profileOf(9) });
  const profile = playerCtrl().getOtherPlayer(9);
  // Sorted by position the heroes are 52111, 55021 and 55006. The first of the line-up bears the
  // name of the player, and the others have their own.
  expect(profile?.heroes.map(({ heroData }) => heroData.name)).toEqual(['素衣问剑', '金乌', '红绫']);
  expect(profile?.heroes.map(({ equipSlots }) => Object.keys(equipSlots))).toEqual([['4'], [], ['1']]);
});

test('a profile adds up what all divine weapons of the line-up give', () => {
  const game = startPlay();
  // The first row of the table serves as the example, so no id is written down here. The defaults
  // keep the destructuring from failing if the table is empty.
  const [[id, row] = []] = Object.entries(ConfigUtil.getTable('ARTIFACT_FIG') ?? {});
  const propInfo = blank(item, { itemId: Number(id) });
  // The same weapon is worn by heroes 1 and 2, so its first attribute must be counted twice.
  const artifacts = [101, 201].map(lineupPosition => ({ lineupPosition, propInfo }));
  game.reply(ID.SC_OTHER_PLAYER, { profile: { ...profileOf(9), artifacts } });
  const [attr, value] = row?.attrs[0] ?? [0, 0];
  // Without this check a value of 0 would let the next comparison pass as 0 = 2 * 0 and prove
  // nothing.
  expect(value).toBeGreaterThan(0);
  expect(playerCtrl().getOtherPlayer(9)?.artifactAttrTotals[attr]).toBe(2 * value);
});

test('a profile is asked for when it is missing or old, and the old one shows until the answer comes', () => {
  const game = startPlay();
  // The third argument allows a request to the server. Without it getOtherPlayer only looks at
  // what is already known, which is why the next line sends nothing.
  const ask = () => playerCtrl().getOtherPlayer(9, 8, true);
  expect(playerCtrl().getOtherPlayer(9)).toBeUndefined();
  expect(ask()).toBeUndefined();
  expect(game.sent(ID.CS_LOOK_OTHER_PLAYER)).toEqual([{ playerId: 9, serverId: 8 }]);

  game.reply(ID.SC_OTHER_PLAYER, { profile: profileOf(9) });
  const first = ask();
  // A profile is still fresh after exactly 10000 ms, and one millisecond later it is old. Both
  // sides of the limit are tried, and only the second one sends another request.
  game.wait(10_000);
  expect(first?.isFresh()).toBe(true);
  ask();
  expect(game.sent(ID.CS_LOOK_OTHER_PLAYER)).toHaveLength(1);
  game.wait(1);
  // The old object itself comes back while the new request is under way, so a window has something
  // to show in the meantime.
  expect(ask()).toBe(first);
  expect(game.sent(ID.CS_LOOK_OTHER_PLAYER)).toHaveLength(2);

  const told = listen();
  game.reply(ID.SC_OTHER_PLAYER, { profile: profileOf(9) });
  expect(told[0]).toEqual([M.PLAYER_CACHE_DATA_CHANGE, 9]);
  // An answer puts a new object in place of the old one and does not write into it, so whoever
  // holds the old profile keeps it as it was.
  expect(ask()).not.toBe(first);
});

test('the own profile has the same form, and nobody is asked for it', () => {
  const game = startPlay({ role: { profileValue: 5000 } });
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: [heroAt(1, 52011), heroAt(2, 55006)] });
  // This answer carries the own id but a foreign name and foreign heroes. None of it may show
  // below: name, power and heroes come from the own models.
  game.reply(ID.SC_OTHER_PLAYER, { profile: profileOf(OWN_ROLE) });
  const profile = playerCtrl().getOtherPlayer(OWN_ROLE, 0, true);
  expect(profile).toMatchObject({ roleName: '叶凡', power: 5000, unionName: '', figureKind: 1 });
  expect(profile?.heroes.map(({ heroData }) => heroData.name)).toEqual(['叶凡', '红绫']);
  expect(game.sent(ID.CS_LOOK_OTHER_PLAYER)).toEqual([]);
});

// A server number such as 10008 is shortened to 8. Further dots belong to the name and stay, an
// alias without a server is kept as it is, and a missing one is made up from server 0 and the
// name.
test.each([
  ['S10008.青禾', 'S8.青禾'],
  ['S8.a.b', 'S8.a.b'],
  ['青禾', '青禾'],
  [undefined, 'S0.青禾'],
])('the alias %s is kept as %s', (alias, kept) => {
  startPlay();
  expect(playerCtrl().cacheRoleName(9, '青禾', 2, 30, alias)).toEqual({
    name: '青禾',
    sex: 2,
    level: 30,
    alisName: kept,
  });
  // What is not known this time stays.
  expect(playerCtrl().cacheRoleName(9, '青禾')).toMatchObject({ sex: 2, level: 30 });
});

test('the title above a player is not that on his card', () => {
  startPlay();
  const [above, onCard] = [new Image(), new Image()];
  const card = { rid: 5, ch_model_id: 10_001, bk_model_id: 10_002, face_model_id: 0, like_count: 0 };
  player().storeRoleCard(card);
  player().fillRoleBadges(5, above, onCard);
  // The first image takes ch_model_id and the second bk_model_id. Two different numbers make sure
  // that a mix-up would be noticed.
  expect([above.source, onCard.source]).toEqual(['title_10001_png', 'title_10002_png']);
});

test('a role card is asked for once', () => {
  const game = startPlay();
  const card = { rid: 9, like_count: 12, ch_model_id: 0, bk_model_id: 0, face_model_id: 55006 };
  player().requestRoleCard(9, 8);
  game.reply(ID.SC_PLAYER_SPECIA_BACK, card);
  const told = listen();
  player().requestRoleCard(9, 8);
  // The second request is answered from memory, but with the same event as a real answer, so the
  // caller needs no separate way for a card that is already known.
  expect(told).toEqual([[M.PLAYER_SPECIA_UPDATE, card]]);
  expect(game.sent(ID.CS_PLAYER_SPECIAL_INFO)).toEqual([{ rid: 9, sid: 8 }]);
});

// ---- the server

const OLD = 8;
let server: GameServer;
let veteran: GameClient;
/**
 * The replies to the login of the veteran. Client tests above have local variables of the same
 * name, which have nothing to do with this one.
 */
let told: GameClient['replies'];
/** Of the residents, by name. */
const idOf = (name: string, home = OLD) =>
  server.world.roles.find(({ state }) => state.name === name && state.server === home)?.state.id ?? 0;

describe('on the server', () => {
  // The tests below move the clock, rewrite roles and spend items, so each one gets a server
  // started anew and a fresh login.
  beforeEach(async () => {
    server = await startServer({ root: 'tests', log: () => {} });
    veteran = new GameClient(server);
    told = await veteran.enter('veteran', OLD);
  });
  afterEach(() => server.close());

  test('role, open features and bag come before the end of the login', () => {
    const ids = told.map(({ id }) => id);
    for (const id of [ID.SC_PLAYER_BASE_DATA, ID.SC_SYSTEM_OPEN_LIST, ID.SC_BAG_DATA_LIST]) {
      expect(ids).toContain(id);
    }
    // The client may take the end message as a sign that the rest is there, so nothing of the
    // login may follow it.
    expect(ids.at(-1)).toBe(ID.SC_PLAYER_BASE_DATA_END);
  });

  test.each([
    ['素衣问剑', true, true],
    ['孤鸿踏雪', false, false],
  ])('%s can be looked up', async (name, hasGuild, isWellEquipped) => {
    await veteran.send(ID.CS_LOOK_OTHER_PLAYER, { playerId: idOf(name), serverId: OLD });
    const { profile } = await veteran.next(ID.SC_OTHER_PLAYER);
    expect([profile.roleName, profile.unionName !== '']).toEqual([name, hasGuild]);
    const worn = [profile.equipment, profile.talismans, profile.fateStars, profile.gods, profile.relics];
    // False only means that at least one of the five lists is empty, not that the player wears
    // nothing.
    expect(worn.every(list => list.length > 0)).toBe(isWellEquipped);
  });

  test('players of other servers take a while, and unknown ones are refused', async () => {
    const start = performance.now();
    // The same name also lives on server 24, and idOf would look on server 8 without the second
    // argument.
    const far = idOf('素衣问剑', 24);
    await veteran.send(ID.CS_LOOK_OTHER_PLAYER, { playerId: far, serverId: 24 });
    await veteran.send(ID.CS_LOOK_OTHER_PLAYER, { playerId: 5, serverId: OLD });
    // The refusal of the second request is read first, and the profile from the far server after
    // it. The time is measured by the real clock, so this test does take more than a second.
    expect((await veteran.next(ID.SC_SYS_ERROR)).code).toBe(4104);
    expect((await veteran.next(ID.SC_OTHER_PLAYER)).profile.roleId).toBe(far);
    expect(performance.now() - start).toBeGreaterThan(1000);
  });

  test('a player can be liked once a day', async () => {
    const rid = idOf('素衣问剑');
    const like = () => veteran.send(ID.CS_SEND_UPVOTE, { rid, sid: OLD });
    const before = server.world.roles.find(({ state }) => state.id === rid)?.state.likes.received ?? 0;
    await like();
    expect(await veteran.next(ID.SC_UPVOTE_BACK)).toEqual({ rid, like_count: before + 1 });
    expect((await veteran.next(ID.SC_UPVOTE_SELF)).likeTimes).toBe(9);
    await like();
    // The second like of the day is refused and must not count. The sum at the end proves it:
    // before + 2 and not before + 3.
    expect((await veteran.next(ID.SC_SYS_ERROR)).code).toBe(4106);
    // Setting the clock to midnight begins a new day, which makes the same player likeable again.
    server.switches.clock({ time: '00:00' });
    await like();
    expect((await veteran.next(ID.SC_UPVOTE_BACK)).like_count).toBe(before + 2);
  });

  test('players can be blocked, and heard again', async () => {
    const [friend, blocked] = [idOf('素衣问剑'), idOf('寒江横舟')];
    const lists = async () => {
      const { friends, blacklist } = await veteran.next(ID.SC_GET_FRIEND_INFO);
      return [friends, blacklist].map(list => list.map(({ id }) => id));
    };
    const other = idOf('紫烟流霞');
    await veteran.send(ID.CS_ADD_BLACKLIST, { id: friend, name: '素衣问剑' });
    // Whoever is blocked goes to the end of the blacklist and does not stand among the friends.
    expect(await lists()).toEqual([[other], [blocked, friend]]);
    await veteran.send(ID.CS_REMOVE_BLACKLIST, { id: blocked });
    expect(await lists()).toEqual([[other], [friend]]);
  });

  test('a look that the player has can be worn, and others see it', async () => {
    const FRAME = 70004;
    await veteran.send(ID.CS_HERO_DECORATE_MOUNT, { id: 1 });
    // Look 1 is not among those the veteran has, so it is refused and nothing is put on.
    expect((await veteran.next(ID.SC_SYS_ERROR)).code).toBe(4107);
    await veteran.send(ID.CS_HERO_DECORATE_MOUNT, { id: FRAME });
    const { frames } = await veteran.next(ID.SC_HERO_DECORATE_UPDATE);
    expect(frames.filter(({ isuse }) => isuse).map(({ id }) => id)).toEqual([FRAME]);
    await veteran.send(ID.CS_LOOK_OTHER_PLAYER, { playerId: idOf('墨池听雨'), serverId: OLD });
    expect((await veteran.next(ID.SC_OTHER_PLAYER)).profile.lookPartId).toBe(FRAME);
  });

  test('a look that is earned comes with the next answer', async () => {
    const [role] = server.world.rolesOf('veteran');
    if (!role) throw new Error('The veteran is not there');
    const frame = 70001;
    // The frame is taken away first, so if it is there at the end it was earned just now. Level 19
    // with a million experience on top is sure to bring a new level.
    role.state.looks.owned = role.state.looks.owned.filter(look => look !== frame);
    role.state.player.level = 19;
    gainExp(role, 1e6);
    // The like itself does not matter here. The role was changed behind the back of the client,
    // and some request is needed whose answer brings the looks along.
    await veteran.send(ID.CS_SEND_UPVOTE, { rid: idOf('素衣问剑'), sid: OLD });
    const { frames } = await veteran.next(ID.SC_HERO_DECORATE_UPDATE);
    expect(frames.map(({ id }) => id)).toContain(frame);
  });

  test('whoever has come as far as one can has every look that is won by deeds', async () => {
    const [role] = server.world.rolesOf('veteran');
    if (!role) throw new Error('The veteran is not there');
    const { state } = role;
    // The number of rows in a table serves as the furthest point that can be reached in it, so the
    // test keeps up when tables grow.
    const most = (table: Parameters<typeof readTable>[0]) => Object.keys(readTable(table)).length;
    state.looks.owned = [];
    state.tower.floor = most('TOWER_FIG');
    state.campaign.stage = most('CAMPAIGN_FIG') + 1;
    state.cloud.topLayer = most('NORTHING_DUP_FIG');
    state.arena.best = 1;
    state.friends.friends = server.world.roles.slice(0, 10).map(({ state: { id } }) => id);
    for (const { id } of allHeroes) addHero(role, id);
    // The state was written directly, without the steps of play that lead to a look, so the check
    // for earned looks is asked for by hand.
    mayEarnLook(role);
    await veteran.send(ID.CS_SEND_UPVOTE, { rid: idOf('素衣问剑'), sid: OLD });
    await veteran.next(ID.SC_HERO_DECORATE_UPDATE);
    const FROM_THE_CONTEST = 70007;
    // Rows of type 6 and rows with a need are left out; what remains has to be won by deeds. A new
    // look that none of the deeds above can win would turn up in this list and fail the test.
    const missing = Object.entries(readTable('DECORATE_FIG')).filter(
      ([id, { need, type }]) => type !== 6 && !need && !state.looks.owned.includes(Number(id)),
    );
    expect(missing.map(([id]) => Number(id))).toEqual([FROM_THE_CONTEST]);
  });

  test('a new name costs a card, and a bad one nothing', async () => {
    const cards = () => server.world.rolesOf('veteran')[0]?.state.bag[209901];
    const before = cards() ?? 0;
    await veteran.send(ID.CS_REQUEST_RENAME, { name: '素衣问剑' });
    expect((await veteran.next(ID.SC_SYS_ERROR)).code).toBe(4110);
    // The name belongs to a resident already. The refusal comes before payment, so the number of
    // cards is the same as at the start.
    expect(cards()).toBe(before);
    await veteran.send(ID.CS_REQUEST_RENAME, { name: '听雨楼主' });
    // The count in the message is what is left in the bag, not what was taken.
    expect(await veteran.next(ID.SC_BAG_DATA_UPDATE)).toMatchObject({ changed: [{ count: before - 1 }] });
    expect(await veteran.next(ID.SC_STR_PLAYER_ATTR)).toMatchObject({ changes: [{ value: '听雨楼主' }] });
  });
});
