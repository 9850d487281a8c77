/** A relic, whether the player has it or not. */
import { BaseClass } from '#core/base/BaseClass';
import { heroes, items } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import type { RecordOf } from '#data/messages/Messages';
import type { relic } from '#data/messages/Records';
import type { AttrPair, ItemCount, RowOf } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import {
  relicAttrs,
  relicBaseAttrs,
  relicLevelRow,
  relicSkillRow,
  relicStarAttrs,
  relicStarRow,
} from '#rules/gains/relicGains';
import { lastLevel } from '../lastLevel.ts';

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
export type RelicSkillLevel = RowOf<'DEMON_WEAPON_SKILL_LV_FIG'> & {
  readonly level: number;
  readonly isCurrent: boolean;
};

const SLOTS = 6;

const canPay = (cost: readonly ItemCount[] | undefined): boolean =>
  cost !== undefined && cost.length > 0 && items().hasAllCosts(cost);

/** Of the hero that it stands by; nothing for a star without one. */
export const starBonus = (bonus = 0): string | undefined =>
  bonus > 0 ? `全部属性提升${Math.floor(bonus / 100)}%` : undefined;

export class DemonWeaponData extends BaseClass implements Relic {
  id = 0;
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
  /** Known of the player's own ones only. */
  levelMaxed = false;
  starMaxed = false;
  skillMaxed = false;

  setId(id: number): void {
    this.id = id;
  }

  /** Of the player's own. */
  applyServerRecord(record: Relic): void {
    this.parseRecord(record);
    this.lockIndex = record.lockIndex;
    this.lockValue = record.lockValue;
    this.levelMaxed = this.level >= this.maxLevel();
    this.starMaxed = this.star >= this.maxStar();
    this.skillMaxed = this.skillLevel >= this.maxSkillLevel();
  }

  /** Nobody sees which place was drawn for another player. */
  override parseRecord({ lockIndex, lockValue, ...record }: Relic): void {
    Object.assign(this, record);
    this.owned = true;
  }

  // ---- what the tables say

  baseEntry(): RowOf<'DEMON_WEAPON_LIST_FIG'> | undefined {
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

  maxLevel(): number {
    return lastLevel(0, level => this.levelEntry(level));
  }
  maxStar(): number {
    return lastLevel(0, star => this.starEntry(star));
  }
  maxSkillLevel(): number {
    return lastLevel(1, level => this.skillEntry(level));
  }

  skillLevelEntries(): RelicSkillLevel[] {
    const levels: RelicSkillLevel[] = [];
    for (let level = 1; ; level++) {
      const row = this.skillEntry(level);
      if (!row) return levels;
      levels.push({ ...row, level, isCurrent: level === Math.max(1, this.skillLevel) });
    }
  }

  /** What comes with a star. */
  starSkillEntry(star = this.star): RowOf<'SKILL_FIG'> | undefined {
    return ConfigUtil.getRow('SKILL_FIG', this.starEntry(star)?.skillId ?? 0);
  }

  /** Of the step from its present level. */
  levelCost(): ItemCount | undefined {
    return this.levelEntry()?.cost;
  }

  slotBookEntry(key: number): RowOf<'DEMON_WEAPON_SKILL_FIG'> | undefined {
    return ConfigUtil.getRow('DEMON_WEAPON_SKILL_FIG', key);
  }

  getSlots(): RelicSlot[] {
    const { lockIndex, lockValue } = this;
    return Array.from({ length: SLOTS }, (_, i) => {
      const book = this.slotBookEntry(this.slotBookIds[i] ?? 0);
      const { name = '', description = '', quality = 0, icon = '' } = book ?? {};
      const id = book?.item[0]?.[0] ?? 0;
      const statu = this.slotStates[i] ?? 0;
      return { id, name, des: description, quality, statu, icon, lockIndex, lockValue };
    });
  }

  baseAttrs(): AttrPair[] {
    return relicBaseAttrs(ConfigUtil.getRow, this);
  }
  starAttrs(): AttrPair[] {
    return relicStarAttrs(ConfigUtil.getRow, this);
  }
  /** What it gives by itself. */
  totalAttrs(): AttrPair[] {
    return relicAttrs(ConfigUtil.getRow, this);
  }

  // ---- what its stars bring, a line each: those that it has stand out

  private starLines(textOf: (star: number) => string | undefined): string {
    const lines: string[] = [];
    for (let star = 0; star <= this.maxStar(); star++) {
      const text = textOf(star);
      if (text) lines.push(UIUtil.colorMarkup(`${star}星　${text}`, star <= this.star));
    }
    return lines.join('\n');
  }
  starSkillText(): string {
    return this.starLines(star => this.starSkillEntry(star)?.description);
  }
  starBonusText(): string {
    return this.starLines(star => {
      const bonus = starBonus(this.starEntry(star)?.bonus);
      return bonus && `所护英雄${bonus}`;
    });
  }

  // ---- whether something can be done for it now

  canActivate(): boolean {
    return !this.owned && canPay(this.baseEntry()?.cost);
  }

  canLevelUp(): boolean {
    const cost = this.levelCost();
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

  // ---- texts for others

  levelAttrText(): TextElement[] {
    return attrTexts(this.levelEntry()?.attrs);
  }
  nextLevelAttrText(): TextElement[] {
    return attrTexts(this.levelEntry(this.level + 1)?.attrs);
  }
  levelBonusText(): TextElement[] {
    return bonusTexts(this.levelEntry()?.bonuses);
  }
  nextLevelBonusText(): TextElement[] {
    return bonusTexts(this.levelEntry(this.level + 1)?.bonuses);
  }
  baseAttrText(): TextElement[] {
    return attrTexts(this.baseAttrs(), true);
  }
  starAttrText(): TextElement[] {
    const caption = `\n${getText('STAR_BOOST')} `;
    return [...attrTexts(this.starAttrs(), true), { text: caption }, rateText(this.starEntry()?.bonus)];
  }
  nextStarAttrText(): TextElement[] {
    const next = this.starEntry(this.star + 1);
    if (!next) return [];
    return [...attrTexts(next.attrs, true), { text: `${getText('STAR_BOOST')} ` }, rateText(next.bonus)];
  }
  /** The bonus, in per cent, comes last. */
  starAttrValues(): (AttrPair | number)[] {
    return [...this.starAttrs(), (this.starEntry()?.bonus ?? 0) / 100];
  }
}

const { ATT_M, ATT_M_PER } = HeroConst.ATTR;
const VALUE = { textColor: 0x3aa148 };

const rateText = (rate = 0): TextElement => ({ text: `+${rate / 100}%`, style: VALUE });

/** A line each, or all on one. */
function attrTexts(attrs: readonly AttrPair[] = [], isOneLine = false): TextElement[] {
  const write = isOneLine ? Util.attrValue2 : Util.attrValue;
  return attrs
    .filter(([attr]) => attr !== ATT_M)
    .flatMap(([attr, value]) => [
      { text: Util.attrName(attr) ?? '' },
      { text: `+${write(attr, value)}${isOneLine ? '　' : '\n'}`, style: VALUE },
    ]);
}

/** They are all alike. */
function bonusTexts(bonuses: readonly AttrPair[] = []): TextElement[] {
  const names = bonuses.filter(([attr]) => attr !== ATT_M_PER).map(([attr]) => Util.attrName(attr));
  return bonuses.length > 0 ? [...names.map(name => ({ text: `${name}　` })), rateText(bonuses[0]?.[1])] : [];
}
