/** Profiles of players, the heroes in them, and what the own player looks like. */
import { expect, test, vi } from 'vitest';
import { PlatformConst } from '#core/const/PlatformConst';
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { RecordOf, Replies } from '#data/messages/Messages';
import { chat as friendMessages, person } from '#data/messages/main/chat';
import { looks } from '#data/messages/main/looks';
import { player as messages } from '#data/messages/main/player';
import { god, guardMonster, hero, lineupHero, relic, totem } from '#data/messages/Records';
import type { DisplayNode, Image, ItemRenderer, List } from '#engine';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import type { HeroInfoItemRenderer } from '#game/view/per/HeroInfoItemRenderer';
import type { PersonalItemRenderer } from '#game/view/per/PersonalItemRenderer';
import { leftSince, living } from '#tests/bench/leftovers';
import { OWN_ROLE, type PlayOptions, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { GameClient } from '#tests/server/GameClient';
import { startServer } from '../../server/GameServer.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const { FEATURE_ID } = SystemConst;
const OTHER = 9;

type Game = ReturnType<typeof startPlay>;
type Profile = RecordOf<typeof messages.SC_OTHER_PLAYER.profile>;

/**
 * Position, slot and instance id get the same number, so a hero can be found by any of them.
 * Whatever is given in grown comes last and wins, even over the configId.
 */
const heroAt = (lineupPosition: number, configId: number, grown: Partial<RecordOf<typeof hero>> = {}) =>
  blank(lineupHero, {
    lineupPosition,
    formationSlot: lineupPosition,
    heroData: blank(hero, { instanceId: lineupPosition, level: 80, configId, ...grown }),
  });

/**
 * In lineupData the index stands for the hero and the value for his place, so [1, 2] puts the
 * first hero on place 1 and the second on place 2. Fields in more replace whole fields; a list
 * given there is not merged with the one here.
 */
const profileOf = (more: Partial<Profile> = {}): Profile =>
  blank(messages.SC_OTHER_PLAYER.profile, {
    roleId: OTHER,
    roleName: '素衣问剑',
    level: 80,
    figureKind: 2,
    figureClass: 1,
    modelPair: [0, 0],
    heroes: [heroAt(1, 52111), heroAt(2, 55006)],
    lineupData: [1, 2],
    ...more,
  });

/**
 * Plays the answer of the server. Given before a window opens, it makes the profile known in
 * advance; given afterwards, it fills the open window.
 */
const answer = (game: Game, more?: Partial<Profile>) =>
  game.reply(ID.SC_OTHER_PLAYER, { profile: profileOf(more) });

const tellFriends = (game: Game, told: Partial<Replies[typeof ID.SC_GET_FRIEND_INFO]>) =>
  game.reply(ID.SC_GET_FRIEND_INFO, blank(friendMessages.SC_GET_FRIEND_INFO, told));

/**
 * A node may be visible itself and still be hidden by a parent, so the whole lineage is looked at,
 * and a node that is not on the stage does not count.
 */
const isSeen = (node: DisplayNode): boolean => Boolean(node.stage) && node.lineage().every(n => n.visible);

/** The labels of the buttons among these that the player sees. */
const seen = (buttons: readonly (DisplayNode & { label?: string })[]) =>
  buttons.filter(isSeen).map(({ label }) => label);

/**
 * The caller names the type of the renderer, and nothing checks it at run time. A wrong type shows
 * only when a field turns out to be missing.
 */
const cell = <Cell extends ItemRenderer>(list: List, index: number) => list.cellAt(index) as unknown as Cell;

// ---- the profile

test.each<[string, PlayOptions, string[]]>([
  ['the page', {}, ['更换形象', '查看阵容', '音效', '设置', '切换账号']],
  [
    'a mini game, which has an account of its own',
    { settings: { platform: PlatformConst.PLATFORM.WX } },
    ['更换形象', '查看阵容', '音效', '设置'],
  ],
  [
    'a host with a page of help',
    { settings: { contactText: 'help.txt' } },
    ['更换形象', '查看阵容', '音效', '设置', '切换账号', '联系客服'],
  ],
])('the own profile on %s', (_, options, controls) => {
  const game = startPlay(options);
  // 123456 is 12.3456万 and is shown with two decimals, rounded up to 12.35.
  game.reply(ID.SC_UPVOTE_SELF, { likeCount: 123_456, likeTimes: 3 });
  const view = game.open('PERSONAL_NEW_VIEW');
  const { headChangeBtn, addFriendBtn, blockBtn, lineupBtn, soundBox } = view;
  const { settingBtn, accountBtn, contactBtn } = view;
  const all = [
    headChangeBtn,
    addFriendBtn,
    blockBtn,
    lineupBtn,
    soundBox,
    settingBtn,
    accountBtn,
    contactBtn,
  ];
  // The labels come in the order of the array above and not in that of the screen. The buttons to
  // befriend or block are in the array too, so the test notices if they show up on the own
  // profile.
  expect(seen(all)).toEqual(controls);
  expect([view.nameLbl.text, view.likeLbl.text]).toEqual(['叶凡 ♂', '12.35万']);
  // Neither a rank nor a floor has been told, so both lines fall back to their texts for players
  // without one.
  expect([view.arenaLbl.text, view.towerLbl.text]).toEqual(['竞技场：5000名以外', '镇妖塔：未镇守楼层']);
  // The own profile is put together from what the client knows already, so neither the profile nor
  // the role card is requested.
  expect([game.sent(ID.CS_LOOK_OTHER_PLAYER), game.sent(ID.CS_PLAYER_SPECIAL_INFO)]).toEqual([[], []]);
});

test('players see their exact level, and how far the next one is', () => {
  const game = startPlay({ role: { level: 31, exp: 40, maxExp: 900 } });
  expect(game.open('PERSONAL_NEW_VIEW').levelLbl.text).toBe('角色等级：31级　经验 40/900');
});

test('hosts with a button of their own lay it over the profile while that is on top', () => {
  const calls: unknown[][] = [];
  const game = startPlay({
    settings: { platform: PlatformConst.PLATFORM.DY_BR },
    sdk: { placeHostButton: (...call) => calls.push(call) },
  });
  const view = game.open('PERSONAL_NEW_VIEW');
  // The button of the host is not placed at the moment of opening. The 250 ms give the window time
  // to do so.
  game.wait(250);
  // The host needs a point of the stage, so the spot (35, 80) inside the settings button is
  // converted.
  const { x, y } = view.settingBtn.toStage(35, 80);
  expect(calls.at(-1)).toEqual([true, x, y]);
  game.open('HEAD_CHANGE_WIN');
  // Another window on top hides the button at once, without a wait, and the last place is passed
  // along with it.
  expect(calls.at(-1)).toEqual([false, x, y]);
  game.open('PERSONAL_NEW_VIEW');
  game.wait(250);
  expect(calls.at(-1)).toEqual([true, x, y]);
  game.open('PERSONAL_NEW_VIEW', OTHER);
  game.wait(250);
  // The profile of somebody else has no place for this button, so it is hidden, with zeros for the
  // place.
  expect(calls.at(-1)).toEqual([false, 0, 0]);
  game.open('PERSONAL_NEW_VIEW');
  game.wait(250);
  GameGlobal.viewer.closeAll();
  // Closing while the button is shown must take it away at once, or it would stay on top of the
  // game.
  expect(calls.at(-1)).toEqual([false, 0, 0]);
});

// Blocking and friendship are separate: a blocked stranger can still be asked to be a friend, and
// a friend can still be blocked. In war only the line-up is left.
test.each<[string, { friends?: number[]; blocked?: number[]; hideSocial?: boolean }, string[]]>([
  ['a stranger', {}, ['屏蔽', '加为好友', '查看阵容']],
  ['a friend', { friends: [OTHER] }, ['屏蔽', '查看阵容']],
  ['somebody blocked', { blocked: [OTHER] }, ['取消屏蔽', '加为好友', '查看阵容']],
  ['an enemy in war', { hideSocial: true }, ['查看阵容']],
])('the profile of %s', (_, { friends = [], blocked = [], hideSocial = false }, controls) => {
  const game = startPlay();
  const people = (ids: number[]) => ids.map(id => blank(person, { id }));
  // Both lists are told before the window opens, so that the buttons are right from the start.
  tellFriends(game, { friends: people(friends), blacklist: people(blocked) });
  const view = game.open('PERSONAL_NEW_VIEW', OTHER, false, '8', 0.8, 0, hideSocial);
  answer(game);
  game.frames();
  expect(seen([view.headChangeBtn, view.blockBtn, view.addFriendBtn, view.lineupBtn])).toEqual(controls);
  // The server number went in as the string '8' and must go out as the number 8.
  expect(game.sent(ID.CS_LOOK_OTHER_PLAYER)).toEqual([{ playerId: OTHER, serverId: 8 }]);
});

test('whoever was asked to be a friend need not be asked again, until he has refused', () => {
  const game = startPlay();
  // Closes the window and opens it anew, so the button that is returned shows what is remembered
  // outside the window and not what an old view still displays.
  const visit = () => {
    GameGlobal.viewer.close('PERSONAL_NEW_VIEW', true);
    const { addFriendBtn } = game.open('PERSONAL_NEW_VIEW', OTHER);
    answer(game);
    game.frames();
    return addFriendBtn;
  };
  game.tap(visit());
  expect(game.sent(ID.CS_ADD_FRIEND)).toEqual([{ ids: [OTHER] }]);
  const again = visit();
  // The request outlives the window it was made in: the new button is disabled and says that the
  // player has been asked.
  expect([again.label, again.enabled]).toEqual(['已申请', false]);
  game.reply(ID.SC_NOTIFY_FRIEND_REPLY, { kind: 1, result: 0, name: '叶凡' });
  const refused = visit();
  expect([refused.label, refused.enabled]).toEqual(['加为好友', true]);
});

test('a player is blocked after a question, and heard again at once', () => {
  const game = startPlay();
  const view = game.open('PERSONAL_NEW_VIEW', OTHER);
  answer(game);
  game.frames();
  game.tap(view.blockBtn);
  game.frames();
  // The tap on the button only opens the question. The request goes out when that is confirmed.
  expect(game.sent(ID.CS_ADD_BLACKLIST)).toEqual([]);
  game.tap(GameGlobal.viewer.getView('ALERT_UI')?.confirmBtn as DisplayNode);
  expect(game.sent(ID.CS_ADD_BLACKLIST)).toEqual([{ id: OTHER, name: '素衣问剑' }]);

  // The new blacklist turns the same button into its opposite. The second tap sends its request
  // without a question, and with the id alone, while blocking also sends the name.
  tellFriends(game, { blacklist: [blank(person, { id: OTHER, name: '素衣问剑' })] });
  game.frames();
  game.tap(view.blockBtn);
  expect(game.sent(ID.CS_REMOVE_BLACKLIST)).toEqual([{ id: OTHER }]);
});

test('a profile that is known shows at once, stays as it is, and opens the line-up once', () => {
  const game = startPlay();
  answer(game, { level: 80, unionName: '凌霄阁', towerRecord: '160' });
  // After 20 seconds the profile is no longer fresh, but it is still shown as soon as the window
  // opens.
  game.wait(20_000);
  // The 7 at the end, where other tests give 0 or nothing, makes the window open the line-up by
  // itself.
  const view = game.open('PERSONAL_NEW_VIEW', OTHER, false, 0, 0.8, 7);
  expect([view.guildLbl.text, view.towerLbl.text]).toEqual(['仙盟：凌霄阁', '镇妖塔：第160层塔主']);
  const lineup = GameGlobal.viewer.getView('PERSONAL_BUZHEN_VIEW');
  expect(lineup?.nameLbl1.text).toBe('素衣问剑');
  lineup?.close();

  answer(game, { level: 81, unionName: '' });
  // The window keeps what it showed first. The later answer neither changes the guild nor opens
  // the line-up again after it was closed.
  expect(view.guildLbl.text).toBe('仙盟：凌霄阁');
  expect(GameGlobal.viewer.getView('PERSONAL_BUZHEN_VIEW')).toBeUndefined();
  // News of others do not matter here.
  answer(game, { roleId: OTHER + 1, unionName: '醉梦轩' });
  game.reply(ID.SC_PLAYER_SPECIA_BACK, {
    rid: OTHER + 1,
    like_count: 5,
    ch_model_id: 0,
    bk_model_id: 0,
    face_model_id: 0,
  });
  // The card that came belongs to role 10 and not to role 9, so its 5 likes must not appear here.
  expect(view.likeLbl.text).toBe('');
});

test('a profile shows the totem in use and the relics', () => {
  const game = startPlay();
  const view = game.open('PERSONAL_NEW_VIEW', OTHER);
  const totems = [2_000_001, 2_000_004].map(id => blank(totem, { id, stage: 6, level: 30 }));
  answer(game, { totemList: totems, currentTotemId: 2_000_004, relics: [blank(relic, { id: 2, star: 3 })] });
  // Two totems were told, but only the one named by currentTotemId is listed. It belongs to
  // somebody else, so nothing on it invites to raise it.
  expect(view.totemList.items).toMatchObject([{ id: 2_000_004, status: 2, upstar: 0, uplevel: false }]);
  expect(view.noTotemGrp.visible).toBe(false);
  game.frames();
  game.tap(cell(view.listTabs, 1));
  expect(cell<ItemRenderer & { nameLbl: { text: string } }>(view.heroList, 0).nameLbl.text).toBe('应龙逆鳞');
});

// There are at most five stars here. Levels beyond the fifth turn stars into great ones from the
// left: 7 = 5 + 2 gives two great stars and three plain ones.
test.each([
  [0, []],
  [3, ['break', 'break', 'break']],
  [7, ['break_great', 'break_great', 'break', 'break', 'break']],
])('a hero that broke through %i times', (breakLevel, stars) => {
  const game = startPlay();
  const view = game.open('PERSONAL_NEW_VIEW', OTHER);
  answer(game, { heroes: [heroAt(1, 55006, { breakLevel, star: 4 })] });
  const { nameLbl, starGrp } = cell<HeroInfoItemRenderer>(view.heroList, 0);
  expect(nameLbl.text).toBe('素衣问剑 ★4');
  // Unused stars stay in the group and are only hidden, and the group as a whole may be hidden
  // too, so both are checked before a star counts.
  const shown = starGrp.children.filter(star => star.visible && starGrp.visible) as Image[];
  expect(shown.map(({ source }) => source?.replace('_png', ''))).toEqual(stars);
});

test('a formation shows who stands where, and leaves out who does not fight', () => {
  const game = startPlay();
  // The spy sits on the prototype because the figures are created only when the formation opens.
  // The original method still runs.
  const playFigure = vi.spyOn(HeroAnim.prototype, 'playFigure');
  game.open('PERSONAL_NEW_VIEW', OTHER);
  // Read hero by hero: the first stands on place 5, the second has 0 and does not fight, and the
  // third stands on place 1. So place 2 is empty, and the first hero's name is under place 5.
  answer(game, {
    heroes: [heroAt(1, 52031), heroAt(2, 55006), heroAt(3, 55021)],
    lineupData: [5, 0, 1],
  });
  game.tap(GameGlobal.viewer.getView('PERSONAL_NEW_VIEW')?.lineupBtn as DisplayNode);
  const view = GameGlobal.viewer.getView('PERSONAL_BUZHEN_VIEW');
  const names = [view?.nameLbl1, view?.nameLbl2, view?.nameLbl5].map(label => label?.text);
  expect(names).toEqual(['金乌', '空位', '素衣问剑']);
  // The second kind of the player's own character.
  expect(playFigure.mock.calls.map(([figure]) => figure)).toEqual([52131, 55021]);
});

// ---- a hero of a profile

/** Opens the window of the first hero; gives the names in its places, kind by kind. */
function openHero(game: Game, more: Partial<Profile>, playerId = OTHER) {
  const profile = game.open('PERSONAL_NEW_VIEW', playerId);
  // The own profile is not requested, so there is nothing to answer, and more has no effect for
  // it.
  if (playerId === OTHER) answer(game, more);
  // The list needs its frames before the cell of the hero can be tapped, and the window of the
  // hero needs them again before its places can be read.
  game.frames();
  game.tap(cell<HeroInfoItemRenderer>(profile.heroList, 0).headImg);
  game.frames();
  const view = GameGlobal.viewer.getView('PERSONAL_HEROINFO_VIEW');
  if (!view) throw new Error('The hero did not open');
  const groups = view.groupList.children as (ItemRenderer & { itemList: List })[];
  const cells = groups.map(({ itemList }) => itemList.children as unknown as PersonalItemRenderer[]);
  // The names are read once, now, while the cells are the live renderers, which a test can look at
  // again later.
  return { view, cells, names: cells.map(group => group.map(({ nameLbl }) => nameLbl.text)) };
}

/**
 * Fate stars and souls carry their thing in a field named item, while equipment and mounts use
 * propInfo.
 */
const charm = (lineupPosition: number, itemId: number) => ({ lineupPosition, item: itemRecord(itemId) });

test('a hero shows all that it wears in its places', () => {
  // The hundreds of a position name the hero and the rest the place, so 102 is the second place of
  // hero 1 and 106 the sixth. The expected rows below show each thing at exactly that index.
  const { names, cells } = openHero(startPlay(), {
    heroes: [heroAt(1, 55006, { breakLevel: 3, talentLevel: 2 })],
    equipment: [{ lineupPosition: 102, propInfo: itemRecord(300072, 1, { level: 30, refine: 12, star: 4 }) }],
    mounts: [{ lineupPosition: 101, propInfo: itemRecord(320001) }],
    gods: [blank(god, { id: 3, templeSlot: 1, level: 1 })],
    guardMonsters: [blank(guardMonster, { id: 2, position: 2 })],
    fateStars: [charm(106, 330001)],
    // The last one lies in a place that the hero has not won yet.
    souls: [charm(103, 345001), charm(104, 345002)],
  });
  const none = '未佩戴';
  expect(names).toEqual([
    ['普通攻击', '丹凤朝阳', '连刃'],
    [none, '混沌佩+12', none, none],
    [none, '踏雪驹', '雷公'],
    [none, none, none, none],
    [none, none, none, none, none, '天枢'],
    [none, none, '龙魂', none, none, none],
  ]);
  // The refinement of 12 stands behind the name, but the level of 30 has a label of its own.
  expect(cells[1]?.[1]?.levelLbl.text).toBe('30');
});

test('the skills of a hero in the shape of another one say whose it is', () => {
  const { cells } = openHero(startPlay(), { heroes: [heroAt(1, 55006, { transformId: 2, talentLevel: 1 })] });
  const badges = cells[0]?.map(({ badgeImg }) => badgeImg.source);
  // Only the first two skills bear the badge; the third one comes from the talent and has none.
  // The number in the picture is not the transformId: 2 gives picture 7 here.
  expect(badges).toEqual(['transform_7_png', 'transform_7_png', '']);
});

test.each([
  ['without a talent', { configId: 53001, talentLevel: 5 }, 2],
  ['whose talent sleeps', { talentLevel: 0 }, 2],
  ['with a talent', { talentLevel: 1 }, 3],
])('skills of a hero %s', (_, grown, count) => {
  // A hero has two skills, and an awake talent adds a third. In the first row configId replaces
  // 55006 through grown, and that hero has no talent to add even at level 5.
  const { cells } = openHero(startPlay(), { heroes: [heroAt(1, 55006, grown)] });
  expect(cells[0]).toHaveLength(count);
});

test('only the own heroes have places that are still closed', () => {
  // Only the feature of the fate stars is open, so the fifth row says that nothing is worn, while
  // the rows of closed features say so. For other players those places are merely empty.
  const game = startPlay({ open: [FEATURE_ID.FATE_STAR] });
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: [heroAt(1, 52011)] });
  const { names } = openHero(game, {}, OWN_ROLE);
  expect(names.map(([first]) => first)).toEqual([
    '普通攻击',
    '未佩戴',
    '未开启',
    '未开启',
    '未佩戴',
    '未开启',
  ]);
});

test('the rarest things shine at once and every five seconds, and leave nothing behind', async () => {
  const game = startPlay();
  // Loading has to be finished before the count, or things that arrive late would look as if the
  // window had left them behind.
  await game.loaded();
  const before = living();
  const { cells } = openHero(game, {
    equipment: [
      { lineupPosition: 101, propInfo: itemRecord(300071) },
      { lineupPosition: 102, propInfo: itemRecord(300062) },
    ],
  });
  await game.loaded();
  // A group may be visible and still have nothing in it, so something shines only if there is an
  // effect inside as well.
  const shining = () => cells[1]?.map(({ effectGrp }) => effectGrp.visible && effectGrp.numChildren > 0);
  expect(shining()).toEqual([true, false, false, false]);
  // After 4 seconds the first effect is over, and one second later, 5 seconds after the start, the
  // next one begins.
  game.wait(4000);
  expect(shining()?.[0]).toBe(false);
  game.wait(1000);
  expect(shining()?.[0]).toBe(true);

  GameGlobal.viewer.closeAll();
  // The long wait lets timers that are still running come to their end. If one went on making
  // effects after the window had closed, they would be counted now.
  game.wait(30_000);
  expect(leftSince(before).filter(line => !line.includes('touch mask'))).toEqual([]);
});

// ---- looks

const look = (id: number, isuse = 0) => ({ id, isuse, ts: 0 });
/**
 * The message describes the looks as a whole, and kinds that are not given go out blank. A test
 * that adds one look therefore has to name the others of that kind again.
 */
const tellLooks = (game: Game, owned: Partial<RecordOf<typeof looks.SC_HERO_DECORATE_UPDATE>>) =>
  game.reply(ID.SC_HERO_DECORATE_UPDATE, blank(looks.SC_HERO_DECORATE_UPDATE, owned));

/**
 * Tabs count from 0: 1 leads to the frames, 2 to the titles and 3 to the figures that can be lent.
 * The frames afterwards let the chosen page fill its list.
 */
function openLooks(game: Game, tab: number) {
  const view = game.open('HEAD_CHANGE_WIN');
  game.tap(cell(view.tabBar, tab));
  game.frames();
  return view;
}

test('titles and halos come with their feature', () => {
  expect(startPlay().open('HEAD_CHANGE_WIN').tabBar.items).toHaveLength(2);
  const game = startPlay({ open: [FEATURE_ID.DECORATE] });
  expect(game.open('HEAD_CHANGE_WIN').tabBar.items).toHaveLength(4);
});

test('a frame is changed when the server says so', () => {
  const game = startPlay();
  tellLooks(game, { frames: [look(70001, 1), look(70002)] });
  const view = openLooks(game, 1);
  const { frameList, getLbl } = view.frameGrp;
  // The worn frame is chosen at the start, and since it is in use already there is no button to
  // use it.
  expect([frameList.selectedIndex, view.useBtn.visible]).toEqual([0, false]);

  // The third frame is not owned, so the window says how it is won and offers no button.
  game.tap(cell(frameList, 2));
  expect([getLbl.text, view.useBtn.visible]).toEqual(['镇妖塔第50层获得', false]);
  game.tap(cell(frameList, 1));
  game.frames();
  game.tap(view.useBtn);
  // The tap only sends the request. There is no message of success until the server confirms it
  // with new looks.
  expect([game.sent(ID.CS_HERO_DECORATE_MOUNT), game.tips()]).toEqual([[{ id: 70002 }], []]);

  tellLooks(game, { frames: [look(70001), look(70002, 1)] });
  expect([frameList.selectedIndex, view.useBtn.visible, game.tips()]).toEqual([1, false, ['更换成功']]);
  // Something won is no change.
  tellLooks(game, { frames: [look(70001), look(70002, 1), look(70003)] });
  // The list grew, but the worn frame is the same as before, so the number of messages stays at 1.
  expect(game.tips()).toHaveLength(1);
});

test('without a frame in use nothing is chosen', () => {
  const game = startPlay();
  tellLooks(game, { frames: [look(70001)] });
  const view = openLooks(game, 1);
  expect([view.frameGrp.frameList.selectedIndex, view.useBtn.visible]).toEqual([-1, false]);
});

test('a title is unlocked for exactly its price', () => {
  const game = startPlay({ open: [FEATURE_ID.DECORATE] });
  // Sends the whole bag, so own(10) later replaces the 9 and does not add to them.
  const own = (count: number) =>
    game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: 1, items: [itemRecord(203001, count)] }] });
  tellLooks(game, { titles: [look(10005), look(10002)] });
  own(9);
  const view = openLooks(game, 2);
  const { decorationList, totalLbl1 } = view.decorationGrp;
  const names = () => (decorationList.items as { name: string }[]).map(({ name }) => name);
  expect(names()).toEqual([
    '一方豪侠',
    '降妖伏魔',
    '初入仙途',
    '剑试天下',
    '名动九霄',
    '万仙来朝',
    '洞天福主',
  ]);
  // The title chosen at the start is one of the two owned, so it can be used and has no price.
  expect([view.useBtn.visible, view.unlockGrp.visible]).toEqual([true, false]);
  // The second attribute is the first one again.
  expect(totalLbl1.text).toBe('攻击+900\n生命+9000\n');

  decorationList.selectedIndex = 5;
  // The index is set by code here, so the event that a tap would cause is emitted by hand for the
  // window to take notice.
  decorationList.emit('change');
  game.frames();
  expect([view.useBtn.visible, view.unlockGrp.visible]).toEqual([false, true]);
  game.tap(view.unlockGrp.unlockBtn);
  // The price is 10, and with 9 the client refuses by itself and sends nothing.
  expect([game.tips(), game.sent(ID.CS_BAG_USE_BY_SYSID)]).toEqual([['名帖不足'], []]);
  own(10);
  game.tap(view.unlockGrp.unlockBtn);
  expect(game.sent(ID.CS_BAG_USE_BY_SYSID)).toEqual([{ sysId: 203001, count: 10, pos: 0 }]);

  tellLooks(game, { titles: [look(10005), look(10002), look(10006)] });
  // The chosen title is looked at by its id and not by its index, because the choice has to stay
  // with the title that was just unlocked.
  expect(decorationList.selectedItem).toMatchObject({ id: 10006, isHave: 1 });
  expect([view.useBtn.visible, view.unlockGrp.visible]).toEqual([true, false]);
});

test('a figure that was lent says how long it stays', () => {
  const game = startPlay({ open: [FEATURE_ID.DECORATE], now: '2024-05-20T12:00' });
  // The end is given in seconds, while Date.now() counts milliseconds. The 90 seconds from now
  // show as 00:01:30, and after a wait of 10 seconds 00:01:20 is left.
  const end = Math.floor(Date.now() / 1000) + 90;
  tellLooks(game, { halos: [], backdrops: [{ ...look(20002, 1), ts: end }] } as never);
  const view = openLooks(game, 3);
  const state = () =>
    cell<ItemRenderer & { stateLbl: { text: string } }>(view.decorationGrp.decorationList, 0).stateLbl.text;
  expect(state()).toBe('剩余 00:01:30');
  game.wait(10_000);
  expect(state()).toBe('剩余 00:01:20');
});

function openFigures(game: Game) {
  game.open('HEAD_CHANGE_WIN');
  // The panel of the figures lies inside a group of the window, as its first child, and the group
  // knows nothing of its type, hence the cast below.
  const panel = GameGlobal.viewer.getView('HEAD_CHANGE_WIN')?.figureGrp.childAt(0);
  return panel as import('#game/view/per/PersonalHeroAniView').PersonalHeroAniView;
}

test.each<[string, PlayOptions, number[], number, number[]]>([
  ['nothing but the own figure', {}, [], 0, [0]],
  ['a worn figure', {}, [55015, 55006], 3, [55006]],
  ['a hidden figure where rules are strict', { settings: { restricted: true } }, [55015], 0, [0]],
])('figures of a player with %s', (_, options, owned, tab, listed) => {
  const game = startPlay(options);
  // Only 55006 can be the worn figure, and only when it stands last in the list. In the other rows
  // the own figure is in use, which has the id 0.
  const worn = owned.at(-1) === 55006 ? 55006 : 0;
  tellLooks(game, { figures: owned.map(id => look(id, id === worn ? 1 : 0)) });
  const panel = openFigures(game);
  // The window opens on the tab of the worn figure. In restricted mode 55015 is not listed though
  // it is owned, so only the own figure is left.
  expect(panel.qualityBar.selectedIndex).toBe(tab);
  expect((panel.figureList.items as { id: number }[]).map(({ id }) => id)).toEqual(listed);
});

test('the own figure is put on again', () => {
  const game = startPlay();
  tellLooks(game, { figures: [] });
  game.tap(openFigures(game).useBtn);
  // The own figure is asked for with id 0, and unlike a look that is already worn it brings no
  // message here.
  expect([game.tips(), game.sent(ID.CS_HERO_DECORATE_MOUNT)]).toEqual([[], [{ id: 0 }]]);
});

test('another figure is taken on when the server says so', () => {
  const game = startPlay();
  tellLooks(game, { figures: [look(55006, 1), look(55008)] });
  const panel = openFigures(game);
  game.tap(panel.useBtn);
  // Asking for the worn figure is answered by the client alone, and no request goes out.
  expect([game.tips(), game.sent(ID.CS_HERO_DECORATE_MOUNT)]).toEqual([['这个形象正在使用中'], []]);
  game.tap(cell(panel.figureList, 1));
  game.tap(panel.useBtn);
  // The one message is still the earlier one, so choosing another figure is silent until the
  // server has answered.
  expect([game.tips().length, game.sent(ID.CS_HERO_DECORATE_MOUNT)]).toEqual([1, [{ id: 55008 }]]);
  tellLooks(game, { figures: [look(55006), look(55008, 1)] });
  expect(game.tips().at(-1)).toBe('更换成功');
  // The model changes with the reply of the server and not with the tap.
  expect(heroes().faceModelId).toBe(55008);
  game.tap(cell(panel.qualityBar, 0));
  game.tap(panel.useBtn);
  // The own figure has no number among looks.
  expect(game.sent(ID.CS_HERO_DECORATE_MOUNT).at(-1)).toEqual({ id: 0 });
});

test('the server unlocks a look for its whole price, once, and gives the own figure back', async () => {
  const server = await startServer({ root: 'tests', log: () => {} });
  const veteran = new GameClient(server);
  await veteran.enter('veteran', 8);
  // Each call takes the next update of the looks from the server, so it must follow a request that
  // causes one, or it would wait in vain.
  const worn = async () => {
    const { figures, titles } = await veteran.next(ID.SC_HERO_DECORATE_UPDATE);
    return { titles: titles.map(({ id }) => id), figure: figures.find(({ isuse }) => isuse)?.id };
  };
  const price = { sysId: 203001, count: 10, pos: 0 };
  await veteran.send(ID.CS_BAG_USE_BY_SYSID, price);
  // The count is what is left after the whole price: 999 - 10 = 989.
  expect(await veteran.next(ID.SC_BAG_DATA_UPDATE)).toMatchObject({ changed: [{ count: 989 }] });
  expect((await worn()).titles).toContain(10006);
  await veteran.send(ID.CS_BAG_USE_BY_SYSID, price);
  // The title is owned by now, so a second payment is refused.
  expect((await veteran.next(ID.SC_SYS_ERROR)).code).toBe(4115);

  await veteran.send(ID.CS_HERO_DECORATE_MOUNT, { id: 55006 });
  expect((await worn()).figure).toBe(55006);
  await veteran.send(ID.CS_HERO_DECORATE_MOUNT, { id: 0 });
  // With id 0 no figure is marked as in use any more, so there is none to find; the own figure
  // does not appear as an entry.
  expect((await worn()).figure).toBeUndefined();
  await server.close();
});
