/** A guardian beast. */
import { BaseClass } from '#core/base/BaseClass';
import type { RecordOf } from '#data/messages/Messages';
import type { guardMonster } from '#data/messages/Records';
import type { RowOf } from '#data/tables/Tables';

export class GuardMonsterData extends BaseClass {
  id = 0;
  level = 1;
  equipLevels: number[] = [];
  fateLevels: number[] = [];
  /** The place in the line-up that it guards; 0 for none. */
  position = 0;
  owned = false;
  /** Missing for a beast that the table does not know. */
  config: RowOf<'GUARD_MONSTER_FIG'> | undefined;

  initFromConfig(id: number, config: RowOf<'GUARD_MONSTER_FIG'> | undefined): void {
    this.id = id;
    this.config = config;
  }

  applyServerRecord({ level, equipLevels, fateLevels, position }: RecordOf<typeof guardMonster>): void {
    this.level = level;
    this.equipLevels = equipLevels;
    this.fateLevels = fateLevels;
    this.position = position;
    this.owned = true;
  }
}
