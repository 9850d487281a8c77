/** The arenas across the servers and in the sky, and the hub of all. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ArenaMainView } from './ArenaMainView.ts';
import { ArenaRankUpView } from './sky/ArenaRankUpView.ts';
import { ArenaRewardView } from './sky/ArenaRewardView.ts';
import { ArenaSkyView } from './sky/ArenaSkyView.ts';
import { MilitaryRankView } from './sky/MilitaryRankView.ts';

export const windows = {
  ARENA_MAIN_VIEW: ArenaMainView,
  ARENA_RANKUP_VIEW: ArenaRankUpView,
  ARENA_REWARD: ArenaRewardView,
  ARENA_SKY_VIEW: ArenaSkyView,
  MILITARY_RANK_VIEW: MilitaryRankView,
} satisfies WindowClasses;

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
