/** Tells what a horcrux does, by itself and with its suit, and wakes it. */

import { horcrux, horcruxCtrl, items } from '#core/features';
import { keepFresh } from '#core/fresh';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import type { ItemCount } from '#data/tables/Tables';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import type { HorcruxMember } from '#game/model/HorcruxModel';
import { keepBarrier } from '#game/view/common/parts/showBarrier';
import { DetailView } from '../common/bases/DetailView.ts';
import { CostItem3Renderer } from '../common/cells/CostItem3Renderer.ts';

/**
 * Shows the effect of one horcrux and of its suit, and offers to wake it while it is not
 * activated. onOpen stores the member, and refresh draws all from it and the horcrux model. The
 * cost getter is the one source for the cost list, the red dot and the barrier of the button.
 */
const EFFECT = '唤醒效果';
/** What a suit gives, and what it would give. */
const [COMPLETE, INCOMPLETE] = [{ textColor: ON_PAPER.enough, bold: true }, { textColor: ON_PAPER.faint }];

export interface HorcruxInfoView extends Skin<'HorcruxInfoSkin'> {}
export class HorcruxInfoView extends DetailView {
  private member: HorcruxMember | null = null;

  constructor() {
    super('HorcruxInfoSkin');
    const { costList, wakeBtn } = this.actionsGrp;
    costList.itemRenderer = CostItem3Renderer;
    UIUtil.onTap(wakeBtn, this.wake, this);
    // Set up once, before a member is known; the cost is read inside the function, so it follows
    // the member shown.
    keepBarrier(wakeBtn, () => barrierToSpend(...this.cost));
    keepFresh(this, this.refresh);
  }

  override onOpen(member?: HorcruxMember): void {
    this.member = member ?? null;
    this.refresh();
  }

  private refresh(): void {
    // refresh is handed to keepFresh in the constructor, before onOpen has set a member, and the
    // window may also be opened without one.
    if (!this.member) return;
    const { cfg, id } = this.member;
    this.showHead(id, cfg && [{ text: cfg.description }]);
    const suit = horcrux().getSuitOf(id);
    const members = suit?.members.map(one => ({ id: one, isMissing: !horcrux().isActivated(one) })) ?? [];
    // One missing member is enough to make the whole text of the suit faint: of three with two
    // activated, none of it is shown as gained.
    const style = members.some(({ isMissing }) => isMissing) ? INCOMPLETE : COMPLETE;
    this.showSections([
      { title: EFFECT, text: TextUtil.parseRichText(cfg?.effectText) },
      {
        title: suit?.name ?? '',
        items: members,
        text: TextUtil.parseRichText(suit?.effectText).map(element => ({ ...element, style })),
      },
    ]);
    const { costList, wakeBtn } = this.actionsGrp;
    costList.items = this.cost;
    // Once the horcrux is activated nothing is passed, so neither the cost nor the button is
    // offered.
    this.showActions(...(horcrux().isActivated(id) ? [] : [costList, wakeBtn]));
    UIUtil.setRedDot(wakeBtn, items().hasAllCosts(this.cost, false));
  }

  /**
   * The table holds a single cost, while its users take a list. Without a member, a row or a cost
   * the list is empty.
   */
  private get cost(): readonly ItemCount[] {
    const cost = this.member?.cfg?.cost;
    return cost ? [cost] : [];
  }

  private wake(): void {
    const { member } = this;
    if (!member) return;
    // The member is taken from the field first, so the request names the same horcrux whatever
    // closing does to the window.
    this.closeThen(() => horcruxCtrl().requestActivate(member.id));
  }
}
