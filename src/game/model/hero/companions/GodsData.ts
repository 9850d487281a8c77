/** A god, whether the player has it or not. */
import { BaseClass } from '#core/base/BaseClass';
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RecordOf } from '#data/messages/Messages';
import type { god } from '#data/messages/Records';
import type { AttrPair, ItemCount, RowOf } from '#data/tables/Tables';
import { godAttrs, godCosts, godLevelRow, godStarRow } from '#rules/gains/godGains';
import { toldAttrs } from '#rules/growth/wornAttrs';

/** `type` is its place among the god's skills, from 1. */
export interface GodSkill {
  readonly id: number;
  readonly type: number;
}

/** A skill on a step of its way, and the star that brings it. */
export interface GodSkillStep {
  readonly id: number;
  readonly star: number;
  readonly isReached: boolean;
}

const SKILL_TYPES = [1, 2, 3];
/** So many stars of one colour stand beside each other. */
const BAND = 5;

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

  // ---- what the tables say

  private levelRow(level: number) {
    return godLevelRow(ConfigUtil.getRow, this.id, level);
  }

  private starRow(star: number) {
    return godStarRow(ConfigUtil.getRow, this.id, star);
  }

  get maxLevel(): number {
    return lastOf(level => this.levelRow(level));
  }

  get maxStar(): number {
    return lastOf(star => this.starRow(star));
  }

  /** Nothing at the end of the way; likewise for stars. */
  levelCost(level: number): ItemCount | undefined {
    return this.levelRow(level)?.cost;
  }

  starCost(star: number): readonly ItemCount[] | undefined {
    return this.starRow(star)?.cost;
  }

  /** 0 when the level needs no further star. */
  starNeededFor(level: number): number {
    const { star = 0 } = this.levelRow(level) ?? {};
    return this.star < star ? star : 0;
  }

  // ---- attributes

  /** What a level adds; at the first one nothing, of each attribute. Both attacks are one line, here and below. */
  levelAttrs(level: number): AttrPair[] {
    return atLeastZero(this.levelRow(level)?.attrs, this.levelRow(1)?.attrs);
  }

  /** By which a star raises the attributes, in ten-thousandths. */
  starAttrs(star: number): AttrPair[] {
    return atLeastZero(this.starRow(star)?.boosts, this.starRow(1)?.boosts);
  }

  /** `useMax` shows it at the end of all ways. */
  totalAttrs(useMax = false): AttrPair[] {
    const { id, level, star } = this;
    const grown = useMax ? { level: this.maxLevel, star: this.maxStar } : { level, star };
    return toldAttrs(godAttrs(ConfigUtil.getRow, { id, ...grown }));
  }

  investedItems(): ItemCount[] {
    return godCosts(ConfigUtil.getRow, this);
  }

  // ---- skills and stars

  starSkills(star: number): GodSkill[] {
    return (this.starRow(star)?.skills ?? []).map((id, i) => ({ id, type: i + 1 }));
  }

  /** What the next star makes of one of its skills, if it does. */
  starSkillChange(star: number): readonly [before: GodSkill | undefined, after: GodSkill | undefined] {
    const before = this.starSkills(star);
    const after = this.starSkills(star + 1).find(({ id }, i) => id !== before[i]?.id);
    return [before.find(({ type }) => type === after?.type), after];
  }

  slotSkillList(type: number, useMax = false): GodSkillStep[] {
    const reached = useMax ? this.maxStar : this.star;
    const steps: GodSkillStep[] = [];
    for (let star = 1; this.starRow(star); star++) {
      const id = this.starRow(star)?.skills[type - 1];
      if (id && id !== steps.at(-1)?.id) steps.push({ id, star, isReached: reached >= star });
    }
    return steps;
  }

  get skillTypes(): readonly number[] {
    return SKILL_TYPES.filter(type => this.starRow(1)?.skills[type - 1]);
  }

  /** Stars beyond the fifth take another colour, and so on. */
  static starBand(star: number): { color: number; showNum: number } {
    const color = Math.max(1, Math.ceil(star / BAND));
    return { color, showNum: star - BAND * (color - 1) };
  }

  // ---- whether something can be done for it now

  canActivate(): boolean {
    return !this.owned && this.config !== undefined && items().hasAllCosts([this.config.cost]);
  }

  canLevelUp(): boolean {
    const cost = this.levelCost(this.level + 1);
    return (
      this.owned &&
      cost !== undefined &&
      this.starNeededFor(this.level + 1) === 0 &&
      items().hasAllCosts([cost])
    );
  }

  canStarUp(): boolean {
    const cost = this.starCost(this.star + 1);
    return this.owned && cost !== undefined && items().hasAllCosts(cost);
  }

  canGrow(): boolean {
    return this.canActivate() || this.canLevelUp() || this.canStarUp();
  }
}

/** Where nothing has been reached yet, the attributes that will come. */
const atLeastZero = (attrs: readonly AttrPair[] | undefined, first: readonly AttrPair[] = []): AttrPair[] =>
  toldAttrs(attrs ?? first.map(([attr]) => [attr, 0]));

/** The last of the numbers from 1 for which there is a row. */
function lastOf(rowAt: (step: number) => unknown): number {
  let last = 0;
  while (rowAt(last + 1)) last++;
  return last;
}
