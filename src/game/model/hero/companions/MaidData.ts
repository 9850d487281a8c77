/** The pet of another player, with what it wears. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { petAttrs } from '#rules/gains/petGains';
import { type AttrValues, addAttrs } from '#rules/growth/attrValues';
import type { ProfileRecord } from '../../player/OtherPlayerData.ts';
import { MaidEquipData } from './MaidEquipData.ts';

type Record = ProfileRecord['maids'][number];

export class MaidData extends BaseClass {
  level = 0;
  star = 0;
  /** By piece, from 1. */
  equipment: MaidEquipData[] = [];
  /** The player has done something with it. */
  isActive = false;
  /** What it gives, by attribute id. */
  attrValues: AttrValues = [];

  override parseRecord({ equipment, level, star }: Record): void {
    this.level = level;
    this.star = star;
    this.equipment = [];
    for (const piece of equipment) {
      const data = new MaidEquipData();
      data.parseRecord(piece);
      this.equipment[piece.pos] = data;
    }
    this.computeAttrs();
  }

  computeAttrs(): void {
    const { level, star } = this;
    const equipment = this.equipment.filter(Boolean);
    this.isActive = level > 0 || star > 0 || equipment.length > 0;
    this.attrValues = [];
    if (this.isActive) addAttrs(this.attrValues, petAttrs(ConfigUtil.getRow, { level, star, equipment }));
  }
}
