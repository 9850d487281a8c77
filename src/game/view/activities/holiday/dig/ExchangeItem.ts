/** What the finds of a dig can be exchanged for. Whoever has too few of them is told where more come from. */

import { items } from '#core/features';
import type { ExchangeRow } from '#game/model/activity/offers/ExchangeState';
import type { Barrier } from '#game/model/common/Barrier';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { OfferRecord } from '#game/view/common/rows/OfferRow';
import { ExchangeItemRender } from '../../limitGift/ExchangeItemRender.ts';

export class ExchangeItem extends ExchangeItemRender {
  protected override describe(row: ExchangeRow): OfferRecord {
    const waits = row.restTimes > 0 && items().hasAllCosts(row.cost);
    const { limitText, ...offer } = super.describe(row);
    return { ...offer, waits, keepsButton: true };
  }

  protected override barrierTo({ cost }: ExchangeRow): Barrier | undefined {
    return barrierToSpend(...cost);
  }
}
