/** What the player wants to feed to a soul. The list is the model's, so that all pages show the same ticks. */

import { heroes, items } from '#core/features';
import type { ServerConst } from '#data/const/ServerConst';
import type { Requests } from '#data/messages/Messages';
import type { Feed } from '#game/model/package/ChoiceState';
import { FOOD } from './SoulBoxItemRender.ts';

type Fodder = Requests[typeof ServerConst.MESSAGE_ID.CS_HERO_XIAN_HUN_SWALLOW]['costIds'];

const listOf = (subtype: number): number[] =>
  subtype === FOOD ? heroes().soulPickListA : heroes().soulPickListB;

export const food = (): Feed[] => items().listFeedMaterials(1);
export const otherSouls = (): Feed[] => items().listFeedMaterials(2);

export function pick(key: number, subtype: number): void {
  if (!listOf(subtype).includes(key)) listOf(subtype).push(key);
}

export function unpick(key: number, subtype: number): void {
  const list = listOf(subtype);
  const i = list.indexOf(key);
  if (i >= 0) list.splice(i, 1);
}

export function clearPicks(): void {
  heroes().soulPickListA.length = 0;
  heroes().soulPickListB.length = 0;
}

/** Lets go of what the bag no longer holds. */
export function forgetGone(): void {
  const units = food().length;
  const souls = new Set(otherSouls().map(({ id }) => id));
  for (const key of heroes().soulPickListA.filter(unit => unit >= units)) unpick(key, FOOD);
  for (const uid of heroes().soulPickListB.filter(id => !souls.has(id))) unpick(uid, 0);
}

export const picked = (): Feed[] => {
  const { soulPickListA, soulPickListB } = heroes();
  const units = food();
  return [
    ...soulPickListA.flatMap(unit => units[unit] ?? []),
    ...otherSouls().filter(({ id }) => soulPickListB.includes(id)),
  ];
};

export const pickedExp = (): number => picked().reduce((sum, { exp }) => sum + exp, 0);

/** As much as is lacking, what is worth least first, without souls that somebody might miss. */
export function pickFor(lacking: number, precious: number): void {
  clearPicks();
  let left = lacking;
  for (const [unit, { exp }] of food().entries()) {
    if (left <= 0) return;
    pick(unit, FOOD);
    left -= exp;
  }
  for (const { exp, id, subtype } of items().listSpareSouls(precious)) {
    if (left <= 0) return;
    pick(id, subtype);
    left -= exp;
  }
}

/** As the request has it: of a heap so many, and each soul by itself. */
export function fodder(): Fodder {
  const counts = new Map<number, number>();
  for (const { id } of picked()) counts.set(id, (counts.get(id) ?? 0) + 1);
  return [...counts].map(([id, count]) => ({ id, count }));
}
