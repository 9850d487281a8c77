/** Levels of players and heroes: the experience they take, and the realms of cultivation that they are called after. */
import type { LevelRow, TableData } from './Tables.ts';

const REALMS = ['炼气', '筑基', '金丹', '元婴', '化神', '炼虚', '合体', '大乘', '渡劫', '真仙'];
const STEPS = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十'];
const LEVELS_OF_STEP = 3;
const MAX_LEVEL = REALMS.length * STEPS.length * LEVELS_OF_STEP;

function levelRow(level: number): LevelRow {
  const step = Math.floor((level - 1) / LEVELS_OF_STEP);
  const name = `${REALMS[Math.floor(step / STEPS.length)]}${STEPS[step % STEPS.length]}层`;
  const exp = level === MAX_LEVEL ? 0 : Math.round((50 + 12 * level ** 1.9) / 10) * 10;
  return { exp, levelName1: name, levelName2: name };
}

export const tables = {
  LEVEL_EXP_FIG: Object.fromEntries(Array.from({ length: MAX_LEVEL }, (_, i) => [i + 1, levelRow(i + 1)])),
} satisfies TableData;
