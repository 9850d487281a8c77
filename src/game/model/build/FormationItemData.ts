/** A formation of the home base. */
import type { RecordOf } from '#data/messages/Messages';
import type { formation } from '#data/messages/Records';
import { BaseClass } from '../../../core/base/BaseClass.ts';

export class FormationItemData extends BaseClass {
  id = 0;
  level = 0;

  override parseRecord({ id, level }: RecordOf<typeof formation>): void {
    Object.assign(this, { id, level });
  }
}
