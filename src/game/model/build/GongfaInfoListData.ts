/** The techniques of one kind. */
import { BaseClass } from '#core/base/BaseClass';
import type { Reply } from '../Reply.ts';
import { GongfaDetailData } from './GongfaDetailData.ts';

/**
 * Builds a new detail object for each entry and hands it the type of the group as well. A further
 * parse replaces the list, so details held from before go stale.
 */
export class GongfaInfoListData extends BaseClass {
  /** 1 to 6. */
  type = 0;
  list: GongfaDetailData[] = [];

  override parseRecord({ type, list }: Reply<'SC_DONGFU_DATA'>['groups'][number]): void {
    this.type = type;
    this.list = list.map(entry => {
      const detail = new GongfaDetailData();
      detail.parseRecord(entry, type);
      return detail;
    });
  }
}
