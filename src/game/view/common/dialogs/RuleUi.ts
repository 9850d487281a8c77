/** Explains the rules of a feature, line by line. */
import { BaseView } from '#core/base/BaseView';
import { getText } from '#core/getText';
import { TextUtil } from '#core/utils/TextUtil';
import { clock } from '#engine';

/** Tables write a bar between lines, code a line break. */
const LINE_END = /[|\n]/;

export interface RuleUi extends Skin<'RuleSkin'> {}
export class RuleUi extends BaseView {
  constructor() {
    super();
    this.skinName = 'RuleSkin';
  }

  /** Lines may hold markup. The height is that of the text, which has as much as it needs unless one is given. */
  override onOpen(text: unknown, title = '', subtitle = '', height = 0): void {
    this.titleLbl.text = title || getText('RULE_DESCRIPTION');
    this.subtitleLbl.text = subtitle;
    this.subtitleLbl.inFlow = subtitle !== '';
    this.contentGrp.lineList.items = String(text ?? '')
      .split(LINE_END)
      .map(line => ({ elements: TextUtil.parseRichText(line) }));
    this.contentGrp.height = height || Number.NaN;
    this.revealList();
  }

  /** Shows the text from its beginning, as soon as its letters are drawn. */
  private revealList(): void {
    this.contentGrp.lineList.visible = false;
    this.contentGrp.lineList.scrollY = 0;
    clock.later(() => clock.later(() => (this.contentGrp.lineList.visible = true)));
  }
}
