/** The common list cells in all their states: lists that are named after one of their classes show it. */
import { GameConfig } from '#core/GameConfig';
import { GameGlobal, type ServiceClasses } from '#core/GameGlobal';
import { GameMessager } from '#core/GameMessager';
import { tables } from '#data/tables/shop/items';
import { type CellClass, type Group, type Image, List, type Stage } from '#engine';
import { ItemIcon6Renderer } from '#game/view/activities/newYear/ItemIcon6Renderer';
import { CostItem5Renderer } from '#game/view/activities/relicSearch/CostItem5Renderer';
import { ItemNumRenderer2 } from '#game/view/build/ItemNumRenderer2';
import { CommonRewardItem } from '#game/view/common/cells/CommonRewardItem';
import { CostItem2Renderer } from '#game/view/common/cells/CostItem2Renderer';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { CostItem4Renderer } from '#game/view/common/cells/CostItem4Renderer';
import { CostItem6Renderer } from '#game/view/common/cells/CostItem6Renderer';
import { CostItemRenderer } from '#game/view/common/cells/CostItemRenderer';
import { ItemIcon3Renderer } from '#game/view/common/cells/ItemIcon3Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { ItemIconRenderer2 } from '#game/view/common/cells/ItemIconRenderer2';
import { ItemIconRenderer3 } from '#game/view/common/cells/ItemIconRenderer3';
import { ItemIconRenderer4 } from '#game/view/common/cells/ItemIconRenderer4';
import { ItemIconRenderer5 } from '#game/view/common/cells/ItemIconRenderer5';
import { ItemNumRenderer } from '#game/view/common/cells/ItemNumRenderer';
import { ItemSelectIconRenderer } from '#game/view/common/cells/ItemSelectIconRenderer';
import { ItemNameIconRenderer } from '#game/view/fuben/cloud/ItemNameIconRenderer';
import type { HeroAnim } from '#game/view/hero/HeroAnim';
import { HeroAttrItem3Renderer } from '#game/view/hero/info/HeroAttrItem3Renderer';
import { HeroAttrItem4Renderer } from '#game/view/hero/info/HeroAttrItem4Renderer';
import { HeroAttrItemRenderer } from '#game/view/hero/info/HeroAttrItemRenderer';
import { HeroAttrRangeItem2Renderer } from '#game/view/hero/info/HeroAttrRangeItem2Renderer';
import { HeroAttrRangeItem3Renderer } from '#game/view/hero/info/HeroAttrRangeItem3Renderer';
import { HeroAttrRangeItem4Renderer } from '#game/view/hero/info/HeroAttrRangeItem4Renderer';
import { HeroAttrRangeItemRenderer } from '#game/view/hero/info/HeroAttrRangeItemRenderer';
import { HeroIconRenderer } from '#game/view/recruit/HeroIconRenderer';
import { fillMap } from './mapSamples.ts';
import { fillBoard, fillPrizes, fillWheels } from './prizeSamples.ts';
import { ROW_SAMPLES } from './rowSamples.ts';

/** What the player has, by item. */
const OWNED: Record<number, number> = { 1001: 9860, 1002: 123_456_789_012, 200801: 3 };

/** Of every quality; an unknown one is an empty place. */
const ITEMS = [
  200101,
  [200102, 5],
  [200229, 10],
  [340002, 999],
  [210002, 12_345],
  [1001, 123_456],
  [200103, 1],
];
/**
 * One of ITEMS has this id too, so the plain icon also gets it, in a pair with the count 1.
 */
const LONG_NAME = 200103;
/**
 * Serves as the empty place after ITEMS. That holds as long as the merged tables have no item with
 * this id.
 */
const UNKNOWN = 1;

/**
 * The same array stands in four records of ItemIcon3Renderer and in one of CommonRewardItem, so a
 * cell that changed it in place would change the others' sample as well.
 */
const reward = [1001, 50];
/**
 * The spreads in SAMPLES copy it when the module loads, each with one flag turned on, so every
 * record differs from the plain one in a single flag.
 */
const choice = { id: 55021, num: 1, is_select: false, is_gray: false };

/**
 * Each entry is a class and the list of its records, one cell per record. A record that is itself
 * an array therefore needs a bracket more: `[1001, 1002]` makes two cells, `[[3, 567]]` makes one
 * cell that gets `[3, 567]`. Records are `unknown`, so the compiler does not notice a wrong shape.
 * Costs are chosen against OWNED: of item 1001 the player has 9860, enough for 680 but not for
 * 12,800, and of 200801 he has 3 where 12 are asked.
 */
const SAMPLES: readonly (readonly [CellClass, readonly unknown[]])[] = [
  [ItemIconRenderer, [...ITEMS, UNKNOWN]],
  [ItemIconRenderer2, [[54002, 1]]],
  [HeroIconRenderer, [55021]],
  [ItemNumRenderer2, [1001, 1002]],
  [ItemSelectIconRenderer, [choice, { ...choice, is_select: true }, { ...choice, is_gray: true }]],
  [
    ItemIcon3Renderer,
    [
      { reward, lock: false, get: false, getted: false },
      { reward, lock: true, get: false, getted: false },
      { reward, lock: true, get: true, getted: false },
      { reward, lock: true, get: false, getted: true },
    ],
  ],
  [
    ItemIconRenderer3,
    [
      [1001, 5],
      [LONG_NAME, 1],
    ],
  ],
  [
    ItemIconRenderer5,
    [
      [1002, 123_456_789_012],
      [LONG_NAME, 1],
    ],
  ],
  [ItemNameIconRenderer, [54002, LONG_NAME]],
  [
    ItemIconRenderer4,
    [
      [1001, 0],
      [1002, 123_456_789_012],
    ],
  ],
  [ItemNumRenderer, [1001, [1002, 0xb5f38d]]],
  [
    ItemIcon6Renderer,
    [
      [0, 68, 1],
      [1001, 680, 1],
      [1001, 480, 2],
    ],
  ],
  [
    CostItem2Renderer,
    [
      [1001, 680],
      [1001, 12_800],
    ],
  ],
  [
    CostItem3Renderer,
    [
      [1001, 680],
      [200801, 12],
    ],
  ],
  [
    CostItem4Renderer,
    [
      [1001, 680],
      [200801, 12],
    ],
  ],
  [
    CostItem5Renderer,
    [
      [200229, 10],
      [200229, 1, 0xf48e8e],
    ],
  ],
  [
    CostItemRenderer,
    [
      [1001, 680],
      [LONG_NAME, 1],
    ],
  ],
  [
    CostItem6Renderer,
    [
      [1002, 680],
      [200801, 12],
    ],
  ],
  [
    CommonRewardItem,
    [
      { rank: [1, 1], rewards: ITEMS.slice(2) },
      { rank: [4, 10], rewards: ITEMS.slice(0, 2) },
      { rank: [5, 8], rewards: [reward], reward_house: 3, group: 1 },
    ],
  ],
  [
    HeroAttrItemRenderer,
    [
      [1, 1234],
      [5, 98_765, 1],
      [13, 1250],
    ],
  ],
  [HeroAttrItem3Renderer, [[3, 567]]],
  [HeroAttrItem4Renderer, [[4, 567, 1]]],
  [HeroAttrRangeItemRenderer, [[1, 300, 900]]],
  [HeroAttrRangeItem2Renderer, [[13, 1250, 2000]]],
  [
    HeroAttrRangeItem3Renderer,
    [
      [5, 98_765, 98_765],
      [0, 0, 0],
    ],
  ],
  [HeroAttrRangeItem4Renderer, [{ key: 3, value: 567, percent: 0.2 }]],
];

/** All that shared pieces ask of the game's systems. */
class Player {
  /**
   * Takes no notice of which model is asked for: every name gets an object with all of these
   * methods. A cell that needs something more of any model needs it added here.
   */
  getModel = () => ({
    // An item that OWNED does not list counts as 0, such as 200229, of which CostItem5Renderer
    // asks 10.
    getResourceAmount: (item: number) => OWNED[item] ?? 0,
    // Does not look at OWNED: the count is 4 for whatever item is asked.
    getItemCount: () => 4,
    // Replies by a message instead of data to wait for. It is dispatched before this call returns
    // and carries nothing but the `rid`, so a cell should be listening before it asks.
    requestRoleCard: (rid: number) => GameMessager.getInstance().dispatch('PLAYER_SPECIA_UPDATE', { rid }),
    // Fills the parts that the cell hands over and returns nothing. Role 1 gets `title_10001_png`,
    // the halo and figure 55006; any other role gets its own title, no halo and figure 52011.
    fillRoleBadges(role: number, title: Image, halo: Image, figure: HeroAnim) {
      halo.visible = role === 1;
      // Set for every role, though the halo shows for role 1 alone.
      halo.source = 'title_20001_png';
      title.visible = true;
      title.source = `title_1000${role}_png`;
      figure.playFigure(role === 1 ? 55006 : 52011);
    },
    isLineupSlotOpen: () => true,
  });
}

/** Windows tell it of their coming and going. */
class Viewer {
  /**
   * Empty, but it has to exist: a call to a missing method would throw in the middle of opening a
   * window.
   */
  onViewAdded(): void {}
  onViewShown(): void {}
}

/**
 * Call it before any cell or window is made that asks GameGlobal for a service, the stage or a
 * table.
 */
export function provideGame(stage: Stage): void {
  // The casts silence the compiler about all that Viewer and Player lack, so a method that a cell
  // newly calls shows up as an error at run time, not when types are checked.
  GameGlobal.provide({
    config: GameConfig,
    messager: GameMessager,
    viewer: Viewer as unknown as ServiceClasses['viewer'],
    system: Player as unknown as ServiceClasses['system'],
  });
  GameGlobal.stage = stage;
  // Comes after `provide`, which is handed the class for `config`. Cells look up their items in
  // these tables, so this must precede filling them.
  GameGlobal.config.merge(tables);
}

export function fillCells(page: Group): void {
  // ROW_SAMPLES come last, so if a class stood in both lists, its records there would win.
  for (const [cellClass, records] of [...SAMPLES, ...ROW_SAMPLES]) {
    // The class name at run time is the id of the list in the skin. Renaming a class, or bundling
    // with shortened names, breaks the match, and the list just stays unfilled without an error.
    const list = page.find(cellClass.name);
    // Passes over names that the page lacks and parts that are no list, so one call suits pages
    // that show few of the cells or none. The renderer is assigned before the items, in the order
    // written.
    if (list instanceof List) Object.assign(list, { itemRenderer: cellClass, items: records });
  }
  // These four get the whole page, whether or not it had one of the lists above.
  fillPrizes(page);
  fillWheels(page);
  fillBoard(page);
  fillMap(page);
}
