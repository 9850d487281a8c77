/*
 * Sample arguments for `FEATURE_UNLOCK`: three named records, of which one has a `jump` and one
 * `bought` instead of `icon`.
 */
import type { WindowArguments } from '#core/GameViewer';
import { JumpConst } from '#data/const/JumpConst';

export const args = {
  FEATURE_UNLOCK: [
    [
      { name: '镇妖塔', icon: 'pagoda', jump: JumpConst.TYPE.TOWER },
      { name: '仙盟', icon: 'guild_merit' },
      { name: '仙途战令', bought: 'act_battle_pass_png' },
    ],
  ],
} satisfies WindowArguments;
