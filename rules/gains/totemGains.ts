/** What totems, their bonds and their training give to the line-up, and what their next steps take. */
import type { RecordOf } from '#data/messages/Messages';
import type { totem, totemBond } from '#data/messages/Records';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { type AttrValues, addAttrs, pairsOf } from '../growth/attrValues.ts';
import type { ReadRow } from '../growth/heroGrowth.ts';

export type Totem = RecordOf<typeof totem>;
export type TotemBond = RecordOf<typeof totemBond>;

export const TOTEM_FOOD = 2_010_001;
/** Of each item. */
const EXP = 1000;
/** Trains all totems at once. */
export const TRAINING_ITEM = 2_001_001;

export const totemLevelRow = (read: ReadRow, { id, level }: Pick<Totem, 'id' | 'level'>) =>
  read('JT_UP_GRADE_FIG', `${id}_${level}`);
export const totemStageRow = (read: ReadRow, { id, stage }: Pick<Totem, 'id' | 'stage'>) =>
  read('JT_STAR_FIG', `${id}_${stage}`);

/** The levels of a bond follow each other. */
export function bondRow(read: ReadRow, { type, level }: TotemBond) {
  let first = 1;
  while ((read('JT_JIBAN_FIG', first)?.type ?? type) !== type) first++;
  const row = read('JT_JIBAN_FIG', first + level);
  return row?.type === type ? row : undefined;
}

// ---- what they give

/** By itself, without what all of them share. */
export function totemAttrs(read: ReadRow, totem: Pick<Totem, 'id' | 'level' | 'stage'>): AttrPair[] {
  const attrs: AttrValues = [];
  addAttrs(attrs, read('JT_FIG', totem.id)?.attrs);
  addAttrs(attrs, totemLevelRow(read, totem)?.attrs);
  addAttrs(attrs, totemStageRow(read, totem)?.attrs);
  return pairsOf(attrs);
}

export const trainingAttrs = (read: ReadRow, trainings: number): AttrPair[] =>
  (read('ITEM', TRAINING_ITEM)?.attrs ?? []).map(([attr, value]) => [attr, value * trainings]);

export function bondAttrs(read: ReadRow, bonds: readonly TotemBond[]): AttrPair[] {
  const attrs: AttrValues = [];
  for (const bond of bonds) addAttrs(attrs, bondRow(read, bond)?.attrs);
  return pairsOf(attrs);
}

// ---- what steps take

/** The whole level, whatever the totem has gained on the way. */
export function totemLevelCost(read: ReadRow, totem: Pick<Totem, 'id' | 'level'>): ItemCount | undefined {
  const { exp = 0 } = totemLevelRow(read, totem) ?? {};
  const hasNext = totemLevelRow(read, { ...totem, level: totem.level + 1 }) !== undefined;
  return hasNext ? [TOTEM_FOOD, Math.ceil(exp / EXP)] : undefined;
}

/** Lets the totem grow by what it was given; the rest stays with it. */
export function feedTotem(read: ReadRow, totem: Totem, items: number): void {
  totem.exp += items * EXP;
  while (totemLevelCost(read, totem)) {
    const { exp = 0 } = totemLevelRow(read, totem) ?? {};
    if (totem.exp < exp) return;
    totem.exp -= exp;
    totem.level++;
  }
}

/** What the player lacks of the first item is made up for by its substitute, if there is enough of that. */
export function totemStageCost(
  read: ReadRow,
  totem: Pick<Totem, 'id' | 'stage'>,
  ownedOf: (item: number) => number,
): readonly ItemCount[] | undefined {
  const { cost: [first, ...others] = [], substitute = 0 } = totemStageRow(read, totem) ?? {};
  if (!first) return undefined;
  const [item, count] = first;
  const held = Math.min(count, ownedOf(item));
  const lacking = count - held;
  if (lacking === 0 || ownedOf(substitute) < lacking) return [first, ...others];
  const own: ItemCount[] = held > 0 ? [[item, held]] : [];
  return [...own, [substitute, lacking], ...others];
}
