/** Prices in money. Some hosts ask for prices of their own. */
import { GameGlobal } from '#core/GameGlobal';

interface Priced {
  readonly price: number;
  readonly altPrice?: number;
}

export function moneyPrice({ altPrice, price }: Priced): string {
  return GameGlobal.settings.altPriceFields ? `$${altPrice ?? price}` : `￥${price}`;
}
