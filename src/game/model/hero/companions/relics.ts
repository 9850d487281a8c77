/** Relics beside the line-up, and the books that they can take in. */
import { heroes, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { RowOf } from '#data/tables/Tables';
import { byKeys } from '../../package/byKeys.ts';
import type { FightHeroData } from '../FightHeroData.ts';
import type { DemonWeaponData } from '../worn/DemonWeaponData.ts';

/** An owned relic with its row; `pos` is its place beside the line-up, 0 for none. */
export interface RelicEntry {
  id: number;
  cfg: RowOf<'DEMON_WEAPON_LIST_FIG'> | undefined;
  name: string;
  quality: number;
  pos: number;
  data: DemonWeaponData;
}

/** A place for a relic; without one, its `id` and its `pos` are 0. */
export interface RelicSlotEntry extends Omit<RelicEntry, 'cfg' | 'data'> {
  /** In the line-up, from 1. */
  position: number;
  hero: FightHeroData | undefined;
  heroName: string;
  data?: DemonWeaponData;
}

/** A book that the bag holds. */
export interface DemonBookEntry {
  /** That of its item. */
  id: number;
  name: string;
  quality: number;
  count: number;
  des: string;
  /** By which requests call it. */
  enchantKey: number;
}

export function relicEntry(data: DemonWeaponData): RelicEntry {
  const cfg = data.baseEntry();
  const { name = '', quality = 0 } = cfg ?? {};
  return { id: data.id, cfg, name, quality, pos: data.formationPos, data };
}

const EMPTY = { id: 0, name: '', quality: 0, pos: 0 };

export function relicPlace(position: number, relics: readonly RelicEntry[]): RelicSlotEntry {
  const hero = heroes().getLineupHeroAt(position) ?? undefined;
  const relic = relics.find(({ pos }) => pos === position) ?? EMPTY;
  return { ...relic, position, hero, heroName: hero?.heroData.name ?? '' };
}

/** Those that the player has come first, and among them the best. */
export const inDisplayOrder = byKeys<DemonWeaponData>(
  ({ owned }) => (owned ? 0 : 1),
  relic => -(relic.baseEntry()?.quality ?? 0),
  ({ id }) => id,
);

const bestFirst = byKeys<DemonBookEntry>(
  ({ quality }) => -quality,
  ({ enchantKey }) => enchantKey,
);

export function ownedBooks(): DemonBookEntry[] {
  const rows = Object.entries(ConfigUtil.getTable('DEMON_WEAPON_SKILL_FIG') ?? {});
  return rows
    .map(([key, { description, item, name, quality }]): DemonBookEntry => {
      const id = item[0]?.[0] ?? 0;
      return {
        id,
        name,
        quality,
        des: description,
        count: items().getItemCount(id),
        enchantKey: Number(key),
      };
    })
    .filter(({ count }) => count > 0)
    .sort(bestFirst);
}
