/** What windows of the run ask about its heroes, bonds and artifacts. */
import { LocalDataConst } from '#core/const/LocalDataConst';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { RowOf } from '#data/tables/Tables';
import { inGoodPlaces } from '#rules/battle/goodPlaces';
import { bondLevels } from '#rules/run/runHeroes';

export type RunHero = RowOf<'ROUGE_HERO_FIG'>;
export type Bond = RowOf<'ROUGE_TRAM_FIG'>;

const { MEAT_FORMATION_HERO } = LocalDataConst.ROLE;

export const runHeroRow = (id: number): RunHero | undefined => ConfigUtil.getRow('ROUGE_HERO_FIG', id);
export const runHeroName = (id: number): string =>
  ConfigUtil.getField('HERO', runHeroRow(id)?.hero ?? 0, 'name', '');

/** The best first. */
export const byStrength = (a: RunHero, b: RunHero): number =>
  b.quality - a.quality || b.star - a.star || b.hero - a.hero;

function orderOf(one: number, other: number): number {
  const [a, b] = [runHeroRow(one), runHeroRow(other)];
  return a && b ? byStrength(a, b) : 0;
}

/** By place, from 1. */
export type Lineup = (number | null)[];
export const keptLineup = (): Lineup => [...LocalDataUtil.getRoleValue<Lineup>(MEAT_FORMATION_HERO, [])];
export const keepLineup = (lineup: Lineup): void =>
  LocalDataUtil.setRoleValue(MEAT_FORMATION_HERO, [...lineup]);
export const standing = (lineup: Lineup): number[] => lineup.filter(id => id !== null && id !== undefined);

/** The strongest, each hero once, where they stand well. */
export function strongestLineup(owned: readonly number[], places: number): Lineup {
  const best = new Map<number, number>();
  for (const id of [...owned].sort((a, b) => orderOf(a, b))) {
    const hero = runHeroRow(id)?.hero;
    if (hero && !best.has(hero)) best.set(hero, id);
  }
  const chosen = [...best.values()].slice(0, places);
  return [null, ...inGoodPlaces(ConfigUtil.getRow, chosen, id => runHeroRow(id)?.hero ?? 0)];
}

export const bondRows = (bond: number): Bond[] => bondLevels(ConfigUtil.getRow, bond);
/** The highest level of each bond, by rising number. */
export function topBonds(): Bond[] {
  const top = new Map<number, Bond>();
  for (const row of Object.values(ConfigUtil.getTable('ROUGE_TRAM_FIG') ?? {}))
    if (row.level > (top.get(row.bondId)?.level ?? 0)) top.set(row.bondId, row);
  return [...top.values()].sort((a, b) => a.bondId - b.bondId);
}

/** Bonds of a hero, as lists of their signs take them. The one hero of its kind has only one. */
export const bondsOf = (hero: RunHero | undefined): number[] =>
  hero ? [hero.tagA, hero.tagB].filter(bond => bondRows(bond).length > 0) : [];

export const runIcon = (icon: string): string => UIUtil.itemIconPath(icon);
