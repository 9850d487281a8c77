/** A relic, whether the player has it or not. */
import { BaseClass } from '#core/base/BaseClass';
import { heroes, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { relic } from '#data/messages/Records';
import type { AttrPair, ItemCount, RowOf } from '#data/tables/Tables';
import { relicAttrs, relicLevelRow, relicSkillRow, relicStarRow } from '#rules/gains/relicGains';

type Relic = RecordOf<typeof relic>;

/** One of the six places for books; `id` is the item of the book in it, 0 while it is empty. */
export interface RelicSlot {
  id: number;
  name: string;
  des: string;
  quality: number;
  /** One of `SLOT_STATE`. */
  statu: number;
  icon: string;
  /** The place that was drawn last, from 1, and how many books the relic has taken in. */
  lockIndex: number;
  lockValue: number;
}

/** A level of the relic's own skill, from 1. */
export interface RelicSkillLevel {
  readonly row: RowOf<'DEMON_WEAPON_SKILL_LV_FIG'>;
  readonly level: number;
  readonly isCurrent: boolean;
}

const SLOTS = 6;

const canPay = (cost: readonly ItemCount[] | undefined): boolean =>
  cost !== undefined && cost.length > 0 && items().hasAllCosts(cost);

export class DemonWeaponData extends BaseClass implements Relic {
  id: number;
  level = 0;
  star = 0;
  starExp = 0;
  skillLevel = 1;
  /** The place in the line-up that it stands by; 0 for none. */
  formationPos = 0;
  slotBookIds: number[] = [];
  slotStates: number[] = [];
  lockIndex = 0;
  lockValue = 0;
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
    return relicLevelRow(ConfigUtil.getRow, this.id, level);
  }

  starEntry(star = this.star): RowOf<'DEMON_WEAPON_BREACH_FIG'> | undefined {
    return relicStarRow(ConfigUtil.getRow, this.id, star);
  }

  skillEntry(level = this.skillLevel): RowOf<'DEMON_WEAPON_SKILL_LV_FIG'> | undefined {
    return relicSkillRow(ConfigUtil.getRow, this.id, level);
  }

  skillLevelEntries(): RelicSkillLevel[] {
    const levels: RelicSkillLevel[] = [];
    for (let level = 1; ; level++) {
      const row = this.skillEntry(level);
      if (!row) return levels;
      levels.push({ row, level, isCurrent: level === Math.max(1, this.skillLevel) });
    }
  }

  /** What comes with a star. */
  starSkillEntry(star = this.star): RowOf<'SKILL_FIG'> | undefined {
    return ConfigUtil.getRow('SKILL_FIG', this.starEntry(star)?.skillId ?? 0);
  }

  getSlots(): RelicSlot[] {
    const { lockIndex, lockValue } = this;
    return Array.from({ length: SLOTS }, (_, i) => {
      const book = ConfigUtil.getRow('DEMON_WEAPON_SKILL_FIG', this.slotBookIds[i] ?? 0);
      const { name = '', description = '', quality = 0, icon = '' } = book ?? {};
      const id = book?.item[0]?.[0] ?? 0;
      const statu = this.slotStates[i] ?? 0;
      return { id, name, des: description, quality, statu, icon, lockIndex, lockValue };
    });
  }

  /** What it gives by itself. */
  get totalAttrs(): AttrPair[] {
    return relicAttrs(ConfigUtil.getRow, this);
  }

  // ---- whether something can be done for it now

  canActivate(): boolean {
    return !this.owned && canPay(this.baseEntry?.cost);
  }

  canLevelUp(): boolean {
    const cost = this.levelEntry()?.cost;
    return this.owned && cost !== undefined && canPay([cost]);
  }

  canStarUp(): boolean {
    return this.owned && canPay(this.starEntry()?.cost);
  }

  canSkillUp(): boolean {
    return this.owned && canPay(this.skillEntry()?.cost);
  }

  /** A relic without any book asks for one. */
  canInlay(): boolean {
    return (
      this.owned && this.getSlots().every(({ id }) => id === 0) && heroes().getFreeDemonWeapons().length > 0
    );
  }

  hasRedDot(): boolean {
    return (
      this.canActivate() || this.canLevelUp() || this.canStarUp() || this.canSkillUp() || this.canInlay()
    );
  }
}
