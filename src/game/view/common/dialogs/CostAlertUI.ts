/** Asks whether the player wants to spend something, which stands as an icon within the question. */
import { BaseView } from '#core/base/BaseView';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { ItemCount } from '#data/tables/Tables';
import { CostItem2Renderer } from '../cells/CostItem2Renderer.ts';

type Callback = (() => void) | null;

const TITLE = '提示';
const GAP = 12;
/** Longer questions take a line of their own after the cost. */
const LINE_WIDTH = 540;

export interface CostAlertUI extends Skin<'CostAlertSkin'> {}
export class CostAlertUI extends BaseView {
  override closeOnMask = false;

  private onYes: Callback = null;
  private onNo: Callback = null;
  private receiver: unknown;

  constructor() {
    super();
    this.skinName = 'CostAlertSkin';
    this.sentenceGrp.leadGrp.costList.itemRenderer = CostItem2Renderer;
    UIUtil.onTap(this.yesBtn, () => this.answer(this.onYes));
    UIUtil.onTap(this.noBtn, () => this.answer(this.onNo));
  }

  /** `tail` goes on after the cost. With `single` there is nothing to refuse. */
  override onOpen(
    tail: string,
    cost: ItemCount,
    onYes: Callback = null,
    onNo: Callback = null,
    receiver?: unknown,
    single = false,
    title = '',
  ): void {
    this.onYes = onYes;
    this.onNo = onNo;
    this.receiver = receiver;
    this.titleLbl.text = title || TITLE;
    setShown(this.noBtn, !single);
    const { sentenceGrp } = this;
    const { leadGrp, tailLbl } = sentenceGrp;
    leadGrp.costList.items = [cost];
    tailLbl.text = tail;
    const fits = leadGrp.width + GAP + tailLbl.width <= LINE_WIDTH;
    sentenceGrp.layout = { kind: fits ? 'row' : 'column', gap: GAP, alignX: 'center', alignY: 'center' };
  }

  private answer(callback: Callback): void {
    const { receiver } = this;
    this.closeThen(() => callback?.call(receiver));
  }
}
