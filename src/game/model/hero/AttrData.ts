/** A single attribute and its value, as the server tells them. */
import { BaseClass } from '#core/base/BaseClass';
import type { RecordOf } from '#data/messages/Messages';
import type { attribute } from '#data/messages/Records';

export class AttrData extends BaseClass {
  attrId = 0;
  value = 0;

  override parseRecord({ attrId, value }: RecordOf<typeof attribute>): void {
    this.attrId = attrId;
    this.value = value;
  }
}
