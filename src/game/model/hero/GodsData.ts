/** A god that stands by a hero. */
import { BaseClass } from '#core/base/BaseClass';
import type { RecordOf } from '#data/messages/Messages';
import type { god } from '#data/messages/Records';
import type { RowOf } from '#data/tables/Tables';

export class GodsData extends BaseClass {
  readonly id: number;
  level = 0;
  star = 0;
  /** The hero's place in the line-up; 0 for none. */
  templeSlot = 0;
  owned = false;
  /** Missing for a god that the table does not know. */
  config: RowOf<'INCARNATION_FIG'> | undefined;

  constructor(id: number) {
    super();
    this.id = id;
  }

  applyServerRecord({ level, star, templeSlot }: RecordOf<typeof god>): void {
    this.level = level;
    this.star = star;
    this.templeSlot = templeSlot;
    this.owned = true;
  }
}
