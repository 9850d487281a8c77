/** Where the server fights battles to their end, by the client's own rules. Nobody needs to watch. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { Battle } from '#rules/battle/Battle';
import type { BattleHero } from '#rules/battle/BattleHero';
import type { BattleHeroGroup } from '#rules/battle/BattleHeroGroup';
import type { BattleSideRecord, CombatantRecord } from '#rules/battle/BattleRecord';
import { battleTypeRow } from '#rules/battle/battleTypes';
import { buildBattleRecord } from '#rules/battle/buildBattleRecord';
import { CANNOT_BE_FOUGHT, Refusal } from '../world/Refusal.ts';
import { readRow } from '../world/TableRows.ts';
import type {
  BattleData,
  BattlePlan,
  BattleReport,
  DecidedBattle,
  SideReport,
  Survivor,
} from './BattleKind.ts';
import { drawLots } from './Lots.ts';
import { shareOfLife } from './Pace.ts';

/**
 * `fight` turns a plan into plain battle data and a report. It settles the seed, draws the lots by
 * it and works out the share of health, then `reportOf` steps a `Battle` built from that data
 * until it is finished. `sideReport` sums up each side and converts health from the battle's
 * points back to those used outside.
 */
export const SEEDS = 233_280;

/**
 * A given seed is kept, even 0, so a repeated plan draws the same lots. `battleKey` stays 0 here;
 * `show` in `battle.ts` puts in the role's own key when it sends the data.
 */
export function fight(plan: BattlePlan): DecidedBattle {
  const seed = plan.seed ?? Math.floor(Math.random() * SEEDS);
  const [attacker, defender] = drawLots(plan, seed);
  const data: BattleData = {
    battleType: plan.type,
    targetId: plan.id ?? 0,
    bossFlag: plan.bossFlag ?? 0,
    battleKey: 0,
    seed,
    timeLimit: plan.timeLimit ?? 0,
    sidesSwapped: false,
    rogueBuffs: (plan.rogueBuffs ?? []).map(id => ({ id })),
    attacker,
    defender,
    lifeShare: shareOfLife(plan),
  };
  return { data, report: reportOf(data, plan.heartened) };
}

/** In points of the health that everybody has outside. */
function reportOf(data: BattleData, heartened = 0): BattleReport {
  const record = buildBattleRecord(data);
  if (!record) throw new Refusal(CANNOT_BE_FOUGHT);
  const battle = new Battle(record, heartened, { getRow: readRow, isUnwatched: true });
  const { ownGroup, enemyGroup } = battle;
  // Collects defenders across waves, so that damage and healing of fallen waves still count. Being
  // a set, it takes nobody twice.
  const defenders = new Set(enemyGroup.heros);
  let rounds = 0;
  while (!battle.isFinished) {
    battle.step();
    if (battle.newRound) rounds++;
    if (battle.waveJustCleared) for (const hero of enemyGroup.heros) defenders.add(hero);
  }
  // With a `lifeShare` of 0.25 and no `health` in the row, the factor is 0.25, and 300 points in
  // battle are 1200 outside.
  const factor = record.lifeShare * (battleTypeRow(data.battleType).health ?? 1);
  return {
    won: battle.resultCode() === 0,
    rounds,
    time: battle.time,
    waves: battle.waveIndex,
    waveTime: battle.waveClearTime,
    attacker: sideReport(
      { group: ownGroup, record: record.attacker, beaten: 0, all: ownGroup.heros },
      factor,
    ),
    defender: sideReport(
      { group: enemyGroup, record: record.defender, beaten: battle.waveIndex, all: [...defenders] },
      factor,
    ),
  };
}

/**
 * Looks at the health in a record, not at that of a hero in the fight; a missing value counts as
 * none.
 */
const isAlive = ({ attrs }: CombatantRecord) => (attrs[HeroConst.ATTR.CUR_HP] ?? 0) > 0;

interface Side {
  readonly group: BattleHeroGroup;
  readonly record: BattleSideRecord;
  /** So many of its waves have fallen. */
  readonly beaten: number;
  /** Whoever has fought for it, the fallen too. */
  readonly all: readonly BattleHero[];
}

function sideReport({ all, beaten, group, record }: Side, factor: number): SideReport {
  // Prefers `runId`, the id that `teamSide` gives such heroes, so that `withHealth` finds them
  // again. Rounding up keeps whoever is barely alive above 0.
  const survivor = ({ posBk: pos, runId, id }: CombatantRecord, health: number): Survivor => ({
    pos,
    id: runId ?? id,
    health: Math.ceil(health / factor),
  });
  // Replacements and standbys that haven't stepped in yet; those with health count as survivors.
  const waiting = [...group.heros.flatMap(({ replacement }) => replacement ?? []), ...group.standbys];
  const survivors = [
    ...group.heros.filter(({ dead }) => !dead).map(({ record, hp }) => survivor(record, hp)),
    ...waiting.filter(isAlive).map(record => survivor(record, record.attrs[HeroConst.ATTR.CUR_HP] ?? 0)),
  ];
  // Waves that never came are no losses. With one wave beaten, the first two count: 12 who came
  // with health and 2 survivors make 10 losses.
  const sent = record.waves.slice(0, beaten + 1).flatMap(({ heros, standbys }) => [...heros, ...standbys]);
  // Divides and rounds the total once, so that rounding errors of single heroes don't add up.
  const sum = (count: (hero: BattleHero) => number) =>
    Math.round(all.reduce((total, hero) => total + count(hero), 0) / factor);
  return {
    survivors,
    losses: sent.filter(isAlive).length - survivors.length,
    damage: sum(({ damageRecords }) =>
      Object.values(damageRecords).reduce((total, { damage }) => total + damage, 0),
    ),
    healing: sum(hero => hero.getStat(BattleConst.STAT_KIND.CURE)),
  };
}
