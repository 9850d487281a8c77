/**
 * What the popups about fate stars and talismans have in common: what lies in the bag begins anew there, or is sold.
 */

import { itemCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { coloured } from '#core/utils/markup';
import { UIUtil } from '#core/utils/UIUtil';
import type { BagKind, PackageConst } from '#data/const/PackageConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ItemCount } from '#data/tables/Tables';
import { unless } from '#game/model/common/Barrier';
import { BagPropItemData } from '#game/model/package/BagPropItemData';
import { DetailView } from '#game/view/common/bases/DetailView';
import type { DetailSection } from '#game/view/common/cells/DetailSectionCell';
import type { Goods } from '#game/view/common/parts/ShopBuyNewView';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { askAbout } from '#game/view/hero/askAbout';
import { charmAttrs } from './charmTexts.ts';

const RESET_FIRST = '请先重置，再出售';

export interface CharmDetail extends Skin<'CharmInfoSkin'> {}
export abstract class CharmDetail extends DetailView {
  protected item = new BagPropItemData();

  constructor() {
    super('CharmInfoSkin');
    const { resetBtn, sellBtn } = this.actionsGrp;
    UIUtil.onTap(resetBtn, this.onResetTap, this);
    UIUtil.onTap(sellBtn, this.onSellTap, this);
  }

  protected abstract readonly bagKind: BagKind;
  /** How the server calls it to begin anew with one. */
  protected abstract readonly resetKind: ValueOf<typeof PackageConst.RESOLVE_KIND>;
  /** Beyond its attributes. */
  protected moreSections(): readonly DetailSection[] {
    return [];
  }
  protected abstract get remains(): readonly ItemCount[];
  protected abstract sendSale(): void;

  /**
   * An item id shows it as it is found. What lies in the own bag `canGo`: it can begin anew or be sold; shops sell their goods here.
   * With `viewOnly` there is neither. Whoever wears it brings its place, and the types that he wears besides: they say nothing here.
   */
  override onOpen(
    shown: BagPropItemData | number,
    _place?: number,
    _types?: readonly number[] | 0,
    viewOnly = false,
    canGo: boolean | 1 = false,
    isForSale: boolean | null = false,
    goods: Goods | null = null,
  ): void {
    this.item = typeof shown === 'number' ? new BagPropItemData().initPreview(shown, this.bagKind) : shown;
    const { equipInfo, itemConfig, itemId } = this.item;
    this.showHead(itemId, [{ text: itemConfig?.description ?? '' }]);
    this.showSections([
      { title: '属性', grown: `${equipInfo.level}级`, attrs: charmAttrs(this.item) },
      ...this.moreSections(),
    ]);
    const { resetBtn, sellBtn } = this.actionsGrp;
    const isRaised = equipInfo.level > 1;
    const actions = isRaised ? [resetBtn, sellBtn] : [sellBtn];
    this.showActions(...(canGo && !viewOnly ? actions : []));
    showBarrier(sellBtn, () => unless(!isRaised, RESET_FIRST));
    this.sell(isForSale && !viewOnly ? goods : null);
  }

  private onResetTap(): void {
    const { item, resetKind } = this;
    const { resetCost } = item.itemConfig ?? {};
    const text = getText('RESET_BRINGS', item.name);
    const returned = items().computeLevelRefund(item);
    askAbout({ text, things: returned, price: resetCost ? [resetCost] : [] }, () => {
      itemCtrl().batchOperate(resetKind, [item.uid]);
      this.close();
    });
  }

  private onSellTap(): void {
    const { name, quality } = this.item;
    const text = getText('SELL_BRINGS', coloured(name, UIUtil.qualityInk(quality)));
    const sell = () => {
      this.sendSale();
      this.close();
    };
    GameGlobal.viewer.open('COMMON_REWARD_ALERT', text, this.remains, [], sell, '出售');
  }
}
