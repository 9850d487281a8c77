/*
 * Drives the help centre, the gallery and the guides of players through a game on the test bench,
 * with server replies fed in by hand. Each test begins with play(), which fills a line-up of three
 * heroes and puts Place in the stead of the windows that buttons lead to. Place writes what it was
 * opened with into the shared list opened, so a test can tap something and then read where it led.
 * The lists are read through cells() and names(), which look at the renderers on display and not
 * at the data behind them.
 */
import { expect, test } from 'vitest';
import { BaseView } from '#core/base/BaseView';
import { common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { hero, lineupHero } from '#data/messages/Records';
import type { Group, List } from '#engine';
import type { HelpEntry } from '#game/view/help/HelpEntry';
import type { HelpStrongItemRender } from '#game/view/help/HelpStrongItemRender';
import type { HelpZrtjRenderer } from '#game/view/help/HelpZrtjRenderer';
import type { ImageHeroItem } from '#game/view/image/ImageHeroItem';
import type { ImageHeroListItemRender } from '#game/view/image/ImageHeroListItemRender';
import { startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { heroes } from '../../data/tables/hero/heroes.ts';

const ID = ServerConst.MESSAGE_ID;
const { FEATURE_ID: F } = SystemConst;

/**
 * The first three stand in the line-up of play() in this order; GOLDEN is a hero the player lacks.
 */
const OWN = 52_011;
const [PURPLE, RED, GOLDEN] = [53_001, 55_006, 55_021];
const DAY = 86_400;

/** What windows were opened with, the latest last. */
let opened: unknown[][] = [];

/** Stands for the pages and details that the windows lead to. */
class Place extends BaseView {
  override hasMask = false;
  /**
   * The viewId goes first, since several windows share this one log and could not be told apart by
   * their arguments.
   */
  override onOpen(...args: unknown[]): void {
    opened.push([this.viewId, ...args]);
  }
  /**
   * Goes into the same log as the openings, so a test also sees that the window was opened before
   * a hero was selected in it.
   */
  selectHeroAt = (index: number) => opened.push(['selectHeroAt', index]);
  selectPage = () => {};
}

/**
 * Has to come first in a test, because it empties the log that the one before has filled. Without
 * arguments no feature is open and the server is 100 days old; openTime is in seconds, hence now -
 * 100 * 86400.
 */
function play({ open = [] as readonly FeatureId[], days = 100 } = {}) {
  opened = [];
  const windows = {
    HREO_WIN: Place,
    HERO_INFO_VIEW: class extends Place {},
    EQUIP_INFO_POP: class extends Place {},
  };
  const game = startPlay({ windows, open });
  const now = Math.floor(Date.now() / 1000);
  game.reply(ID.SC_SERVER_OPEN_TIME, { openTime: now - days * DAY, mergeTime: 0 });
  // Positions and instance ids count from 1, while childAt() in the tests counts from 0: RED has
  // position 3 and is picked with childAt(2).
  const heroes = [OWN, PURPLE, RED].map((configId, i) =>
    blank(lineupHero, { lineupPosition: i + 1, heroData: blank(hero, { configId, instanceId: i + 1 }) }),
  );
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes });
  return game;
}

/**
 * The cast is unchecked. The caller names the renderer that the list uses, and a wrong name shows
 * up only as missing fields at run time.
 */
const cells = <Cell>(list: List) => list.children as unknown as Cell[];
const names = (list: List) => cells<ImageHeroItem>(list).map(({ nameLbl }) => nameLbl.text);

// ---- the help centre

test('a line-up with room in it begins with the own character', () => {
  const game = play();
  // The second visit must show the same six names; an own character put into shared data by the
  // first visit would turn up twice.
  for (let visit = 0; visit < 2; visit++) {
    const help = game.open('HELP_WIN');
    const [first] = cells<HelpZrtjRenderer>(help.pages.lineUpList);
    expect(first && names(first.detailGrp.heroList)).toEqual([
      '主角',
      '石敢',
      '燕赤霞',
      '红绫',
      '青禾',
      '白泽',
    ]);
    help.close();
  }
});

test('one entry is unfolded at a time, and comes into sight', () => {
  const game = play();
  const help = game.open('HELP_WIN', 2);
  const list = help.pages.resourceList;
  const entries = cells<HelpEntry & { headerGrp: Group }>(list);
  const [first, last] = [entries.at(0), entries.at(-1)];
  if (!first || !last) throw new Error('There is nothing to find');
  // Taken before the tap, as the only measure of the folded state.
  const folded = first.height;

  game.tap(first.headerGrp);
  expect([first.isExpanded, first.height > folded, list.scrollY]).toEqual([true, true, 0]);
  // Puts the top of the last entry 300 below the top of the list, so that it can be tapped but may
  // lack room to unfold without scrolling.
  list.scrollY = last.y - 300;
  game.tap(last.headerGrp);
  expect([first.isExpanded, last.isExpanded]).toEqual([false, true]);
  // The left side is the lower edge of the entry as seen in the list. With y 900, height 400 and
  // scrollY 700 it is 600, which is in sight if the list is at least 600 high.
  expect(last.y + last.height - list.scrollY).toBeLessThanOrEqual(list.height);
  game.tap(last.headerGrp);
  expect(last.isExpanded).toBe(false);
});

test('advice leads to the hero that was picked, and the help centre closes', () => {
  const game = play();
  const help = game.open('HELP_WIN', 1);
  const { adviceList, heroList } = help.pages;
  game.tap(heroList.childAt(2) as Group);
  const [levelUp] = cells<HelpStrongItemRender>(adviceList);
  if (levelUp) game.tap(levelUp.headerGrp.goBtn);
  // The index of the hero picked in the help centre, 2, is handed on unchanged, and only after the
  // window has opened.
  expect(opened).toEqual([
    ['HREO_WIN', null, false],
    ['selectHeroAt', 2],
  ]);
  expect(help.stage).toBeNull();
});

// Each row breaks one condition alone: PURPLE is picked with both features open, then RED with
// ADAVANCE left out. The tip therefore tells which condition stopped it.
test.each<[why: string, picked: number, open: FeatureId[], tip: string]>([
  ['of a lower quality', 1, [F.JIE_XIAN, F.ADAVANCE], '红色及以上品质的英雄才能通灵'],
  ['before the feature has opened', 2, [F.JIE_XIAN], '英雄通灵尚未开启'],
])('no hero awakens %s', (_, picked, open, tip) => {
  const game = play({ open });
  const help = game.open('HELP_WIN', 1);
  const { adviceList, heroList } = help.pages;
  game.tap(heroList.childAt(picked) as Group);
  const awakening = cells<HelpStrongItemRender>(adviceList).find(({ data }) => data.title === '英雄通灵');
  awakening?.headerGrp.goBtn.bubble('tap', { id: 0, stageX: 0, stageY: 0 });
  // The tap on the button must not unfold the entry as well, and a refusal leaves the help centre
  // open. If the entry were not found, isExpanded would be undefined and the test would fail.
  expect([game.tips(), awakening?.isExpanded, help.stage !== null]).toEqual([[tip], false, true]);
});

test('advice names all ways, and says of those that are closed what they wait for', () => {
  const game = play({ open: [] });
  const help = game.open('HELP_WIN', 1);
  // The row has to be listed although no feature is open; if it were left out, there would be no
  // tip and the test would fail.
  const row = cells<HelpStrongItemRender>(help.pages.adviceList).find(
    ({ data }) => data.title === '修炼阵法',
  );
  row?.headerGrp.goBtn.bubble('tap', { id: 0, stageX: 0, stageY: 0 });
  expect([game.tips(), help.stage !== null]).toEqual([['通关第70关开启'], true]);
});

// ---- the gallery

const groupsOf = (list: List) =>
  cells<ImageHeroListItemRender>(list).map(({ cardList, titleLbl }) => [
    titleLbl.text,
    names(cardList).length,
  ]);

// The last two rows sit on either side of a limit: the talisman tab has 5 pages at 60 days and 6
// at 61. The other rows show that tabs come with their features.
test.each<[open: FeatureId[], days: number, tabs: string[], pages: number]>([
  [[], 100, ['英雄', '装备'], 1],
  [[F.FATE_STAR], 100, ['英雄', '装备', '命星'], 5],
  [[F.TALISMAN, F.FATE_STAR], 60, ['英雄', '装备', '法宝', '命星'], 5],
  [[F.TALISMAN], 61, ['英雄', '装备', '法宝'], 6],
])('with %j open for %i days, the gallery has the tabs %j', (open, days, tabs, pages) => {
  const game = play({ open, days });
  const gallery = game.open('IMAGE_WIN');
  expect(gallery.tabBar.items).toMatchObject(tabs.map(name => ({ name })));
  // Takes the third tab, or the last one if there are only two. With four tabs that is the
  // talismans and not the stars; with no feature open it is the equipment, which has a single
  // page.
  game.tap(gallery.tabBar.childAt(Math.min(2, tabs.length - 1)) as Group);
  expect(gallery.subTabBar.items).toHaveLength(pages);
});

test('heroes stand by quality, and those that the player never had are marked', () => {
  const game = play();
  // The third id belongs to no hero, so the counter below must say 2 and not 3.
  game.reply(ID.SC_BAG_HISTROY_GETTED_ITEMS, { ids: [PURPLE, RED, 300_031] });
  const gallery = game.open('IMAGE_WIN');
  const { groupList } = gallery.groupScroller;
  // Sizes come from the hero table, so new heroes do not break the test, but a further quality
  // would need its own group here.
  const countOf = (wanted: number) => heroes.filter(({ quality }) => quality === wanted).length;
  expect(groupsOf(groupList)).toEqual([
    ['金色', countOf(7)],
    ['红色', countOf(6)],
    ['橙色', countOf(5)],
    ['紫色', countOf(4)],
  ]);
  expect(gallery.countLbl.text).toBe(`已收集英雄：2/${heroes.length}`);
  const cards = cells<ImageHeroListItemRender>(groupList).flatMap(group =>
    cells<ImageHeroItem>(group.cardList),
  );
  const had = cards.filter(({ unownedGrp }) => !unownedGrp.visible).map(({ data }) => data.id);
  // The cards follow the groups, so RED comes before PURPLE although the reply names them the
  // other way round.
  expect(had).toEqual([RED, PURPLE]);

  // A hero that the player never had can be looked at too.
  game.tap(cards.find(({ data }) => data.id === GOLDEN) as ImageHeroItem);
  expect(opened.at(-1)?.slice(0, 2)).toEqual(['HERO_INFO_VIEW', GOLDEN]);
  game.tap(gallery.subTabBar.childAt(1) as Group);
  expect(groupsOf(groupList).map(([caption]) => caption)).toEqual(['红色', '橙色', '紫色']);
});

test('a tap on equipment tells of it, or shows it at its best on cards that ask for that', () => {
  const game = play();
  const gallery = game.open('IMAGE_WIN');
  game.tap(gallery.tabBar.childAt(1) as Group);
  const [group] = cells<ImageHeroListItemRender>(gallery.groupScroller.groupList);
  const card = group?.cardList.childAt(0) as ImageHeroItem;
  game.tap(card);
  expect(opened.at(-1)?.slice(0, 2)).toEqual(['EQUIP_INFO_POP', 300_071]);
  // A copy, so that the flag stays on this card and does not reach the data it was made from.
  card.data = { ...card.data, isImage: true };
  // The window is closed first, so that the second tap has to open it anew and leaves a new entry
  // in the log.
  GameGlobal.viewer.close('EQUIP_INFO_POP');
  game.tap(card);
  // With the flag, the window gets a whole item record in place of the bare id.
  expect(opened.at(-1)).toMatchObject(['EQUIP_INFO_POP', { itemId: 300_071, count: 1 }]);
});

// ---- guides that players have written

test('the likes of guides are told by and by', () => {
  const game = play();
  const row = (kind: number, order: number) => ({ kind, order });
  // Row 1 is of kind 2, rows 2 and 3 are of kind 1, so likes(true) lists guides 2 and 3, and
  // likes(false) lists guide 1.
  GameGlobal.config.merge({ STRATEGY_FIG: { 1: row(2, 1), 2: row(1, 2), 3: row(1, 3) } });
  const { strategies } = common();
  const likes = (first: boolean) => strategies.listByKind(first)?.map(({ num, self }) => [num, self]);
  expect(likes(true)).toBeUndefined();
  game.reply(ID.SC_STRATEGY_INFO, {
    items: [
      { id: 2, num: 5, self: 1 },
      { id: 9, num: 1, self: 1 },
    ],
  });
  // Guide 3 was not in the reply and counts as 0 likes; guide 9 has no row in the table and is
  // left out.
  expect([likes(true), likes(false)]).toEqual([
    [
      [5, true],
      [0, false],
    ],
    [[0, false]],
  ]);
  // A later reply changes only the guides it names. A self of 2 reads as false, so being present
  // is not enough.
  game.reply(ID.SC_STRATEGY_INFO, { items: [{ id: 2, num: 6, self: 2 }] });
  expect(likes(true)).toEqual([
    [6, false],
    [0, false],
  ]);
});
