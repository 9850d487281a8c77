/** The bag: what the player owns, tab by tab, what can be done with it, and equipment and heroes taken apart in numbers. */

import { BaseView } from '#core/base/BaseView';
import type { TextKey } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { common, heroes, itemCtrl, items, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { HERO_SOUL, IRON } from '#data/const/items';
import { type BagKind, PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { ItemCount } from '#data/tables/Tables';
import type { CheckBox, DisplayNode } from '#engine';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { HeroData } from '#game/model/hero/HeroData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { isAsFound } from '#game/model/package/OwnedState';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { standBetweenBars } from '../main/barInsets.ts';
import { type BagEntry, itemIdOf, type Owned, uidOf } from './BagEntry.ts';
import { MODE } from './ItemInfoPop.ts';
import { propItemReder } from './propItemReder.ts';
import { showDetails } from './showDetails.ts';
import { useThing } from './useThing.ts';

const { BAG_KIND, RESOLVE_KIND } = PackageConst;
const { FEATURE_ID } = SystemConst;
const { TYPE_EQUIP, TYPE_HERO, TYPE_PROP } = BAG_KIND;

interface Tab {
  readonly type: BagKind;
  readonly name: TextKey;
  /** The tab comes with the feature, or with the first thing for it. */
  readonly feature?: FeatureId;
}

/**
 * The tabs stand in the bar in this order. Those without a feature depend on isPlain alone, except
 * for the first, which isShown lets through in any case.
 */
const TABS: readonly Tab[] = [
  { type: TYPE_PROP, name: 'PACKAGE_TAB_PROP' },
  { type: TYPE_EQUIP, name: 'PACKAGE_TAB_EQUIP' },
  { type: TYPE_HERO, name: 'PACKAGE_TAB_HERO' },
  { type: BAG_KIND.TYPE_TALISMAN, name: 'PACKAGE_TAB_TALISMAN' },
  { type: BAG_KIND.TYPE_FATE_STAR, name: 'PACKAGE_TAB_FATE_STAR' },
  { type: BAG_KIND.TYPE_SHENBING, name: 'PACKAGE_TAB_SHENBING', feature: FEATURE_ID.SHENGBING },
  { type: BAG_KIND.TYPE_MOUNT, name: 'PACKAGE_TAB_MOUNT', feature: FEATURE_ID.RIDES },
  { type: BAG_KIND.TYPE_XIANHUN, name: 'PACKAGE_TAB_SOUL', feature: FEATURE_ID.SOUL },
];

/** What they bring, to their tabs. */
const TAKEN_APART: Partial<Record<number, BagKind>> = { [HERO_SOUL]: TYPE_HERO, [IRON]: TYPE_EQUIP };

/** Of the list, in points from one row to the next. */
const [COLUMNS, ROW, ROW_GAP] = [5, 158, 4];

/** Those of the boxes that choose all of a quality. */
const QUALITIES = [3, 4, 5, 6];
const DEAR_QUALITY = 6;

/**
 * A hero at level 1 with no star and no breakthrough counts as untouched; going beyond any one of
 * these is enough.
 */
const isTrained = ({ breakLevel, level, star }: HeroData): boolean => level > 1 || star > 0 || breakLevel > 0;

/** Not taken apart without a question: such heroes are hard to find again, and what identified pieces have got never comes back. */
const isDear = (owned: Owned): boolean =>
  owned instanceof HeroData ? owned.quality >= DEAR_QUALITY || isTrained(owned) : owned.equipInfo.ascended;

/**
 * Equipment counts as 0 throughout, so sorting by it leaves equipment in the order of the bag.
 */
const levelOf = (owned: Owned): number => (owned instanceof HeroData ? owned.level : 0);

const HINT = '点击物品查看详情';
/** So many of them are named. */
const MOST_NAMES = 3;

/** Their pictures are all alike: the text tells whom the player has trained. */
function losesHeroes(dear: readonly Owned[]): string {
  // The heroes asked about can also be there for their quality alone. Those are in the total but
  // are not named.
  const trained = dear.filter((owned): owned is HeroData => owned instanceof HeroData && isTrained(owned));
  const names = trained
    .sort((a, b) => b.level - a.level)
    .slice(0, MOST_NAMES)
    .map(({ level, name }) => `${name}（${level}级）`);
  // The number is that of all trained heroes, not of those left out: with five of them, three
  // names are followed by 等5名.
  const more = trained.length > MOST_NAMES ? `等${trained.length}名` : '';
  const warning = names.length > 0 ? `其中${names.join('、')}${more}已经培养，` : '';
  return `将要遣散以下${dear.length}名英雄，${warning}遣散后无法找回，确定继续吗？`;
}

const losesIdentified = ({ length }: readonly Owned[]) =>
  `以下${length}件装备经过鉴定，分解后鉴定、拓印与附魔都不会返还，确定继续吗？`;

export interface PackageView extends Skin<'PackageSkin'> {}
export class PackageView extends BaseView {
  override hasMask = false;

  /**
   * What the open tab lists, in the order of the cells. Heroes and item records can stand side by
   * side here, which is why other methods test for HeroData.
   */
  private records: readonly Owned[] = [];
  /** What the buttons below act on. */
  private tapped: Owned | null = null;

  private isChoosing = false;
  /**
   * Uids, not records, since records are looked up afresh whenever the bags change. Each of the
   * two kinds has its own set, and `selection` picks the one for the open tab.
   */
  private readonly equipSelection = new Set<number>();
  private readonly heroSelection = new Set<number>();

  constructor() {
    super();
    this.skinName = 'PackageSkin';
    this.itemList.itemRenderer = propItemReder;
    // How many empty slots fit depends on the height of the list, so they are counted again when
    // it changes.
    this.itemList.on('resize', this.drawSlots, this);
    this.itemList.on('itemTap', ({ data }) => this.onItemTap((data.item as BagEntry).data, data.index));
    this.tabBar.on('change', this.onTabChanged, this);
    for (const box of this.qualityBoxes) box.on('change', this.chooseQualities, this);
    UIUtil.onTap(this.composeBtn, this.composeAll, this);
    keepBarrier(this.composeBtn, () => this.barrierToCompose);
    UIUtil.onTap(this.sellBtn, () => GameGlobal.viewer.open('ITEM_INFO_POPUI', this.tappedItem, MODE.SELL));
    this.useBtn.on('tap', () => this.tappedItem && useThing(this.tappedItem));
    UIUtil.onTap(this.batchBtn, () => {
      // Has to come first: it empties both sets and would wipe out what chooseQualities puts in.
      this.setSelectMode(true);
      // Boxes for equipment are still ticked after it was cancelled.
      this.chooseQualities();
    });
    UIUtil.onTap(this.cancelBtn, () => {
      // For heroes the ticks go too, so that the next batch begins with none of them chosen.
      if (this.tab === TYPE_HERO) this.untickQualities();
      this.setSelectMode(false);
    });
    UIUtil.onTap(this.confirmBtn, this.confirmBatch, this);
    listen(this, {
      [MessageConst.PACKAGE_DATA_CHANGE]: this.refreshTab,
      [MessageConst.PACKAGE_EQUIP_SELECT]: uid => this.choose(this.equipSelection, uid, true),
      [MessageConst.PACKAGE_EQUIP_NOT_SELECT]: uid => this.choose(this.equipSelection, uid, false),
      [MessageConst.PACKAGE_HERO_SELECT]: uid => this.choose(this.heroSelection, uid, true),
      [MessageConst.PACKAGE_HERO_NOT_SELECT]: uid => this.choose(this.heroSelection, uid, false),
    });
  }

  override applySafeArea(): void {
    this.percentHeight = null;
    standBetweenBars(this);
  }

  override get isFramed(): boolean {
    return true;
  }

  override onEnter(): void {
    // Copies with the finished text for the bar; each keeps its type, which the `tab` getter reads
    // back from the selected one.
    this.tabBar.items = TABS.filter(isShown).map(tab => ({
      ...tab,
      name: getText(tab.name),
    }));
    this.tabBar.selectedIndex = 0;
    this.refreshTab();
  }

  /** What comes of taking things apart: they are chosen where they lie. */
  override seek(item: number): void {
    // An item that is not taken from anything gives undefined here, which no tab has as its type.
    // Then, or if the tab is hidden, the place is -1 and the view stays as it is.
    const place = this.tabBar.items.findIndex(tab => (tab as Tab).type === TAKEN_APART[item]);
    if (place < 0) return;
    this.tabBar.selectedIndex = place;
    this.onTabChanged();
  }

  // ---- tabs

  private get tab(): BagKind {
    return (this.tabBar.selectedItem as Tab).type;
  }

  private onTabChanged(): void {
    // Dropped before refreshTab, which would otherwise look for its uid among the things of the
    // new tab.
    this.tapped = null;
    this.itemList.scrollY = 0;
    this.refreshTab();
    this.goOn();
  }

  /** Also when anything in the bags has changed: what was chosen may be gone. */
  refreshTab(): void {
    GameGlobal.sound.playEffect();
    const things = items().listTabRecords(this.tab);
    // The hero tab shows its item records first and the heroes in the bag after them.
    this.records = this.tab === TYPE_HERO ? [...things, ...heroes().bagHeroes()] : things;
    this.emptyGrp.visible = this.records.length === 0;
    const { tapped } = this;
    // Found again by uid, since the list is a new one. The result is a member of `records`, as
    // drawList needs for its indexOf, or null if the thing is gone.
    this.tapped = (tapped && this.records.find(owned => uidOf(owned) === uidOf(tapped))) ?? null;
    this.untickQualities();
    // Ends a choice under way and also redraws buttons and list, so `records` and `tapped` have to
    // be up to date before it.
    this.setSelectMode(false);
  }

  private drawList(): void {
    const { isChoosing, selection, tapped } = this;
    this.itemList.selectedIndex = tapped ? this.records.indexOf(tapped) : -1;
    // Entries are copies of the present state, so a change to the selection or the mode shows only
    // after another call.
    this.itemList.items = this.records.map(
      (data): BagEntry => ({ data, isChoosing, isChosen: selection.has(uidOf(data)) }),
    );
    this.drawSlots();
  }

  /** A bag with few things in it shows that there is room for more; a full one scrolls. */
  private drawSlots(): void {
    const { itemList, records, slotList } = this;
    // The last row needs no gap below it, hence the added one: a height of 628 gives 632 / 158 = 4
    // rows.
    const rows = Math.floor((itemList.height + ROW_GAP) / ROW);
    // With 4 rows there are 20 slots: 1 to 20 things get the empty slots behind them, 21 or none
    // at all do not.
    const isRoomy = records.length > 0 && records.length <= rows * COLUMNS;
    slotList.items = isRoomy ? Array.from({ length: rows * COLUMNS }) : [];
  }

  // ---- one thing

  private onItemTap(owned: Owned, index: number): void {
    // The tap has chosen it.
    if ((this.itemList.cellAt(index) as propItemReder).tickBox.visible) return;
    this.tapped = owned;
    this.refreshActions();
    showDetails(owned);
  }

  /**
   * Null for a hero, which hides the buttons for composing, selling and using.
   */
  private get tappedItem(): BagPropItemData | null {
    return this.tapped instanceof HeroData ? null : this.tapped;
  }

  /** Only what can be done with the thing is offered. */
  private refreshActions(): void {
    const { records, tab, tapped, tappedItem } = this;
    const { compose, price, usable } = tappedItem?.itemConfig ?? {};
    setShown(this.composeBtn, compose);
    setShown(this.sellBtn, tappedItem && price && isAsFound(tappedItem));
    setShown(this.useBtn, usable);
    setShown(this.batchBtn, records.length > 0 && (tab === TYPE_EQUIP || tab === TYPE_HERO));
    const verb = tab === TYPE_HERO ? '遣散' : '分解';
    this.batchBtn.label = `批量${verb}`;
    this.confirmBtn.label = verb;
    if (tapped) {
      this.chosenLbl.elements = [{ text: tapped.name, style: UIUtil.qualityStyle(tapped.quality) }];
    } else this.chosenLbl.text = records.length > 0 ? HINT : '';
  }

  private get barrierToCompose(): Barrier | undefined {
    const { itemId = 0, name, itemConfig } = this.tappedItem ?? {};
    // The second value is how many pieces make one thing. What cannot be composed needs 0, a
    // condition that holds for any count.
    const [, needed = 0] = itemConfig?.compose ?? [];
    return unless(items().getItemCount(itemId) >= needed, getText('SHOP_LESS', name));
  }

  /** As many as the pieces are enough for. */
  private composeAll(): void {
    const { itemId = 0, itemConfig } = this.tappedItem ?? {};
    const [, needed = 0] = itemConfig?.compose ?? [];
    // Also keeps the remainder below from being taken by 0, which would give NaN.
    if (!needed) return;
    const owned = items().getItemCount(itemId);
    ask(this, {
      // The count is in pieces, not in finished things: with 23 owned and 5 needed, 20 are sent
      // and 3 stay.
      send: () => itemCtrl().composeItems([{ uid: itemId, count: owned - (owned % needed), pos: 0 }]),
      answer: ServerConst.MESSAGE_ID.SC_BAG_SHOW_GETTED_ITEMS,
      button: this.composeBtn,
    });
  }

  // ---- many at once

  /** Where the hand shows how spare heroes are dismissed. */
  get nextDismissal(): DisplayNode | undefined {
    // The steps follow one another: the hero tab, the batch button, the box for the lowest quality
    // in the list, and the confirm button once something is chosen.
    if (this.tab !== TYPE_HERO) return this.tabBar.cellAt(this.tabBar.items.findIndex(isHeroTab));
    if (!this.isChoosing) return this.batchBtn;
    // With an empty list this is Infinity, and for that or any quality without a box indexOf gives
    // -1, so the result is undefined.
    const lowest = Math.min(...this.records.map(({ quality }) => quality));
    return this.heroSelection.size > 0 ? this.confirmBtn : this.qualityBoxes[QUALITIES.indexOf(lowest)];
  }

  private goOn(): void {
    // Told only while the last step of the jump is the one that asks for nextDismissal, so that
    // the hand can move on after a change of tab or choice.
    if (jumpCtrl().lastStepEntry()?.item === 'nextDismissal')
      GameGlobal.messager.dispatch(MessageConst.JUMP_GUIDE, 'PACKAGE_WIEW');
  }

  private get selection(): Set<number> {
    return this.tab === TYPE_HERO ? this.heroSelection : this.equipSelection;
  }

  private get qualityBoxes(): readonly CheckBox[] {
    // The boxes are matched to QUALITIES by position: the group must hold nothing but them, in
    // that same order.
    return this.qualityGrp.children as CheckBox[];
  }

  /** Begins with nothing chosen, and leaves nothing chosen behind. */
  private setSelectMode(on: boolean): void {
    // Set before the calls below, since drawList copies it into each entry.
    this.isChoosing = on;
    this.state = on ? 'choosing' : 'looking';
    this.equipSelection.clear();
    this.heroSelection.clear();
    this.refreshActions();
    this.drawList();
  }

  private untickQualities(): void {
    for (const box of this.qualityBoxes) box.selected = false;
  }

  private choose(selection: Set<number>, uid: number, on: boolean): void {
    // chooseQualities adds its uids before it sends them as news. When that news arrives here,
    // nothing is left to do, and the list is not drawn again for each uid.
    if (selection.has(uid) === on) return;
    if (on) selection.add(uid);
    else selection.delete(uid);
    this.drawList();
  }

  /** Takes in all of the ticked qualities, also what somebody has worked on, and lets go all of the others. */
  private chooseQualities(): void {
    const { selection } = this;
    const chosen: number[] = [];
    for (const owned of this.records) {
      // A quality that is not in QUALITIES has no box, and such a thing stays chosen or not chosen
      // as it was.
      const box = this.qualityBoxes[QUALITIES.indexOf(owned.quality)];
      // An unticked box also lets go of what was tapped singly in its quality. A ticked one takes
      // in heroes and equipment only, so item records among the heroes are passed over.
      if (box?.selected === false) selection.delete(uidOf(owned));
      else if (box && (owned instanceof HeroData || owned.bagKind === TYPE_EQUIP)) chosen.push(uidOf(owned));
    }
    for (const uid of chosen) selection.add(uid);
    this.drawList();
    const news =
      this.tab === TYPE_HERO ? MessageConst.PACKAGE_HERO_SELECT : MessageConst.PACKAGE_EQUIP_SELECT;
    for (const uid of chosen) GameGlobal.messager.dispatch(news, uid);
    this.goOn();
  }

  private confirmBatch(): void {
    // A copy, because the set is emptied when the mode ends. What is sent is what was chosen at
    // the time of the question, even if the list is refreshed before the answer.
    const ids = [...this.selection];
    const [kind, question] =
      this.tab === TYPE_HERO
        ? [RESOLVE_KIND.HERO_RESOLVE, losesHeroes]
        : [RESOLVE_KIND.EQUIP_RESOLVE, losesIdentified];
    // Whom the player has trained stands first.
    const dear = this.records
      .filter(owned => this.selection.has(uidOf(owned)) && isDear(owned))
      .sort((a, b) => levelOf(b) - levelOf(a));
    const takeApart = () => this.takeApart(kind, ids);
    // Without anything dear in the choice there is no question, and the request goes out at once.
    if (dear.length === 0) takeApart();
    else {
      // One picture for each thing, even if several are of the same item.
      const shown = dear.map((owned): ItemCount => [itemIdOf(owned), 1]);
      GameGlobal.viewer.open('COMMON_REWARD_ALERT', question(dear), shown, [], takeApart);
    }
  }

  private takeApart(kind: number, ids: number[]): void {
    // Without a connection the choice and the mode stay, so the player can confirm again.
    if (!GameGlobal.socket.canSend()) return;
    itemCtrl().batchOperate(kind, ids);
    this.setSelectMode(false);
  }
}

const isHeroTab = (tab: unknown): boolean => (tab as Tab).type === TYPE_HERO;

function isShown({ feature, type }: Tab): boolean {
  if (feature === undefined) return type === TYPE_PROP || !GameGlobal.isPlain;
  // A function, so that the bag is searched only when the feature is not open yet.
  const hasSome = () => items().listTabRecords(type).length > 0;
  return common().isSystemOpen(feature) || hasSome();
}
