/** A guardian beast, owned or not: its levels, its six pieces of equipment, and its four fate stars. */
import { BaseClass } from '#core/base/BaseClass';
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ValueOf } from '#data/const/ValueOf';
import type { RecordOf } from '#data/messages/Messages';
import type { guardMonster } from '#data/messages/Records';
import type { AttrPair, ItemCount, RowOf } from '#data/tables/Tables';
import {
  beastAttrs,
  beastEquipRow,
  beastFateRow,
  beastLevelRow,
  beastSuits,
  EQUIP_SLOTS,
  FATE_SLOTS,
  fateBoosts,
} from '#rules/gains/beastGains';
import { affordableSteps, type StepCost } from '#rules/growth/affordableSteps';
import { before, sumCosts } from '#rules/growth/growthCosts';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { lastLevel } from '../lastLevel.ts';

const SlotKind = { EQUIP: 1, FATE: 2 } as const;
type SlotKind = ValueOf<typeof SlotKind>;

export interface BeastSkill {
  readonly cfg: RowOf<'GUARD_MONSTER_SKILL_FIG'>;
  readonly isAct: boolean;
  /** The beast's level, and the one that brings the skill. */
  readonly skillLv: number;
  readonly needLv: number;
}

export interface BeastSuit {
  readonly attrs: readonly AttrPair[];
  /** With all suits below it. */
  readonly allAttrs: readonly AttrPair[];
  readonly quality: number;
  readonly num: number;
  readonly lv: number;
}

/** From this quality on, six pieces alike shine. */
const SHINING = 6;
const PLAINEST = 2;

const canPay = (cost: readonly ItemCount[]): boolean => items().hasAllCosts(cost, false);

export class GuardMonsterData extends BaseClass {
  static readonly SlotKind = SlotKind;

  id = 0;
  level = 1;
  equipLevels: number[] = Array<number>(EQUIP_SLOTS).fill(0);
  fateLevels: number[] = Array<number>(FATE_SLOTS).fill(0);
  /** The place in the line-up that it guards; 0 for none. */
  position = 0;
  owned = false;
  /** Missing for a beast that the table does not know. */
  config: RowOf<'GUARD_MONSTER_FIG'> | undefined;
  quality = 0;

  isMaxLevel = false;
  equipMaxed: boolean[] = Array<boolean>(EQUIP_SLOTS).fill(false);
  fateMaxed: boolean[] = Array<boolean>(FATE_SLOTS).fill(false);

  initFromConfig(id: number, config: RowOf<'GUARD_MONSTER_FIG'> | undefined): void {
    this.id = id;
    this.config = config;
    this.quality = config?.quality ?? 0;
  }

  applyServerRecord({ level, equipLevels, fateLevels, position }: RecordOf<typeof guardMonster>): void {
    this.level = level;
    this.equipLevels = equipLevels;
    this.fateLevels = fateLevels;
    this.position = position;
    this.owned = true;
    this.isMaxLevel = level >= this.maxLevel();
    this.equipMaxed = equipLevels.map((at, slot) => at >= this.maxSlotLevel(slot, SlotKind.EQUIP));
    this.fateMaxed = fateLevels.map((at, slot) => at >= this.maxSlotLevel(slot, SlotKind.FATE));
  }

  // ---- its rows

  levelEntry(level = this.level) {
    return beastLevelRow(ConfigUtil.getRow, this.id, level);
  }
  equipEntry(level: number, slot: number) {
    return beastEquipRow(ConfigUtil.getRow, this.quality, slot, level);
  }
  fateEntry(level: number, slot: number) {
    return beastFateRow(ConfigUtil.getRow, this.id, slot, level);
  }

  maxLevel(): number {
    return lastLevel(1, level => this.levelEntry(level));
  }
  maxSlotLevel(slot: number, kind: SlotKind): number {
    return lastLevel(0, level =>
      kind === SlotKind.EQUIP ? this.equipEntry(level, slot) : this.fateEntry(level, slot),
    );
  }
  /** As it is, or as it would be at the end of its way. */
  equipLevel(slot: number, atMax = false): number {
    return atMax ? this.maxSlotLevel(slot, SlotKind.EQUIP) : (this.equipLevels[slot] ?? 0);
  }

  minEquipLevel(): number {
    return Math.min(...this.equipLevels);
  }

  // ---- what it has

  equipAttrs(level: number, slot: number): AttrPair[] {
    return toldAttrs(this.equipEntry(level, slot)?.attrs);
  }
  equipShownAttrs(level: number, slot: number): AttrPair[] {
    return toldAttrs(this.equipEntry(level, slot)?.shown);
  }
  fateAttrs(level: number, slot: number): AttrPair[] {
    return toldAttrs(this.fateEntry(level, slot)?.attrs);
  }

  /** As it is, or as it would be at the end of all ways. */
  private stateAt(atMax: boolean): GuardMonsterData | Parameters<typeof beastAttrs>[1] {
    if (!atMax) return this;
    const highest = (kind: SlotKind) => (_: number, slot: number) => this.maxSlotLevel(slot, kind);
    return {
      id: this.id,
      level: this.maxLevel(),
      equipLevels: this.equipLevels.map(highest(SlotKind.EQUIP)),
      fateLevels: this.fateLevels.map(highest(SlotKind.FATE)),
    };
  }

  fateBoosts(atMax = false): AttrPair[] {
    return toldAttrs(fateBoosts(ConfigUtil.getRow, this.stateAt(atMax)));
  }

  /** Nothing for a beast that the table does not know. */
  totalAttrs(atMax = false): AttrPair[] | undefined {
    if (!this.config) return undefined;
    const suitLevel = atMax ? this.maxSlotLevel(0, SlotKind.EQUIP) : this.minEquipLevel();
    return toldAttrs(beastAttrs(ConfigUtil.getRow, this.stateAt(atMax), suitLevel));
  }

  /** The first level brings none. */
  skillList(): BeastSkill[] {
    const skills: BeastSkill[] = [];
    for (let needLv = 2; ; needLv++) {
      const cfg = this.levelEntry(needLv);
      if (!cfg) return skills;
      skills.push({ cfg, isAct: this.level >= needLv, skillLv: this.level, needLv });
    }
  }

  suitList(): BeastSuit[] {
    return beastSuits(ConfigUtil.getRow, this.quality).flatMap(({ allAttrs, attrs, count, level }) => {
      const piece = this.equipEntry(level, 0);
      if (!piece) return [];
      return {
        attrs: toldAttrs(attrs),
        allAttrs: toldAttrs(allAttrs),
        quality: piece.quality,
        num: count,
        lv: level,
      };
    });
  }

  /** All six pieces are of one high quality. */
  isUniformSuit(): boolean {
    const qualities = this.equipLevels.flatMap((level, slot) => this.equipEntry(level, slot)?.quality ?? []);
    const [first = 0] = qualities;
    return first >= SHINING && qualities.every(quality => quality === first);
  }
  isTopQualityAtMax(): boolean {
    return (this.equipEntry(this.maxSlotLevel(0, SlotKind.EQUIP), 0)?.quality ?? 0) >= SHINING;
  }

  // ---- how it grows

  /** Of the step that starts at a level. */
  readonly levelCost: StepCost = from => this.levelEntry(from + 1)?.cost;
  equipCost(slot: number): StepCost {
    return from => this.equipEntry(from + 1, slot)?.cost;
  }
  fateCost(slot: number): StepCost {
    return from => this.fateEntry(from + 1, slot)?.cost;
  }

  /** What its fate stars must have reached before its next level. */
  nextLevelNeed(): { can: boolean; count: number; quality: number } | null {
    if (this.isMaxLevel) return null;
    const count = this.levelEntry(this.level + 1)?.fateLevel ?? 0;
    const quality = this.fateEntry(count, 0)?.quality ?? PLAINEST;
    return { can: this.fateLevels.every(level => level >= count), count, quality };
  }

  /** So many steps take a fate star to its next quality; 0 when there is none. */
  nextFateQuality(slot: number): { count: number; quality: number } | null {
    const from = this.fateLevels[slot] ?? 0;
    const now = this.fateEntry(from, slot);
    if (!now) return null;
    for (let level = from + 1; ; level++) {
      const entry = this.fateEntry(level, slot);
      if (!entry) return { count: 0, quality: now.quality };
      if (entry.quality === now.quality + 1) return { count: level - from, quality: entry.quality };
    }
  }

  canActivate(): boolean {
    return !this.owned && this.config !== undefined && canPay(this.config.cost);
  }
  canLevelUp(): boolean {
    const cost = this.levelCost(this.level);
    return this.owned && cost !== undefined && this.nextLevelNeed()?.can === true && canPay(cost);
  }

  private upgradable(levels: readonly number[], costOf: (slot: number) => StepCost): number[] {
    if (!this.owned) return [];
    return levels.flatMap((level, slot) => {
      const cost = costOf(slot)(level);
      return cost && canPay(cost) ? slot : [];
    });
  }
  upgradableEquipSlots(): number[] {
    return this.upgradable(this.equipLevels, slot => this.equipCost(slot));
  }
  upgradableFateSlots(): number[] {
    return this.upgradable(this.fateLevels, slot => this.fateCost(slot));
  }

  /** Something can be done with it that its windows offer. */
  hasRedDot(): boolean {
    return (
      this.canActivate() ||
      this.canLevelUp() ||
      this.upgradableEquipSlots().length > 0 ||
      this.upgradableFateSlots().length > 0
    );
  }

  /** All that a piece has cost. */
  spentOnEquipSlot(slot: number): ItemCount[] {
    const levels = before((this.equipLevels[slot] ?? 0) + 1);
    return sumCosts(levels.flatMap(level => this.equipEntry(level, slot)?.cost ?? []));
  }
  costOfEquipLevels(count: number, slot: number): readonly ItemCount[] {
    return affordableSteps(this.equipCost(slot), this.equipLevels[slot] ?? 0, count).costs;
  }
}
