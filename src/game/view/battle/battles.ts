/** The battles of the campaign and the ascent, and of types that no window begins: only the server can name them. */
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';
import { ascent } from './plans/ascent.ts';
import { hidePoints } from './plans/scoreLines.ts';
import { stages } from './plans/stages.ts';
import { countedTime } from './screen/stepping.ts';

const { BATTLE_TYPE } = BattleConst;

export const battles: BattlePlans = {
  [BATTLE_TYPE.Campaign]: stages,
  [BATTLE_TYPE.Immortal]: ascent,

  /** Nobody loses there: what counts is who has fallen, and how long it took. */
  [BATTLE_TYPE.Animal]: {
    score: battle => ({
      result: 0,
      round: battle.resultRecord?.lostCount ?? 0,
      time: Math.floor(countedTime(battle) / 100) / 10,
    }),
  },

  [BATTLE_TYPE.MengZhan_34]: { scoreLine: hidePoints },
};
