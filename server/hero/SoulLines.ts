/** Random attributes of souls: those with which a soul is found, and those that refining rolls. */
import { createSeededRandom } from '#rules/battle/createSeededRandom';
import { BEST, type SoulLine } from '#rules/growth/soulGrowth';
import { tables } from '../../data/tables/hero/souls.ts';
import { readRow } from '../world/TableRows.ts';

/** The higher it is, the rarer good ones are. */
const RARITY = 1.6;

/** By the item of the soul. */
const pools = new Map<number, number[]>();
for (const [id, { soulItemId }] of Object.entries(tables.XIANHUN_REFINE_FIG))
  pools.set(soulItemId, [...(pools.get(soulItemId) ?? []), Number(id)]);

/** As many as the kind has; `kept` stay in their places, and none comes twice. */
export function rollLines(
  itemId: number,
  kept: readonly SoulLine[] = [],
  random: () => number = Math.random,
): SoulLine[] {
  const pool = pools.get(itemId) ?? [];
  const free = pool.filter(id => !kept.some(({ randomAttrId }) => randomAttrId === id));
  const count = readRow('XIANHUN_INFO_FIG', itemId)?.randomAttrCount ?? 0;
  return Array.from({ length: count }, (_, position) => {
    const old = kept.find(line => line.position === position);
    if (old) return old;
    const [randomAttrId = 0] = free.splice(Math.floor(random() * free.length), 1);
    const type = readRow('XIANHUN_REFINE_FIG', randomAttrId)?.attr[0] ?? 0;
    const value = Math.floor(BEST * random() ** RARITY);
    return { position, attr: { type, value }, randomAttrId, flag: false, enchantId: 0 };
  });
}

/** The same soul is always found with the same ones. */
export function soulAsFound(itemId: number, uid: number) {
  const draw = createSeededRandom(uid);
  return {
    /** Its type. */
    star: readRow('XIANHUN_INFO_FIG', itemId)?.type ?? 0,
    enchantAttrs: rollLines(itemId, [], () => draw('line')),
  };
}
