/** What a guardian beast has, and what it gives to the hero whom it guards. Client and server count alike. */
import type { RecordOf } from '#data/messages/Messages';
import type { guardMonster } from '#data/messages/Records';
import type { AttrPair, RowOf } from '#data/tables/Tables';
import { type AttrValues, addAttrs, attrsOf, pairsOf } from '../growth/attrValues.ts';
import { boostOf, type ReadRow } from '../growth/heroGrowth.ts';

export type Beast = Readonly<
  Pick<RecordOf<typeof guardMonster>, 'id' | 'level' | 'equipLevels' | 'fateLevels'>
>;

export const EQUIP_SLOTS = 6;
export const FATE_SLOTS = 4;

export const beastLevelRow = (read: ReadRow, id: number, level: number) =>
  read('GUARD_MONSTER_SKILL_FIG', `${id}_${level}`);
export const beastEquipRow = (read: ReadRow, quality: number, slot: number, level: number) =>
  read('GUARD_MONSTER_EQUIP_FIG', `${quality}_${slot}_${level}`);
export const beastFateRow = (read: ReadRow, id: number, slot: number, level: number) =>
  read('GUARD_MONSTER_CONSTELLATION_FIG', `${id}_${slot}_${level}`);

/** Of a quality, from the lowest level that it takes to the highest. */
export function beastSuits(read: ReadRow, quality: number): RowOf<'GUARD_MONSTER_EQUIP_SUIT_FIG'>[] {
  const suits: RowOf<'GUARD_MONSTER_EQUIP_SUIT_FIG'>[] = [];
  for (let key = 1; ; key++) {
    const suit = read('GUARD_MONSTER_EQUIP_SUIT_FIG', key);
    if (!suit?.level) return suits;
    if (suit.quality === quality) suits.push(suit);
  }
}

/** By how much its fate stars raise what it has, in ten-thousandths. */
export const fateBoosts = (read: ReadRow, { fateLevels, id }: Beast): AttrPair[] =>
  mergeAll(fateLevels.map((level, slot) => beastFateRow(read, id, slot, level)?.attrs));

/** Each attribute comes once, in the order of the ids. */
export function mergeAll(lists: readonly (readonly AttrPair[] | undefined)[]): AttrPair[] {
  const attrs: AttrValues = [];
  for (const list of lists) addAttrs(attrs, list);
  return pairsOf(attrs);
}

/** `suitLevel` is what all six pieces have reached. */
export function beastAttrs(
  read: ReadRow,
  beast: Beast,
  suitLevel = Math.min(...beast.equipLevels),
): AttrPair[] {
  const { attrs, quality = 0 } = read('GUARD_MONSTER_FIG', beast.id) ?? {};
  const suit = beastSuits(read, quality).findLast(({ level }) => level <= suitLevel);
  const pieces = beast.equipLevels.map((level, slot) => beastEquipRow(read, quality, slot, level)?.attrs);
  const boosts = attrsOf(fateBoosts(read, beast));
  return mergeAll([attrs, suit?.allAttrs, ...pieces]).map(([attr, value]) => [
    attr,
    value * boostOf(boosts, attr),
  ]);
}

/** With the skills that its levels have brought. */
export function beastGains(read: ReadRow, beast: Beast): AttrPair[] {
  const skills = Array.from({ length: beast.level }, (_, i) => beastLevelRow(read, beast.id, i + 1));
  return [...beastAttrs(read, beast), ...skills.flatMap(skill => skill?.gifts ?? [])];
}
