/** The goods of the shops. */
import { CommonConst } from '#core/const/CommonConst';
import { ServerConst } from '#core/const/ServerConst';
import { goodsPrice } from '#game/model/battle/prices';
import { earn, pay, showGains, times } from './bag.ts';
import type { Feature } from './Feature.ts';
import { Refusal } from './Refusal.ts';
import { readRow } from './TableRows.ts';

/**
 * Sells goods on a single request, which looks up the row, takes the price and hands over the
 * items.
 */
const { CS_SHOP_BUY } = ServerConst.MESSAGE_ID;
const { SOURCE_JIN_SHENG_LING, SOURCE_SHOP_BUY } = CommonConst.ITEM_SOURCE;

const NOT_FOR_SALE = 4111;
const FOR_LEVEL_UP = 1;

export const shop = {
  requests: {
    [CS_SHOP_BUY](role, { id, num, extra }) {
      const row = readRow('SHOP_FIG', id);
      // Unknown goods and numbers below 1 are refused alike.
      if (!row || num < 1) throw new Refusal(NOT_FOR_SALE);
      const reason = extra === FOR_LEVEL_UP ? SOURCE_JIN_SHENG_LING : SOURCE_SHOP_BUY;
      const gains = times([row.item], num);
      // Price and goods are multiplied by the same number. Payment comes first, so if `pay`
      // throws, nothing is handed over.
      pay(role, times([goodsPrice(row)], num), reason);
      earn(role, gains, reason);
      showGains(role, gains, reason);
    },
  },
} satisfies Feature;
