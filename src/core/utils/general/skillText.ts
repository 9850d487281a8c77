/** Describes a hero's skill with the numbers that its awakening has reached. */

import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { RED } from '#data/const/qualities';
import type { SkillRow } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { maxima } from '../config/maxima.ts';
import { getRow, type RowKey } from '../config/rows.ts';
import { TextUtil } from '../TextUtil.ts';
import { gameData } from './gameData.ts';

const ENERGY_SKILL = 2;

const firstParam = (id: RowKey | undefined) => (id && getRow('SKILL_FIG', id)?.param[0]) || 0;

/** Without the fraction. Tables count in hundredths of a per cent, which sums of binary fractions only come near. */
const wholePercent = (percent: number): number => Math.trunc(Math.round(100 * percent) / 100);

/** The damage that a skill's buffs deal at once, as a part of the attack. */
function buffDamage(skill: SkillRow): number {
  for (const id of skill.buffId?.[0] ?? []) {
    const [code, value] = getRow('BUFF_FIG', id)?.param[0] ?? [];
    if (code === BattleConst.BUFF.ADD_HP_NOW) return Number(value) / BattleConst.RATE_BASE;
  }
  return 1;
}

function description(skill: SkillRow, bonus: number, note: string): string {
  const [ratio = 0] = skill.param;
  const percent = (part: number) => `${wholePercent(part + 100 * bonus)}%`;
  if (skill.type === ENERGY_SKILL) {
    if (skill.targetKind === BattleConst.SKILL_SUB_TYPE.SKILL_SUB_TYPE_1) {
      const [first, second] = skill.subSkills ?? [];
      return TextUtil.format(
        skill.description,
        percent(firstParam(first) / 100),
        percent(firstParam(second) / 100),
      );
    }
    if (ratio === 0) return skill.description.replace('{0}', percent(100 * buffDamage(skill)));
  }
  return TextUtil.format(skill.description, `${ratio / 100}%${note}`);
}

/** `group` and `stage` are the awakening's. The preview of a hero shows what awakening can reach. */
export function skillDescText(skillId: RowKey, hero: RowKey, group: RowKey, stage: number): TextElement[] {
  const skill = getRow('SKILL_FIG', skillId);
  if (!skill?.description) return [];
  const isPreview = Boolean(GameGlobal.viewer.getView('PREVIEW_HERO_UI'));
  const canAwaken = (getRow('HERO', hero)?.quality ?? 0) >= RED;
  const reached = isPreview ? (canAwaken ? maxima.maxHeroAwaken : 0) : stage;
  const bonus = gameData.bonusMap(hero, group, reached)[skill.energy ? 2 : 1] ?? 0;
  const percent = wholePercent(100 * bonus);
  const note = percent === 0 ? '' : `（+${percent}%${isPreview && canAwaken ? ' 满阶' : ''}）`;
  return TextUtil.parseRichText(description(skill, bonus, note));
}
