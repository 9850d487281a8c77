/** The month cards: while the player owns one, the heroes earn more on their way. None are sold yet. */
import { BaseActivityData } from './BaseActivityData.ts';

interface MonthCard {
  /** Nothing when the player does not own the card. */
  readonly ownedRecord?: object | null;
}

export class MonthCardData extends BaseActivityData {
  getCards(): readonly MonthCard[] {
    return [];
  }
}
