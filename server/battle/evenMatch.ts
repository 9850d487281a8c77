/** How strong a group of monsters must be to be a match for somebody's heroes. */
import { HeroConst } from '#data/const/HeroConst';
import type { Role } from '../world/Role.ts';
import type { BattleSide } from './BattleKind.ts';
import { heroSide, monsterSide } from './BattleSides.ts';

const { ATT_M, ATT_P, HP } = HeroConst.ATTR;
const WEIGHTS: Partial<Record<number, number>> = { [ATT_P]: 1, [ATT_M]: 1, [HP]: 0.1 };

/** Rough, but the same for both sides: health counts a tenth. */
const mightOf = ({ waves }: BattleSide): number =>
  waves
    .flatMap(({ heros }) => heros)
    .flatMap(({ attrs }) => attrs)
    .reduce((sum, { type, value }) => sum + (WEIGHTS[type] ?? 0) * value, 0);

/** So many times what the table has. */
export const evenMatch = (role: Role, group: number): number =>
  mightOf(heroSide(role)) / mightOf(monsterSide(group, 1));
