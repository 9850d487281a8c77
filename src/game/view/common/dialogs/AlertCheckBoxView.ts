/** Asks something that the player may not want to be asked again; what the tick leads to is up to the opener. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';

type Callback = ((isTicked: boolean) => void) | null;

export interface AlertCheckBoxView extends Skin<'AlertCheckBoxSkin'> {}
export class AlertCheckBoxView extends BaseView {
  private onYes: Callback = null;
  private onNo: Callback = null;

  constructor() {
    super();
    this.skinName = 'AlertCheckBoxSkin';
    UIUtil.onTap(this.yesBtn, () => this.answer(this.onYes));
    UIUtil.onTap(this.noBtn, () => this.answer(this.onNo));
  }

  /** The text may be markup. */
  override onOpen(
    text: string,
    onYes: Callback = null,
    onNo: Callback = null,
    title = '提示',
    yes = '确定',
    no = '取消',
    tick = getText('NOT_AGAIN_TODAY'),
    isTicked = false,
  ): void {
    this.onYes = onYes;
    this.onNo = onNo;
    this.descLbl.elements = TextUtil.parseRichText(text);
    this.titleLbl.text = title;
    this.yesBtn.label = yes;
    this.noBtn.label = no;
    this.checkBox.label = tick;
    this.checkBox.selected = isTicked;
  }

  private answer(callback: Callback): void {
    this.closeThen(() => callback?.(this.checkBox.selected));
  }
}
