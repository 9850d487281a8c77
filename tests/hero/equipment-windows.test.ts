/** The windows about what heroes wear in their four places: what they offer, what they ask the server for, and what they refuse. */
import { beforeEach, describe, expect, test } from 'vitest';
import { heroes, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { OpenArguments, ViewOf } from '#core/GameViewer';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { Component, Group, ItemRenderer } from '#engine';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { wearInstead } from '#game/view/hero/equip/EquipInfoPop';
import { windows } from '#game/view/hero/windows';
import { startPlay } from '#tests/bench/play';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { type Info, itemRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
/**
 * Identification is left out of the features that are open by default. Two tests below rely on
 * this: they go to its page and expect to be told that it cannot be used yet.
 */
const { EQUIP_IDENTIFY: _, ...OTHERS } = SystemConst.FEATURE_ID;
const { TYPE_EQUIP, TYPE_PROP } = PackageConst.BAG_KIND;
const { Tab } = windows.HERO_EQUIP;
const { FORGE_EXP } = HeroConst.FORGE_OP;

const [STONE, FEED] = [200_301, HeroConst.HERO_ITEM];
/** Of orange, red and golden quality. */
const [BLADE, SWORD, GOLDEN_SWORD, NECKLACE] = [300_051, 300_061, 300_071, 300_052];
const [RED_NECKLACE, RED_ROBE] = [300_062, 300_063];

let game: ReturnType<typeof startPlay>;

/**
 * A key is a hundred times the hero's place in the lineup plus the slot: 101 is the first slot of
 * hero 1, 201 the first slot of hero 2.
 */
type Worn = Record<number, [itemId: number, info?: Partial<Info>]>;

/** Unique ids of worn pieces are their places. */
const wear = (worn: Worn) =>
  game.reply(ID.SC_HERO_EQUIPLIST, {
    equipment: Object.entries(worn).map(([key, [itemId, info]]) => ({
      lineupPosition: Number(key),
      propInfo: itemRecord(itemId, 1, info, Number(key)),
    })),
  });

/** The server's news of one piece. */
const improve = (key: number, itemId: number, info: Partial<Info>) =>
  game.reply(ID.SC_HERO_EQUIP_UPDATE, {
    equipment: [{ lineupPosition: key, propInfo: itemRecord(itemId, 1, info, key) }],
    emptied: [],
  });

/**
 * Pieces in the bag get unique ids from 1 in the order given, so in own({}, [BLADE, NECKLACE,
 * SWORD]) the sword is 3. Worn pieces have their place as id, from 101 on, so the two ranges stay
 * apart.
 */
function own(heaps: Record<number, number>, equipment: readonly number[] = []): void {
  game.reply(ID.SC_BAG_DATA_LIST, {
    bags: [
      { kind: TYPE_PROP, items: Object.entries(heaps).map(([id, count]) => itemRecord(Number(id), count)) },
      { kind: TYPE_EQUIP, items: equipment.map((id, i) => itemRecord(id, 1, {}, i + 1)) },
    ],
  });
}

/**
 * Entries of role win over the defaults because they are spread last. Passing undefined for open
 * keeps the default features, which lets a test change the role alone.
 */
function play(open = Object.values(OTHERS) as FeatureId[], role = {}): void {
  game = startPlay({ role: { level: 60, resource1002: 99_999_999, ...role }, open, windows });
  const lineup = [newHero(1, 52_011, { level: 50 }), newHero(2, 55_021, { level: 50 })];
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: lineup.map((hero, i) => lineupEntry(hero, i + 1)) });
}
// Tests write straight into the player and leave windows open, so each one needs a game of its
// own.
beforeEach(() => play());

/**
 * The window is fetched only after the game's clock has moved on by 200. The cast drops the
 * undefined that getView gives for a window that is not open, so a failed opening shows at the
 * first use of the result.
 */
function open<Id extends keyof typeof windows>(id: Id, ...args: OpenArguments<Id>): ViewOf<Id> {
  GameGlobal.viewer.open(id, ...args);
  game.wait(200);
  return GameGlobal.viewer.getView(id) as ViewOf<Id>;
}
const hasDot = ({ nodes }: Group) => nodes.some(({ name }) => name === 'redDot');
const hero = (place = 1) => heroes().getLineupHeroAt(place);

describe('the equipment window', () => {
  // The pieces have to be on before the window opens, since it is opened for slot 1 of the hero as
  // he is then. A call without a tab leaves the choice of the page to the window.
  const show = (worn: Worn, tab?: number) => {
    wear(worn);
    return open('HERO_EQUIP', hero(), 1, tab);
  };
  type Window = ReturnType<typeof show>;
  // Pages are compared by their type, not by where they stand in the bar: a golden piece has no
  // page 6, so its sixth entry is page 7.
  const tabs = ({ pageBar }: Window) => pageBar.items.map(item => (item as { type: number }).type);
  const shown = ({ pageBar }: Window) => (pageBar.selectedItem as { type: number }).type;

  test.each<[string, itemId: number, tabs: number[]]>([
    ['plain', BLADE, [1, 2, 3, 4]],
    ['red', SWORD, [1, 2, 3, 4, 5]],
    ['golden', GOLDEN_SWORD, [1, 2, 3, 4, 5, 7, 8]],
  ])('has the pages for a %s piece', (_, itemId, expected) => {
    // The forge page is asked for whatever the quality. A piece that lacks this page must open on
    // page 1 instead, which is the second half of the expectation.
    const win = show({ 101: [itemId] }, Tab.FORGE);
    expect([tabs(win), shown(win)]).toEqual([expected, expected.includes(Tab.FORGE) ? Tab.FORGE : 1]);
  });

  // In each row the first request belongs to the button for one step and the second to the button
  // for all steps. They differ only in type.
  test.each<
    [string, tab: number, part: 'levelGrp' | 'refineGrp' | 'starGrp', message: number, sent: object[]]
  >([
    [
      'levels',
      Tab.UPGRADE,
      'levelGrp',
      ID.CS_HERO_EQUIP_STRENGTH,
      [
        { ids: [101], type: 2 },
        { ids: [101], type: 3 },
      ],
    ],
    [
      'refinement',
      Tab.REFINE,
      'refineGrp',
      ID.CS_HERO_EQUIP_REFINE,
      [
        { ids: [101], type: 1 },
        { ids: [101], type: 2 },
      ],
    ],
    [
      'stars',
      Tab.CAST,
      'starGrp',
      ID.CS_HERO_EQUIP_CAST,
      [
        { equip: [101], type: 2, useEquip: 0 },
        { equip: [101], type: 3, useEquip: 0 },
      ],
    ],
  ])('asks for one step or all of %s', (_, tab, part, message, sent) => {
    own({ [STONE]: 99, 200302: 99 });
    const { pagesGrp } = show({ 101: [SWORD] }, tab);
    const { buttonsGrp, stepsGrp } = pagesGrp[part];
    game.tap(buttonsGrp.goBtn);
    // One answer raises level, refinement and stars together, so the same line serves all three
    // rows, and the page in question has to show its own step as 1.
    improve(101, SWORD, { level: 1, refine: 1, star: 1 });
    expect(stepsGrp.nowGrp.stepLbl.text).toMatch(/^1/);
    game.tap(buttonsGrp.manyBtn);
    // The id from the table is a plain number, so the cast merely gives the sent records a type.
    // The whole list is compared, which also shows that each tap sent exactly one request.
    expect(game.sent(message as typeof ID.CS_HERO_EQUIP_REFINE)).toEqual(sent);
  });

  // The only item in the bag does not fit the gem that is chosen at first. The tap for one step
  // therefore sends nothing, and the single request at the end comes from the second button.
  test('raises all gems for which there is something, whichever is looked at', () => {
    own({ 200312: 1 });
    const { goBtn, manyBtn } = show({ 101: [SWORD] }, Tab.GEM).pagesGrp.gemGrp.growthGrp.buttonsGrp;
    game.tap(goBtn);
    // ITEM_FROM has to be out of the way, and the clock moved on, before the other button is
    // tapped.
    GameGlobal.viewer.close('ITEM_FROM');
    game.wait(400);
    game.tap(manyBtn);
    expect(game.sent(ID.CS_HERO_EQUIP_GEM)).toEqual([{ type: 4, position: 1, ids: [101] }]);
  });

  test('marks the one tap that does it all, or the step where that is the only way', () => {
    own({ [STONE]: 99, 200312: 1 });
    const win = show({ 101: [SWORD, { level: 5 }] });
    // Gives the dots as a pair, first the button for one step, then the one for all steps. The
    // level and gem pages both have a buttonsGrp, so it serves either.
    const marks = ({ buttonsGrp }: Skin<'HeroEquipSkin'>['pagesGrp']['levelGrp']) =>
      [buttonsGrp.goBtn, buttonsGrp.manyBtn].map(hasDot);
    expect(marks(win.pagesGrp.levelGrp)).toEqual([false, true]);
    // Nothing fits the chosen gem, but another one can grow.
    win.close();
    expect(marks(show({ 101: [SWORD] }, Tab.GEM).pagesGrp.gemGrp.growthGrp)).toEqual([false, true]);
    // The money is changed without a message from the server, so the window is shown anew before
    // its dots are read.
    Object.assign(player(), { resource1002: 0 });
    expect(marks(show({ 101: [SWORD, { level: 5 }] }).pagesGrp.levelGrp)).toEqual([false, false]);
  });

  test('a gem calls for the player only while one of its kind can be paid for', () => {
    wear({ 101: [SWORD] });
    // Asks the first slot about its sockets 0, 1 and 2. The hero is looked up on each call, so the
    // answers follow the latest bag.
    const waits = () => [0, 1, 2].map(socket => hero()?.equipSlots[1]?.canUpgradeGem(false, socket));
    own({});
    expect(waits()).toEqual([false, false, false]);
    own({ 200312: 1 });
    // One single item makes two sockets call, 0 and 2, because both take the same kind. Socket 1
    // needs another kind and stays quiet.
    expect(waits()).toEqual([true, false, true]);
  });

  test('tells what one tap for all steps takes', () => {
    // The player gets exactly the price of the steps from 5 to 6 and from 6 to 7, so the note must
    // speak of 2 steps and a sum that just fits counts as enough. priceAt is declared further
    // down, which works because test bodies run after the module has loaded.
    const price = priceAt(5) + priceAt(6);
    Object.assign(player(), { resource1002: price });
    const { noteLbl } = show({ 101: [SWORD, { level: 5 }] }).pagesGrp.levelGrp;
    expect(noteLbl.text).toBe(`一键提升2次，共需铜贝×${price}`);
  });

  // Both pages can stop at the player's level, but refinement has two reasons with different
  // texts. The number in each row is the level of the player, not of the piece.
  test.each([
    ['UPGRADE', 'levelGrp', 40, '先升级主角，装备才能再提升'],
    ['REFINE', 'refineGrp', 60, '先升级主角，装备才能再提升'],
    ['REFINE', 'refineGrp', 40, '精炼等级不能超过角色等级'],
  ] as const)('tells whose level stands in the way on the page %s', (page, part, level, text) => {
    // Replaces the game that was started before the test, as the player's level is set when play
    // begins.
    play(undefined, { level });
    // The level of the piece is 50 throughout. For a player of level 40 the refinement is 40 too,
    // so it has reached his own level; for level 60 it is 50, below his level, and the other text
    // is due.
    const { pagesGrp } = show({ 101: [SWORD, { level: 50, refine: level === 40 ? 40 : 50 }] }, Tab[page]);
    game.tap(pagesGrp[part].buttonsGrp.goBtn);
    const sent = [ID.CS_HERO_EQUIP_STRENGTH, ID.CS_HERO_EQUIP_REFINE].flatMap(id => game.sent(id));
    expect([game.tips(), sent]).toEqual([[text], []]);
  });

  test('stays on its page when the other one is locked', () => {
    const win = show({ 101: [SWORD] });
    // Cells count from 0, so this is the fifth page, the last one a red piece has. The window must
    // stay on the level page and give a single tip with the condition.
    game.tap(win.pageBar.cellAt(4) as ItemRenderer);
    expect([shown(win), game.tips()]).toEqual([Tab.UPGRADE, [expect.stringMatching(/^通关第\d+关开启$/)]]);
  });

  test('chooses what can be melted without loss, and melts it', () => {
    own({ [FEED]: 8 }, [BLADE, SWORD]);
    // The experience gained so far travels as an entry of extraValues with the type FORGE_EXP,
    // here 300.
    const win = show({ 101: [GOLDEN_SWORD, { extraValues: [{ type: FORGE_EXP, value: 300 }] }] }, Tab.FORGE);
    const { autoBtn, feedList, forgeBtn } = win.pagesGrp.forgeGrp.growthGrp;
    // Nothing is chosen yet, so this tap may only bring a tip. The list of requests at the end
    // holds just the one from the later tap.
    game.tap(forgeBtn);
    expect(game.tips()).toHaveLength(1);
    game.tap(autoBtn);
    game.tap(feedList.cellAt(0) as Component);
    game.tap(forgeBtn);
    // Red pieces are left to the player.
    expect(game.sent(ID.CS_EQUIP_FORGE)).toEqual([
      {
        equip_id: 101,
        ids: [
          { id: FEED, count: 7 },
          { id: BLADE, count: 1 },
        ],
      },
    ]);
  });
});

/** What a red piece of that level pays for the next one. */
const priceAt = (level: number) => ConfigUtil.getRow('EQUIP_STRENGTH_FIG', `6_${level}`)?.cost?.[1] ?? 0;

describe('the window about all that a hero wears', () => {
  const show = (worn: Worn) => {
    wear(worn);
    return open('HERO_EQUIP_DS', hero());
  };
  // The attributes as they would be after the tap, in contrast to nowGrp, which has the present
  // ones.
  const next = ({ pagesGrp }: ReturnType<typeof show>) => pagesGrp.levelGrp.stepsGrp.nextGrp.attrList.items;

  test('shows what comes of one tap, and asks for just that', () => {
    // Enough for both pieces to go from 5 to 6 and for one of them to go on to 7. The prices are
    // those of red pieces, and both are red.
    const money = 2 * priceAt(5) + priceAt(6);
    Object.assign(player(), { resource1002: money });
    const win = show({ 101: [SWORD, { level: 5 }], 102: [RED_NECKLACE, { level: 5 }] });
    const { buttonsGrp, costList } = win.pagesGrp.levelGrp;
    expect(costList.items).toEqual([[1002, money]]);
    // Has to be read before the tap and the answer, since it is the promise that the later values
    // are held against.
    const shown = next(win);
    game.tap(buttonsGrp.goBtn);
    expect(game.sent(ID.CS_HERO_EQUIP_STRENGTH)).toEqual([{ ids: [101, 102], type: 4 }]);
    // Plays the result that the money allows: the first piece takes the third step and reaches 7,
    // the second stops at 6.
    wear({ 101: [SWORD, { level: 7 }], 102: [RED_NECKLACE, { level: 6 }] });
    const now = open('HERO_EQUIP_DS', hero()).pagesGrp.levelGrp.stepsGrp.nowGrp.attrList.items as number[][];
    // Only the second entry of each attribute, its value, is compared, in the order of the list.
    expect(now.map(([, value]) => value)).toEqual((shown as number[][]).map(([, value]) => value));
  });

  test('shows the price of all that money can buy as soon as it arrives', () => {
    Object.assign(player(), { resource1002: priceAt(5) });
    const { buttonsGrp, costList } = show({ 101: [SWORD, { level: 5 }] }).pagesGrp.levelGrp;
    expect(costList.items).toEqual([[1002, priceAt(5)]]);
    // Here the money comes by message, unlike elsewhere, because the open window has to notice it.
    // The price must grow from one step to two without opening anything again.
    const changes = [{ id: PlayerConst.PROPERTY.PRO_PLAYER_COIN, value: priceAt(5) + priceAt(6) }];
    game.reply(ID.SC_PLAYER_ATTR, { reason: 0, changes });
    expect(costList.items).toEqual([[1002, priceAt(5) + priceAt(6)]]);
    game.tap(buttonsGrp.goBtn);
    expect(game.sent(ID.CS_HERO_EQUIP_STRENGTH)).toHaveLength(1);
  });

  test('tells why nothing can be identified yet before it leads to what is lacking', () => {
    const win = show({ 101: [SWORD, { level: 5 }] });
    game.tap(win.pageBar.cellAt(4) as Group);
    game.tap(win.pagesGrp.identifyGrp.buttonsGrp.goBtn);
    // Neither the bag nor the money was filled for this, yet ITEM_FROM must stay shut: the one tip
    // about the lock comes first.
    expect([game.tips().length, GameGlobal.viewer.getView('ITEM_FROM')]).toEqual([1, undefined]);
  });

  test('takes a piece for an empty place on each of its pages', () => {
    const win = show({ 101: [SWORD, { level: 5 }] });
    // The necklace reaches the bag while the window is already open. It fits the second place,
    // which is empty because only 101 is worn.
    own({}, [RED_NECKLACE]);
    for (const page of [2, 3, 4]) {
      game.tap(win.pageBar.cellAt(page) as Group);
      game.tap(win.pieceList.cellAt(1) as Group);
      expect(GameGlobal.viewer.getView('EQUIP_SELECT_SCROLLER')).toBeDefined();
      // Without closing it, the next round would find the window of the round before and pass for
      // the wrong reason.
      GameGlobal.viewer.close('EQUIP_SELECT_SCROLLER');
    }
  });

  test('offers the next step to those who can not pay, and sends nothing', () => {
    Object.assign(player(), { resource1002: 0 });
    const win = show({ 101: [SWORD, { level: 5 }] });
    game.tap(win.pagesGrp.levelGrp.buttonsGrp.goBtn);
    // The single attribute of the next step is still shown with no money at all, while the tap
    // sends no request.
    expect([next(win).length, game.sent(ID.CS_HERO_EQUIP_STRENGTH)]).toEqual([1, []]);
  });

  test('says why there is nothing to do', () => {
    const win = show({ 102: [NECKLACE] });
    const reason = () => (win.emptyGrp.visible ? win.emptyGrp.emptyLbl.text : '');
    // Visits the first, third and fifth page with only the second place filled. The first has work
    // to do and gives no reason. The third speaks of nothing worn, as the filled place is not
    // chosen yet. On the fifth that place is chosen, and its orange necklace is too low in
    // quality.
    const reasons = [0, 1, 2].map(i => {
      game.tap(win.pageBar.cellAt([0, 2, 4][i] ?? 0) as ItemRenderer);
      if (i === 2) game.tap(win.pieceList.cellAt(1) as ItemRenderer);
      return reason();
    });
    expect(reasons).toEqual(['', '还没有穿戴装备', '红色以上品质的装备才能鉴定']);
    expect(show({}).emptyGrp.emptyLbl.text).toBe('还没有穿戴装备');
  });

  test('keeps the chosen piece while it grows', () => {
    own({ 200302: 999 });
    // Two pieces are worn so that a fall back to the first one would be noticed: it would give 101
    // and no star.
    const win = show({ 101: [SWORD], 103: [RED_ROBE] });
    game.tap(win.pageBar.cellAt(3) as ItemRenderer);
    game.tap(win.pieceList.cellAt(2) as ItemRenderer);
    game.tap(win.pagesGrp.starGrp.buttonsGrp.goBtn);
    improve(103, RED_ROBE, { star: 1 });
    expect(win.pagesGrp.starGrp.stepsGrp.nowGrp.stepLbl.text).toBe('1星');
    expect([win.selectedPiece?.uid, game.sent(ID.CS_HERO_EQUIP_CAST)]).toEqual([
      103,
      [{ equip: [103], type: 2, useEquip: 0 }],
    ]);
  });
});

describe('the window about a piece', () => {
  const actions = ({ actionsGrp }: ViewOf<'EQUIP_INFO_POP'>) =>
    actionsGrp.children
      .filter(({ visible }) => visible)
      .map(button => (button as Component & { label: string }).label);
  // Looked up on each call, so it is the piece that the latest answer of the server put at 101.
  const piece = (): BagPropItemData => heroes().getEquipSlotData(101)?.propInfo as BagPropItemData;

  test('offers what can be done with it', () => {
    wear({ 101: [SWORD, { level: 3 }] });
    // Place and hero together allow strengthening. Without the hero that button goes, without the
    // place only the reset remains, and with the flag set or a bare item id there is nothing to
    // do.
    expect(actions(open('EQUIP_INFO_POP', piece(), 101, false, hero()))).toEqual(['卸下', '替换', '强化']);
    expect(actions(open('EQUIP_INFO_POP', piece(), 101))).toEqual(['卸下', '替换']);
    expect(actions(open('EQUIP_INFO_POP', piece()))).toEqual(['重置']);
    expect(actions(open('EQUIP_INFO_POP', piece(), 101, true))).toEqual([]);
    expect(actions(open('EQUIP_INFO_POP', SWORD))).toEqual([]);
  });

  test('lets the player pick another one, the best first', () => {
    wear({ 101: [BLADE] });
    own({}, [BLADE, NECKLACE, SWORD]);
    game.tap(open('EQUIP_INFO_POP', piece(), 101, false, hero()).actionsGrp.replaceBtn);
    game.wait(400);
    const list = GameGlobal.viewer.getView('EQUIP_SELECT_SCROLLER');
    // The necklace belongs to another slot, so two of the three pieces remain. The sword, red
    // against orange, must come first, and its id is 3 as the third in the bag.
    expect(list?.pickList.items).toHaveLength(2);
    list?.pick(list.pickList.items[0] as never);
    expect(game.sent(ID.CS_HERO_EQUIP_MOUNT)).toEqual([{ id: 3, position: 101 }]);
  });

  test('takes it from another hero who wears it', () => {
    wear({ 101: [BLADE], 201: [SWORD] });
    // The place 201 turns this into an exchange between two places. A piece from the bag is asked
    // for by its id with CS_HERO_EQUIP_MOUNT instead.
    wearInstead(101, { data: piece(), lineupPosition: 201 });
    expect(game.sent(ID.CS_HERO_EQUIP_SWAP)).toEqual([{ srcPosition: 201, dstPosition: 101 }]);
  });
});

describe('an identified piece', () => {
  // One enchanted line. Passing 0 as type makes a line without an attribute, which does not count
  // when locks are offered.
  const line = (position: number, type: number = HeroConst.ATTR.HP) => ({
    position,
    attr: { type, value: 50 },
    flag: false,
    enchantId: 2,
    randomAttrId: 0,
  });
  // info is spread after ascended, so a test could override it. The orange necklace with a line of
  // its own is always worn beside the sword.
  const found = (info: Partial<Info>): BagPropItemData => {
    wear({ 101: [SWORD, { ascended: true, ...info }], 102: [NECKLACE, { enchantAttrs: [line(1)] }] });
    return heroes().getEquipSlotData(101)?.propInfo as BagPropItemData;
  };

  test('is enchanted, and keeps one of its lines for a price', () => {
    own({ 200332: 3 });
    Object.assign(player(), { resource1001: 100 });
    const piece = found({ enchantAttrs: [line(1), line(2)] });
    const win = open('EQUIP_FUMO_VIEW', piece, hero()?.equipSlots);
    game.tap(win.saveBtn);
    expect([game.tips(), win.lockCostList.items]).toEqual([['暂无附魔效果'], []]);

    game.tap(win.lockBox1);
    game.tap(win.lockBox2);
    // One lock at a time: choosing the second box frees the first, and the price stays that of a
    // single lock.
    expect([win.lockBox1.selected, win.lockCostList.items]).toEqual([false, [[1001, 100]]]);
    game.tap(win.enchantBtn);
    improve(101, SWORD, { ascended: true, enchantAttrs: [line(1), line(2)], enchantCandidates: [line(1)] });
    game.tap(win.saveBtn);
    // The chosen lock does not go with the enchanting itself, where lockId is 0. It is sent on
    // saving, as 2, and saving in turn names no item.
    const request = { equipId: 101, opType: 3, itemId: 200_332, lockId: 0 };
    expect(game.sent(ID.CS_EQUIP_IDENTIFY)).toEqual([
      request,
      { ...request, opType: 4, itemId: 0, lockId: 2 },
    ]);
  });

  test('is enchanted again only after a question, while a better result waits', () => {
    own({ 200332: 3 });
    const asked = () => game.sent(ID.CS_EQUIP_IDENTIFY).length;
    // Two waiting lines against one present line make the result the better one. Enchanting would
    // replace it, so the request goes out only after the confirmation.
    const better = found({ enchantAttrs: [line(1)], enchantCandidates: [line(1), line(1)] });
    game.tap(open('EQUIP_FUMO_VIEW', better, hero()?.equipSlots).enchantBtn);
    expect(asked()).toBe(0);
    game.tap(GameGlobal.viewer.getView('ALERT_UI')?.confirmBtn as Group);
    expect(asked()).toBe(1);
  });

  test('offers as many locks as it has lines that are worth it', () => {
    const locks = (...lines: ReturnType<typeof line>[]) => {
      const { lockBox1, lockBox2 } = open('EQUIP_FUMO_VIEW', found({ enchantAttrs: lines }));
      return [lockBox1.visible, lockBox2.visible];
    };
    // A line of type 0 gives no lock, so the second case with its two lines offers just one.
    expect([locks(), locks(line(1), line(2, 0)), locks(line(1), line(2))]).toEqual([
      [false, false],
      [true, false],
      [true, true],
    ]);
  });

  test('gets a camp, on which the light stops after a while', () => {
    own({ 200322: 2 });
    const win = open('EQUIP_TUOYIN_VIEW', found({ boundGroup: 2 }));
    // Gives the number of the first camp that is lit, from 1, or 0 when none is, since findIndex
    // then returns -1.
    const lit = () =>
      [win.camp1, win.camp2, win.camp3, win.camp4, win.camp5].findIndex(camp => camp.lightImg.visible) + 1;
    const isTold = () => GameGlobal.viewer.getView('EQUIP_TUOYIN_RESULT_VIEW') !== undefined;
    // Other news of the piece move nothing.
    improve(101, SWORD, { ascended: true, boundGroup: 2, level: 3 });
    game.frames(10);
    expect(lit()).toBe(2);

    game.tap(win.imprintBtn);
    // The answer names the same camp as before, so the light has to run because of the request and
    // not because the camp changed. After 100 frames it is still on its way, at camp 1, and 21
    // frames later it has stopped at 2.
    improve(101, SWORD, { ascended: true, boundGroup: 2 });
    game.frames(100);
    expect([lit(), isTold()]).toEqual([1, false]);
    game.frames(21);
    game.wait(400);
    expect([lit(), isTold()]).toEqual([2, true]);

    const result = GameGlobal.viewer.getView('EQUIP_TUOYIN_RESULT_VIEW');
    // This box keeps the result window from coming up again: the second imprint ends at camp 4,
    // and no window follows even after 200 frames.
    game.tap(result?.hideBox as Component);
    game.tap(result?.yesBtn as Component);
    game.tap(win.imprintBtn);
    improve(101, SWORD, { ascended: true, boundGroup: 4 });
    game.frames(200);
    game.wait(400);
    expect([lit(), isTold()]).toEqual([4, false]);
  });
});
