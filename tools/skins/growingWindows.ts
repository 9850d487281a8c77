/** The shared windows in which things grow, dressed as some feature would: by the name of their skin. */
import { COIN } from '#data/const/items';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { type Component, Component as Plain } from '#engine';
import { byKeys } from '#game/model/package/byKeys';
import { DetailView } from '#game/view/common/bases/DetailView';
import { LineupView } from '#game/view/common/bases/LineupView';
import { PickView } from '#game/view/common/bases/PickView';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import { type Growth, GrowthPanel } from '#game/view/common/parts/GrowthPanel';

/**
 * Pairs of an attribute's id and its value. Details cuts this list by position, the first pair for
 * one section and the last two for another, so a change of order changes what those sections show.
 */
const ATTRS: readonly AttrPair[] = [
  [1, 98_640],
  [5, 123_456_789_012],
  [3, 45_210],
  [4, 45_210],
];
const STONE = 200801;
const LONG_NAME = 200103;
const [SWORD, ROBE, SHOE] = [200101, 210002, 200102];

/** `price` is that of each step, in gold. */
const growth = (from: number, end: number, price: number, stones = 0): Growth => ({
  told: {
    // Every value rises by 986 a level, counted from `from`: with `from` 120, the first attribute
    // is 98,640 at level 120 and 99,626 at level 121.
    at: level => ({
      name: `${level}级`,
      attrs: ATTRS.map(([attr, value]) => [attr, value + 986 * (level - from)]),
    }),
    note:
      from < end
        ? [{ text: '强化至 ' }, { text: '150级', style: { bold: true } }, { text: ' 激活套装属性' }]
        : [],
  },
  price: {
    from,
    costOf: level => {
      // Without stones the price is gold alone, so that both a single cost and a pair of costs can
      // be seen.
      const costs: ItemCount[] = [[COIN, price], ...(stones ? [[STONE, stones] as const] : [])];
      // Undefined means that there is no further step. With `end` 300, level 299 still has a price
      // and level 300 has none.
      return level < end ? costs : undefined;
    },
  },
});

// ---- the line-up window

const HEROES = ['云中君', '墨池听雨', '红绫', '上官婉儿·天香', '九幽', '凌霄子'].map((name, i) => ({
  id: i + 1,
  heroData: { breakLevel: i, iconPath: `${52_011}`, level: 210, name, quality: 3 + (i % 5), star: i * 6 },
}));

/**
 * The types count from 1 in the order of the names, and the methods of Lineup go by these numbers.
 */
const TABS = ['强化', '精炼', '宝石', '升星', '鉴定', '铸金', '锻造'].map((name, i) => ({
  type: i + 1,
  name,
}));
/**
 * The type of the last of the seven tabs. A name put in before it would shift the types and move
 * the empty page to another tab.
 */
const EMPTY_TAB = 7;

/**
 * Merges with the class of the same name, which gives `this` the typed parts of the skin without
 * declaring a field for each.
 */
export interface Lineup extends Skin<'ShowcaseLineup'> {}
export class Lineup extends LineupView<(typeof HEROES)[number]> {
  /**
   * Set up right after `super()` returns, so the skin's parts must be there by then. The base
   * constructor must not call `showPage`, which would find no panel yet.
   */
  private readonly panel = new GrowthPanel(this.pagesGrp.growthGrp, () => {});

  constructor(tab: number) {
    super('ShowcaseLineup');
    // Stands here and not in the base constructor's work, because by now `panel` exists. The hero
    // chosen is the second, with id 2, one of those for which `entryWaits` is true.
    this.start(HEROES[1], tab);
  }

  protected entries(): typeof HEROES {
    return HEROES;
  }

  protected tabsOf(): typeof TABS {
    return TABS;
  }

  protected entryWaits({ id }: { id: number }): boolean {
    return id % 2 === 0;
  }

  protected override tabWaits(tab: number): boolean {
    return tab === 2;
  }

  /**
   * All four slots get the same name, but the first alone is marked, so both looks stand side by
   * side.
   */
  protected showChosen({ heroData }: (typeof HEROES)[number]): void {
    this.nameLbl.elements = [{ text: heroData.name }];
    for (const slot of [this.slot1, this.slot2, this.slot3, this.slot4]) {
      slot.nameLbl.elements = [{ text: '混沌剑' }];
    }
    this.markSlot(this.slot1);
  }

  /**
   * Each tab shows the same growth, from level 120 of 300 at two stones a step. The result is
   * false for the empty tab and true for the other six.
   */
  protected showPage(tab: number): boolean {
    this.panel.show(growth(120, 300, 1_286_400, 2));
    return tab !== EMPTY_TAB;
  }
}

// ---- the pick list

interface Piece {
  readonly look: PickLook;
}

/**
 * `more` is spread last and replaces whole fields: the shoe's `facts` leave it with one line, not
 * with five of which one is changed.
 */
const piece = (itemId: number, more: Partial<PickLook> = {}): Piece => ({
  look: {
    itemId,
    facts: [
      ['强化', 120],
      ['精炼', 38],
      ['宝石', 46],
      ['星级', 5],
      ['锻造', 12],
    ],
    action: '穿戴',
    ...more,
  },
});

const PIECES = [
  piece(SWORD, { stars: 5 }),
  piece(LONG_NAME, { stars: 3 }),
  piece(ROBE, { wearer: { name: '上官婉儿·天香', quality: 6 } }),
  piece(SHOE, { facts: [['强化', 0]] }),
  piece(STONE, { action: '替换' }),
];

class PieceCell extends PickCell<Piece> {
  protected lookOf({ look }: Piece): PickLook {
    return look;
  }
}

/**
 * Pieces without stars count as 0 in the first order, so the robe, the shoe and the stone tie
 * there. In the second, no two of PIECES have the same key.
 */
const ORDERS = [
  { name: '按品质', compare: byKeys(({ look }: Piece) => look.stars ?? 0) },
  { name: '按编号', compare: byKeys(({ look }: Piece) => look.itemId) },
];

export interface Picks extends Skin<'ShowcasePicks'> {}
/**
 * Serves two skins, the filled list and the empty one; what differs is the skin's name and the
 * pieces offered.
 */
export class Picks extends PickView<Piece> {
  constructor(skin: 'ShowcasePicks' | 'ShowcaseNoPicks', pieces: readonly Piece[]) {
    super(skin, PieceCell, ORDERS);
    this.offer(pieces, null, null);
  }
}

// ---- the detail popup

const text = '攻击时有 35% 的几率追加一击，造成 180% 的伤害，并使目标在两回合内防御降低 20%。';

export interface Details extends Skin<'ShowcaseDetails'> {}
export class Details extends DetailView {
  constructor() {
    super('ShowcaseDetails');
    this.showHead(LONG_NAME, [{ text: '云中君 已穿戴' }]);
    // Each section leaves out other fields, down to a title with nothing below it, to show how the
    // popup copes with what is absent.
    this.showSections([
      { title: '总属性', attrs: ATTRS },
      { title: '强化', grown: '120级', attrs: ATTRS.slice(0, 1) },
      { title: '精炼', grown: '38级', attrs: ATTRS.slice(2), onInfo: () => {} },
      {
        title: '套装',
        grown: '2/4',
        items: [{ id: SWORD }, { id: SHOE }, { id: ROBE, isMissing: true }, { id: STONE, isMissing: true }],
        text: [{ text }],
      },
      { title: '附魔' },
    ]);
    const { growBtn, replaceBtn, takeOffBtn } = this.actionsGrp;
    // Details passes three buttons of its group, while Offer calls the same method with none.
    this.showActions(takeOffBtn, replaceBtn, growBtn);
  }
}

class Offer extends DetailView {
  constructor() {
    super('ShowcaseOffer');
    this.showHead(SWORD);
    this.showSections([
      { title: '属性', attrs: ATTRS },
      { title: '技能', text: [{ text }] },
      ...[1, 2, 3].map(step => ({ title: '下一阶', grown: `${step}阶`, attrs: ATTRS })),
    ]);
    this.showActions();
    this.sell({ id: 1, num: 0, cfg: { cost: [1001, 680], discount: 8000, limit_num: 5 } });
  }
}

// ---- the growing panel

export interface Panels extends Skin<'ShowcaseGrowth'> {}
export class Panels extends Plain {
  constructor() {
    super();
    // The parts `growth1` to `growth3` belong to the skin, so it has to be put on before the loop
    // reads them.
    this.skinName = 'ShowcaseGrowth';
    for (const [part, shown] of [
      [this.growth1, growth(120, 300, 12_345_678_901)],
      [this.growth2, growth(298, 300, 123_456_789_013, 12)],
      [this.growth3, growth(300, 300, 0)],
    ] as const) {
      new GrowthPanel(part, () => {}).show(shown);
    }
  }
}

/**
 * Functions, not finished windows: nothing is built while the module loads, when game and skins
 * may not be ready, and each call gives a new window. A name that is not listed gives undefined,
 * which the caller has to handle.
 */
export const growingWindows: Partial<Record<string, () => Component>> = {
  ShowcaseLineup: () => new Lineup(1),
  ShowcaseGrowth: () => new Panels(),
  ShowcasePicks: () => new Picks('ShowcasePicks', PIECES),
  ShowcaseNoPicks: () => new Picks('ShowcaseNoPicks', []),
  ShowcaseDetails: () => new Details(),
  ShowcaseOffer: () => new Offer(),
};
