/** Something to buy, for items or for money: one thing, or a pack of several. */

import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { setShown } from '#core/utils/ui/setShown';
import { ON_PAPER } from '#data/const/colours';
import type { ItemCount } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { barrierToUse } from '#game/model/common/barrierToUse';
import { type ItemLike, type ItemPair, pairOf } from '../cells/ItemCell.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';
import { OwnedPriceRenderer, PriceRenderer } from '../cells/PriceRenderer.ts';
import { SmallItemRenderer } from '../cells/SmallItemRenderer.ts';
import { showBarrier } from '../parts/showBarrier.ts';
import { rowKey } from './rowKey.ts';

export interface OfferRecord {
  readonly title: string;
  /** Colours the name. */
  readonly quality?: number;
  /** What it is good for. */
  readonly note?: string;
  readonly goods: readonly ItemLike[];
  /** Items, or money as it is written: `￥68`. */
  readonly price: readonly ItemPair[] | string;
  /** How often it was bought, and how often it can be. */
  readonly limit?: readonly [bought: number, most: number];
  /** In place of both numbers. */
  readonly limitText?: string;
  /** Why it cannot be bought yet. */
  readonly locked?: string;
  /** Of the button, for what is exchanged or free. */
  readonly action?: string;
  /** Its button has a red dot: it costs nothing any more. */
  readonly waits?: boolean;
  /** It was bought and taken as often as it can be. */
  readonly taken?: boolean;
  /** Its button stays when nothing is left, and says so. */
  readonly keepsButton?: boolean;
}

const LAYOUTS = {
  OfferRowSkin: { goods: ItemIconRenderer, price: OwnedPriceRenderer },
  PackRowSkin: { goods: SmallItemRenderer, price: PriceRenderer },
} as const;

const LIMIT_WIDTH = 156;
const FREE = '免费';

/** Of names without a quality. */
const INK = ON_PAPER.text;

export interface OfferRow<Data> extends Skin<'OfferRowSkin'>, ItemRenderer<Data> {}
export abstract class OfferRow<Data> extends ItemRenderer<Data> {
  static keyOf(row: unknown): unknown {
    return rowKey(row);
  }

  /** `PackRowSkin` has room for several things. */
  constructor(skin: keyof typeof LAYOUTS = 'OfferRowSkin') {
    super();
    this.skinName = skin;
    const { goods, price } = LAYOUTS[skin];
    this.goodsList.itemRenderer = goods;
    this.priceList.itemRenderer = price;
    UIUtil.onTap(this.buyBtn, () => this.buy(this.data));
  }

  protected abstract describe(record: Data): OfferRecord;
  protected abstract buy(record: Data): void;
  /** Rows that wait for more than their price say so. */
  protected barrierTo(record: Data): Barrier | undefined {
    const { price } = this.describe(record);
    return typeof price === 'string' ? undefined : barrierToSpend(...price);
  }

  /** Takes an offer that is paid with items: what costs something is bought after a question. */
  protected spend([item, count]: ItemCount, take: () => void): void {
    const { title } = this.describe(this.data);
    if (count === 0) take();
    else GameGlobal.viewer.open('COST_COMMON_ALERT', `购买「${title}」？`, [item, count], take);
  }

  protected override onData(): void {
    const {
      title,
      quality,
      note = '',
      goods,
      price,
      limit,
      action = '购买',
      waits,
      ...offer
    } = this.describe(this.data);
    const inMoney = typeof price === 'string';
    const locked =
      offer.locked ?? (inMoney ? barrierToUse(goods.map(one => pairOf(one)[0]))?.text : undefined);
    const prices = inMoney ? [] : price;
    const soldOut = !waits && limit !== undefined && limit[0] >= limit[1];
    const isFree = inMoney ? !/[1-9]/.test(price) : prices.every(([, count = 0]) => count === 0);
    const { keepsButton = false, taken = isFree } = offer;
    const isClosed = soldOut && !keepsButton;
    this.titleLbl.text = title;
    UIUtil.showQuality(this.titleLbl, quality, quality ? undefined : INK);
    this.noteLbl.text = note;
    setShown(this.noteLbl, note);
    this.goodsList.items = goods;
    this.priceList.items = prices;
    setShown(this.priceList, prices.length > 0 && !isClosed);
    setShown(this.limitLbl, limit && (soldOut || !locked));
    if (limit) this.limitLbl.text = offer.limitText ?? `限购 ${limit[0]}/${limit[1]}`;
    fitWidth(this.limitLbl, LIMIT_WIDTH);
    setShown(this.buyBtn, soldOut ? keepsButton : !locked);
    this.buyBtn.label = inMoney ? (isFree ? FREE : price) : action;
    showBarrier(this.buyBtn, () => (soldOut ? { text: getText('SOLD_OUT') } : this.barrierTo(this.data)));
    UIUtil.setRedDot(this.buyBtn, waits, -2, -2);
    setShown(this.soldGrp, isClosed && !taken);
    setShown(this.takenGrp, isClosed && taken);
    setShown(this.lockGrp, locked && !soldOut);
    this.lockGrp.reasonLbl.text = locked ?? '';
  }
}
