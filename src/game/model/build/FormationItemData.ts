/** A formation of the home base. */
import { BaseClass } from '#core/base/BaseClass';
import type { RecordOf } from '#data/messages/Messages';
import type { formation } from '#data/messages/Records';

export class FormationItemData extends BaseClass {
  id = 0;
  level = 0;

  override parseRecord({ id, level }: RecordOf<typeof formation>): void {
    this.id = id;
    this.level = level;
  }
}
