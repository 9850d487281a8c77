/** What became of the last blueprint. */
import { BaseClass } from '#core/base/BaseClass';
import type { Reply } from '../Reply.ts';

/**
 * Copies the reply field by field and keeps its `resultList` itself, not a copy. `HouseRecords`
 * makes a new object for each reply, so a result still held elsewhere stays as it was.
 */
export class PaperResultData extends BaseClass {
  state = 0;
  entryId = 0;
  info1 = 0;
  info2 = 0;
  info3 = 0;
  info4 = 0;
  resultList: readonly number[] = [];

  override parseRecord(result: Reply<'SC_PAPER_RESULT'>): void {
    this.state = result.state;
    this.entryId = result.entryId;
    this.info1 = result.info1;
    this.info2 = result.info2;
    this.info3 = result.info3;
    this.info4 = result.info4;
    this.resultList = result.resultList;
  }
}
