import { JumpConst } from '#core/const/JumpConst';
import type { WindowArguments } from '#core/GameViewer';

const opened = {
  cfg: undefined,
  isOpen: true,
  isClaimed: false,
  rewards: [],
  description: '',
  condition: '',
} as const;

export const args = {
  FEATURE_UNLOCK: [
    [
      { ...opened, type: 20, rank: 5, name: '镇妖塔', icon: 'pagoda', jump: JumpConst.TYPE.TOWER },
      { ...opened, type: 18, rank: 7, name: '仙盟', icon: 'guild_merit' },
    ],
  ],
} satisfies WindowArguments;
