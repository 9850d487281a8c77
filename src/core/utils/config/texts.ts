/** Texts that are made of table rows. */
import type { UnlockCondition } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { attributes } from '../general/attributes.ts';
import { getField, getRow, type RowKey } from './rows.ts';

const CONNECTORS = { '&': '且', '|': '或' };

/** Condition kind to its text. */
const CONDITIONS: Partial<Record<number, (value: number) => string>> = {
  1: value => `需要等级${value}`,
  2: value => `通关第${value}关`,
  4: value => `开服第${value}天`,
  5: value => `主殿达到${value}级`,
  6: value => `获得${getRow('ITEM', value)?.name ?? ''}`,
};

const conditionText = (condition: UnlockCondition): string =>
  typeof condition === 'string'
    ? CONNECTORS[condition]
    : (CONDITIONS[condition[0]]?.(condition[1] ?? 0) ?? '');

const FRAME_COLOR = 0xf38b19;
const ATTR_COLOR = 0xfde423;

/** An attribute's value and name; with a second value, which is a rate, that one stands before them. */
function attrText(id: number, value: number, second?: number): string {
  const name = attributes.attrName(id);
  if (second === undefined) return `${value}${name}`;
  const [plain, rate] = attributes.isSwapAttr(id) ? [second, value] : [value, second];
  return `${Number((rate / 100).toFixed(2))}%${plain}${name}`;
}

const element = (text: string, textColor: number): TextElement => ({ text, style: { textColor } });

export const texts = {
  /** What a player must have done to use a feature. */
  unlockText(feature: RowKey): string {
    const conditions: readonly UnlockCondition[] = getField('SYSTEM_OPEN_FIG', feature, 'conditions', []);
    return conditions.map(conditionText).join('');
  },

  /** Two attributes, each as its id and value, or as its id, value, a number without meaning and a rate. */
  attrPairText(values: readonly number[]): TextElement[] {
    const half = values.length / 2;
    const [first, second] = [values.slice(0, half), values.slice(half)].map(([id = 0, value = 0, , rate]) =>
      attrText(id, value, rate),
    );
    return [
      element('增加', FRAME_COLOR),
      element(`${first},`, ATTR_COLOR),
      element('以及', FRAME_COLOR),
      element(`${second}`, ATTR_COLOR),
    ];
  },
};
