/*
 * Sample arguments for two invasion windows, one given a whole stage, the other just a number.
 */
import type { WindowArguments } from '#core/GameViewer';

const stage = {
  id: 3,
  degree: 3,
  name: '赤壁',
  text: '余烬魔尊率众来犯',
  icon: 'icon_64003_png',
  model: 64_003,
  quality: 4,
  isClose: false,
  isQuick: true,
  firstRewardState: 2,
  show: [],
  rewards: [],
  battleIds: [],
  strength: 1,
  firstRewards: [
    [1001, 120],
    [1005, 300],
  ] as const,
};

/**
 * The 3 equals both `id` and `degree` of the stage above.
 */
export const args = {
  CARBON_INVASION_FIRST_UI: [stage],
  CARBON_INVASION_REWARD_UI: [3],
} satisfies WindowArguments;
