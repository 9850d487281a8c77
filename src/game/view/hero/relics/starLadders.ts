/** Lists what a relic learns with its stars, and by how much it strengthens its hero; what it has stands out. */
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';

/** `textOf` gives nothing for stars that bring nothing. */
function showLadder(
  relic: DemonWeaponData,
  title: string,
  textOf: (star: number) => string | undefined,
): void {
  const lines: string[] = [];
  for (let star = 0; relic.starEntry(star); star++) {
    const text = textOf(star);
    if (text) lines.push(UIUtil.colorMarkup(`${star}星　${text}`, star <= relic.star));
  }
  GameGlobal.viewer.open('RULE_UI', lines.join('\n'), title);
}

export const showStarSkills = (relic: DemonWeaponData): void =>
  showLadder(relic, getText('STAR_SKILL'), star => relic.starSkillEntry(star)?.description);

/** Of the hero that it stands by; nothing for a star without one. */
export const starBonus = (bonus = 0): string | undefined =>
  bonus > 0 ? `全部属性提升${Math.floor(bonus / 100)}%` : undefined;

export const showStarBonuses = (relic: DemonWeaponData): void =>
  showLadder(relic, getText('STAR_BOOST'), star => {
    const bonus = starBonus(relic.starEntry(star)?.bonus);
    return bonus && `所护英雄${bonus}`;
  });
