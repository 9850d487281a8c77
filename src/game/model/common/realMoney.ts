/** Prices in real money. Some hosts ask for prices of their own. */
import { GameGlobal } from '#core/GameGlobal';

interface Priced {
  readonly price: number;
  readonly altPrice?: number;
}

interface Described {
  readonly description: string;
  readonly altDescription?: string;
}

/** The bare amount, to compare and to count with. */
export function moneyAmount({ altPrice, price }: Priced): number {
  return (GameGlobal.settings.altPriceFields && altPrice) || price;
}

/** Descriptions name the price. */
export function pricedDescription({ altDescription, description }: Described): string {
  return (GameGlobal.settings.altPriceFields && altDescription) || description;
}

export function moneyPrice({ altPrice, price }: Priced): string {
  return GameGlobal.settings.altPriceFields ? `$${altPrice ?? price}` : `￥${price}`;
}
