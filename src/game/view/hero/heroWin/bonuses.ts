/** The bonuses for good that some steps of a hero's growth give. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { AttrPair } from '#data/tables/Tables';
import type { TextElement } from '#engine';

interface Bonus {
  step: number;
  text: string;
}

const VALUE = { textColor: 0xd41501 };

/** `read` gives the name of a step's bonus, and what it adds. */
export function bonusesUpTo(
  last: number,
  read: (step: number) => readonly [label?: string, pairs?: readonly AttrPair[]],
): Bonus[] {
  return Array.from({ length: last + 1 }, (_, step) => step).flatMap(step => {
    const [label, [pair] = []] = read(step);
    if (!label || !pair) return [];
    const [attr, value] = pair;
    return [{ step, text: `${label}　${Util.attrLine(attr, value, true)}` }];
  });
}

/** The next one; the last when all are reached. */
export function nextBonus(bonuses: readonly Bonus[], reached: number, unit: string): TextElement[] {
  const next = bonuses.find(({ step }) => step > reached) ?? bonuses.at(-1);
  return next ? [{ text: `${next.step}${unit}　` }, { text: next.text, style: VALUE }] : [];
}

export function listBonuses(bonuses: readonly Bonus[], reached: number, unit: string, title: string): void {
  showBonusLines(
    bonuses.map(({ step, text }) => UIUtil.colorMarkup(`${step}${unit}：${text}`, step <= reached)),
    title,
  );
}

export const showBonusLines = (lines: readonly string[], title: string): void => {
  GameGlobal.viewer.open('RULE_UI', lines.join('\n'), title, '达到后立即生效');
};
