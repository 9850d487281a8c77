/** The bag window, and the windows in which players use, sell, make and find things. */
import { describe, expect, test, vi } from 'vitest';
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { OpenArguments, ViewOf } from '#core/GameViewer';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { JumpConst } from '#data/const/JumpConst';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { ItemRow } from '#data/tables/Tables';
import type { Button, Image } from '#engine';
import { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';
import { windows as common } from '#game/view/common/windows';
import type { BagEntry } from '#game/view/package/BagEntry';
import type { ItemFromItemRenderer } from '#game/view/package/ItemFromItemRenderer';
import type { propItemReder } from '#game/view/package/propItemReder';
import { windows as bagWindows } from '#game/view/package/windows';
import { type PlayOptions, startPlay } from '#tests/bench/play';
import { type HeroRecord, lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { type Info, itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const { TYPE } = JumpConst;
const FEATURE = SystemConst.FEATURE_ID;
const { TYPE_EQUIP, TYPE_MOUNT, TYPE_PROP, TYPE_TALISMAN, TYPE_XIANHUN } = PackageConst.BAG_KIND;

const [GRAIN, PURSE, ROLL, MAP, CHEST] = [200101, 200104, 200103, 210001, 210002];
const [NAME_CARD, CLASS_CARD] = [209901, 209902];
/** Of orange, red and gold quality. */
const [BLADE, SWORD, GOLD_SWORD] = [300051, 300061, 300071];
const [TALISMAN, MOUNT, SOUL, SOUL_FOOD] = [335003, 320002, 345001, 390999];
/** Heroes of orange and red quality. */
const [SWORDSMAN, THUNDER] = [54002, 55005];

const RESTRICTED = { restricted: true, restrictBattleView: true };

/**
 * The windows of both lists can be opened here, and the types of their arguments and views follow
 * from this object.
 */
const windows = { ...common, ...bagWindows };
type Windows = typeof windows;
type Game = ReturnType<typeof startPlay>;

const start = (options: PlayOptions = {}): Game => startPlay({ windows, ...options });

type Thing = [itemId: number, count?: number, info?: Partial<Info>];

/** Heaps have the ids of their items, all else the number of its place, from 1. */
function own(game: Game, bags: Partial<Record<BagKind, Thing[]>>): void {
  // Sends the goods the way the server lists them. A thing counts one if nothing else is said, and
  // the numbers of single things follow the order in which a test names them, so that order
  // decides on the ids expected in requests.
  game.reply(ID.SC_BAG_DATA_LIST, {
    bags: Object.entries(bags).map(([kind, things]) => ({
      kind: Number(kind),
      items: things.map(([id, count = 1, info], i) =>
        itemRecord(id, count, info, Number(kind) === TYPE_PROP ? id : i + 1),
      ),
    })),
  });
}

const ownHeroes = (game: Game, ...heroes: [id: number, hero: number, state?: Partial<HeroRecord>][]) =>
  game.reply(ID.SC_HERO_DATA_LIST, { heroes: heroes.map(hero => newHero(...hero)) });

/**
 * Puts a changed copy of the row into the table that the game reads, so the cells that are not
 * named keep their values.
 */
const setItem = (id: number, cells: Partial<ItemRow>) =>
  Object.assign(ConfigUtil.getTable('ITEM') ?? {}, { [id]: { ...ConfigUtil.getItem(id), ...cells } });

/**
 * The wait lets the window finish opening before it is used. The cast hides that a window which
 * did not open gives undefined.
 */
function open<Id extends keyof Windows>(game: Game, id: Id, ...args: OpenArguments<Id>): ViewOf<Id> {
  GameGlobal.viewer.open(id, ...args);
  game.wait(200);
  return GameGlobal.viewer.getView(id) as ViewOf<Id>;
}

/** What game code asks the window manager to open from now on. */
function openings() {
  const opened: unknown[][] = [];
  const { viewer } = GameGlobal;
  // Taken and bound before the spy is in place; otherwise the spy would end up calling itself.
  // Windows still open as usual, the arguments are only noted on the way.
  const original = viewer.open.bind(viewer) as (...args: unknown[]) => unknown;
  vi.spyOn(viewer, 'open').mockImplementation(((...args: unknown[]) => {
    opened.push(args);
    return original(...args);
  }) as never);
  return opened;
}

/**
 * Works for heaps only, as these have the id of their item as their own number.
 */
const bagItem = (id: number) => items().findByUid(id);

describe('the bag', () => {
  const tabNames = ({ tabBar }: ViewOf<'PACKAGE_WIEW'>) =>
    tabBar.items.map(tab => (tab as { name: string }).name);
  const showTab = (game: Game, bag: ViewOf<'PACKAGE_WIEW'>, tab: number) =>
    game.tap(bag.tabBar.childAt(tab) as propItemReder);
  // An index counts the cells as they are shown, which need not be the order in which the things
  // were given.
  const cellOf = (bag: ViewOf<'PACKAGE_WIEW'>, index: number) => bag.itemList.cellAt(index) as propItemReder;
  const chosen = ({ itemList }: ViewOf<'PACKAGE_WIEW'>) =>
    (itemList.items as BagEntry[]).map(({ isChosen }) => isChosen);

  test.each<[who: string, settings: object, open: FeatureId[], things: Thing[], expected: string]>([
    ['a new player', {}, [], [], '道具装备英雄法宝命星'],
    ['whoever has the feature', {}, [FEATURE.RIDES], [], '道具装备英雄法宝命星坐骑'],
    ['whoever has a thing for it', {}, [], [[MOUNT]], '道具装备英雄法宝命星坐骑'],
    ['players in restricted mode', RESTRICTED, [FEATURE.SOUL], [], '道具仙魂'],
  ])('%s has the tabs for it', (_, settings, features, mounts, expected) => {
    const game = start({ open: features, settings });
    own(game, { [TYPE_MOUNT]: mounts });
    // The names are joined into one string, so the order of the tabs is checked together with
    // their presence.
    expect(tabNames(open(game, 'PACKAGE_WIEW')).join('')).toBe(expected);
  });

  test.each<[what: string, kind: BagKind, tab: number, thing: Thing, expected: unknown[]]>([
    ['a thing', TYPE_PROP, 0, [GRAIN], ['ITEM_FROM', GRAIN]],
    ['a thing on the tab of equipment', TYPE_PROP, 1, [PURSE], ['ITEM_FROM', PURSE]],
    ['equipment', TYPE_EQUIP, 1, [SWORD], ['EQUIP_INFO_POP']],
    ['a talisman', TYPE_TALISMAN, 3, [TALISMAN], ['MAGIC_DETAIL']],
    ['a mount', TYPE_MOUNT, 5, [MOUNT], ['EQUIPEX_INFO']],
    ['a soul', TYPE_XIANHUN, 5, [SOUL], ['WEN_INFO']],
    ['food for souls', TYPE_XIANHUN, 5, [SOUL_FOOD], ['ITEM_FROM', SOUL_FOOD]],
  ])('a tap on %s tells about it', (_, kind, tab, thing, expected) => {
    const game = start();
    // The purse lies in the bag of props but is now shown on the tab of equipment, which one of
    // the rows needs. The others are not touched by it.
    setItem(PURSE, { bagKind: TYPE_EQUIP });
    own(game, { [kind]: [thing] });
    const bag = open(game, 'PACKAGE_WIEW');
    if (tab > 0) showTab(game, bag, tab);
    // Begins after the bag is open, so the first entry is what the tap has opened.
    const opened = openings();
    game.tap(cellOf(bag, 0));
    // Only the leading arguments are compared, as many as the row names.
    expect(opened[0]?.slice(0, expected.length)).toEqual(expected);
  });

  test('what somebody has worked on is offered for sale only once it was reset', () => {
    const game = start();
    own(game, { [TYPE_MOUNT]: [[MOUNT, 1, { level: 5 }], [MOUNT]] });
    const bag = open(game, 'PACKAGE_WIEW');
    showTab(game, bag, 5);
    const isForSale = (index: number) => {
      game.tap(cellOf(bag, index));
      // The tap also opens the details of the mount. They are closed so that the next cell can be
      // tapped and the button of the bag can be read.
      GameGlobal.viewer.close('EQUIPEX_INFO', true);
      return bag.sellBtn.visible;
    };
    expect([0, 1].map(isForSale)).toEqual([false, true]);
  });

  test('equipment is ticked by hand unless somebody has worked on it, and taken apart at once', () => {
    const game = start();
    own(game, { [TYPE_EQUIP]: [[SWORD, 1, { level: 9 }], [SWORD], [BLADE], [BLADE]] });
    const bag = open(game, 'PACKAGE_WIEW');
    showTab(game, bag, 1);
    game.tap(bag.batchBtn);
    const opened = openings();
    // Cell 2 is tapped twice and so is ticked and cleared again, which leaves cells 1 and 3.
    for (const index of [1, 2, 3, 2]) game.tap(cellOf(bag, index));
    // The empty list shows that a tap opens no details while things are being ticked.
    expect([chosen(bag), opened]).toEqual([[false, true, false, true], []]);
    expect(cellOf(bag, 0).tickBox.visible).toBe(false);
    game.tap(bag.confirmBtn);
    // The ids are the places in the list above, from 1, so cells 1 and 3 are sent as 2 and 4. Type
    // 1 stands for equipment, while heroes go with type 0.
    expect(game.sent(ID.CS_FORGE_ACT)).toEqual([{ type: 1, ids: [2, 4] }]);
    // The boxes are gone as soon as the request is sent, without waiting for an answer.
    expect(cellOf(bag, 1).tickBox.visible).toBe(false);
  });

  test('a quality takes in all equipment of it, and shows what it has taken', () => {
    const game = start();
    // Gives the purse a quality as well, to show that a thing on this tab is not taken in when it
    // is no equipment.
    setItem(PURSE, { bagKind: TYPE_EQUIP, quality: 5 });
    own(game, {
      [TYPE_PROP]: [[PURSE]],
      [TYPE_EQUIP]: [[GOLD_SWORD], [SWORD], [BLADE, 1, { refine: 3 }], [BLADE]],
    });
    const bag = open(game, 'PACKAGE_WIEW');
    showTab(game, bag, 1);
    game.tap(bag.batchBtn);
    // The boxes stand in the order of quality; the third and the fourth are needed here.
    const [, , orange, red] = bag.qualityGrp.children;
    game.tap(cellOf(bag, 0));
    game.tap(red as Image);
    game.tap(orange as Image);
    // The golden sword was ticked by hand, the red one and both blades came with their qualities.
    // The last cell is the purse, which stays out.
    expect(chosen(bag)).toEqual([true, true, true, true, false]);
    // This is the refined blade. It is taken in with its quality although work was put into it, so
    // the player has to see that.
    expect(cellOf(bag, 2).chosenImg.visible).toBe(true);
    game.tap(red as Image);
    // What was ticked by hand and has no box of its own stays.
    expect(chosen(bag)).toEqual([true, false, true, true, false]);
  });

  test.each<[string, act: (game: Game, bag: ViewOf<'PACKAGE_WIEW'>) => void]>([
    ['when the player gives up', (game, bag) => game.tap(bag.cancelBtn)],
    [
      'when the bag changes',
      game => game.reply(ID.SC_BAG_DATA_UPDATE, { kind: TYPE_PROP, reason: 0, changed: [], removed: [] }),
    ],
  ])('nothing stays chosen %s', (_, act) => {
    const game = start();
    own(game, { [TYPE_EQUIP]: [[SWORD], [BLADE]] });
    const bag = open(game, 'PACKAGE_WIEW');
    showTab(game, bag, 1);
    game.tap(bag.batchBtn);
    game.tap(cellOf(bag, 0));
    act(game, bag);
    // Gives the window time to take in the change before ticking starts again.
    game.frames();
    game.tap(bag.batchBtn);
    game.tap(cellOf(bag, 1));
    game.tap(bag.confirmBtn);
    // Only the second piece is sent. If the tick from before had survived, the ids would be 1 and
    // 2.
    expect(game.sent(ID.CS_FORGE_ACT)).toEqual([{ type: 1, ids: [2] }]);
  });

  test('the dearest heroes are taken apart after a question', () => {
    const game = start();
    // The trained hero is shown first and has no box, so cells 1 and 2 are the heroes 11 and 12.
    ownHeroes(game, [11, THUNDER], [12, SWORDSMAN], [13, THUNDER, { level: 40 }]);
    const bag = open(game, 'PACKAGE_WIEW');
    showTab(game, bag, 2);
    game.tap(bag.batchBtn);
    expect([0, 1, 2].map(index => cellOf(bag, index).tickBox.visible)).toEqual([false, true, true]);
    game.tap(cellOf(bag, 2));
    game.tap(bag.confirmBtn);
    // An orange hero alone goes at once, without a question.
    expect(game.sent(ID.CS_FORGE_ACT)).toEqual([{ type: 0, ids: [12] }]);

    game.tap(bag.batchBtn);
    game.tap(cellOf(bag, 1));
    game.tap(cellOf(bag, 2));
    game.tap(bag.confirmBtn);
    game.wait(200);
    const question = GameGlobal.viewer.getView('COMMON_REWARD_ALERT');
    // The question lists the red hero only, though the orange one goes with him. There is still
    // just the one request from before, as the second waits for the answer.
    expect([question?.rewardList.items, game.sent(ID.CS_FORGE_ACT)]).toEqual([
      [[THUNDER, 1]],
      [expect.anything()],
    ]);
    game.tap(question?.yesBtn as never);
    // Agreeing sends both heroes, not only the one that was asked about. Hero 12 is there again
    // because no change of the heroes has come from the server.
    expect(game.sent(ID.CS_FORGE_ACT)[1]).toEqual({ type: 0, ids: [11, 12] });
  });

  test('whoever dismisses a hero whom he has trained reads his name before', () => {
    const game = start();
    ownHeroes(game, [11, THUNDER], [12, SWORDSMAN, { level: 38 }]);
    const bag = open(game, 'PACKAGE_WIEW');
    showTab(game, bag, 2);
    game.tap(bag.batchBtn);
    for (const index of [0, 1]) game.tap(cellOf(bag, index));
    game.tap(bag.confirmBtn);
    game.wait(200);
    const question = GameGlobal.viewer.getView('COMMON_REWARD_ALERT');
    // The text gives the level of the trained hero, and nothing is sent before the player has
    // agreed.
    expect([question?.descLbl.text, game.sent(ID.CS_FORGE_ACT)]).toEqual([
      expect.stringContaining('38级'),
      [],
    ]);
  });

  test('identified equipment is taken apart after a question, as nothing of that work comes back', () => {
    const game = start();
    own(game, { [TYPE_EQUIP]: [[SWORD, 1, { ascended: true }], [SWORD]] });
    const bag = open(game, 'PACKAGE_WIEW');
    showTab(game, bag, 1);
    game.tap(bag.batchBtn);
    // Ticks every quality, so both swords are chosen whatever their quality is.
    for (const box of bag.qualityGrp.children) game.tap(box as Image);
    game.tap(bag.confirmBtn);
    game.wait(200);
    const question = GameGlobal.viewer.getView('COMMON_REWARD_ALERT');
    // Only the identified sword is listed in the question, while agreeing sends both.
    expect([question?.rewardList.items, game.sent(ID.CS_FORGE_ACT)]).toEqual([[[SWORD, 1]], []]);
    game.tap(question?.yesBtn as never);
    expect(game.sent(ID.CS_FORGE_ACT)).toEqual([{ type: 1, ids: [1, 2] }]);
  });

  test.each<[owned: number, sent: object[], tips: string[]]>([
    [35, [{ ids: [{ uid: MAP, count: 30, pos: 0 }] }], []],
    [9, [], ['藏宝图不足']],
  ])('%i pieces are made into as much as they are enough for', (owned, sent, tips) => {
    const game = start();
    own(game, { [TYPE_PROP]: [[MAP, owned]] });
    const bag = open(game, 'PACKAGE_WIEW');
    game.tap(cellOf(bag, 0));
    // Tapping the cell has opened the details, which are closed before the button of the bag is
    // used.
    GameGlobal.viewer.close('ITEM_FROM');
    game.tap(bag.composeBtn);
    // Ten pieces make one. Of 35 the window sends 30 and five stay; nine are too few, so there is
    // a tip and no request.
    expect([game.sent(ID.CS_BAG_PROP_USE_BY_ID_LIST), game.tips()]).toEqual([sent, tips]);
  });

  test('a thing stays chosen while the player uses it, and is forgotten when it is used up', () => {
    const game = start();
    own(game, {
      [TYPE_PROP]: [
        [PURSE, 2],
        [GRAIN, 5],
      ],
    });
    const bag = open(game, 'PACKAGE_WIEW');
    game.tap(cellOf(bag, 0));
    GameGlobal.viewer.close('ITEM_FROM');
    own(game, {
      [TYPE_PROP]: [
        [PURSE, 1],
        [GRAIN, 5],
      ],
    });
    bag.refreshTab();
    // One of two purses is used, and the choice holds on to the purse that is left.
    expect([bag.useBtn.visible, bag.itemList.selectedIndex]).toEqual([true, 0]);
    own(game, { [TYPE_PROP]: [[GRAIN, 5]] });
    bag.refreshTab();
    // The grain has moved up to the first place, but it does not inherit the choice: the choice
    // follows the thing and not its position.
    expect([bag.useBtn.visible, bag.itemList.selectedIndex]).toEqual([false, -1]);
  });

  // The two values add up to the 6 that the set piece shows as its mark.
  const gems = [2, 4].map((value, i) => ({ pos: i + 1, value }));
  // Level 1 is not shown in the cell, while refining by 3 is added to the name.
  const set = { level: 1, refine: 3, gems };
  const cast = { level: 8, gems, extraValues: [{ type: 1, value: 7 }] };

  test.each<[what: string, kind: BagKind, thing: Thing, shown: object]>([
    ['a heap', TYPE_PROP, [GRAIN, 35], { count: '35', level: '', name: '干粮' }],
    ['a long name', TYPE_PROP, [ROLL, 1], { count: '1', level: '', name: '九转玲珑续…' }],
    ['a set piece', TYPE_EQUIP, [SWORD, 1, set], { count: '', level: '', name: '赤霄剑+3', mark: '6' }],
    ['a golden piece', TYPE_EQUIP, [GOLD_SWORD, 1, cast], { count: '', level: '8', stars: '大大小小小' }],
    ['a mount', TYPE_MOUNT, [MOUNT, 1, { level: 5, star: 2 }], { count: '', level: '5', mark: '2' }],
  ])('the cell of %s', (_, kind, thing, shown) => {
    const game = start();
    own(game, { [kind]: [thing] });
    const bag = open(game, 'PACKAGE_WIEW');
    const tab = [TYPE_PROP, TYPE_EQUIP, TYPE_MOUNT].indexOf(kind as 1);
    // The position in this short list is that of the tab for props and equipment; only mounts,
    // third here, are on tab 5.
    if (tab > 0) showTab(game, bag, tab === 2 ? 5 : tab);
    const { countLbl, levelLbl, markGrp, nameLbl, starGrp } = cellOf(bag, 0);
    // Hidden stars remain children of the group, so only the visible ones are counted.
    const stars = starGrp.children.filter(({ visible }) => visible) as Image[];
    // The mark is read only while its group is visible, so no old text can pass for one. A row
    // need name only what matters to it, as further fields are ignored.
    expect({
      count: countLbl.text,
      level: levelLbl.text,
      name: nameLbl.text,
      ...(markGrp.visible && { mark: markGrp.markLbl.text }),
      stars: stars.map(({ source }) => (source === 'star_great_png' ? '大' : '小')).join(''),
    }).toMatchObject(shown);
  });
});

describe('how many', () => {
  test('a sale offers at most 999 and tells what they bring', () => {
    const game = start();
    own(game, { [TYPE_PROP]: [[GRAIN, 1500]] });
    // The last argument chooses what the window is for: 1 sells and 2 uses.
    const pop = open(game, 'ITEM_INFO_POPUI', bagItem(GRAIN), 1);
    game.tap(pop.countGrp.plusBtn);
    // One more than the limit is not possible, though 1500 are owned.
    expect(pop.countGrp.countLbl.text).toBe('999');
    game.tap(pop.countGrp.minusBtn);
    // Taking one away leaves 998, and at ten each they bring 9980.
    expect(pop.priceGrp.priceList.items).toEqual([[1002, 9980]]);
    game.tap(pop.yesBtn);
    expect(game.sent(ID.CS_BAG_PROP_SELL_BY_ID)).toEqual([{ type: TYPE_PROP, id: GRAIN, count: 998 }]);
  });

  test('what is used one by one has no count, and none is used of nothing', () => {
    const game = start();
    own(game, {
      [TYPE_PROP]: [
        [200105, 20],
        [PURSE, 20],
      ],
    });
    const one = open(game, 'ITEM_INFO_POPUI', bagItem(200105), 2);
    expect(one.countGrp.visible).toBe(false);
    // Without a count to choose, exactly one is used.
    game.tap(one.yesBtn);
    const several = open(game, 'ITEM_INFO_POPUI', bagItem(PURSE), 2);
    // With the count at zero, agreeing sends nothing and still closes the window. The only request
    // below comes from the first thing.
    game.tap(several.countGrp.zeroBtn);
    game.tap(several.yesBtn);
    expect(game.sent(ID.CS_BAG_USE_BY_SYSID)).toEqual([{ sysId: 200105, count: 1, pos: 0 }]);
    expect(GameGlobal.viewer.getView('ITEM_INFO_POPUI')).toBeUndefined();
  });
});

describe('the window of an item', () => {
  test.each<[what: string, item: number, cells: Partial<ItemRow>, label: string]>([
    ['pieces', MAP, { usable: 1 }, '合成'],
    ['what can be used and sold', PURSE, {}, '使用'],
    ['goods', GRAIN, {}, '出售'],
    ['what is only kept', ROLL, {}, ''],
  ])('offers one thing to do with %s', (_, item, cells, label) => {
    const game = start();
    // The map is made usable too, so its row shows that putting pieces together goes before using
    // them.
    setItem(item, cells);
    own(game, { [TYPE_PROP]: [[item, 5]] });
    const { actionBtn } = open(game, 'ITEM_FROM', item, bagItem(item));
    // An empty label in the table means that there is no button at all.
    expect([actionBtn.visible, actionBtn.label]).toEqual([label !== '', label]);
  });

  test.each<[card: number, expected: unknown[]]>([
    [NAME_CARD, ['CHANGENAMEPOP_WIN']],
    [CLASS_CARD, ['CHANGECAMP_WIN']],
    [CHEST, ['PROP_SELECT_POP', expect.objectContaining({ itemId: CHEST }), true]],
    [PURSE, ['ITEM_INFO_POPUI', expect.objectContaining({ itemId: PURSE }), 2]],
  ])('%i is used in a window of its own', (item, expected) => {
    const game = start();
    own(game, { [TYPE_PROP]: [[item, 5]] });
    const pop = open(game, 'ITEM_FROM', item, bagItem(item));
    // Begins only now, so the list holds what the button opens and not the window of the item
    // itself.
    const opened = openings();
    game.tap(pop.actionBtn);
    // The window of the item makes way for the next one instead of staying below it.
    expect([opened, GameGlobal.viewer.getView('ITEM_FROM')]).toEqual([[expected], undefined]);
  });

  test('as many are made as there are pieces for, up to 99', () => {
    const game = start();
    own(game, { [TYPE_PROP]: [[MAP, 32]] });
    const { composeGrp, actionBtn } = open(game, 'ITEM_FROM', MAP, bagItem(MAP));
    const { countInput, maxBtn, plusBtn } = composeGrp;
    game.tap(maxBtn);
    game.tap(plusBtn);
    // Ten pieces make one, so 32 are enough for three and use up 30. Going further is stopped
    // without a tip.
    expect([countInput.text, composeGrp.costList.items, game.tips()]).toEqual(['3', [[MAP, 30]], []]);
    own(game, { [TYPE_PROP]: [[MAP, 5000]] });
    game.tap(maxBtn);
    // Now pieces for 500 are there and the limit of 99 is what stops the player, this time with a
    // tip.
    game.tap(plusBtn);
    for (const text of ['三', '']) {
      countInput.type(text);
      expect([countInput.text, game.tips().at(-1)]).toEqual(['1', '请输入数字']);
      // Back to the highest count, so that the fall to 1 can be seen for the next text as well.
      game.tap(maxBtn);
    }
    expect(game.tips()).toEqual(['每次最多合成99份', '请输入数字', '请输入数字']);
    // Digits are taken out of the text: this counts as 12 and needs 120 pieces.
    countInput.type('12份');
    game.tap(actionBtn);
    expect(game.sent(ID.CS_BAG_PROP_USE_BY_ID_LIST)).toEqual([{ ids: [{ uid: MAP, count: 120, pos: 0 }] }]);
  });

  /** The tower is still closed. */
  const sources = [TYPE.RECHARGE, TYPE.TOWER, TYPE.BATTLE];

  test('the ways to it that are open come first, and only they can be gone', () => {
    const game = start();
    setItem(GRAIN, { sources });
    // No thing from the bag is given here, only the item; the last argument asks for the ways to
    // it.
    const { sourceList } = open(game, 'ITEM_FROM', GRAIN, null, true).sourceGrp;
    // The closed tower moves behind the two that are open. These are not in the order given above
    // either.
    expect(sourceList.items).toEqual([TYPE.BATTLE, TYPE.RECHARGE, TYPE.TOWER]);
    const [first, last] = [0, 2].map(index => sourceList.cellAt(index) as ItemFromItemRenderer);
    // The closed way has no button and tells instead what opens it.
    expect([first?.goBtn.visible, last?.goBtn.visible, last?.descLbl.text]).toEqual([
      true,
      false,
      '通关第12关开启',
    ]);
    game.tap(first?.goBtn as Button);
    expect(GameGlobal.viewer.getView('ITEM_FROM')).toBeUndefined();
  });

  test.each([
    ['restricted mode', { restricted: true }, true],
    ['a window that only tells about it', {}, false],
  ])('%s shows no ways to it', (_, settings, asked) => {
    const game = start({ settings });
    setItem(GRAIN, { sources });
    // Either reason is enough: restricted mode hides the ways though they are asked for, and
    // without being asked the window does not show them.
    expect(open(game, 'ITEM_FROM', GRAIN, null, asked).sourceGrp.visible).toBe(false);
  });
});

describe('a chest with a choice', () => {
  test('one thing is chosen, for as many chests as there are', () => {
    const game = start();
    own(game, { [TYPE_PROP]: [[CHEST, 4]] });
    const pop = open(game, 'PROP_SELECT_POP', bagItem(CHEST), true);
    const { countInput, minusBtn, plusBtn } = pop.countGrp;
    const option = (index: number) =>
      (pop.optionList.cellAt(index) as unknown as { selectBox: Image }).selectBox;
    // Nothing is chosen yet, so this gives the first of the two tips.
    game.tap(pop.confirmBtn);
    game.tap(option(0));
    game.tap(option(2));
    // A second tap on the same option takes the choice back. As option 0 was given up for option 2
    // before, nothing is chosen now.
    game.tap(option(2));
    game.tap(pop.confirmBtn);
    expect(game.tips()).toEqual(['请选择一件奖励', '请选择一件奖励']);
    game.tap(option(0));
    game.tap(option(2));
    // Holding the button counts on until the four chests that are owned are reached, and goes no
    // further.
    game.hold(plusBtn, 1000);
    expect(countInput.text).toBe('4');
    game.hold(minusBtn, 1000);
    game.tap(pop.confirmBtn);
    // Down to zero the count may go, but then nothing can be opened.
    expect([countInput.text, game.tips().at(-1)]).toEqual(['0', '请输入开启数量']);
    countInput.type('9');
    game.tap(pop.confirmBtn);
    // The 9 that was typed is cut to the four chests there are. Options are numbered from 1 in the
    // request, so the third goes as 3.
    expect(game.sent(ID.CS_BAG_USE_BY_SYSID)).toEqual([{ sysId: CHEST, count: 4, pos: 3 }]);
  });

  test('a preview offers nothing', () => {
    const game = start();
    own(game, { [TYPE_PROP]: [[CHEST, 4]] });
    // The chest is given by its id and not as a thing from the bag, so the four that are owned
    // make no difference.
    const pop = open(game, 'PROP_SELECT_POP', null, false, CHEST);
    expect([pop.titleLbl.text, pop.countGrp.visible, pop.waysBtn.visible]).toEqual([
      '奖励预览',
      false,
      false,
    ]);
    // In a preview the button only closes the window.
    game.tap(pop.confirmBtn);
    expect([game.sent(ID.CS_BAG_USE_BY_SYSID), GameGlobal.viewer.getView('PROP_SELECT_POP')]).toEqual([
      [],
      undefined,
    ]);
  });
});

describe('cards', () => {
  test.each<[name: string, cards: number, tip: string | undefined]>([
    ['', 1, '请输入名字'],
    ['   ', 1, '请输入名字'],
    ['云中君', 0, '改名卡不足'],
    ['东方云中君子', 1, '名字最多五个字'],
    ['管 理.员', 1, '名字中含有敏感字词'],
    ['东方云中君', 1, undefined],
    ['𠮷𠮷云中君', 1, undefined],
  ])('the name "%s" with %i cards', (name, cards, tip) => {
    const game = start();
    // The list has one word of three characters. The name with a space and a dot in it must be
    // caught all the same, so such signs cannot split a word.
    vi.spyOn(GameGlobal.config, 'sensitiveWords', 'get').mockReturnValue({ words: ['管理员'] });
    own(game, { [TYPE_PROP]: [] });
    const pop = open(game, 'CHANGENAMEPOP_WIN');
    if (cards) {
      own(game, { [TYPE_PROP]: [[NAME_CARD, cards]] });
      // The window was opened without cards, so the label has to follow the news that the bag has
      // changed.
      GameGlobal.messager.dispatch('PACKAGE_DATA_CHANGE', TYPE_PROP);
    }
    expect(pop.countLbl.text).toBe(`改名卡：${cards}`);
    // The rare character in the last row takes two units in a string, which gives its name a
    // length of 7. It has five characters and must pass.
    pop.nameInput.type(name);
    game.tap(pop.changeBtn);
    expect(game.tips()).toEqual(tip ? [tip] : []);
    // A name gets either a tip or a request, never both. It is sent as it was typed.
    expect(game.sent(ID.CS_REQUEST_RENAME)).toEqual(tip ? [] : [{ name }]);
  });

  test.each([
    ['men', 1, [1, 4, 2, 3]],
    ['women', 2, [1, 2, 3, 4]],
  ])('the classes of %s have their numbers', (_, figureKind, types) => {
    const game = start({ role: { figureKind, figureClass: 4 } });
    const win = open(game, 'CHANGECAMP_WIN');
    // The numbers belong to the classes and not to their places: for men, the second entry is
    // number 4.
    expect(win.classList.items.map(entry => (entry as { type: number }).type)).toEqual(types);
    // The player has class 4, which is in the second place for men and in the fourth for women.
    const now = types.indexOf(4);
    expect(win.currentLbl.text).toContain((win.classList.items[now] as { jobTxt: string }).jobTxt);
    game.tap(win.classList.cellAt(now) as never);
    // His own class can be looked at but not changed to.
    expect(win.changeBtn.enabled).toBe(false);
    game.tap(win.classList.cellAt(2) as never);
    const opened = openings();
    game.tap(win.changeBtn);
    const [, , confirm, , receiver] = opened[0] as [string, string, () => void, null, unknown];
    // Calls what the question would call on agreement, with the receiver it was given, instead of
    // tapping through that window.
    confirm.call(receiver);
    // The number of the class is sent, not its place: the third entry is 2 for men and 3 for
    // women.
    expect(game.sent(ID.CS_BAG_USE_BY_SYSID)).toEqual([{ sysId: CLASS_CARD, count: 1, pos: types[2] }]);
  });
});

describe('what things give', () => {
  test('the way to the next star of a relic counts in whole shares', () => {
    const game = start();
    const relic = new DemonWeaponData();
    relic.parseRecord({
      id: 1,
      level: 10,
      star: 2,
      starExp: 250,
      skillLevel: 1,
      formationPos: 0,
      slotBookIds: [3],
      slotStates: [1],
      lockIndex: 0,
      lockValue: 1,
    });
    const { attrs = [], growth = [] } = relic.starEntry() ?? {};
    const { refineGrp, slotGrp, totalGrp } = open(game, 'RELICS_INFO_VIEW', relic);
    // The 250 points on the way to the next star count as two full steps of growth; the rest adds
    // nothing until the next step is complete.
    const [attack, , defence] = attrs.map(([attr, value], i) => [attr, value + 2 * (growth[i]?.[1] ?? 0)]);
    // Below a heading, the right column begins.
    expect(refineGrp.attrList.items.slice(0, 2)).toEqual([defence, attack]);
    expect(totalGrp.attrList.items).toHaveLength(4);
    // One book is set, so the first slot has a name and the second is empty.
    expect([slotGrp.slot1.nameLbl.text, slotGrp.slot2.nameLbl.text]).toEqual(['金刚', '']);
  });

  test('a totem adds up its own attributes, its level and its stage', () => {
    const game = start();
    const totem = { id: 2_000_001, level: 0, stage: 0, exp: 0 };
    const pop = open(game, 'TOTEM_POP_VIEW', { cfg: { name: '玄武', quality: 4 }, dan: 3, item: totem });
    const parts = [
      ConfigUtil.getRow('JT_FIG', totem.id),
      ConfigUtil.getRow('JT_UP_GRADE_FIG', `${totem.id}_0`),
      ConfigUtil.getRow('JT_STAR_FIG', `${totem.id}_0`),
    ];
    // Takes attribute 1 out of each of the three rows. A row without it counts as 0, so the sum
    // holds either way.
    const attack = parts.map(part => part?.attrs?.find(([attr]) => attr === 1)?.[1] ?? 0);
    expect(pop.totalGrp.attrList.items[0]).toEqual([1, attack.reduce((sum, value) => sum + value)]);
    expect(pop.trainGrp.attrList.items).toEqual([
      [3, 15],
      [1, 30],
      [5, 300],
      [4, 15],
    ]);
    expect(pop.effectLbl.text).toContain('第1重');
  });

  test.each<[string, levels: number[], items: number[], steps: string[], quality: string]>([
    [
      'the last of four pieces',
      [27, 31, 40, 22],
      [300051, 300062, 300053, 300044],
      ['当前：20级', '下一阶：30级'],
      '紫色',
    ],
    [
      'a piece below ten',
      [9, 50, 50, 50],
      [300051, 300052, 300053, 300054],
      ['当前：未达成', '下一阶：10级'],
      '橙色',
    ],
    ['a missing piece', [50, 50, 50], [300051, 300052, 300053], ['当前：未达成', '下一阶：10级'], '无'],
  ])('%s decides on the bonus for refining', (_, levels, items, steps, quality) => {
    const game = start();
    // The window shows the equipment of a place in the lineup, so a hero has to stand there first.
    game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: [lineupEntry(newHero(1, 52011), 1)] });
    // The position is made of the place of the hero and that of the piece: 101 to 104 are the four
    // pieces of place 1.
    game.reply(ID.SC_HERO_EQUIPLIST, {
      equipment: items.map((id, i) => ({
        lineupPosition: 101 + i,
        propInfo: itemRecord(id, 1, { refine: levels[i] as number }, i + 1),
      })),
    });
    const { currentGrp, nextGrp, qualityLbl } = open(game, 'EQUIP_REFINE_CHAIN_WIN', 1);
    // The lowest piece decides, rounded down to tens: 22 gives step 20 and next 30. At 9 no step
    // is reached, and neither is it with only three pieces, however high they are.
    expect([currentGrp.stepLbl.text, nextGrp.stepLbl.text]).toEqual(steps);
    // The quality follows the lowest one among the pieces too, and there is none while the set is
    // incomplete.
    expect(qualityLbl.text).toContain(quality);
  });

  test('after the last step there is no next one', () => {
    const game = start();
    game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: [lineupEntry(newHero(1, 52011), 1)] });
    // The same four kinds of pieces as above, each refined to the last step.
    const item = (slot: number) => itemRecord(300050 + slot, 1, { refine: 100 }, slot);
    game.reply(ID.SC_HERO_EQUIPLIST, {
      equipment: [1, 2, 3, 4].map(slot => ({ lineupPosition: 100 + slot, propInfo: item(slot) })),
    });
    expect(open(game, 'EQUIP_REFINE_CHAIN_WIN', 1).nextGrp.visible).toBe(false);
  });
});
