/** A rogue-like run: its heroes, its shop and its artifacts, as they stand in the save file. */
import { HeroConst } from '#data/const/HeroConst';
import { WHOLE_GAUGE } from '#rules/run/runCourse';
import { bondBonus, bondCounts, runAttrs, talentAttrs } from '#rules/run/runHeroes';
import { EFFECT, tables } from '../../data/tables/fuben/rogue.ts';
import type { BattleSide } from '../battle/BattleKind.ts';
import { teamSide } from '../battle/BattleSides.ts';
import { newHero } from '../hero/HeroRoster.ts';
import { oneByWeight, oneOf, shuffled } from '../world/Draws.ts';
import { NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

export interface RogueRun {
  /** Counted through all difficulties. */
  chapter: number;
  /** Nodes that were passed. */
  passed: number;
  gauge: number;
  /** By node. */
  grades: number[];
  /** The heroes among whom the first one is chosen; empty afterwards. */
  offers: number[];
  /** By their ids on the run, one entry for each copy. */
  heroes: number[];
  artifacts: number[];
  choices: number[];
  coins: number;
  goods: { hero: number; bought: 0 | 1 }[];
  isLocked: boolean;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    rogue: {
      run: RogueRun | null;
      /** The last chapter that was passed, and the grades by chapter. */
      maxPassed: number;
      grades: Record<number, number>;
      /** A blessing waits to be taken. */
      isBlessed: boolean;
      blessings: number;
      /** Artifacts for the next run. */
      gifts: number[];
      talents: number[];
      talentPoints: number;
      /** For the tasks. */
      wins: number;
      found: number;
      claimedTasks: number[];
      claimedPasses: number;
    };
  }
}

export const nodeKey = (chapter: number, level: number) => 100 * chapter + level;
export const heroRow = (id: number) => readRow('ROUGE_HERO_FIG', id);

/** The run that is under way. */
export function runOf({ state }: Role): RogueRun {
  if (!state.rogue.run) throw new Refusal(NOT_NOW);
  return state.rogue.run;
}

// ---- heroes

const firstVersions = Object.entries(tables.ROUGE_HERO_FIG)
  .filter(([, { star }]) => star === 1)
  .map(([id, { quality }]) => ({ id: Number(id), quality }));
const ofQuality = (...qualities: number[]) =>
  firstVersions.filter(({ quality }) => qualities.includes(quality)).map(({ id }) => id);

const COPIES_A_STAR = 2;

/** Two of the same become one with another star. */
export function join(run: RogueRun, id: number): void {
  run.heroes.push(id);
  const { upgrade = 0 } = heroRow(id) ?? {};
  const copies = run.heroes.filter(hero => hero === id);
  if (!upgrade || copies.length < COPIES_A_STAR) return;
  leave(run, id, COPIES_A_STAR);
  join(run, upgrade);
}

export function leave(run: RogueRun, id: number, count: number): void {
  for (let i = 0; i < count; i++) run.heroes.splice(run.heroes.indexOf(id), 1);
}

/** A best hero is met by those who have one. */
const metBy = ({ state }: Role, quality: number) =>
  quality < 7 || state.heroes.all.some(({ configId }) => (readRow('HERO', configId)?.quality ?? 0) >= 7);

// ---- the shop

const GOODS = 5;

export function stock(role: Role, run: RogueRun): void {
  const { goodsRates = [] } = readRow('ROUGE_FIG', nodeKey(run.chapter, run.passed + 1)) ?? {};
  const rates = goodsRates.filter(([quality]) => metBy(role, quality));
  const draw = () => {
    const drawn = oneByWeight(rates, ([, rate]) => rate);
    return (drawn && oneOf(ofQuality(drawn[0]))) ?? 0;
  };
  run.goods = Array.from({ length: GOODS }, () => ({ hero: draw(), bought: 0 }));
}

// ---- artifacts

const CHOICES = 3;

export const poolOf = (chapter: number): readonly number[] =>
  readRow('ROUGE_REWARDS_SHOW_FIG', chapter)?.artifacts ?? [];

export function offerArtifacts(run: RogueRun): void {
  run.choices = shuffled(poolOf(run.chapter).filter(id => !run.artifacts.includes(id))).slice(0, CHOICES);
}

export const rogueBuffsOf = ({ artifacts }: RogueRun): number[] =>
  artifacts.flatMap(id => {
    const effect = readRow('ROUGE_EFFECT_FIG', readRow('ROUGE_ARTIFACT_FIG', id)?.effect ?? 0);
    return effect?.type === EFFECT.BUFF ? effect.value : [];
  });

// ---- the course of a run

const FIRST_COINS = 60;
const FIRST_COMPANIONS = 3;
const OPTIONS = 3;

export function newRun(role: Role, chapter: number): RogueRun {
  const run: RogueRun = {
    chapter,
    passed: 0,
    gauge: WHOLE_GAUGE,
    grades: [],
    coins: FIRST_COINS,
    isLocked: false,
    offers: shuffled(ofQuality(5, 6)).slice(0, OPTIONS),
    heroes: [],
    artifacts: role.state.rogue.gifts,
    choices: [],
    goods: [],
  };
  role.state.rogue.gifts = [];
  stock(role, run);
  return run;
}

export function takeFirst(run: RogueRun, hero: number): void {
  run.offers = [];
  join(run, hero);
  for (const companion of shuffled(ofQuality(4)).slice(0, FIRST_COMPANIONS)) join(run, companion);
}

// ---- battles

export interface Place {
  id: number;
  pos: number;
}

const PLACES = 6;

/** Refuses heroes whom the run does not have, two of a kind, and two on one place. */
export function checkLineup({ heroes }: RogueRun, lineup: readonly Place[]): void {
  const bases = new Set(lineup.map(({ id }) => heroRow(id)?.hero));
  const places = new Set(lineup.map(({ pos }) => pos));
  const isRight =
    lineup.length > 0 &&
    bases.size === lineup.length &&
    places.size === lineup.length &&
    lineup.every(({ id, pos }) => heroes.includes(id) && pos >= 1 && pos <= PLACES);
  if (!isRight) throw new Refusal(NOT_NOW);
}

const { ATT_M, ATT_P } = HeroConst.ATTR;

/** As strong as their window says. */
export function runSide(role: Role, run: RogueRun, lineup: readonly Place[]): BattleSide {
  const heroes = lineup.map(({ id }) => id);
  const counts = bondCounts(readRow, heroes, run.artifacts);
  const talents = talentAttrs(readRow, role.state.rogue.talents);
  const team = lineup.flatMap(({ id, pos }) => {
    const row = heroRow(id);
    if (!row) return [];
    const attrs = runAttrs(row, talents, bondBonus(readRow, row, counts)).map(
      ([attr, value]) => [attr, Math.floor(value)] as const,
    );
    const attack = attrs.find(([attr]) => attr === ATT_P)?.[1] ?? 0;
    const hero = newHero(id, row.hero, { star: row.star });
    return { hero, slot: pos, runId: id, attrs: [...attrs, [ATT_M, attack] as const] };
  });
  return teamSide(role, team);
}
