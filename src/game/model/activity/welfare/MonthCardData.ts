/** The month card and the one for life: each brings jade every day, and more of what the heroes earn on their way. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { CHARGE_TYPE } from '#data/const/charges';
import type { RowOf } from '#data/tables/Tables';
import { moneyAmount } from '../../common/realMoney.ts';
import type { Reply } from '../../Reply.ts';
import { BaseActivityData } from '../BaseActivityData.ts';

type OwnedCard = Reply<'SC_MONTH_CARD_UPDATE'>['cardInfo'][number];

export interface MonthCard {
  readonly id: number;
  readonly product: RowOf<'RECHARGE_FIG'>;
  readonly price: number;
  /** Nothing when the player does not own the card. */
  readonly cardData: OwnedCard | null;
}

const CARDS = [CHARGE_TYPE.MONTH_CARD, CHARGE_TYPE.LIFE_CARD];
/** Of an owned card. */
const TAKEN = 1;

/** Of today's jade. */
export const isCardTaken = ({ state }: OwnedCard): boolean => state === TAKEN;

export class MonthCardData extends BaseActivityData {
  ownedCards: OwnedCard[] = [];

  setCardInfo({ cardInfo }: Reply<'SC_MONTH_CARD_UPDATE'>): void {
    this.ownedCards = cardInfo;
  }

  findOwned(card: number): OwnedCard | null {
    return this.ownedCards.find(({ id }) => id === card) ?? null;
  }

  /** The month card, then the one for life. */
  getCards(): MonthCard[] {
    return CARDS.flatMap(type => ConfigUtil.getChargeByType(type)).map(product => {
      const id = Number(product.id);
      return { id, product, price: moneyAmount(product), cardData: this.findOwned(id) };
    });
  }

  /** The month card itself, which opens more of the game; not the one for life. */
  get hasMonthCard(): boolean {
    return Boolean(this.getCards()[0]?.cardData);
  }

  /** Whoever has taken today's jade from all of his cards knows them. */
  override get hasUnseenRedDot(): boolean {
    return this.unseen && (this.ownedCards.length === 0 || this.hasClaimable());
  }

  override hasClaimable(): boolean {
    return !this.ownedCards.every(isCardTaken);
  }
}
