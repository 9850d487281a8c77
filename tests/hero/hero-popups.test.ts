/** Windows about one hero: its card, skills and talent, its awakening, bonds, resets, and prayers for souls. */
import { beforeEach, describe, expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { DisplayNode, Group, RichLabel } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { Gain } from '#game/model/package/gainRoutes';
import type { BoundChangeItem } from '#game/view/hero/bonds/BoundChangeItem';
import type { BoundChangePanel } from '#game/view/hero/bonds/BoundChangePanel';
import type { BoundExchangeItem } from '#game/view/hero/bonds/BoundExchangeItem';
import type { BoundExchangePanel } from '#game/view/hero/bonds/BoundExchangePanel';
import { leftSince, living } from '#tests/bench/leftovers';
import { startPlay } from '#tests/bench/play';
import { type HeroRecord, lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { itemRecord } from '../../server/shop/BagChange.ts';

/**
 * The tests play the server: they send heroes and items as replies, open a window, tap its
 * buttons, and check both what it shows and which requests it sends. The helpers work on the
 * current `game`, which is made anew before each test. `hero` puts the hero in question second in
 * the lineup, behind the own character, and gives it id 2, the number that the requests then
 * carry. No answer comes unless a test sends it, so the time between request and answer can be
 * looked at too. Windows that a tap has opened mostly get a frame before their own buttons are
 * tapped.
 */
const ID = ServerConst.MESSAGE_ID;
const { JIE_XIAN_CHANGE, JIE_XIAN_EXCHANGE } = SystemConst.FEATURE_ID;

/** The own character, and heroes of orange, red and gold quality; the red one has a true form. */
const [OWN, SWORDSMAN, THUNDER, SUN, TRUE_THUNDER] = [52011, 54002, 55005, 55021, 55105];
const [JADE, SHARD, SILK, FLOWER, TICKET] = [1001, 200806, 200807, 200805, 210560];

let game: ReturnType<typeof startPlay>;
/**
 * The purse matters to the tests of prices: 1000 of the one money and 100,000 of the other, unless
 * a test sets them on the player. Tests that need other features open call this again, which
 * replaces the game.
 */
function play(open: readonly FeatureId[] = [JIE_XIAN_CHANGE, JIE_XIAN_EXCHANGE]): void {
  game = startPlay({ role: { resource1001: 1000, resource1002: 100_000 }, open });
}
beforeEach(() => play());

/**
 * `id` is the number of this one hero and goes into requests; `hero` is its kind in the config.
 * Two entries may share a kind, but not an id.
 */
type Entry = [id: number, hero: number, state?: Partial<HeroRecord>];

/**
 * Places in the lineup count from 1, in the order of the entries, while the returned heroes are
 * read from index 0. The second entry thus stands in place 2 and is found at index 1.
 */
function lineUp(...entries: Entry[]): FightHeroData[] {
  const lineup = entries.map((entry, i) => lineupEntry(newHero(...entry), i + 1));
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: lineup });
  return heroes().lineupHeroMap;
}
const hero = (configId: number, state?: Partial<HeroRecord>) =>
  lineUp([1, OWN], [2, configId, state])[1] as FightHeroData;
const spare = (...entries: Entry[]) =>
  game.reply(ID.SC_HERO_DATA_LIST, { heroes: entries.map(entry => newHero(...entry)) });

/**
 * This sends the whole bag, not an addition to it: after 9 pieces of silk and then 10, the player
 * has 10. `own({})` therefore empties the bag.
 */
function own(items: Record<number, number>): void {
  const heaps = Object.entries(items).map(([id, count]) => itemRecord(Number(id), count));
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind: PackageConst.BAG_KIND.TYPE_PROP, items: heaps }] });
}

const isOpen = (id: ViewId) => GameGlobal.viewer.getView(id) !== undefined;
const lastTip = () => game.tips().at(-1);
/** Who lacks something is shown where it comes from. */
function closeSources(): void {
  // Checked before it is closed, so a missing window fails here. Once it is gone, the window below
  // can be tapped again.
  expect(isOpen('ITEM_FROM')).toBe(true);
  GameGlobal.viewer.close('ITEM_FROM');
}
const shown = (group: Group) => group.children.filter(({ visible }) => visible).length;
const texts = (nodes: readonly DisplayNode[], label: string) =>
  nodes.map(node => (node as unknown as Record<string, RichLabel>)[label]?.text);

// ---- the card

describe('the card of a hero', () => {
  test('shows neither attacks twice nor a talent that the hero lacks', () => {
    const card = game.open('HERO_INFO_VIEW', SWORDSMAN);
    const { attrList } = card.pageStack.attrPage;
    expect(attrList.items.map(item => (item as number[])[0])).toEqual([1, 3, 4, 5]);
    // Asking for the talent page of a hero without a talent must leave the card on its only tab.
    card.showTalentTab();
    expect([card.tabBar.items.length, card.tabBar.selectedIndex, card.offerGrp.visible]).toEqual([
      1,
      0,
      false,
    ]);
  });

  test('tells of the talent of those who have one', () => {
    const card = game.open('HERO_INFO_VIEW', hero(THUNDER, { talentLevel: 3 }));
    const { talentSkillBtn } = card.sceneGrp;
    expect(talentSkillBtn.visible).toBe(false);
    card.showTalentTab();
    expect([talentSkillBtn.visible, card.pageStack.selectedIndex]).toEqual([true, 1]);
    // The second step of its effects begins with the third step of the talent.
    expect(card.pageStack.talentPage.effectList.items).toHaveLength(2);
  });

  test.each([
    [0, 0, 0],
    [3, 3, 0],
    [7, 5, 2],
  ])('a hero that broke through %i times has %i stars, %i of them great', (breakLevel, stars, great) => {
    // The first five breakthroughs bring a star each, and later ones turn a star into a great one.
    // With 7 there are five stars, and 7 - 5 = 2 of them are great.
    const { sceneGrp } = game.open('HERO_INFO_VIEW', hero(SUN, { breakLevel }));
    const sources = sceneGrp.starGrp.children.map(star => (star as { source?: unknown }).source);
    // The group can be hidden as a whole while stars inside it still count as visible, so its own
    // visibility is asked first.
    expect(sceneGrp.starGrp.visible ? shown(sceneGrp.starGrp) : 0).toBe(stars);
    expect(sources.filter(source => source === 'break_great_png')).toHaveLength(great);
  });

  test.each(['HERO_INFO_VIEW', 'HERO_INFO_DETAIL_VIEW'] as const)('%s needs a hero', id => {
    // An argument without hero data makes `open` return null, and no half-made window may stay
    // registered with the viewer.
    expect(GameGlobal.viewer.open(id, {} as never)).toBeNull();
    expect(isOpen(id)).toBe(false);
  });

  test.each<[string, Entry, string]>([
    ['the own character', [1, OWN, { level: 9 }], '主角不能重置'],
    ['who was never trained', [7, SWORDSMAN], '这名英雄尚未培养'],
  ])('%s is not reset', (_, entry, tip) => {
    // Both heroes are turned away with a tip before any question about the costs comes up. The
    // first one has been trained to level 9, so what stops it is being the own character, not a
    // lack of training.
    spare(entry);
    const heroData = heroes().getHeroDataById(entry[0]);
    const card = game.open('HERO_INFO_VIEW', { heroData, attrs: [] } as never, true);
    game.tap(card.offerGrp.resetBtn);
    expect([lastTip(), isOpen('RETURN_DETAIL')]).toEqual([tip, false]);
  });

  test('an awakened hero costs more to reset, and that only happens when it is paid', () => {
    spare([7, THUNDER, { level: 9, awakeningStage: 11 }]);
    const [heroData] = heroes().spareHeroes;
    const card = game.open('HERO_INFO_VIEW', { heroData, attrs: [] } as never, true);
    game.tap(card.offerGrp.resetBtn);
    const question = GameGlobal.viewer.getView('RETURN_DETAIL');
    if (!question) throw new Error('Nobody asks');
    game.frames();
    // `resetCost` is a pair of item and count, and only the count is needed. The awakening adds
    // 300 to it, whatever the config asks for this hero.
    const [, base = 0] = ConfigUtil.getHero(THUNDER)?.resetCost ?? [];
    expect(question.costList.items).toEqual([[JADE, base + 300]]);

    // A yes with an empty purse sends nothing and leaves the question open, so the same button can
    // be tapped again once the alert is closed and the money is there. Only the paid yes closes
    // the card as well.
    player().resource1001 = 0;
    game.tap(question.yesBtn);
    expect([isOpen('RETURN_DETAIL'), game.sent(ID.CS_FORGE_ACT)]).toEqual([true, []]);
    GameGlobal.viewer.close('ALERT_UI', true);
    player().resource1001 = 1000;
    game.tap(question.yesBtn);
    expect(game.sent(ID.CS_FORGE_ACT)).toEqual([{ type: PackageConst.RESOLVE_KIND.HERO_REBORN, ids: [7] }]);
    expect(isOpen('HERO_INFO_VIEW')).toBe(false);
  });

  test.each<[string, number, number, number, boolean]>([
    ['at the price that is left', 1250, 0, 1, true],
    ['no more than the limit', 100, 5, 0, false],
    ['nothing without the money', 1300, 0, 0, false],
  ])('sells %s', (_, cost, num, requests, stays) => {
    // A discount of 8000 leaves 0.8 of the price, and the purse holds 1000. A cost of 1250 comes
    // to exactly 1000 and is sold; 1300 comes to 1040 and is not. With `num` at the limit of 5,
    // even a price of 80 sends nothing. The sale keeps the card open, while both refusals close
    // it.
    const goods = { id: 9, num, cfg: { cost: [JADE, cost], limit_num: 5, discount: 8000 } } as const;
    const card = game.open('HERO_INFO_VIEW', SUN, false, false, true, goods);
    expect(card.offerGrp.costList.items).toEqual([[JADE, 0.8 * cost]]);
    game.tap(card.offerGrp.buyBtn);
    expect([game.sent(ID.CS_SHOP_BUY).length, isOpen('HERO_INFO_VIEW')]).toEqual([requests, stays]);
  });
});

// ---- skills and talents

describe('skills', () => {
  test('come with the damage that the awakening adds', () => {
    const { heroData } = hero(THUNDER, { awakeningStage: 5 });
    // Opened with the skill alone, the text has the plain damage. With the hero's data, the share
    // of the awakening follows in brackets and is not added in: 110%（+5%）, not 115%.
    const text = (of?: typeof heroData) => game.open('SKILL_DETAIL_VIEW', heroData.skillId2, of).descLbl.text;
    expect([text(), text(heroData)]).toEqual([
      expect.stringContaining('110%的伤害'),
      expect.stringContaining('110%（+5%）的伤害'),
    ]);
  });

  test('of a talent lead to the talent of the hero, when they are asked to', () => {
    const thunder = hero(THUNDER);
    const { talentSkillInfo } = thunder.heroData;
    // The button that leads to the hero stays hidden unless the last argument asks for it. Its tap
    // has to open the card on tab 1, the talent, and not on tab 0, where a card begins.
    expect(game.open('SKILL_DETAIL_VIEW', talentSkillInfo, thunder).heroBtn.visible).toBe(false);
    const skill = game.open('SKILL_DETAIL_VIEW', talentSkillInfo, thunder, true);
    game.tap(skill.heroBtn);
    expect(GameGlobal.viewer.getView('HERO_INFO_VIEW')?.tabBar.selectedIndex).toBe(1);
  });
});

describe('talents', () => {
  test('are nothing for heroes without one', () => {
    expect(GameGlobal.viewer.open('SHENGE_INFO_VIEW', hero(SWORDSMAN))).toBeNull();
    expect(game.tips()).toEqual(['这名英雄没有神格']);
  });

  test.each([
    [0, { activate: true, upgrade: false, max: false, cost: [[SHARD, 10]] }],
    [10, { activate: false, upgrade: true, max: false, cost: [[SHARD, 110]] }],
    [11, { activate: false, upgrade: false, max: true, cost: [] }],
  ])('on level %i', (talentLevel, expected) => {
    // The three states exclude each other. Both prices fit ten shards for each level up to the
    // next one: level 0 pays 10 for level 1, and level 10 pays 110 for level 11. Level 11 is the
    // last and has no price at all.
    const win = game.open('SHENGE_INFO_VIEW', hero(THUNDER, { talentLevel }));
    const { activateBtn, costList, maxLbl, upgradeBtn } = win;
    expect({
      activate: activateBtn.visible,
      upgrade: upgradeBtn.visible,
      max: maxLbl.visible,
      cost: costList.items,
    }).toEqual(expected);
  });

  test('are raised by those who can pay', () => {
    const win = game.open('SHENGE_INFO_VIEW', hero(THUNDER));
    own({});
    game.tap(win.activateBtn);
    expect(game.sent(ID.CS_SHENGE_UPGRADE)).toEqual([]);
    closeSources();
    own({ [SHARD]: 10 });
    game.tap(win.activateBtn);
    expect(game.sent(ID.CS_SHENGE_UPGRADE)).toEqual([{ id: 2 }]);
    // The new level comes with this update from the server. The window is still open and must
    // follow it by itself, from activating on level 0 to upgrading on level 1.
    const news = { id: 2, changes: [{ field: 'talent', value: 1 }], power: 1, attributes: [] };
    game.reply(ID.SC_HERO_UPDATE_ATTR, news);
    expect([win.activateBtn.visible, win.upgradeBtn.visible]).toEqual([false, true]);
  });

  test('list every step, and what is reached stands out', () => {
    const { stepList } = game.open('SHENGE_TALENT_VIEW', 4, 2);
    const steps = stepList.items as { level: number; talent: { name: string; is_act: boolean }[] }[];
    // There are eleven steps. The window was opened with 2 as its last argument, so the first two
    // count as reached and the other nine do not.
    expect(steps.map(({ talent }) => talent[0]?.is_act)).toEqual([true, true, ...Array(9).fill(false)]);
    expect(steps[4]?.talent.map(({ name }) => name)).toEqual(['天元', '地煞', '玄冥']);
  });
});

// ---- small dialogs

test.each<[string, number, string[], number]>([
  ['at the least when less is wanted', 10, [], 30],
  ['down to the least', 32, ['minusBtn'], 30],
  ['up to the most', 98, ['plusBtn'], 100],
  ['in steps', 50, ['plusBtn', 'plusBtn', 'minusBtn'], 55],
  ['at once', 50, ['maxBtn', 'minBtn'], 30],
])('a rate is chosen %s', (_, value, buttons, expected) => {
  const chosen: number[] = [];
  // 30 is the least rate and 5 the step. One step down from 32 would be 27 and stops at 30; one
  // step up from 98 would be 103 and stops at 100. In between, 50 + 5 + 5 - 5 gives 55. A value of
  // 10 is lifted to 30 without any tap.
  const win = game.open('SET_RATE', value, 30, 5, rate => chosen.push(rate));
  for (const button of buttons) game.tap(win.rateNum[button as 'minusBtn']);
  game.tap(win.yesBtn);
  expect([chosen, isOpen('SET_RATE')]).toEqual([[expected], false]);
});

test('of nothing, nothing is used', () => {
  const used: number[] = [];
  const open = (count: number) => game.open('HERO_USE_ITEM_POP', SHARD, count, given => used.push(given));
  // With none to use, plus cannot lift the number above zero, so yes has to refuse, call nothing
  // back and keep the window open.
  const win = open(0);
  game.tap(win.buyNum.plusBtn);
  game.tap(win.yesBtn);
  expect([used, lastTip(), isOpen('HERO_USE_ITEM_POP')]).toEqual([[], '请选择使用数量', true]);
  // The window begins with all three chosen, so a single tap on minus leaves two.
  open(3);
  game.tap(win.buyNum.minusBtn);
  game.tap(win.yesBtn);
  expect([used, isOpen('HERO_USE_ITEM_POP')]).toEqual([[2], false]);
});

test('bonuses stand apart by what is reached, each level on the line of its attributes', () => {
  const list = [
    { level: 10, addition: [[2, 5]] as const },
    {
      level: 20,
      addition: [
        [1, 100],
        [2, 100],
        [13, 500],
      ] as const,
    },
  ];
  // `activate` is the index of the last bonus that is reached: -1 stands for none, and 0 for the
  // first one, level 10.
  const open = (activate: number) => game.open('ADD_ATTR_LIST', { activate, list }, '强化至{1}级', '强化');
  const { aheadGrp, reachedGrp } = open(-1);
  expect([reachedGrp.visible, aheadGrp.levelLbl.text]).toEqual([false, '强化至10级\n强化至20级']);
  // Attribute 2 is left out of the text. Level 10 has nothing else, yet it keeps an empty line;
  // without that line the bonuses of level 20 would stand beside level 10. The value 500 of
  // attribute 13 reads 5%.
  expect(aheadGrp.attrLbl.text.split('\n').map(line => line.trim())).toEqual(['', '攻击+100  暴击+5%']);
  open(0);
  expect([reachedGrp.levelLbl.text, aheadGrp.levelLbl.text]).toEqual(['强化至10级', '强化至20级']);
});

test('an awakening that is undone gives each thing back once, and is not undone twice', () => {
  const win = game.open('HERO_SPECIAL_RESET', hero(THUNDER, { awakeningStage: 12 }));
  // Opening the window is enough to ask for the preview; what comes back is known only with the
  // reply below.
  expect([game.sent(ID.CS_HERO_WAKE_RESTORE_PREVIEW), win.descLbl.text]).toEqual([
    [{ id: 2 }],
    expect.stringContaining('300仙玉'),
  ]);
  // The shard is named twice, and the list joins both heaps: 2 + 3 = 5, at the place where it came
  // first.
  const items = [
    { id: SHARD, count: 2 },
    { id: SILK, count: 1 },
    { id: SHARD, count: 3 },
  ];
  game.reply(ID.SC_HERO_WAKE_RESTORE_PREVIEW_INFO, { items });
  expect(win.itemsGrp.itemList.items).toEqual([
    [SHARD, 5],
    [SILK, 1],
  ]);
  game.frames();
  game.tap(win.yesBtn);
  // The window closes along with the request, without waiting for an answer, so there is no button
  // left for a second yes.
  expect([game.sent(ID.CS_HERO_WAKE_RESTORE), isOpen('HERO_SPECIAL_RESET')]).toEqual([[{ id: 2 }], false]);
});

// ---- awakening

describe('awakening', () => {
  // Each node that is lit holds its own bit, 1 for the first up to 32 for the sixth, and 0 while
  // it is dark. In `DARK` only the first one is lit.
  const [LIT, DARK] = [
    [1, 2, 4, 8, 16, 32],
    [1, 0, 0, 0, 0, 0],
  ];
  const stepOf = ({ sheetGrp }: { sheetGrp: Group }) =>
    (sheetGrp as unknown as ReturnType<typeof openAwakening>['sheetGrp']).stepGrp;
  const openAwakening = (nodes: number[], configId = THUNDER) =>
    game.open('HERO_AWAKING', hero(configId, { nodes }));

  test('nodes are lit for things, or for copies of the hero', () => {
    const win = openAwakening(DARK);
    expect([stepOf(win).visible, win.nodeBtn1.state, win.nodeBtn2.state]).toEqual([false, 'lit', 'dark']);
    game.tap(win.nodeBtn2);
    expect(stepOf(win).costList.items).toEqual([[THUNDER, 1]]);
    game.tap(win.nodeBtn3);
    expect(stepOf(win).costList.items).toEqual([[FLOWER, 60]]);

    game.frames();
    game.tap(stepOf(win).actionBtn);
    // Without the flowers the question must not even come up; the player is led to their sources
    // instead. Only after a yes to the question does the request go out.
    expect(isOpen('RETURN_DETAIL')).toBe(false);
    closeSources();
    own({ [FLOWER]: 60 });
    game.tap(stepOf(win).actionBtn);
    game.frames();
    const question = GameGlobal.viewer.getView('RETURN_DETAIL');
    game.tap(question?.yesBtn as DisplayNode);
    expect(game.sent(ID.CS_HERO_AWARK_FINISH)).toEqual([{ id: 2, index: 3 }]);

    // The update carries all nodes in one number: 0b101 is 1 + 4, the first and the third node.
    // The price of the third disappears with it, as there is nothing left to pay there.
    const news = { id: 2, changes: [{ field: 'nodeMask', value: 0b101 }], power: 1, attributes: [] };
    game.reply(ID.SC_HERO_UPDATE_ATTR, news);
    expect([win.nodeBtn3.state, stepOf(win).visible]).toEqual(['lit', false]);
  });

  test('whose nodes are all lit takes its true form, and what was put into it comes back', () => {
    const win = openAwakening(LIT);
    expect([win.nodeBtn1.touchable, win.sheetGrp.attrList.items.length]).toEqual([false, 6]);
    game.tap(stepOf(win).actionBtn);
    game.frames();
    game.tap(GameGlobal.viewer.getView('RETURN_DETAIL')?.yesBtn as DisplayNode);
    // The nodes have the indices 1 to 6, and 7 asks for the true form.
    expect(game.sent(ID.CS_HERO_AWARK_FINISH)).toEqual([{ id: 2, index: 7 }]);

    // The hero keeps its id 2 and its place while its kind changes, so the open window has to
    // follow the id to show the new form.
    const changed = { heroes: [lineupEntry(newHero(2, TRUE_THUNDER, { nodes: LIT }), 2)] };
    game.reply(ID.SC_HERO_FIGHT_UPDATE, changed);
    const gains: Gain[] = [
      [TRUE_THUNDER, 1, 0],
      [SHARD, 5, 0],
    ];
    GameGlobal.messager.dispatch(MessageConst.HERO_AWARK_SECCESS, gains);
    const success = GameGlobal.viewer.getView('HERO_AWARK_SUCCESS');
    game.wait(1000);
    // The gains name the new form too, but that is the hero on the card. The list shows only what
    // came back.
    expect(success?.itemsGrp.itemList.items).toEqual([[SHARD, 5, 0]]);
    expect(success?.cardGrp.nameGrp.nameLbl.text).toBe(ConfigUtil.getHero(TRUE_THUNDER)?.name);
    expect(success?.cardGrp.scaleX).toBe(success?.cardGrp.scaleY);
    success?.close();
    expect([win.nameLbl.text, win.nodeBtn6.state, stepOf(win).visible]).toEqual([
      ConfigUtil.getHero(TRUE_THUNDER)?.name,
      'awakened',
      false,
    ]);
  });

  test('the hero page and the bottom bar come back, unless they have closed', () => {
    lineUp([1, OWN], [2, THUNDER]);
    const page = game.open('HREO_WIN', 2);
    // The page is hidden by the test and not by the awakening, which must nevertheless show it
    // again when it closes.
    page.hide();
    const win = game.open('HERO_AWAKING', page.selectedHero);
    expect(GameGlobal.viewer.isHidden('MAIN_BOTTOM_UI')).toBe(true);
    win.close();
    expect([page.visible, GameGlobal.viewer.isHidden('MAIN_BOTTOM_UI')]).toEqual([true, false]);
    game.open('HERO_AWAKING', page.selectedHero);
    // Closing the page takes the awakening with it. The way back must not bring up a page that is
    // closed.
    page.close();
    expect([isOpen('HERO_AWAKING'), isOpen('HREO_WIN')]).toEqual([false, false]);
  });
});

// ---- bonds

describe('bonds', () => {
  const panelOf = <Panel>(tab: number) => game.open('HERO_BOUND_UI', tab).contentGrp.children.at(-1) as Panel;
  const info = (heroId: number, resultId: number) =>
    game.reply(ID.SC_HERO_BOUND_INFO, { type: 2, heroId, resultId });

  test('offer what is open', () => {
    // Tab 1 is asked for although just one tab is left, and the window still has to show a panel.
    // With nothing open it stays empty.
    play([JIE_XIAN_EXCHANGE]);
    const win = game.open('HERO_BOUND_UI', 1);
    expect([win.tabBar.items.length, win.contentGrp.numChildren]).toEqual([1, 1]);
    play([]);
    expect(game.open('HERO_BOUND_UI').contentGrp.numChildren).toBe(0);
  });

  test('change one hero after the other', () => {
    // Two of these three are offered. Heroes 8 and 9 are of one kind and differ only in that 9 has
    // been trained to level 3.
    spare([7, THUNDER], [8, SWORDSMAN], [9, SWORDSMAN, { level: 3 }]);
    own({ [SILK]: 9 });
    const panel = panelOf<BoundChangePanel>(0);
    game.frames();
    const cell = (index: number) => panel.heroList.cellAt(index) as BoundChangeItem;
    const { changeBtn, keepBtn } = panel.detailGrp;
    expect([panel.heroList.items.length, panel.detailGrp.visible]).toEqual([2, false]);

    game.tap(cell(1).checkBox);
    expect([panel.detailGrp.visible, keepBtn.visible]).toEqual([true, false]);
    game.tap(cell(1).checkBox);
    expect(panel.detailGrp.visible).toBe(false);
    game.tap(cell(1).checkBox);
    game.frames();
    // One piece of silk is missing, 9 of 10. Here that brings just a tip, and no window with
    // sources as for the talents.
    game.tap(changeBtn);
    expect([game.sent(ID.CS_HERO_BOUND_OPERATE), isOpen('ITEM_FROM'), game.tips().length]).toEqual([
      [],
      false,
      1,
    ]);
    own({ [SILK]: 10 });
    expect(panel.detailGrp.priceLbl.text).toContain('10 / 10');
    game.tap(changeBtn);
    // `type` tells the operations apart: 4 is sent by the change button, 5 by the keep button, and
    // 6 by an exchange.
    expect(game.sent(ID.CS_HERO_BOUND_OPERATE)).toEqual([{ type: 4, id: 8, count: 0 }]);

    info(SWORDSMAN, 54007);
    game.frames();
    // While a result waits for a decision, the choice is fixed: the tap on the other hero changes
    // nothing, so the decision still goes to hero 8.
    game.tap(cell(0).checkBox);
    expect([cell(0).checkBox.selected, cell(1).checkBox.selected]).toEqual([false, true]);
    game.tap(keepBtn);
    game.frames();
    game.tap(GameGlobal.viewer.getView('ALERT_UI')?.confirmBtn as DisplayNode);
    expect(game.sent(ID.CS_HERO_BOUND_OPERATE).at(-1)).toEqual({ type: 5, id: 8, count: 0 });
    game.reply(ID.SC_HERO_BOUND_SUCCESS, { type: 2 });
    // The first request for the state was made when the panel opened. The success has to bring the
    // second, and the finished change disappears.
    expect([panel.detailGrp.visible, game.sent(ID.CS_HERO_BOUND_INFO).length]).toEqual([false, 2]);
  });

  test('a change that waits since the last login can be decided', () => {
    const panel = panelOf<BoundChangePanel>(0);
    // No hero has been ticked and none is spare. The reply alone must bring up both names and the
    // button to keep the result.
    info(SWORDSMAN, 54007);
    const { keepBtn, resultGrp, sourceGrp } = panel.detailGrp;
    expect([...texts([sourceGrp, resultGrp], 'nameLbl'), keepBtn.visible]).toEqual(['燕赤霞', '幽璃', true]);
  });

  test('exchanges keep to heroes that are there, and to the player’s choice', () => {
    const [PHOENIX] = [55006];
    spare([7, PHOENIX], [8, THUNDER]);
    own({});
    const panel = panelOf<BoundExchangePanel>(1);
    game.frames();
    const costs = () => panel.tradeList.items.map(item => (item as { itemData1: number[] }).itemData1[0]);
    // Both heroes could pay in the first row, and it begins with `THUNDER` until the player picks
    // another.
    expect(costs()).toEqual([THUNDER, 54002, SILK]);

    const cell = panel.tradeList.cellAt(0) as BoundExchangeItem;
    game.tap(cell.switchBtn);
    const picker = GameGlobal.viewer.getView('HERO_SELECT_SCROLLER');
    const wanted = picker?.pickList.items.find(
      item => (item as { data: { configId: number } }).data.configId === PHOENIX,
    );
    picker?.pick(wanted as never);
    expect(costs()).toEqual([PHOENIX, 54002, SILK]);

    game.tap(cell.exchangeBtn);
    const dialog = GameGlobal.viewer.getView('COMMON_EXCHANGE_VIEW');
    game.frames();
    game.tap(dialog?.maxBtn as DisplayNode);
    game.tap(dialog?.yesBtn as DisplayNode);
    const [request] = game.sent(ID.CS_HERO_BOUND_OPERATE);
    expect([request?.type, request?.count]).toEqual([6, 1]);
    // The request carries the number of a config row, so the test looks up what that row costs. It
    // must be the picked hero, and the count is 1 because there is only one of it, even after the
    // button for the most.
    expect(ConfigUtil.getRow('HERO_TRADE_FIG', request?.id ?? 0)?.cost).toEqual([[PHOENIX, 1]]);

    // The picked hero is gone, so the row returns to the one that is still there. When that one
    // goes as well, the row keeps showing it rather than staying empty.
    game.reply(ID.SC_HERO_DATA_UPDATE, { heroes: [], removed: [7], reason: 0 });
    expect(costs()).toEqual([THUNDER, 54002, SILK]);
    game.reply(ID.SC_HERO_DATA_UPDATE, { heroes: [], removed: [8], reason: 0 });
    expect(costs()).toEqual([THUNDER, 54002, SILK]);
  });
});

// ---- prayers

describe('prayers', () => {
  const [SOUL, SOUL_JADE] = [345_003, 390_999];
  const answer = (tier: number, ...items: [itemId: number, count: number][]) =>
    game.reply(ID.SC_XIANHUN_DRAWGET, { tier, items: items.map(([itemId, count]) => ({ itemId, count })) });
  const price = () => ConfigUtil.getField('XIANHUN_GET_FIG', 1, 'cost', [0, 0])[1];
  const prayers = () => game.sent(ID.CS_XIANHUN_DRAW).length;

  test.each<[string, { money: number; tickets: number; items: [number, number][] }, number]>([
    ['more than the price', { money: 1, tickets: 0, items: [] }, 1],
    ['just the price', { money: 0, tickets: 0, items: [] }, 0],
    ['a ticket', { money: -1, tickets: 1, items: [] }, 1],
    [
      'room for one more soul',
      {
        money: 1,
        tickets: 0,
        items: [
          [SOUL, 279],
          [SOUL_JADE, 99],
        ],
      },
      1,
    ],
    ['no room', { money: 1, tickets: 0, items: [[SOUL, 280]] }, 0],
  ])('with %s', (_, { money, tickets, items }, expected) => {
    // `money` is the distance to the price. A purse with exactly the price is refused, and one
    // more is enough; with a ticket the purse may even be short.
    player().resource1002 = price() + money;
    own({ [TICKET]: tickets });
    answer(1, ...items);
    const win = game.open('PRAYER_UI');
    game.tap(win.drawBtn);
    // Each refusal gives one tip and each prayer none, so the two counts add up to 1. Room ends at
    // 280 souls: 279 still leave a place although 99 of `SOUL_JADE` lie beside them, so those take
    // no room.
    expect([prayers(), game.tips().length]).toEqual([expected, 1 - expected]);
  });

  test('go on by themselves, one for each answer, up to the highest tier', () => {
    const win = game.open('PRAYER_UI');
    game.tap(win.autoBtn);
    game.wait(1000);
    expect(prayers()).toBe(1);
    // The first one is on its way.
    game.tap(win.drawBtn);
    // Two answers arrive before the next prayer is due, and together they may lead to one more
    // only, not to one each. The tap on the button before them must not have sent any either.
    answer(2);
    answer(3);
    game.wait(1000);
    expect(prayers()).toBe(2);
    // Tier 4 is the highest. It ends the series with a tip, and the button gets its first label
    // back.
    answer(4);
    game.wait(1000);
    expect([prayers(), lastTip(), win.autoBtn.label]).toEqual([2, '已到达天魂', '自动寻魂']);
    // The series is on again when the window closes. Neither the prayer that was about to go out
    // nor a late answer may send anything after that.
    game.tap(win.autoBtn);
    win.close();
    answer(1);
    game.wait(1000);
    expect(prayers()).toBe(2);
  });
});

// ---- all of them

test.each<[ViewId, (hero: FightHeroData) => unknown[]]>([
  ['HERO_AWAKING', shown => [shown]],
  ['HERO_INFO_VIEW', shown => [shown, true]],
  ['HERO_INFO_DETAIL_VIEW', shown => [shown]],
  ['HERO_SPECIAL_RESET', shown => [shown]],
  ['SHENGE_INFO_VIEW', shown => [shown]],
  ['HERO_BOUND_UI', () => [1]],
])('%s leaves nothing behind', async (id, args) => {
  // The talent level lets the window about talents open as well; one argument list per window then
  // turns this hero into what that window takes.
  const thunder = hero(THUNDER, { talentLevel: 2 });
  const openAndClose = async () => {
    const win = game.open(id, ...(args(thunder) as never));
    await game.loaded();
    game.wait(1000);
    win.close();
    await game.loaded();
    // Half a minute lets timers and delayed releases run out, so that what is still alive
    // afterwards is really held by something.
    game.wait(30_000);
  };
  // The heroes walk on the battle screen, whose country comes after two seconds; below another page they rest.
  game.wait(3000);
  GameGlobal.viewer.hide('BATTLE_UI');
  // The first time, the main screen below is still loading.
  await openAndClose();
  // Counted after a whole round, so what the first opening creates to be kept is already in it.
  // Only what a second round adds shows up below.
  const before = living();
  await openAndClose();
  expect(leftSince(before)).toEqual([]);
});
