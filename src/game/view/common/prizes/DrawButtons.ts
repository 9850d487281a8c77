/** One draw or ten, with tickets first, on a part of a skin that is made of the shared piece `DrawRow`. */

import { items } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import type { Button, CheckBox, Group, Label, List } from '#engine';
import { type Barrier, onlyTold } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { drawPrice } from '#rules/prices/drawPrice';
import { PriceRenderer } from '../cells/PriceRenderer.ts';
import { showBarrier } from '../parts/showBarrier.ts';
import type { Odds } from './Odds.ts';

type DrawPart = Group & { readonly drawBtn: Button; readonly priceList: List; readonly freeLbl: Label };
type DrawsPart = Group & {
  readonly oneGrp: DrawPart;
  readonly tenGrp: DrawPart;
  readonly skipBox: CheckBox;
  readonly ownedGrp: Group & { readonly ownedList: List };
};

export interface DrawPrices {
  readonly ticket: number;
  /** Without tickets. */
  readonly one: ItemCount;
  readonly ten: ItemCount;
  /** The next single draw costs nothing. */
  readonly isFree?: boolean;
  /** Stands there for such a draw in place of words. */
  readonly free?: ItemCount;
  /** Whoever cannot pay only reads so, and isn't led to where the rest is found. */
  readonly onlyTells?: boolean;
}

const MANY = 10;

/** What a tap asks for: whoever has seen no price gets a free draw, or none. */
export type DrawKind = 'FREE' | 'ONE' | 'TEN';

export class DrawButtons {
  private readonly part: DrawsPart;
  private prices: DrawPrices | null = null;

  /** `draw` sends the request: the player can pay for it. */
  constructor(part: DrawsPart, odds: Odds, draw: (kind: DrawKind) => void) {
    UIUtil.onTap(odds.button, odds.tell);
    this.part = part;
    part.ownedGrp.ownedList.itemRenderer = PriceRenderer;
    for (const [group, count] of this.groups) {
      group.priceList.itemRenderer = PriceRenderer;
      UIUtil.onTap(group.drawBtn, () => draw(this.isFree(count) ? 'FREE' : count === 1 ? 'ONE' : 'TEN'));
    }
  }

  /** Also after each change of the bag. */
  show(prices: DrawPrices): void {
    this.prices = prices;
    const tickets = items().getItemCount(prices.ticket);
    this.part.ownedGrp.ownedList.items = [[prices.ticket, tickets]];
    for (const [group, count] of this.groups) {
      const isFree = this.isFree(count);
      const shown = isFree ? [prices.free].filter(price => price !== undefined) : this.priceOf(count);
      group.priceList.items = shown;
      setShown(group.priceList, shown.length > 0);
      setShown(group.freeLbl, shown.length === 0);
      showBarrier(group.drawBtn, () => this.barrierTo(count));
      UIUtil.setRedDot(group.drawBtn, isFree || tickets >= count);
    }
  }

  /** For the hand, which spends no jade on luck. */
  get next(): Button | null {
    const { oneGrp, tenGrp } = this.part;
    const tickets = items().getItemCount(this.prices?.ticket ?? 0);
    if (this.isFree(1)) return oneGrp.drawBtn;
    return tickets >= MANY ? tenGrp.drawBtn : tickets > 0 ? oneGrp.drawBtn : null;
  }

  /** The player wants to see no wheel turn. */
  get skips(): boolean {
    return this.part.skipBox.selected;
  }

  /** Off while a draw runs. */
  set enabled(on: boolean) {
    for (const [{ drawBtn }] of this.groups) drawBtn.enabled = on;
    this.part.skipBox.enabled = on;
  }

  private barrierTo(count: number): Barrier | undefined {
    const barrier = this.isFree(count) ? undefined : barrierToSpend(...this.priceOf(count));
    return this.prices?.onlyTells ? onlyTold(barrier) : barrier;
  }

  private isFree(count: number): boolean {
    return count === 1 && Boolean(this.prices?.isFree);
  }

  private priceOf(count: number): readonly ItemCount[] {
    if (!this.prices) return [];
    const { ticket, one, ten } = this.prices;
    return drawPrice(count, ticket, items().getItemCount(ticket), count === 1 ? one : ten);
  }

  private get groups() {
    return [
      [this.part.oneGrp, 1],
      [this.part.tenGrp, MANY],
    ] as const;
  }
}
