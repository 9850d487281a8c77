/** What battles do with the game around them, as far as their features have no folder of their own yet. */
import { BattleConst } from '#core/const/BattleConst';
import { CarbonConst } from '#core/const/CarbonConst';
import { carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';
import type { Battle } from '#game/model/battle/Battle';
import { ascent } from './plans/ascent.ts';
import { hidePoints } from './plans/scoreLines.ts';
import { stages } from './plans/stages.ts';
import { countedTime } from './screen/stepping.ts';

const { BATTLE_TYPE } = BattleConst;
const { SERVER_BOSS, WORLD_BOSS } = CarbonConst.BOSS_TYPE;

/** At each level another monster, which stands alone. */
const bossOf = ({ enemySide }: Battle): number => enemySide.waves[0]?.heros[0]?.id ?? 0;

export const battles: BattlePlans = {
  [BATTLE_TYPE.Campaign]: stages,
  [BATTLE_TYPE.Immortal]: ascent,

  [BATTLE_TYPE.Boss]: {
    title({ targetId }) {
      const kind = ConfigUtil.getField('BOSS_FIG', targetId, 'kind', 0);
      const { language } = GameGlobal;
      if (kind === SERVER_BOSS) return language.getText('BATTLE_TITLE_BOSS_LIAN');
      return kind === WORLD_BOSS ? language.getText('BATTLE_TITLE_BOSS_XI') : undefined;
    },
    boss: bossOf,
    hint: ({ values: [damage = 0] }) => (damage > 0 ? `造成伤害 ${Util.formatDecimalUnits(damage)}` : ''),
    closed: () => carbonCtrl().requestBossStatus(),
  },

  [BATTLE_TYPE.MoShenJianLin]: {
    heading({ targetId, waveIndex }) {
      const { battleIds = [], name = '' } = ConfigUtil.getRow('BARBARIAN_INVASION_FIG', targetId) ?? {};
      return [name, `第 ${Math.min(waveIndex + 1, battleIds.length)} 波，共 ${battleIds.length} 波`];
    },
    boss: ({ targetId }) => ConfigUtil.getField('BARBARIAN_INVASION_FIG', targetId, 'model', 0),
    hint: ({ values: [round = 0, time = 0] }) => (round > 0 ? `击退 ${round} 波，用时 ${time} 秒` : ''),
    score: ({ waveIndex, waveClearTime }) => ({ round: waveIndex, time: waveClearTime }),
  },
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
