/**
 * How long battles last. What makes players strong gives more health than attack, so two weeks on they would fight for
 * minutes. That is why both sides bring only as much of their health into a battle as can be fought through in the time that
 * somebody likes to watch. The share goes along with the battle, and the screen counts in points of the whole.
 *
 * It decides some battles: equals who would have stood until the last round, which the attacker loses, fight to an end, and
 * those who heal themselves have less time for it.
 */
import { BattleConst, type BattleType } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { battleTypeRow } from '#rules/battle/battleTypes';
import { pastDefence } from '#rules/battle/hero/hitRules';
import { readParameter } from '../world/TableRows.ts';
import type { BattlePlan, BattleSide } from './BattleKind.ts';

const { Arena_HuiFang, Union_Mijing } = BattleConst.BATTLE_TYPE;
const { ATT_M, ATT_P, DEF_M, DEF_P, HP } = HeroConst.ATTR;

/**
 * Those of a contest are kept by their seeds, and must go as they went. Of rebels, and of bosses that many strike, everybody
 * takes away as much as he can.
 */
const UNHURRIED: readonly BattleType[] = [Arena_HuiFang, Union_Mijing];

/** The parameter with the share of an attack that defence can only weaken. */
const WEAKENED = Number(readParameter(17)[0]) / 10_000;

/** So many blows until the weaker side has fallen, all its waves together. */
const BLOWS = 38;

type Fighter = BattleSide['waves'][number]['heros'][number];

const most = ({ attrs }: Fighter, ...types: readonly number[]): number =>
  Math.max(...attrs.map(({ type, value }) => (types.includes(type) ? value : 0)));

const fightersOf = ({ waves }: BattleSide): Fighter[] => waves.flatMap(({ heros }) => heros);

/** Who stands there at a time: waves come one after the other. */
const countOf = (side: BattleSide): number => fightersOf(side).length / side.waves.length;

/** Until all of the other side have fallen. Everybody strikes once a round. */
function roundsAgainst(side: BattleSide, other: BattleSide): number {
  const fighters = fightersOf(side);
  const attack = fighters.reduce((sum, one) => sum + most(one, ATT_P, ATT_M), 0) / fighters.length;
  const blows = fightersOf(other).reduce(
    (sum, one) => sum + most(one, HP) / pastDefence(attack, most(one, DEF_P, DEF_M), WEAKENED),
    0,
  );
  return blows / countOf(side);
}

/** How much of its health everybody brings: at most all of it. */
export function shareOfLife({ attacker, defender, type }: BattlePlan): number {
  const { boss, health = 1 } = battleTypeRow(type);
  if (boss || UNHURRIED.includes(type)) return 1;
  const rounds = Math.min(roundsAgainst(attacker, defender), roundsAgainst(defender, attacker));
  const blows = health * rounds * (countOf(attacker) + countOf(defender));
  return Math.min(1, BLOWS / blows);
}
