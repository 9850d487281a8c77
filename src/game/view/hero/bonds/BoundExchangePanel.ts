/** Turns spare heroes, and the silk that binds them, into other things. */
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Component } from '#engine';
import { BoundExchangeItem } from './BoundExchangeItem.ts';
import { type BondExchangeEntry, entryOf, isHeld, THINGS } from './bondTrades.ts';

export interface BoundExchangePanel extends Skin<'BoundExchangeSkin'> {}
export class BoundExchangePanel extends Component {
  private entries: BondExchangeEntry[] = [];

  constructor() {
    super();
    this.skinName = 'BoundExchangeSkin';
    this.tradeList.itemRenderer = BoundExchangeItem;
    keepFresh(this, this.refresh);
  }

  /** Heroes that are gone make way for others; without any, and for things, all stays as the player has left it. */
  refresh(): void {
    this.entries = ConfigUtil.rowsByType().flatMap((trades, type) => {
      const known = this.entries.find(entry => entry.type === type);
      if (known && (type === THINGS || isHeld(known.itemData1))) return known;
      const held = trades.find(({ cost }) => isHeld(cost[0]));
      const next = held ?? (known ? undefined : trades[0]);
      return next ? entryOf(next, trades) : (known ?? []);
    });
    this.tradeList.items = this.entries;
  }
}
