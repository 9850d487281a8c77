/** Turns many of one thing into some of another. It stays open, so that the player can go on exchanging. */

import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ifNew, listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { ValueOf } from '#data/const/ValueOf';
import type { ItemCount } from '#data/tables/Tables';
import { unless } from '#game/model/common/Barrier';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { CostItem3Renderer } from '../cells/CostItem3Renderer.ts';
import { ItemIconRenderer } from '../cells/ItemIconRenderer.ts';
import { TypedCount } from '../parts/TypedCount.ts';

/** What is given away: heroes, of which only untrained ones count, or things. */
const KIND = { HERO: 1, PROP: 2 } as const;
type Kind = ValueOf<typeof KIND>;

/**
 * The most exchanges in one go, however much the player owns.
 */
const MOST = 999;

const TITLE = '兑换';

export interface CommonExchangeView extends Skin<'CommonExchangeSkin'> {}
/**
 * `times` holds the chosen number and asks this view for its limit. Each change of it redraws the
 * cost, `confirm` hands it to the opener, and it goes back to 0 after an exchange or when the bag
 * changes.
 */
export class CommonExchangeView extends BaseView {
  private gain: ItemCount = [0, 0];
  /**
   * The count of 1 keeps `affordable` from dividing by 0 before `onOpen` brings the real cost.
   */
  private cost: ItemCount = [0, 1];
  private kind: Kind = KIND.PROP;
  private onCancel: (() => void) | null = null;
  private onConfirm: ((count: number) => void) | null = null;

  private readonly times: TypedCount;

  constructor() {
    super();
    this.skinName = 'CommonExchangeSkin';
    this.iconList.itemRenderer = ItemIconRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    this.times = new TypedCount(this, {
      // A function, so the limit follows what the player owns now. With 25 owned and 10 for each
      // exchange it is 2; with 20000 owned it is 999, not 2000.
      most: () => Math.min(MOST, this.affordable),
      refuse: count => {
        // Only a count above 999 is explained; one that is merely too dear brings no message from
        // here.
        if (count > MOST) GameGlobal.tips.refuse(`每次最多兑换${MOST}份`);
      },
      changed: count => {
        const [item, each] = this.cost;
        // Shows the cost of all chosen exchanges together: 2 at 10 each give 20.
        this.costList.items = [[item, each * count]];
      },
      fallback: 0,
    });
    UIUtil.onTap(this.yesBtn, this.confirm, this);
    // Nothing is chosen at first and after each exchange, so the button asks for a number until
    // the count is above 0.
    keepBarrier(this.yesBtn, () => unless(this.times.count > 0, getText('PLEASE_CHOOSE_EXCHANGE_NUM')));
    UIUtil.onTap(this.noBtn, this.cancel, this);
    UIUtil.onTap(this.closeBtn, this.cancel, this);
    keepFresh(this, this.refresh);
    // A change in the bag may alter what can be paid for, so the choice starts again from 0.
    listen(this, { [MessageConst.PACKAGE_DATA_CHANGE]: ifNew(() => this.times.choose(0)) });
  }

  /** `cost` is what each exchange takes. */
  override onOpen(
    gain: ItemCount,
    cost: ItemCount,
    kind: Kind,
    title = TITLE,
    onCancel: (() => void) | null = null,
    onConfirm: ((count: number) => void) | null = null,
  ): void {
    this.gain = gain;
    this.cost = cost;
    this.kind = kind;
    this.onCancel = onCancel;
    this.onConfirm = onConfirm;
    this.titleLbl.text = title;
    this.iconList.items = [gain];
    const item = ConfigUtil.getItem(gain[0]);
    this.nameLbl.text = item?.name ?? '';
    UIUtil.showQuality(this.nameLbl, item?.quality);
    this.descLbl.elements = TextUtil.parseRichText(item?.description);
    // Has to follow the assignments of `cost` and `kind`, which the limit and the shown cost are
    // worked out from.
    this.times.choose(0);
    this.refresh();
  }

  private refresh(): void {
    this.ownedLbl.text = getText('OWNED', items().getItemCount(this.gain[0]));
  }

  /** How many exchanges the player can pay for. */
  private get affordable(): number {
    const [item, count] = this.cost;
    // For heroes the count comes from `countPlainInBag`, so that trained ones are not offered as
    // payment.
    const owned = this.kind === KIND.HERO ? items().countPlainInBag(item) : items().getItemCount(item);
    // Rounded down, as a remainder pays for no further exchange: 25 owned at 10 each make 2. The
    // count in `cost` must not be 0.
    return Math.floor(owned / count);
  }

  /** A second tap must not exchange the same again. */
  private confirm(): void {
    // Read before the reset below; otherwise the opener would be told 0.
    const { count } = this.times;
    // Leaves before the reset, so the chosen number stays when nothing can be sent.
    if (!GameGlobal.socket.canSend()) return;
    this.times.choose(0);
    this.onConfirm?.(count);
  }

  private cancel(): void {
    // The closing button comes here too, so the opener hears of both ways out. `confirm` never
    // calls this.
    const { onCancel } = this;
    this.closeThen(onCancel);
  }
}
