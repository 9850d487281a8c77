/** How strong gods are, what they give to their heroes, and how many of them can stand by the line-up. */
import { HeroConst } from '#data/const/HeroConst';
import type { RecordOf } from '#data/messages/Messages';
import type { god } from '#data/messages/Records';
import type { AttrPair, ItemCount } from '#data/tables/Tables';
import { type AttrValues, addAttrs, pairsOf } from '../growth/attrValues.ts';
import { sumCosts } from '../growth/growthCosts.ts';
import type { ReadRow } from '../growth/heroGrowth.ts';
import { parameter } from '../parameters.ts';

const { ATTR } = HeroConst;
const RATE = 10_000;
/** From an attribute to its boost. */
const BOOST = ATTR.ATT_P_PER - ATTR.ATT_P;

type God = RecordOf<typeof god>;
type Growing = Pick<God, 'id' | 'level' | 'star'>;

export const godLevelRow = (read: ReadRow, id: number, level: number) =>
  read('INCARNATION_REINFORCE_FIG', `${id}_${level}`);
export const godStarRow = (read: ReadRow, id: number, star: number) =>
  read('INCARNATION_STAR_FIG', `${id}_${star}`);

/** Its own and those of its level, raised by its star. */
export function godAttrs(read: ReadRow, { id, level, star }: Growing): AttrPair[] {
  const attrs: AttrValues = [];
  addAttrs(attrs, read('INCARNATION_FIG', id)?.attrs);
  addAttrs(attrs, godLevelRow(read, id, level)?.attrs);
  const boosts = new Map(godStarRow(read, id, star)?.boosts);
  return pairsOf(attrs).map(([attr, value]) => [attr, value * (1 + (boosts.get(attr + BOOST) ?? 0) / RATE)]);
}

/** A share of the god's attributes, and its gift. */
export function godGains(read: ReadRow, god: Growing): AttrPair[] {
  const rate = read('INCARNATION_FIG', god.id)?.rate ?? 0;
  return [
    ...godAttrs(read, god).map(([attr, value]): AttrPair => [attr, Math.floor((value * rate) / RATE)]),
    ...(godStarRow(read, god.id, god.star)?.gifts ?? []),
  ];
}

/** What all heroes gain by the images whose gods are all there. */
export function imageGains(read: ReadRow, owned: readonly number[]): AttrPair[] {
  const gains: AttrPair[] = [];
  for (let image = 1; ; image++) {
    const row = read('INCARNATION_MANUAL_FIG', image);
    if (!row) return gains;
    if (row.gods.every(id => owned.includes(id))) gains.push(...row.attrs);
  }
}

/** As it fights beside its hero. Without a star it has no skills, and stays away. */
export function godFighter(read: ReadRow, god: Growing) {
  const attrs = new Map(godAttrs(read, god));
  const [startSkillId = 0, actionSkillId = 0] = godStarRow(read, god.id, god.star)?.skills ?? [];
  const amount = (attr: number) => Math.floor(attrs.get(attr) ?? 0);
  return {
    id: god.id,
    startSkillId,
    actionSkillId,
    attack: amount(ATTR.ATT_P),
    defence: amount(ATTR.DEF_P),
    support: amount(ATTR.HP),
  };
}

/** What its levels and stars have taken. */
export function godCosts(read: ReadRow, { id, level, star }: Growing): ItemCount[] {
  const upTo = (last: number) => Array.from({ length: last }, (_, i) => i + 1);
  return sumCosts([
    ...upTo(level).map(at => godLevelRow(read, id, at)?.cost),
    ...upTo(star).flatMap(at => godStarRow(read, id, at)?.cost ?? []),
  ]);
}

// ---- places

/** The parameter with a tier for each place: so many gods must have reached a level. */
const TIERS = 1926;

export function godPlaces(read: ReadRow, levels: readonly number[]): number {
  const tiers = parameter(read, TIERS);
  return 1 + tiers.findLastIndex(([count, need]) => levels.filter(level => level >= need).length >= count);
}

/** Those for whom there is no place, the weakest first. */
export function withoutPlace<Entry extends God>(
  read: ReadRow,
  gods: readonly Entry[],
  places: number,
): Entry[] {
  const qualityOf = ({ id }: Entry) => read('INCARNATION_FIG', id)?.quality ?? 0;
  const placed = gods.filter(({ templeSlot }) => templeSlot > 0);
  placed.sort((a, b) => qualityOf(a) - qualityOf(b) || a.star - b.star || a.level - b.level || b.id - a.id);
  return placed.slice(0, Math.max(0, placed.length - places));
}
