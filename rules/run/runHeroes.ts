/** What client and server count alike on a rogue-like run: the strength of its heroes, their bonds, and what artifacts do. */
import { HeroConst } from '#data/const/HeroConst';
import type { AttrPair, RowOf } from '#data/tables/Tables';
import type { ReadRow } from '../growth/heroGrowth.ts';
import { parameter } from '../parameters.ts';

type RunHero = RowOf<'ROUGE_HERO_FIG'>;
type Bond = RowOf<'ROUGE_TRAM_FIG'>;

const { ATTR } = HeroConst;
/** Both attacks of a hero of the run are the same. */
const UNCOUNTED: readonly number[] = [ATTR.ATT_M, ATTR.ATT_M_PER];
/** Boosts in ten-thousandths, by what they raise. */
const BOOSTS: Readonly<Record<number, number>> = {
  [ATTR.ATT_P]: ATTR.ATT_P_PER,
  [ATTR.DEF_P]: ATTR.DEF_P_PER,
  [ATTR.DEF_M]: ATTR.DEF_M_PER,
  [ATTR.HP]: ATTR.HP_PER,
};
const isBoost = (attr: number) => Object.values(BOOSTS).includes(attr);
const WHOLE = 10_000;
/** Effects of artifacts: cheaper refreshing of the shop, and one more member for a bond. */
const [CHEAP_REFRESH, COUNTS_FOR_BOND] = [2, 4];
/** Row of the parameters. */
const REFRESH_PRICE = 1943;

function sum(pairs: readonly AttrPair[]): Map<number, number> {
  const total = new Map<number, number>();
  for (const [attr, value] of pairs)
    if (!UNCOUNTED.includes(attr)) total.set(attr, (total.get(attr) ?? 0) + value);
  return total;
}

const effectOf = (read: ReadRow, artifact: number) =>
  read('ROUGE_EFFECT_FIG', read('ROUGE_ARTIFACT_FIG', artifact)?.effect ?? 0);

/** What it costs to look at other heroes in the shop, in coins of the run. */
export function refreshPrice(read: ReadRow, artifacts: readonly number[]): number {
  const [whole] = parameter(read, REFRESH_PRICE);
  return artifacts
    .map(artifact => effectOf(read, artifact))
    .reduce((left, effect) => (effect?.type === CHEAP_REFRESH ? (left * effect.value) / WHOLE : left), whole);
}

/** Members by bond: the heroes of a line-up, and artifacts that count as one. */
export function bondCounts(
  read: ReadRow,
  lineup: readonly number[],
  artifacts: readonly number[],
): Map<number, number> {
  const counts = new Map<number, number>();
  const count = (bond: number) => counts.set(bond, (counts.get(bond) ?? 0) + 1);
  for (const artifact of artifacts) {
    const effect = effectOf(read, artifact);
    if (effect?.type === COUNTS_FOR_BOND) count(effect.bondId);
  }
  for (const id of lineup) {
    const hero = read('ROUGE_HERO_FIG', id);
    if (!hero) continue;
    count(hero.tagA);
    count(hero.tagB);
  }
  return counts;
}

/** Its levels, from the lowest. */
export function bondLevels(read: ReadRow, bond: number): Bond[] {
  const levels: Bond[] = [];
  for (let level = 1; ; level++) {
    const row = read('ROUGE_TRAM_FIG', 10 * bond + level);
    if (!row) return levels;
    levels.push(row);
  }
}

/** What the bonds of a line-up give one of its heroes. */
export function bondBonus(read: ReadRow, hero: RunHero, counts: ReadonlyMap<number, number>): AttrPair[] {
  return [hero.tagA, hero.tagB].flatMap(bond => {
    const reached = bondLevels(read, bond).findLast(({ needCount }) => needCount <= (counts.get(bond) ?? 0));
    return reached?.attrs ?? [];
  });
}

export const talentAttrs = (read: ReadRow, learned: readonly number[]): AttrPair[] =>
  learned.flatMap(id => read('ROUGE_TALENT_FIG', id)?.attrs ?? []);

/** All attributes of a hero of the run, by rising number. Those that only a bond gives are left out. */
export function runAttrs(
  hero: RunHero,
  talents: readonly AttrPair[],
  bonus: readonly AttrPair[],
): [attr: number, value: number][] {
  const base = sum([...talents, ...hero.attrs]);
  const more = sum(bonus);
  return [...base]
    .sort(([a], [b]) => a - b)
    .map(([attr, value]) => {
      const boost = BOOSTS[attr];
      if (isBoost(attr)) return [attr, value];
      const plain = value + (more.get(attr) ?? 0);
      const raised = boost ? (base.get(boost) ?? 0) + (more.get(boost) ?? 0) : 0;
      return [attr, plain + (plain * raised) / WHOLE];
    });
}
