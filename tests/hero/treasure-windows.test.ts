/**
 * Windows for divine weapons, mounts, fate stars, talismans and souls: what they ask for, and what they refuse by
 * themselves.
 */
import { beforeEach, expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { heroes, items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Group } from '#engine';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { startPlay } from '#tests/bench/play';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';
import { soulAsFound } from '../../server/hero/SoulLines.ts';
import { itemRecord, type Piece, pieceRecord } from '../../server/shop/BagChange.ts';

const ID = ServerConst.MESSAGE_ID;
const { EQUIP_GEM, FATE_STAR, RIDES, SHENGBING, SOUL } = SystemConst.FEATURE_ID;
const { TYPE_FATE_STAR, TYPE_MOUNT, TYPE_PROP, TYPE_TALISMAN, TYPE_XIANHUN } = PackageConst.BAG_KIND;
/**
 * The union of the values in BAG_KIND, so fill() takes no number that is not in that table.
 */
type Bag = (typeof PackageConst.BAG_KIND)[keyof typeof PackageConst.BAG_KIND];

const [HORSE, FOX] = [320_001, 320_002];
/** Of the horse, by its quality. */
const LAST_LEVEL = 60;
const [POLE_STAR, WHIRL_STAR] = [330_001, 330_002];
const BELL = 335_021;
/**
 * The jade comes into the bag as a counted stack through itemRecord, while the other three are
 * single pieces, each with a uid and a level of its own.
 */
const [RABBIT, TIGER, DRAGON, JADE] = [345_003, 345_009, 345_001, 390_999];
const [LEVEL_ITEM, TRAINING] = [202_321, 202_301];

let game: ReturnType<typeof startPlay>;
// Player level 50 is the ceiling that the talisman test runs into, and the 1000 of resource 1001
// pay for the locked lines of the refining test. Changing these numbers changes what those windows
// refuse.
beforeEach(() => {
  game = startPlay({
    role: { level: 50, resource1001: 1000, resource1002: 10_000 },
    open: [EQUIP_GEM, FATE_STAR, RIDES, SHENGBING, SOUL],
  });
  // Breakthrough 2 lies between the demands of two soul places: slot2 is open to this hero, slot3
  // asks for 3.
  const hero = lineupEntry(newHero(1, 52_011, { breakLevel: 2 }), 1);
  game.reply(ID.SC_HERO_FIGHT_LIST, { heroes: [hero] });
});

/**
 * A given info replaces the default as a whole. A caller that passes `{ train: 1 }` without a
 * level would therefore get a record without one, which is why the tests spell the level out.
 */
const piece = (uid: number, itemId: number, info: Piece['info'] = { level: 1 }) =>
  pieceRecord({ uid, itemId, info });
/**
 * Sends the complete list of one bag. A second call for the same kind takes the place of the
 * first, and tests use that to empty a bag of what an earlier step needed.
 */
const fill = (kind: Bag, ...items: ReturnType<typeof itemRecord>[]) =>
  game.reply(ID.SC_BAG_DATA_LIST, { bags: [{ kind, items }] });
/**
 * Kept as a function because the game is made anew before each test; a constant of the file would
 * be read before there is any hero.
 */
const ownHero = () => heroes().getLineupHeroAt(1);
const isOpen = (id: Parameters<typeof GameGlobal.viewer.getView>[0]) =>
  GameGlobal.viewer.getView(id) !== undefined;

// ---- mounts

const ride = (info: Piece['info']) =>
  game.reply(ID.SC_MOUNT_INFO, { mounts: [{ lineupPosition: 101, propInfo: piece(7, HORSE, info) }] });

// Five training items are in the bag, so the refusal comes from the level alone: at level 3 ten
// trainings are the limit, and at level 10 the same ten are not.
test('training waits for the next levels of the mount, and says so', () => {
  fill(TYPE_PROP, itemRecord(TRAINING, 5));
  ride({ level: 3, train: 10 });
  const win = game.open('HERO_EQUIP_EX', ownHero(), 2, 0, 4);
  const { buttonsGrp, noteLbl } = win.pagesGrp.trainGrp;
  const { goBtn } = buttonsGrp;
  game.tap(goBtn);
  // The empty list of requests beside the tip shows that the window refuses by itself and does not
  // leave it to the server.
  expect([game.sent(ID.CS_MOUNT_SEND), game.tips()]).toEqual([[], ['培养次数已达上限']]);
  expect(noteLbl.text).toContain('强化至10级');

  // The mount grows while the window is open. refresh() then makes the window take up the new
  // level before the button is tapped again.
  ride({ level: 10, train: 10 });
  win.refresh();
  game.tap(goBtn);
  expect(game.sent(ID.CS_MOUNT_SEND)).toEqual([{ id: 1, pos: 101, type: 4 }]);
});

test('heroes of the garrison wear, raise and take off gear by requests of their own', () => {
  const hero = lineupEntry(newHero(4, 52_011), 2, 2);
  // Positions of gear are a hundred times the place of the hero plus the slot: 201 belongs to the
  // hero at place 2, as 101 and 105 in the other tests belong to the one at place 1.
  const mounts = [{ lineupPosition: 201, propInfo: piece(7, HORSE, { level: 3 }) }];
  game.reply(ID.SC_ZHANZHEN_HEROLIST_DATA, {
    heroes: [{ id: 4, pos: 2, heroes: [hero], artifacts: [], mounts }],
  });
  const view = game.open('SHANG_ZHEN_HERO_VIEW', 2);
  const { mountSlot } = view.heroGrp;
  // Looks the dot up by name at every call, since the view may add or remove it when it is opened
  // anew.
  const hasDot = () => mountSlot.children.some(({ name }) => name === 'redDot');
  expect(hasDot()).toBe(false);
  fill(TYPE_MOUNT, piece(8, FOX));
  // The bag has changed behind the open view, and opening it again by hand lets it compare the
  // slot with the bag.
  view.onOpen(2);
  expect(hasDot()).toBe(true);
  // A tap on the slot may open the popup with the buttons or something else. Without the popup the
  // second tap is left out, and the test goes on with whatever the slot itself has opened.
  const press = (button: 'growBtn' | 'replaceBtn' | 'takeOffBtn') => {
    game.tap(mountSlot);
    const popup = GameGlobal.viewer.getView('EQUIPEX_INFO');
    if (popup) game.tap(popup.actionsGrp[button]);
  };
  press('growBtn');
  expect(GameGlobal.viewer.getView('HERO_EQUIP_EX_TOP')?.nameLbl.text).toBe('踏雪驹');
  GameGlobal.viewer.close('HERO_EQUIP_EX_TOP');
  press('takeOffBtn');
  press('replaceBtn');
  game.wait(400);
  // The fox, uid 8, is the single mount in the bag, so the first of the list has to be the mountId
  // of the second request.
  GameGlobal.viewer.getView('MOUNT_SELECT_SCROLL')?.pick(items().listExtEquipB()[0] as BagPropItemData);
  // Both requests name the hero by id and place. Growing the mount has opened a window but sent
  // none of these requests, so exactly two are expected: taking off 7, then putting on 8.
  const asks = { id: 4, heroPos: 2 };
  expect(game.sent(ID.CS_HERO_SHANGZHENG_MOUNT_REQUEST)).toEqual([
    { ...asks, mountId: 7, mountPos: 201, type: 6 },
    { ...asks, mountId: 8, mountPos: 0, type: 1 },
  ]);
});

test('many steps at once are between one and what can be paid', () => {
  // Levels take 1, 2 and 3 of them, and money, of which there is enough.
  fill(TYPE_PROP, itemRecord(LEVEL_ITEM, 7));
  // Money is raised far above any price here, so that the items alone set the limit. Seven items
  // pay for 1 + 2 + 3 = 6, and the one left over buys no fourth level.
  Object.assign(player(), { resource1002: 99_999 });
  ride({ level: 0 });
  const win = game.open('ONEKEY_TRAIN_VIEW', 1, 2, heroes().getMountAt(101));
  const { countInput, lessBtn, moreBtn } = win.countGrp;
  // Setting the text alone tells nobody. The change event makes the window correct the number and
  // write it back, so what is returned is the text after the correction.
  const typed = (text: string) => {
    countInput.text = text;
    countInput.emit('change');
    return countInput.text;
  };
  // An emptied field has to be possible while somebody types, so it becomes 0 there, and the
  // demand for at least one step is made when the player confirms.
  expect([typed('99'), typed('')]).toEqual(['3', '0']);
  game.tap(win.confirmBtn);
  // The text is written back as a plain number, without the leading zero that was typed.
  expect([game.tips().at(-1), typed('02')]).toEqual(['至少提升一次', '2']);
  game.tap(moreBtn);
  expect(countInput.text).toBe('3');
  game.tap(win.confirmBtn);
  expect(game.sent(ID.CS_MOUNT_SEND)).toEqual([{ id: 3, pos: 101, type: 2 }]);
  game.tap(lessBtn);
  // The tips are counted between the two taps, so that just the second one is held to a new tip.
  // The button stops at 1, whereas typing may go down to 0.
  const told = game.tips().length;
  game.tap(lessBtn);
  expect([countInput.text, game.tips().length]).toEqual(['1', told + 1]);

  // Others than golden ones end sooner than the table.
  fill(TYPE_PROP, itemRecord(LEVEL_ITEM, 9999));
  // With items and money in plenty, the quality of the mount is what limits. From level 59 to the
  // last level, 60, there is one step, so 99 becomes 1.
  Object.assign(player(), { resource1002: 9_999_999 });
  ride({ level: LAST_LEVEL - 1 });
  // Opening it again hands the window the mount as it is now; the first call was made with a mount
  // of level 0.
  win.onOpen(1, 2, heroes().getMountAt(101));
  expect(typed('99')).toBe('1');
});

// An empty refusal stands for success: no tip, and the window RETURN_DETAIL opens. Otherwise
// exactly one tip is expected and that window stays closed. Both buttons are tried on both states,
// because an untouched mount can be sold but not reset, and a trained one the other way round.
test.each<[string, Piece['info'], 'resetBtn' | 'sellBtn', string[]]>([
  ['sold as it was found', { level: 0 }, 'sellBtn', []],
  ['not begun anew with as it was found', { level: 0 }, 'resetBtn', ['尚未培养，无需重置']],
  ['begun anew with once it was worked on', { level: 0, train: 1 }, 'resetBtn', []],
  ['not sold once it was worked on', { level: 0, train: 1 }, 'sellBtn', ['请先重置坐骑，再出售']],
])('a mount of the bag is %s', (_, info, button, refusal) => {
  fill(TYPE_MOUNT, piece(7, HORSE, info));
  const [propInfo] = items().listExtEquipB();
  const win = game.open('EQUIPEX_INFO', { propInfo } as never, null, 2, false, true);
  game.tap(win.actionsGrp[button]);
  expect([game.tips(), isOpen('RETURN_DETAIL')]).toEqual([refusal, refusal.length === 0]);
});

test('a mount in a shop is only looked at', () => {
  const goods = { id: 1, num: 0, cfg: { cost: [1002, 5] } };
  // The window is given the bare item id and the goods instead of a piece from the bag. There is
  // no uid that a button could act on, so the whole group of actions is hidden.
  const win = game.open('EQUIPEX_INFO', HORSE, null, 2, true, false, 0, goods as never);
  expect(win.actionsGrp.visible).toBe(false);
});

// ---- fate stars and talismans

test('the first tap on a worn star chooses it, the next one tells about it', () => {
  const star = (slot: number, itemId: number) => ({ lineupPosition: 100 + slot, item: piece(slot, itemId) });
  // Slot 1 stays empty on purpose: the window then begins with slot 2, the first that holds a
  // star, and a tap on slot 3 is a real change of choice.
  game.reply(ID.SC_HERO_FATESTAR_LIST, { fateStars: [star(2, POLE_STAR), star(3, WHIRL_STAR)] });
  const win = game.open('HERO_FATE', ownHero(), 1);
  expect(win.nameLbl.text).toBe('天枢');
  game.tap(win.slot3);
  expect([win.nameLbl.text, isOpen('FATE_STAR_DETAIL')]).toEqual(['天璇', false]);
  game.tap(win.slot3);
  expect(isOpen('FATE_STAR_DETAIL')).toBe(true);
});

test('a slot takes what the player picks for it, of a type that the hero wears nowhere else', () => {
  fill(TYPE_FATE_STAR, piece(8, POLE_STAR), piece(9, WHIRL_STAR));
  game.reply(ID.SC_HERO_FATESTAR_LIST, {
    fateStars: [{ lineupPosition: 101, item: piece(5, POLE_STAR) }],
  });
  const win = game.open('HERO_FATE', ownHero(), 1);
  // Runs the frames first, so that the picker has laid out its cells before cellAt() asks for one.
  // The picker is looked up at each call because the second use opens it anew.
  const offered = () => {
    game.frames();
    const picker = GameGlobal.viewer.getView('FATE_STAR_SCROLLER') as unknown;
    return (picker as Skin<'FateStarSelectSkin'>).pickList;
  };
  game.tap(win.slot5);
  // The pole star 8 is left out, as one of its type is already worn at 101. That leaves the whirl
  // star 9 for slot 5, which is position 105.
  expect(offered().items).toHaveLength(1);
  game.tap((offered().cellAt(0) as unknown as Skin<'PickCellSkin'>).pickBtn);
  expect(game.sent(ID.CS_HERO_FATE_STAR_MOUNT)).toEqual([{ id: 9, position: 105 }]);
  // When the worn star itself is replaced, its own type is no obstacle, so both stars of the bag
  // are offered.
  game.tap(win.chosenGrp.buttonsGrp.replaceBtn);
  expect(offered().items).toHaveLength(2);
});

test('a talisman tells its skill with numbers, and does not outgrow the player', () => {
  fill(TYPE_TALISMAN);
  // The talisman has level 50, the same as the player, so the next level would be one too many and
  // the tap is refused without a request.
  game.reply(ID.SC_HERO_TALISMAN_lIST, {
    talismans: [{ lineupPosition: 101, item: piece(5, BELL, { level: 50 }) }],
  });
  const win = game.open('HERO_FATE', ownHero(), 2);
  const { buttonsGrp, noteLbl } = win.pagesGrp.levelGrp;
  // The pattern asks for a real number before the percent sign, so a placeholder left in the text
  // would fail.
  expect(noteLbl.text).toMatch(/有[\d.]+%的概率/);
  game.tap(buttonsGrp.goBtn);
  expect([game.sent(ID.CS_HERO_TALISMAN_STRENGTH), game.tips()]).toEqual([[], ['不能超过角色等级']]);
  game.tap(win.chosenGrp.buttonsGrp.takeOffBtn);
  expect(game.sent(ID.CS_HERO_TALISMAN_DEMOUNT)).toEqual([{ id: 5, pos: 101 }]);
});

test('a talisman lets go of what was fused with it, once the player has agreed', () => {
  const [GOLDEN, FUSED] = [335_004, 335_001];
  fill(TYPE_TALISMAN, piece(8, BELL));
  const extraValues = [{ type: HeroConst.FORGE_OP.TALISMAN_INLAY, value: FUSED }];
  game.reply(ID.SC_HERO_TALISMAN_lIST, {
    talismans: [{ lineupPosition: 101, item: piece(5, GOLDEN, { level: 1, extraValues }) }],
  });
  const win = game.open('HERO_FATE', ownHero(), 2);
  game.tap(win.pageBar.cellAt(1) as never);
  game.tap(win.pagesGrp.fusionGrp.buttonsGrp.releaseBtn);
  // Nothing may be sent before the player has said yes to the question; the request follows with
  // the next tap. A peer_id of 0 stands for letting go.
  expect(game.sent(ID.CS_TALISMAN_INLAY)).toEqual([]);
  game.tap(GameGlobal.viewer.getView('ALERT_UI')?.confirmBtn as never);
  expect(game.sent(ID.CS_TALISMAN_INLAY)).toEqual([{ id: 5, peer_id: 0 }]);
});

test('a golden talisman takes in the one that was picked for it, however long the player thinks', () => {
  const GOLDEN = 335_004;
  fill(TYPE_TALISMAN, piece(8, BELL));
  game.reply(ID.SC_HERO_TALISMAN_lIST, {
    talismans: [{ lineupPosition: 101, item: piece(5, GOLDEN, { level: 1 }) }],
  });
  const win = game.open('HERO_FATE', ownHero(), 2);
  game.tap(win.pageBar.cellAt(1) as never);
  const { chooseBtn, fuseBtn } = win.pagesGrp.fusionGrp.buttonsGrp;
  game.tap(chooseBtn);
  game.frames();
  const picker = GameGlobal.viewer.getView('MAGIC_FUSION_SELECT_VIEW') as unknown;
  const { pickList } = picker as Skin<'FusionSelectSkin'>;
  game.tap((pickList.cellAt(0) as unknown as Skin<'PickCellSkin'>).pickBtn);
  // Time passes between picking and fusing, and the choice has to outlive it: the request is
  // expected with the talisman that was picked before the wait.
  game.wait(1000);
  game.tap(fuseBtn);
  game.tap(GameGlobal.viewer.getView('ALERT_UI')?.confirmBtn as never);
  // The peer is named by its item id, not by the uid 8 under which the piece lies in the bag. The
  // talisman that takes it in is named by its uid, 5.
  expect(game.sent(ID.CS_TALISMAN_INLAY)).toEqual([{ id: 5, peer_id: BELL }]);
});

// The setup fills no bag and gives the hero no gear, so a tap on any of these places has nothing
// to offer and has to lead to the window of sources instead.
test.each(['artifactSlot', 'mountSlot', 'equipSlot1'] as const)(
  'an empty place for which the bag has nothing tells where such things are found: %s',
  slot => {
    game.tap(game.open('HREO_WIN')[slot]);
    expect(GameGlobal.viewer.getView('ITEM_FROM')?.sourceGrp.sourceList.items).not.toEqual([]);
  },
);

// The first milestone lies at level 10, so 9 and 10 are the two sides of the border. The text
// after the slash, the number of milestones, is left open on purpose.
test.each([
  [9, '0/'],
  [10, '1/'],
])('a mount of level %i has reached %s of its milestones', (level, grown) => {
  ride({ level });
  const popup = game.open('MOUNT_TOTAL_PRO', heroes().getMountAt(101) ?? HORSE);
  const sections = popup.sectionList.items as readonly { grown?: string }[];
  expect(sections.some(section => section.grown?.startsWith(grown))).toBe(true);
});

// ---- souls

function openSouls() {
  // The worn soul has uid 5 and sits at 101, and the requests of the tests below name it by these
  // numbers. Page 1 of the window is the one for feeding.
  game.reply(ID.SC_HERO_XIAN_HUN_EQUIP_LIST, {
    souls: [{ lineupPosition: 101, item: piece(5, DRAGON, { level: 1, ...soulAsFound(DRAGON, 5) }) }],
  });
  const win = game.open('HERO_WEN', ownHero());
  game.tap(win.pageBar.cellAt(1) as Group);
  return { win, ...win.pagesGrp.devourGrp.buttonsGrp };
}
/**
 * Copies both lists, so that a result is not changed by later picks. The first holds places in the
 * list of food, where 0 is the jade, and the second holds uids of souls.
 */
const picks = () => [[...heroes().soulPickListA], [...heroes().soulPickListB]];

test('food comes before other souls, and good souls are only fed by hand', () => {
  const [rabbit, tiger] = [piece(8, RABBIT), piece(9, TIGER)];
  // The next level takes 600, and the jade is worth 500.
  fill(TYPE_XIANHUN, tiger, rabbit, itemRecord(JADE, 1));
  const { autoBtn, devourBtn } = openSouls();
  // The jade covers 500 of the 600, and one soul has to bring the rest. The rabbit is taken
  // although the tiger stands before it in the bag.
  game.tap(autoBtn);
  expect(picks()).toEqual([[0], [8]]);
  game.tap(devourBtn);
  expect(game.sent(ID.CS_HERO_XIAN_HUN_SWALLOW)).toEqual([
    {
      id: 5,
      costIds: [
        { id: itemRecord(JADE).uid, count: 1 },
        { id: 8, count: 1 },
      ],
    },
  ]);

  // With the tiger alone the button picks nothing, even though the level could be fed with it.
  fill(TYPE_XIANHUN, tiger);
  game.tap(autoBtn);
  expect(picks()).toEqual([[], []]);
  // The window for a single soul spares fewer.
  game.tap(game.open('SOUL_DEVOUR_VIEW', 1, 1).devourGrp.buttonsGrp.autoBtn);
  expect(picks()).toEqual([[], [9]]);
});

test('a soul that somebody has raised is only fed by hand, and a refined one after a question', () => {
  const refined = { level: 1, train: 2 };
  fill(TYPE_XIANHUN, piece(7, RABBIT, { level: 3 }), piece(8, RABBIT, refined));
  const { autoBtn, devourBtn } = openSouls();
  // Neither rabbit is picked by the button: 7 has been raised to level 3, and 8 still has level 1
  // but has been refined twice.
  game.tap(autoBtn);
  expect(picks()).toEqual([[], []]);
  // Picks both souls through the message instead of taps on their ticks. The button alone would
  // leave both lists empty.
  for (const id of [7, 8]) GameGlobal.messager.dispatch(MessageConst.SOUL_BOXITEM_SELECT, id, 2);
  game.tap(devourBtn);
  // The refined soul among the picks holds the request back until the question is answered with
  // yes.
  expect(game.sent(ID.CS_HERO_XIAN_HUN_SWALLOW)).toEqual([]);
  game.wait(200);
  game.tap(GameGlobal.viewer.getView('COMMON_REWARD_ALERT')?.yesBtn as never);
  const costIds = [8, 7].map(id => ({ id, count: 1 }));
  expect(game.sent(ID.CS_HERO_XIAN_HUN_SWALLOW)).toEqual([{ id: 5, costIds }]);
});

test('a tap on a soul among the food tells about it, and its tick picks it', () => {
  fill(TYPE_XIANHUN, piece(8, RABBIT), itemRecord(JADE, 1));
  const { foodList, soulList } = openSouls().win.pagesGrp.devourGrp;
  // Taps a point inside the first cell. toStage() turns the corner into a place on the stage, so
  // the tap goes through the real hit test and shows which part of the cell answers.
  const tapOn = (list: typeof foodList, ...corner: [x: number, y: number]) => {
    game.frames();
    const { x, y } = (list.cellAt(0) as Group).toStage(...corner);
    game.tapAt(x, y);
  };
  // The same lower left point does two things: on food it picks at once, on a soul it opens the
  // window about it and picks nothing. The tick of a soul is at the upper right, at 80, 20.
  tapOn(foodList, 20, 80);
  tapOn(soulList, 20, 80);
  expect([picks(), isOpen('WEN_INFO')]).toEqual([[[0], []], true]);
  GameGlobal.viewer.close('WEN_INFO');
  game.wait(400);
  tapOn(soulList, 80, 20);
  expect(picks()).toEqual([[0], [8]]);
});

test('the dot of a soul goes out when nothing is left that it would be fed', () => {
  const hero = ownHero();
  const isMarked = (...feed: ReturnType<typeof itemRecord>[]) => {
    fill(TYPE_XIANHUN, ...feed);
    return hero?.soulRedDot();
  };
  openSouls();
  // Both souls are of the kind that is fed by hand only, a raised one and a good one, so there is
  // nothing the dot could promise.
  expect(isMarked(piece(8, RABBIT, { level: 3 }), piece(9, TIGER))).toBe(false);
  expect(isMarked(piece(8, RABBIT))).toBe(true);
  expect(isMarked(itemRecord(JADE, 3))).toBe(true);
  // For a visit, it has to be enough for several levels.
  expect([hero?.soulRedDot(10), isMarked(itemRecord(JADE, 30)), hero?.soulRedDot(10)]).toEqual([
    false,
    true,
    true,
  ]);
});

test('what has left the bag is fed to nobody', () => {
  fill(TYPE_XIANHUN, piece(8, RABBIT), itemRecord(JADE, 2));
  const { devourBtn, autoBtn } = openSouls();
  game.tap(autoBtn);
  const removed = [8, itemRecord(JADE).uid];
  // Removes the rabbit and the jade by uid while both are picked. The picks have to go with them,
  // or the tap below would ask the server to feed things that are gone.
  game.reply(ID.SC_BAG_DATA_UPDATE, { kind: TYPE_XIANHUN, reason: 0, changed: [], removed });
  expect(picks()).toEqual([[], []]);
  game.tap(devourBtn);
  expect(game.sent(ID.CS_HERO_XIAN_HUN_SWALLOW)).toEqual([]);
});

test('each locked line of a soul has its price, and stays as it is', () => {
  const { refineGrp } = openSouls().win.pagesGrp;
  game.tap(GameGlobal.viewer.getView('HERO_WEN')?.pageBar.cellAt(2) as Group);
  // Keeps the item id and the count of each cost and drops whatever follows, so the prices can be
  // compared as plain pairs.
  const prices = () => refineGrp.costList.items.map(cost => (cost as number[]).slice(0, 2));
  const before = prices();
  game.tap(refineGrp.line1.lockBox);
  game.tap(refineGrp.line2.lockBox);
  // Two locked lines add a single entry for both, 200 of resource 1001, behind the costs that were
  // there before.
  expect(prices()).toEqual([...before, [1001, 200]]);
  player().resource1002 = 20_000;
  // Puts exactly the costs without locks into the bag; the price of the locks is paid from the
  // player's resource 1001.
  fill(TYPE_PROP, ...before.map(([item = 0, count]) => itemRecord(item, count)));
  game.tap(refineGrp.buttonsGrp.refineBtn);
  const [request] = game.sent(ID.CS_HERO_XIAN_HUN_REFINE);
  expect([request?.id, request?.lockAttrs.length]).toEqual([5, 2]);
});

test('places for souls open with the breakthroughs of the hero', () => {
  fill(TYPE_XIANHUN, piece(8, RABBIT));
  const { win } = openSouls();
  game.tap(win.slot3);
  expect([isOpen('SOUL_SELECTSCROLLER'), game.tips()]).toEqual([false, ['英雄突破3阶解锁']]);
  game.tap(win.slot2);
  expect(isOpen('SOUL_SELECTSCROLLER')).toBe(true);
});

test('a set of souls counts as soon as there are enough of its level', () => {
  const { count, level } = ConfigUtil.getRow('XIANHUN_SUIT_FIG', 1) ?? { count: 0, level: 0 };
  const { win } = openSouls();
  const inkWith = (worn: number) => {
    // Wears the given number of equal souls from 101 on, with uids from 5 on, so that the count is
    // the one thing that differs between the two calls.
    game.reply(ID.SC_HERO_XIAN_HUN_EQUIP_LIST, {
      souls: Array.from({ length: worn }, (_, i) => ({
        lineupPosition: 101 + i,
        item: piece(5 + i, DRAGON, { level, ...soulAsFound(DRAGON, 5) }),
      })),
    });
    game.tap(win.setsBtn);
    const lines = GameGlobal.viewer.getView('TIPS_UI')?.contentGrp.bodyLbl.elements ?? [];
    // Closes the tips before the next call, which would otherwise read the lines of the first one.
    GameGlobal.viewer.close('TIPS_UI');
    return lines.find(({ text }) => text.includes(`${worn}/${count}`))?.style?.textColor;
  };
  // The line is found by its count, such as "worn/count", and its colour tells whether the set is
  // reached. Were the line missing in both cases, two undefined colours would be equal and the
  // test would fail.
  expect(inkWith(count)).not.toBe(inkWith(count - 1));
});

test('a soul comes off the place where it is', () => {
  const { chosenGrp } = openSouls().win;
  game.tap(chosenGrp.buttonsGrp.takeOffBtn);
  expect(game.sent(ID.CS_HERO_XIAN_HUN_EQUIP_DEMOUNT)).toEqual([{ id: 5, position: 101 }]);
});
