/** A god, whether the player has it or not. */
import { BaseClass } from '#core/base/BaseClass';
import { items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { HeroConst } from '#data/const/HeroConst';
import type { RecordOf } from '#data/messages/Messages';
import type { god } from '#data/messages/Records';
import type { AttrPair, ItemCount, RowOf } from '#data/tables/Tables';
import { godAttrs, godCosts, godLevelRow, godStarRow } from '#rules/gains/godGains';
import { toldAttrs } from '#rules/growth/wornAttrs';

/** `type` is its place among the god's skills, from 1. */
export interface GodSkill {
  readonly id: number;
  readonly type: number;
  /** Whoever shows it tells its step. */
  readonly needLv: boolean;
  readonly isInfoView: boolean;
}

/** A skill on a step of its way, and the star that brings it. */
export interface GodSkillStep {
  readonly id: number;
  /** It was reached. */
  readonly isLock: boolean;
  readonly lockLv: number;
}

const { DEF_M, DEF_P, HP, ATT_P, ATT_P_PER } = HeroConst.ATTR;
/** What a god has before its first level, and before its first star. Both attacks are one line, here and below. */
const NO_ATTRS = [ATT_P, DEF_P, DEF_M, HP].map((attr): AttrPair => [attr, 0]);
const NO_BOOSTS = NO_ATTRS.map(([attr]): AttrPair => [attr + ATT_P_PER - ATT_P, 0]);

/** So many stars of one colour stand beside each other. */
const BAND = 5;
/** From the first five stars to the last. */
const STARS = [
  'star_png',
  'star_great_png',
  'star_violet_png',
  'star_azure_png',
  'star_jade_png',
  'star_white_png',
];
/** Behind the icon of a skill. */
const SKILL_FRAME = 'hero_niche_png';

export class GodsData extends BaseClass {
  readonly id: number;
  level = 0;
  star = 0;
  /** The hero's place in the line-up; 0 for none. */
  templeSlot = 0;
  readonly maxLevel: number;
  readonly maxStar: number;
  owned = false;
  /** From the first level on, and from the first star on. */
  readonly levelRows: readonly RowOf<'INCARNATION_REINFORCE_FIG'>[];
  readonly starRows: readonly RowOf<'INCARNATION_STAR_FIG'>[];
  /** Missing for a god that the table does not know. */
  config: RowOf<'INCARNATION_FIG'> | undefined;

  constructor(id: number) {
    super();
    this.id = id;
    this.levelRows = rowsOf(level => godLevelRow(ConfigUtil.getRow, id, level));
    this.starRows = rowsOf(star => godStarRow(ConfigUtil.getRow, id, star));
    this.maxLevel = this.levelRows.length;
    this.maxStar = this.starRows.length;
  }

  applyServerRecord({ level, star, templeSlot }: RecordOf<typeof god>): void {
    this.level = level;
    this.star = star;
    this.templeSlot = templeSlot;
    this.owned = true;
  }

  // ---- what its ways take

  /** Of the step to a level, and to a star; empty where there is none. */
  levelCost(level: number): ItemCount | readonly [] {
    return this.levelRows[level - 1]?.cost ?? [];
  }
  starCost(star: number): readonly ItemCount[] {
    return this.starRows[star - 1]?.cost ?? [];
  }

  /** 0 when the level needs no further star. */
  starNeededFor(level: number): number {
    const { star = 0 } = this.levelRows[level - 1] ?? {};
    return this.star < star ? star : 0;
  }
  starNeededForNextLevel(): number {
    return this.starNeededFor(this.level + 1);
  }

  investedItems(): ItemCount[] {
    return godCosts(ConfigUtil.getRow, this);
  }

  // ---- attributes

  levelAttrs(level: number): AttrPair[] {
    return level === 0 ? [...NO_ATTRS] : toldAttrs(this.levelRows[level - 1]?.attrs);
  }

  /** By which a star raises the attributes, in ten-thousandths. */
  starAttrs(star: number): AttrPair[] {
    return star === 0 ? [...NO_BOOSTS] : toldAttrs(this.starRows[star - 1]?.boosts);
  }

  /** `useMax` shows it at the end of all ways. */
  totalAttrs(useMax = false): AttrPair[] {
    const { config, id, level, star } = this;
    const grown = useMax ? { level: this.maxLevel, star: this.maxStar } : { level, star };
    return config ? toldAttrs(godAttrs(ConfigUtil.getRow, { id, ...grown })) : [];
  }

  // ---- skills and stars

  starSkills(star: number, needLv = false, isInfoView = false): GodSkill[] {
    const skills = this.starRows[star - 1]?.skills ?? [];
    return skills.map((id, i) => ({ id, type: i + 1, needLv, isInfoView }));
  }

  /** What the next star makes of one of its skills, if it does. */
  starSkillChange(
    star: number,
    needLv = false,
  ): readonly [before: GodSkill | undefined, after: GodSkill | undefined] {
    const before = this.starSkills(star, needLv);
    const after = this.starSkills(star + 1, needLv).find(({ id }, i) => id !== before[i]?.id);
    return [before.find(({ type }) => type === after?.type), after];
  }

  /** `slot` counts from 1. */
  slotSkillList(slot: number, useMax = false): GodSkillStep[] {
    const reached = useMax ? this.maxStar : this.star;
    const steps: GodSkillStep[] = [];
    for (const [i, { skills }] of this.starRows.entries()) {
      const id = skills[slot - 1];
      if (id && id !== steps.at(-1)?.id) steps.push({ id, isLock: reached > i, lockLv: i + 1 });
    }
    return steps;
  }

  /** One for each of its skills: `type` is the frame, `showType` the place. */
  skillSlotTabs(): { icon: string; type: string; showType: number }[] {
    return (this.starRows[0]?.skills ?? []).flatMap((id, i) => {
      const icon = UIUtil.skillIconPath(ConfigUtil.getField('SKILL_FIG', id, 'icon', ''));
      return id ? { icon, type: SKILL_FRAME, showType: i + 1 } : [];
    });
  }

  /** Stars beyond the fifth take another colour, and so on. */
  starBand(star: number): { image: string; showNum: number } {
    const band = Math.max(0, Math.ceil(star / BAND) - 1);
    const image = STARS[band] ?? '';
    return { image, showNum: image ? star - BAND * band : 0 };
  }

  // ---- whether something can be done for it now

  canActivate(): boolean {
    return !this.owned && this.config !== undefined && items().hasAllCosts([this.config.cost]);
  }

  canLevelUp(): boolean {
    const cost = this.levelCost(this.level + 1);
    return (
      this.owned && cost.length === 2 && this.starNeededForNextLevel() === 0 && items().hasAllCosts([cost])
    );
  }

  canStarUp(): boolean {
    return this.owned && this.star !== this.maxStar && items().hasAllCosts(this.starCost(this.star + 1));
  }

  canGrow(): boolean {
    return this.canActivate() || this.canLevelUp() || this.canStarUp();
  }
}

/** Those from 1 on, up to the first that is missing. */
function rowsOf<Row>(rowAt: (step: number) => Row | undefined): Row[] {
  const rows: Row[] = [];
  for (let row = rowAt(1); row; row = rowAt(rows.length + 1)) rows.push(row);
  return rows;
}
