/** A piece that another player's pet wears. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { pieceLevelRow, pieceStarRow } from '#rules/gains/petGains';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';

type Record = ProfileRecord['maids'][number]['equipment'][number];

/**
 * Types the fields that parseRecord copies in; until it has run, they are undefined in spite of
 * their types.
 */
export interface MaidEquipData extends Record {}
export class MaidEquipData extends BaseClass {
  /**
   * Both rows are looked up in parseRecord alone, by level or star together with `pos`, so
   * changing either number afterwards leaves the old row here.
   */
  levelEntry: RowOf<'MAID_EQUIPSTRENGTHEN_FIG'> | undefined;
  starEntry: RowOf<'MAID_EQUIP_FIG'> | undefined;

  override parseRecord(record: Record): void {
    Object.assign(this, record);
    this.levelEntry = pieceLevelRow(ConfigUtil.getRow, record.level, record.pos);
    this.starEntry = pieceStarRow(ConfigUtil.getRow, record.star, record.pos);
  }
}
