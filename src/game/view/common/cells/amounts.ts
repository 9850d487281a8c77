/** How cells of items write amounts: what there is, what the player has of it, what it takes. */
import { player } from '#core/features';
import { Util } from '#core/utils/Util';
import type { TextElement } from '#engine';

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
