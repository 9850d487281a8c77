/**
 * How long battles last. What makes players strong gives more health than attack, so two weeks on they would fight for
 * minutes. That is why both sides bring only as much of their health into a battle as can be fought through in the time that
 * somebody likes to watch; who wins does not depend on it.
 */
import { BattleConst, type BattleType } from '#core/const/BattleConst';
import { HeroConst } from '#core/const/HeroConst';
import { battleTypeRow } from '#game/model/battle/battleTypes';
import type { BattlePlan, BattleSide } from './BattleKind.ts';
import { HEALTH_LEFT } from './BattleSides.ts';

const { Arena_HuiFang, Union_Mijing } = BattleConst.BATTLE_TYPE;
const { ATT_M, ATT_P, HP } = HeroConst.ATTR;

/**
 * Those of a contest are kept by their seeds, and must go as they went. Of rebels, and of bosses that many strike, everybody
 * takes away as much as he can.
 */
const UNHURRIED: readonly BattleType[] = [Arena_HuiFang, Union_Mijing];

/** So many blows until the weaker side has fallen, and for each further wave. */
const [BLOWS, A_WAVE] = [26, 7];

interface Might {
  attack: number;
  health: number;
  count: number;
}

/** Waves come one after the other. */
function mightOf({ waves }: BattleSide): Might {
  const might: Might = { attack: 0, health: 0, count: 0 };
  for (const { attrs } of waves.flatMap(({ heros }) => heros)) {
    const of = (type: number) => attrs.find(attr => attr.type === type)?.value ?? 0;
    might.attack += Math.max(of(ATT_P), of(ATT_M)) / waves.length;
    might.health += of(HP);
    might.count += 1 / waves.length;
  }
  return might;
}

/** How much of its health everybody brings: at most all of it. */
export function shareOfHealth({ attacker, defender, type }: BattlePlan): number {
  const { boss, health = 1 } = battleTypeRow(type);
  if (boss || UNHURRIED.includes(type)) return 1;
  const [one, other] = [mightOf(attacker), mightOf(defender)];
  // Everybody strikes once a round, one after the other.
  const rounds = Math.min(one.health / other.attack, other.health / one.attack);
  const blows = health * rounds * (one.count + other.count);
  const most = BLOWS + A_WAVE * (defender.waves.length - 1);
  return blows > most ? most / blows : 1;
}

export function withShare(side: BattleSide, share: number): BattleSide {
  if (share === 1) return side;
  const lessen = <Fighter extends BattleSide['waves'][number]['heros'][number]>(
    fighter: Fighter,
  ): Fighter => ({
    ...fighter,
    attrs: fighter.attrs.map(({ type, value }) => ({
      type,
      value: type === HP || type === HEALTH_LEFT ? Math.ceil(value * share) : value,
    })),
  });
  return {
    ...side,
    waves: side.waves.map(({ heros, standbys }) => ({
      heros: heros.map(lessen),
      standbys: standbys.map(lessen),
    })),
  };
}
