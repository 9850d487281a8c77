/** A relic, whether the player has it or not. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { relic } from '#data/messages/Records';
import type { AttrPair, RowOf } from '#data/tables/Tables';
import { rowAt } from '../package/rowAt.ts';

type Relic = RecordOf<typeof relic>;

/** One of the six places for books; `id` is the item of the book in it, 0 while it is empty. */
export interface RelicSlot {
  id: number;
  name: string;
  des: string;
  quality: number;
  statu: number;
  icon: string;
}

const SLOTS = 6;
/** So many points on the way to the next star add one share of growth. */
const GROWTH_STEP = 100;

export class DemonWeaponData extends BaseClass {
  id: number;
  level = 0;
  star = 1;
  starExp = 0;
  skillLevel = 0;
  /** The place in the line-up that it stands by; 0 for none. */
  formationPos = 0;
  slotBookIds: number[] = [];
  slotStates: number[] = [];
  owned = false;

  constructor(id = 0) {
    super();
    this.id = id;
  }

  override parseRecord(record: Relic): void {
    Object.assign(this, record);
    this.owned = true;
  }

  // ---- what the tables say

  get baseEntry(): RowOf<'DEMON_WEAPON_LIST_FIG'> | undefined {
    return ConfigUtil.getRow('DEMON_WEAPON_LIST_FIG', this.id);
  }

  levelEntry(level = this.level): RowOf<'DEMON_WEAPON_LV_FIG'> | undefined {
    return rowAt('DEMON_WEAPON_LV_FIG', this.baseEntry?.quality ?? 0, level);
  }

  starEntry(star = this.star): RowOf<'DEMON_WEAPON_BREACH_FIG'> | undefined {
    return rowAt('DEMON_WEAPON_BREACH_FIG', this.id, star);
  }

  skillEntry(level = this.skillLevel): RowOf<'DEMON_WEAPON_SKILL_LV_FIG'> | undefined {
    return rowAt('DEMON_WEAPON_SKILL_LV_FIG', this.id, level);
  }

  getSlots(): RelicSlot[] {
    return Array.from({ length: SLOTS }, (_, i) => {
      const book = ConfigUtil.getRow('DEMON_WEAPON_SKILL_FIG', this.slotBookIds[i] ?? 0);
      const { name = '', description = '', quality = 0, icon = '' } = book ?? {};
      const id = book?.item[0]?.[0] ?? 0;
      return { id, name, des: description, quality, statu: this.slotStates[i] ?? 0, icon };
    });
  }

  // ---- attributes

  /** Of the relic itself, with its level. */
  get baseAttrs(): AttrPair[] {
    const added = this.levelEntry()?.attrs ?? [];
    return (this.baseEntry?.attrs ?? []).map(([attr, value], i) => [attr, value + (added[i]?.[1] ?? 0)]);
  }

  /** They grow on the way to the next star; at the last one there is no way to go. */
  get starAttrs(): AttrPair[] {
    const { attrs = [], growth = [] } = this.starEntry() ?? {};
    const steps = this.starEntry(this.star + 1) ? this.starExp / GROWTH_STEP : 0;
    return attrs.map(([attr, value], i) => [attr, value + (growth[i]?.[1] ?? 0) * steps]);
  }

  get totalAttrs(): AttrPair[] {
    const added = new Map(this.starAttrs);
    return this.baseAttrs.map(([attr, value]) => [attr, value + (added.get(attr) ?? 0)]);
  }
}
