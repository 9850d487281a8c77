/** Tells all about a piece of equipment. What a hero wears is taken off or replaced here, and what lies in the bag begins anew. */

import { heroCtrl, heroes, itemCtrl, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { PackageConst } from '#data/const/PackageConst';
import { warnUnless } from '#game/model/common/Barrier';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { placeOf, slotOf } from '#game/model/hero/worn/wornPlace';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import type { Choice } from '#game/model/package/ChoiceState';
import { DetailView } from '#game/view/common/bases/DetailView';
import { pressThen } from '#game/view/common/parts/pressThen';
import type { Goods } from '#game/view/common/parts/ShopBuyNewView';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { askAbout } from '#game/view/hero/askAbout';
import { pieceSections } from './pieceSections.ts';

const REPLACE = '替换';
const RESET_TITLE = '重置装备';

/** A piece of the bag, or one that another hero wears. */
export interface EquipChoice extends Choice {
  /** Where that is. */
  readonly lineupPosition?: number;
}

/** Asks the server; the window that offered the piece may be closed by then. */
export function wearInstead(position: number, { data, lineupPosition }: EquipChoice): void {
  if (lineupPosition) heroCtrl().sendEquipSwap(lineupPosition, position);
  else heroCtrl().sendEquipPlace(data.uid, position);
}

/** Whether beginning anew brings anything back; what a piece was identified and imprinted for, it keeps. */
const isInvested = ({ equipInfo }: BagPropItemData): boolean =>
  [
    equipInfo.level,
    equipInfo.refine,
    equipInfo.star,
    equipInfo.gems.length,
    ...equipInfo.extraValues.map(({ value }) => value),
  ].some(count => count > 0);

export interface EquipInfoPop extends Skin<'EquipInfoSkin'> {}
export class EquipInfoPop extends DetailView {
  private item = new BagPropItemData();
  /** 100 × the wearer's place in the line-up + slot; 0 for what lies in the bag. */
  private slotKey = 0;
  private viewOnly = false;
  private hero: FightHeroData | null = null;

  constructor() {
    super('EquipInfoSkin');
    const { growBtn, replaceBtn, resetBtn, takeOffBtn } = this.actionsGrp;
    UIUtil.onTap(takeOffBtn, () => pressThen(takeOffBtn, () => this.takeOff()));
    UIUtil.onTap(replaceBtn, () => pressThen(replaceBtn, () => this.replace()));
    UIUtil.onTap(resetBtn, this.reset, this);
    UIUtil.onTap(growBtn, this.goToEquipment, this);
    keepFresh(this, this.refresh);
  }

  /** An item id shows the piece as it is found. Shops say that it is for sale, and bring their goods. */
  override onOpen(
    piece: BagPropItemData | number,
    slotKey: number | null = 0,
    viewOnly = false,
    hero: FightHeroData | null = null,
    isForSale = false,
    goods: Goods | null = null,
  ): void {
    this.item =
      typeof piece === 'number'
        ? new BagPropItemData().initPreview(piece, PackageConst.BAG_KIND.TYPE_EQUIP)
        : piece;
    this.slotKey = slotKey ?? 0;
    this.viewOnly = viewOnly;
    this.hero = hero;
    this.sell(isForSale === true ? goods : null);
    this.refresh();
  }

  private get isWorn(): boolean {
    return this.slotKey > 0 && !this.viewOnly;
  }

  refresh(): void {
    const { hero, isWorn, slotKey, viewOnly } = this;
    const worn = isWorn ? heroes().getEquipSlotData(slotKey) : undefined;
    if (isWorn && !worn) return;
    if (worn) this.item = worn.propInfo;
    const { item } = this;
    this.showHead(item.itemId, [{ text: item.itemConfig?.description ?? '' }]);
    this.showSections(pieceSections(item, placeOf({ lineupPosition: slotKey }), hero, isWorn));

    const { growBtn, replaceBtn, resetBtn, takeOffBtn } = this.actionsGrp;
    if (viewOnly) this.showActions();
    else if (isWorn) this.showActions(takeOffBtn, replaceBtn, ...(hero ? [growBtn] : []));
    else this.showActions(...(item.uid > 0 && isInvested(item) ? [resetBtn] : []));
    showBarrier(replaceBtn, () => warnUnless(this.candidates().length > 0, getText('NOTHING_TO_WEAR')));
    const isBetter = ({ data }: Choice) => data.quality > item.quality;
    UIUtil.setRedDot(replaceBtn, hero && this.candidates().some(isBetter));
    UIUtil.setRedDot(growBtn, hero && worn?.hasRedDot());
  }

  // ---- what is worn

  private get slot(): number {
    return slotOf({ lineupPosition: this.slotKey });
  }

  private candidates(): Choice[] {
    return items().listEquipsForSlot(this.slot, REPLACE);
  }

  private takeOff(): void {
    const { item, slotKey } = this;
    this.closeThen(() => heroCtrl().sendEquipWear(item.uid, slotKey));
  }

  private replace(): void {
    const { slotKey, slot } = this;
    const candidates = this.candidates();
    const pick = (choice: EquipChoice) => wearInstead(slotKey, choice);
    this.closeThen(() => GameGlobal.viewer.open('EQUIP_SELECT_SCROLLER', candidates, slot, pick, null));
  }

  private goToEquipment(): void {
    const { hero, item } = this;
    this.closeThen(() => GameGlobal.viewer.open('HERO_EQUIP', hero, item.equipSlot));
  }

  // ---- what lies in the bag

  private reset(): void {
    const { item } = this;
    const { resetCost } = item.itemConfig ?? {};
    const text = getText('RESET_BRINGS', item.name);
    const returned = items().computeDecomposeReturn(item);
    askAbout({ title: RESET_TITLE, text, things: returned, price: resetCost ? [resetCost] : [] }, () => {
      itemCtrl().batchOperate(PackageConst.RESOLVE_KIND.EQUIP_REBORN, [item.uid]);
      this.close();
    });
  }
}
