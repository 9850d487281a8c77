/** How cells of items write amounts: what there is, what the player has of it, what it takes. */
import { JADE } from '#core/const/items';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { Util } from '#core/utils/Util';
import type { TextElement } from '#engine';
import type { Barrier } from '#game/model/common/Barrier';

type Colours = Record<'enough' | 'short', number>;

/** Of money, of things in the bags, and of all that counts like an item. */
export const ownedOf = (item: number): number => player().getResourceAmount(item);

/** What a list of costs gives to its cells; a record that is no cost shows nothing. */
export const costOf = (record: unknown): readonly [item: number, needed: number, extra?: number] =>
  Array.isArray(record) && record.length > 1 ? (record as [number, number]) : [0, 0];

/** Nothing where there is no count. */
export const countText = (count = 0): string => (count > 0 ? Util.formatDecimalUnits(count) : '');

/** 9860 / 680 */
export function ownedOfNeeded(
  item: number,
  needed: number,
  colours: Colours,
  neededColor?: number,
): TextElement[] {
  const owned = ownedOf(item);
  return [
    { text: Util.formatDecimalUnits(owned), style: { textColor: colourOf(owned, needed, colours) } },
    { text: ` / ${Util.formatDecimalUnits(needed)}`, style: { textColor: neededColor } },
  ];
}

export const colourOf = (owned: number, needed: number, { enough, short }: Colours): number =>
  owned >= needed ? enough : short;

/** Too little of currency 1001 has a text of its own; other items are named. */
const NO_JADE = 46;
const TOO_LITTLE = 28;

function shortageOf(item: number): string {
  const text = codeText(item === JADE ? NO_JADE : TOO_LITTLE);
  return TextUtil.format(text, ConfigUtil.getField('ITEM', item, 'name', ''));
}

export const tipShortage = (item: number): void => GameGlobal.tips.tip(shortageOf(item));

/** What keeps the player from paying all of it. */
export function barrierToSpend(
  ...costs: readonly (readonly [item: number, count?: number, ...rest: unknown[]])[]
): Barrier | undefined {
  const [lack] = costs.find(([item, count = 0]) => ownedOf(item) < count) ?? [];
  return lack === undefined ? undefined : { text: shortageOf(lack) };
}
