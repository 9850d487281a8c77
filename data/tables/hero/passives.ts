/** What fighters do by themselves. */
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { range } from '../Rows.ts';
import type { BuffRow, Row, TableData } from '../Tables.ts';

/** Each works once. */
interface PassiveRow extends Row {
  /**
   * 1 at the beginning, 2 at the fighter's death; 3 and 4 with a value: ten-thousandths of health left, and milliseconds
   * of the battle.
   */
  trigger: number | readonly [kind: number, value: number];
  /** Kind 1 casts the buff. */
  effect: readonly (readonly [kind: number, buff: number])[];
}

declare module '../Tables.ts' {
  interface Tables {
    AI_FIG: PassiveRow;
  }
}

const { BUFF, TARGET, RATE_BASE } = BattleConst;

/** Chance of a talent in ten-thousandths, by its step from 0. */
export const talentChance = (step: number) => 600 + 300 * step;

/** By talent: 1 guards, 2 heals, 3 helps, 4 fights. */
const TALENTS = [1, 2, 3, 4];
const STEPS = range(0, HeroConst.TALENT_MAX_LEVEL);

/** Of each step; 3001 on are the pet's. */
const MORE_HEALING = 3200;
const ENERGY_FOR_ONE = 3100;
/** Right after the present one. */
const ANOTHER_TURN = 3300;
const HALF = 5000;

/** Passive skill and buff of a talent have the same id. */
export const talentPassive = (talent: number, step: number) => 2000 + 100 * talent + step;

/** With a chance in ten-thousandths, which is drawn once a turn, however many it hits. */
export const anotherTurn = (chance: number): BuffRow['param'][number] => [
  BUFF.ATTACT_BUFF,
  chance,
  ANOTHER_TURN,
];

const effectOf: Readonly<Record<number, (step: number) => BuffRow['param'][number]>> = {
  1: step => [BUFF.DIDANG, talentChance(step)],
  2: step => [BUFF.TREAT_TIME, [MORE_HEALING + step]],
  3: step => [BUFF.ATTACT_BUFF, talentChance(step), ENERGY_FOR_ONE],
  4: step => anotherTurn(talentChance(step)),
};

/** Rows of the buff table. */
export const talentBuffs: Record<number, BuffRow> = Object.fromEntries([
  ...TALENTS.flatMap(talent =>
    STEPS.map(step => [
      talentPassive(talent, step),
      { param: [effectOf[talent]?.(step) ?? []], time: -1, target: TARGET.SELF, rate: RATE_BASE },
    ]),
  ),
  ...STEPS.map(step => [
    MORE_HEALING + step,
    { param: [[BUFF.HUIXUE_TEAM, HALF]], rate: talentChance(step) },
  ]),
  [
    ENERGY_FOR_ONE,
    { param: [[BUFF.ENERGY_NOW, 100]], target: TARGET.SELF_RANDOM, targetCount: 1, rate: RATE_BASE },
  ],
  [ANOTHER_TURN, { param: [[BUFF.ADD_ATTACK_NOW]], target: TARGET.SELF, rate: RATE_BASE }],
]);

export const tables = {
  AI_FIG: Object.fromEntries(
    TALENTS.flatMap(talent =>
      STEPS.map(step => {
        const id = talentPassive(talent, step);
        return [id, { trigger: 1, effect: [[1, id]] } satisfies PassiveRow];
      }),
    ),
  ),
} satisfies TableData;
