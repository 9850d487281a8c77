/** Something that is exchanged for the tokens of activities. */

import { activityCtrl, items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { type ExchangeRow, NO_LIMIT } from '#game/model/activity/offers/ExchangeState';
import type { Barrier } from '#game/model/common/Barrier';
import { type OfferRecord, OfferRow } from '../../common/rows/OfferRow.ts';

/** Only plain ones can be given away; there are too few of them. */
const [ONLY_PLAIN, TOO_FEW] = [1287, 273];

/**
 * Draws one exchange offer from its first prize and its cost. Tapping does not exchange at once: a
 * window asks for the count first.
 */
export class ExchangeItemRender extends OfferRow<ExchangeRow> {
  /**
   * The limit shows what is used up, the text what is left: with 10 times and 3 remaining, the
   * limit reads [7, 10]. NO_LIMIT has to be told apart first, as it is a marker and not a number
   * to subtract from.
   */
  protected describe({ cost, prizes, restTimes, times }: ExchangeRow): OfferRecord {
    const { name = '', quality } = ConfigUtil.getItem(prizes[0]?.[0] ?? 0) ?? {};
    return {
      title: name,
      quality,
      goods: prizes.slice(0, 1),
      price: cost,
      action: getText('WELFARE_EXCHANGED'),
      ...(times === NO_LIMIT
        ? { note: getText('WELFARE_INFINITE_TIMES') }
        : {
            limit: [times - restTimes, times] as const,
            limitText: getText('RECHARGE_WELFARE_TURN_COUNT', restTimes),
          }),
    };
  }

  /** Of several costs, the last one says what is told. */
  protected override barrierTo(row: ExchangeRow): Barrier | undefined {
    // Whether there is a barrier is left to OfferRow; only its text is chosen here.
    if (!super.barrierTo(row)) return undefined;
    const [item = 0] = row.cost.at(-1) ?? [];
    // If the bag holds 3 and getItemCount gives 1, the player has the item but not in a usable
    // form, and gets the first text.
    const hasWorkedOn = items().countInBag(item) > items().getItemCount(item);
    return { text: codeText(hasWorkedOn ? ONLY_PLAIN : TOO_FEW) };
  }

  protected buy(row: ExchangeRow): void {
    const { name = '' } = ConfigUtil.getItem(row.prizes[0]?.[0] ?? 0) ?? {};
    GameGlobal.viewer.open('EXCHANGE_CHOOSE_POP_VIEW', row, name, count =>
      activityCtrl().exchange(row.id, count),
    );
  }
}
