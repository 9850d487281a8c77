/** What a workshop makes: the player picks a product, and how many of it as far as the materials go. */

import { BaseView } from '#core/base/BaseView';
import { houseCtrl, itemCtrl, items, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { JumpConst } from '#data/const/JumpConst';
import { PackageConst } from '#data/const/PackageConst';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import type { DisplayNode } from '#engine';
import type { ShugeInfoData } from '#game/model/build/ShugeInfoData';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { ownedOf } from '#game/view/common/cells/amounts';
import { CostItem4Renderer } from '#game/view/common/cells/CostItem4Renderer';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { BuyNumUI } from '#game/view/common/parts/BuyNumUI';
import { markCells } from '#game/view/common/parts/choices';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { forgeKindOf, MOST_AT_ONCE } from '#rules/workshops';
import { BuildWorkshopItemRenderer, type Product } from './BuildWorkshopItemRenderer.ts';
import { Making } from './Making.ts';
import { workshopName } from './workshopTerm.ts';

/**
 * Lets the player choose a group, a product and, in the workshop of type 1, a number, and then
 * sends the order. Control runs downwards: refreshProducts fills the list, chooseProduct sets the
 * number back to 1, refreshProduct sets limits, marks and button, and applyCount writes costs and
 * result as the picker's change handler. A tap plays the making first and sends the request
 * afterwards. seek starts from a wanted item instead; it has to follow onOpen, which clears the
 * wish and builds the groups that seek looks through.
 */
const { SC_COMPOUND_SUCCESS, SC_REFINEDAN_RESULT } = ServerConst.MESSAGE_ID;
const { TYPE_EQUIP, TYPE_FATE_STAR, TYPE_TALISMAN } = PackageConst.ITEM_TYPE;

/** The first holds whatever is in no other. */
const GROUPS = [
  { key: 'SHUGE_DES22', type: 0 },
  { key: 'SHUGE_DES23', type: TYPE_EQUIP },
  { key: 'SHUGE_DES24', type: TYPE_TALISMAN },
  { key: 'SHUGE_DES25', type: TYPE_FATE_STAR },
] as const;

interface ProductGroup {
  name: string;
  list: readonly Product[];
}

export interface BuildWorkshopMakeView extends Skin<'BuildWorkshopMakeSkin'> {}
export class BuildWorkshopMakeView extends BaseView {
  private workshop: ShugeInfoData | undefined;
  /** What the player has come for, and how many of it he needs. */
  private sought: ItemCount | undefined;
  private readonly picker: BuyNumUI;
  private readonly making: Making;

  constructor() {
    super();
    this.skinName = 'BuildWorkshopMakeSkin';
    this.groupBar.itemRenderer = TabBarItemRender;
    this.productList.itemRenderer = BuildWorkshopItemRenderer;
    this.itemList.itemRenderer = ItemIconRenderer;
    this.costList.itemRenderer = CostItem4Renderer;
    this.picker = new BuyNumUI(this.countNum);
    this.making = new Making(this, this.makingGrp);
    this.picker.setChangeHandler(this.applyCount, this);
    UIUtil.onChange(this.groupBar, this.refreshProducts, this);
    UIUtil.onChange(this.productList, this.chooseProduct, this);
    UIUtil.onTap(this.makeBtn, this.onMakeTap, this);
    keepBarrier(this.makeBtn, () => this.barrierToMake);
    UIUtil.onTap(this.sourceBtn, this.onSourceTap, this);
    // Only the lower half is kept fresh. refreshProducts would set the selection back to the first
    // product and lose the player's choice.
    keepFresh(this, this.refreshProduct);
  }

  override onOpen(workshop?: ShugeInfoData): void {
    this.workshop = workshop;
    this.sought = undefined;
    if (!workshop) {
      this.close();
      return;
    }
    this.titleLbl.text = workshopName(workshop.type);
    this.making.prepare(workshop.type);
    // The number can be chosen only in the workshop of type 1; the others make one at a time, as
    // costs and applyCount assume.
    setShown(this.countNum, workshop.type === 1);
    this.groupBar.items = groupsOf(workshop);
    this.groupBar.selectedIndex = 0;
    this.refreshProducts();
  }

  /**
   * Opens the group that holds the item, selects its product and proposes a number. If no group
   * has it, the first group is shown with its first product, and the rest is skipped.
   */
  override seek(item: number, needed: number): void {
    this.sought = [item, needed];
    this.groupBar.selectedIndex = Math.max(
      0,
      this.groups.findIndex(({ list }) => list.some(this.isSought)),
    );
    this.refreshProducts();
    const place = this.productList.items.findIndex(one => this.isSought(one as Product));
    if (place < 0) return;
    this.productList.selectedIndex = place;
    const cell = this.productList.cellAt(place);
    if (cell) UIUtil.bringIntoSight(cell);
    this.chooseProduct();
    // Must follow chooseProduct, which resets the number, and the selection, on which most
    // depends. If 5 are needed, 2 are owned and the materials last for 10, this is min(10, max(1,
    // 3)) = 3. Whoever already has enough still gets 1.
    this.picker.count = Math.min(this.most, Math.max(1, needed - ownedOf(item)));
  }

  /** For whoever has come for one thing: that, and then the way back; for others, something that can be made. */
  override findHandPart(): DisplayNode | undefined {
    if (!this.sought) {
      const place = this.productList.items.findIndex(one => isMakeable(one as Product));
      // If the chosen product can be made, there is no need to point at another one. Otherwise the
      // hand goes to the first in the shown list that can.
      return this.barrierToMake && place >= 0 ? (this.productList.cellAt(place) ?? undefined) : undefined;
    }
    const [item, needed] = this.sought;
    // The make button is pointed at only while items are still lacking and nothing bars the work.
    // Once there are enough, or the materials run out, the hand shows the way back.
    const isFree = ownedOf(item) < needed && !this.barrierToMake;
    return isFree ? this.makeBtn : this.closeBtn;
  }

  /**
   * An arrow field, so that it keeps its this when handed to some() as a bare function.
   */
  private readonly isSought = ({ row }: Product): boolean => row.productId === this.sought?.[0];

  private get groups() {
    return this.groupBar.items as readonly ProductGroup[];
  }

  private get product(): Product | undefined {
    return this.productList.selectedItem as Product | undefined;
  }

  private refreshProducts(): void {
    const { list = [] } = this.groups[this.groupBar.selectedIndex] ?? {};
    this.productList.items = list;
    this.productList.selectedIndex = 0;
    this.productList.scrollY = 0;
    // groupsOf drops empty groups, so this appears for a workshop that has no products at all.
    this.emptyGrp.visible = list.length === 0;
    this.chooseProduct();
  }

  /** The chosen ones need no red dot: the button has it. */
  private chooseProduct(): void {
    this.picker.count = 1;
    this.refreshProduct();
  }

  /** As far as the materials go; one can always be chosen. */
  private get most(): number {
    const costs = this.product?.row.cost ?? [];
    // The scarcest material decides: with 3 and 2 needed for each, and 10 and 5 owned, the
    // quotients 3 and 2 allow 2, unless MOST_AT_ONCE is lower. Where even one cannot be paid for,
    // the 0 is raised to 1, so the picker keeps a valid number and the costs still show.
    return Math.max(
      1,
      Math.min(MOST_AT_ONCE, ...costs.map(([item, count]) => Math.floor(ownedOf(item) / count))),
    );
  }

  private refreshProduct(): void {
    const { most, product } = this;
    // Marks what can be made apart from the chosen product, and the other tabs that hold such a
    // product. This comes before the early return, so the marks are right even when nothing is
    // chosen.
    markCells(this.productList, one => one !== product && isMakeable(one as Product), 2, 2);
    const chosen = this.groups[this.groupBar.selectedIndex];
    markCells(
      this.groupBar,
      group => group !== chosen && (group as ProductGroup).list.some(isMakeable),
      4,
      4,
    );
    if (!product) return;
    this.picker.setLimits(most, 0, true);
    // The number may exceed the limit after materials were spent, and is then brought down to it:
    // 8 becomes 3 when only 3 can still be made.
    this.picker.count = Math.min(this.picker.count, most);
    this.makeBtn.enabled = !product.locked;
    this.makeBtn.label = product.locked ? getText('UN_LOCK') : this.workshop?.type === 1 ? '炼制' : '锻造';
  }

  private get costs(): ItemCount[] {
    // Only the workshop of type 1 multiplies: 3 of a material for each and a count of 4 ask for
    // 12, while elsewhere the cost stays at 3.
    const count = this.workshop?.type === 1 ? this.picker.count : 1;
    return (this.product?.row.cost ?? []).map(([item, each]) => [item, each * count]);
  }

  private applyCount(): void {
    const { costs, product } = this;
    if (!product) return;
    const { productId } = product.row;
    this.costList.items = costs;
    this.itemList.items = [[productId, this.workshop?.type === 1 ? this.picker.count : 1]];
    this.nameLbl.text = ConfigUtil.getItem(productId)?.name ?? '';
    UIUtil.setRedDot(this.makeBtn, items().hasAllCosts(costs));
  }

  /**
   * The level comes first: a product of level 5 in a workshop of level 3 gives the unlock text,
   * and the materials are not looked at. With no product chosen there is no barrier either, which
   * is why onMakeTap tests for one itself.
   */
  private get barrierToMake(): Barrier | undefined {
    const { product, workshop } = this;
    if (!workshop || !product) return undefined;
    const { level } = product.row;
    const lock = `${workshopName(workshop.type)}${level}级解锁`;
    return unless(level <= workshop.level, lock) ?? barrierToSpend(...this.costs);
  }

  private onMakeTap(): void {
    const { product, workshop } = this;
    if (!workshop || !product) return;
    // Read before the making plays, so that a change of the picker in the meantime does not alter
    // the order.
    const { count } = this.picker;
    this.making.play(() => this.make(workshop, product, count));
  }

  /**
   * There are two routes. The workshop of type 1 sends its level, the entry, the product and the
   * count; the others send just the entry, under the forge kind found from the row, and leave the
   * count unused. Each route waits for its own answer.
   */
  private make(workshop: ShugeInfoData, { entry, row }: Product, count: number): void {
    const isFirst = workshop.type === 1;
    ask(this, {
      send: () => {
        if (isFirst) houseCtrl().makeInWorkshop(workshop.level, entry, row.productId, count);
        else itemCtrl().batchOperate(forgeKindOf(row.kind ?? 0), [entry]);
      },
      answer: isFirst ? SC_REFINEDAN_RESULT : SC_COMPOUND_SUCCESS,
      button: this.makeBtn,
      done: () => {
        // The materials have changed by now, so the number goes back to 1, and limits and marks
        // are worked out again.
        this.chooseProduct();
        UIUtil.celebrateIn(this.itemList, { x: 60, y: 60 });
      },
    });
  }

  private onSourceTap(): void {
    // Tested before anything is closed, so a refused jump leaves both windows as they are. The
    // jump itself is handed to closeThen, to run once this view is closed.
    if (!jumpCtrl().canJumpToSystem(JumpConst.TYPE.FUBEN)) return;
    GameGlobal.viewer.close('BUILD_WORKSHOP_VIEW', true);
    this.closeThen(() => jumpCtrl().jumpToSystem(JumpConst.TYPE.FUBEN));
  }
}

const isMakeable = ({ locked, row }: Product): boolean => !locked && items().hasAllCosts(row.cost);

/** Groups without products are left out. */
function groupsOf(workshop: ShugeInfoData): ProductGroup[] {
  const all = workshop.products.map(
    ([entry, row]): Product => ({ entry, row, locked: row.level > workshop.level }),
  );
  // An item that is not in the tables counts as type 0 and so falls into the first group.
  const typeOf = ({ row }: Product) => ConfigUtil.getItem(row.productId)?.type ?? 0;
  // Types outside this list are treated as 0 below, so their products join the first group instead
  // of vanishing from the view.
  const known: readonly number[] = GROUPS.map(({ type }) => type);
  return GROUPS.map(({ key, type }) => ({
    name: getText(key),
    list: all.filter(one => (known.includes(typeOf(one)) ? typeOf(one) : 0) === type),
  })).filter(({ list }) => list.length > 0);
}
