/**
 * How much of their health both sides bring into a battle: as much as can be fought through in so many `blows` as the table
 * of the battle types says, which tells how long battles last. The share goes along with the battle, and the screen counts in
 * points of the whole.
 */
import { HeroConst } from '#data/const/HeroConst';
import { battleTypeRow } from '#rules/battle/battleTypes';
import { pastDefence } from '#rules/battle/hero/hitRules';
import { readParameter, readRow } from '../world/TableRows.ts';
import type { BattlePlan, BattleSide } from './BattleKind.ts';
import { isOfHeroes } from './BattleSides.ts';

const { ATT_M, ATT_P, DEF_M, DEF_P, HP } = HeroConst.ATTR;

/** The parameter with the share of an attack that defence can only weaken. */
const WEAKENED = Number(readParameter(17)[0]) / 10_000;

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
  const { blows } = readRow('BATTLE_FIG', type) ?? {};
  if (!blows) return 1;
  const { health = 1 } = battleTypeRow(type);
  const [players, monsters] = blows;
  const rounds = Math.min(roundsAgainst(attacker, defender), roundsAgainst(defender, attacker));
  const wanted = isOfHeroes(defender) ? players : monsters;
  return Math.min(1, wanted / (health * rounds * (countOf(attacker) + countOf(defender))));
}
