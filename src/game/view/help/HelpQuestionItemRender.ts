/** A question that many players have, with its answer. */
import { TextUtil } from '#core/utils/TextUtil';
import type { RowOf } from '#data/tables/Tables';
import { HelpEntry } from './HelpEntry.ts';

/**
 * Fills a foldable entry from one row of the question table: the question goes into the header as
 * plain text, the answer into the detail part as parsed rich text.
 */
export interface HelpQuestionItemRender extends Skin<'HelpQuestionSkin'> {}
export class HelpQuestionItemRender extends HelpEntry<RowOf<'COMMON_QROBLEM'>> {
  constructor() {
    super('HelpQuestionSkin');
  }

  protected override onData(): void {
    const { question, answer } = this.data;
    this.headerGrp.titleLbl.text = question;
    this.detailGrp.answerLbl.elements = TextUtil.parseRichText(answer);
  }
}
