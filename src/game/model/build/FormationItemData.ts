/** A formation of the home base at the level that it has. */
import { BaseClass } from '#core/base/BaseClass';
import type { RecordOf } from '#data/messages/Messages';
import type { formation } from '#data/messages/Records';
import { rowAt } from '../package/rowAt.ts';

export class FormationItemData extends BaseClass {
  id = 0;
  level = 0;

  override parseRecord({ id, level }: RecordOf<typeof formation>): void {
    this.id = id;
    this.level = level;
  }

  get row() {
    return rowAt('HERO_TACTICAL_TRAIN_FIG', this.id, this.level);
  }

  /** Nothing at the highest level. */
  get nextRow() {
    return rowAt('HERO_TACTICAL_TRAIN_FIG', this.id, this.level + 1);
  }
}
