/** Asks before a ticket is bet: what it may bring, and what a wrong answer leaves. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import { ON_PAPER } from '#data/const/colours';
import type { ItemCount } from '#data/tables/Tables';
import { CostItem2Renderer } from '../../common/cells/CostItem2Renderer.ts';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';

const { CROSS_TICKET: TICKET } = ArenaConst;
const SHARE_COLOR = ON_PAPER.enough;

export interface GuessAlertView extends Skin<'GuessAlertSkin'> {}
export class GuessAlertView extends BaseView {
  /**
   * What to do on a yes. It is replaced at each opening, so an earlier bet can't linger.
   */
  private bet: (() => void) | null = null;

  constructor() {
    super();
    this.skinName = 'GuessAlertSkin';
    this.costList.itemRenderer = CostItem2Renderer;
    this.rewardGrp.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.noBtn, this.close, this);
    // The arrow reads `this.bet` at the tap. Passing the field directly in the constructor would
    // hand over the null it holds at that time.
    UIUtil.onTap(this.yesBtn, () => this.closeThen(this.bet));
  }

  /**
   * Opened without arguments, the view asks for one ticket, lists no rewards, leaves the share
   * empty and has nothing to carry out.
   */
  override onOpen(
    stake = 1,
    rewards: readonly ItemCount[] = [],
    share = '',
    bet: (() => void) | null = null,
  ): void {
    this.bet = bet;
    // One entry, a pair of the item and its count, so a stake of 5 shows the ticket with 5.
    this.costList.items = [[TICKET, stake]];
    this.rewardGrp.rewardList.items = rewards;
    // The share arrives as finished text and is put between two fixed pieces, standing out by
    // colour and weight.
    this.textLbl.elements = [
      { text: getText('ARENA_CROSS_GUESS_ITEM_DES11') },
      { text: share, style: { textColor: SHARE_COLOR, bold: true } },
      { text: getText('ARENA_CROSS_GUESS_ITEM_DES12') },
    ];
  }
}
