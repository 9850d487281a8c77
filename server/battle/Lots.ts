/**
 * Of two who are equally quick, the attacker's goes first at each place, which alone would win him most fights of equals. So
 * between players a lot gives one of the two a point of speed.
 */
import { HeroConst } from '#data/const/HeroConst';
import type { BattlePlan, BattleSide } from './BattleKind.ts';
import { isOfHeroes } from './BattleSides.ts';

const { SPEED } = HeroConst.ATTR;

const quickened = (side: BattleSide, hasDrawn: (place: number) => boolean): BattleSide => ({
  ...side,
  waves: side.waves.map(({ heros, standbys }) => ({
    standbys,
    heros: heros.map(fighter => ({
      ...fighter,
      attrs: fighter.attrs.map(({ type, value }) => ({
        type,
        value: type === SPEED && hasDrawn(fighter.pos) ? value + 1 : value,
      })),
    })),
  })),
});

/** Each place has a bit of the seed for its lot: the same fight once more has the same ones. */
export function drawLots(
  { attacker, defender }: Pick<BattlePlan, 'attacker' | 'defender'>,
  seed: number,
): [attacker: BattleSide, defender: BattleSide] {
  if (!isOfHeroes(attacker) || !isOfHeroes(defender)) return [attacker, defender];
  const attackerDraws = (place: number) => Math.floor(seed / 2 ** place) % 2 === 1;
  return [quickened(attacker, attackerDraws), quickened(defender, place => !attackerDraws(place))];
}
