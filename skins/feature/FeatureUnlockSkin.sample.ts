import { JumpConst } from '#core/const/JumpConst';
import type { WindowArguments } from '#core/GameViewer';

export const args = {
  FEATURE_UNLOCK: [
    [
      { name: '镇妖塔', icon: 'pagoda', jump: JumpConst.TYPE.TOWER },
      { name: '仙盟', icon: 'guild_merit' },
      { name: '仙途战令', bought: 'act_battle_pass_png' },
    ],
  ],
} satisfies WindowArguments;
