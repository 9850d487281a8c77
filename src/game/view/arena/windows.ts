/** The arenas across the servers and in the sky, and the hub of all. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ArenaMainView } from './ArenaMainView.ts';
import { ArenaCrossTopThreeView } from './cross/ArenaCrossTopThreeView.ts';
import { ArenaCrossView } from './cross/ArenaCrossView.ts';
import { CrossAlertGuessView } from './cross/CrossAlertGuessView.ts';
import { CrossAlertView } from './cross/CrossAlertView.ts';
import { CrossBattleReShowView } from './cross/CrossBattleReShowView.ts';
import { CrossGuessPlayerView } from './cross/CrossGuessPlayerView.ts';
import { CrossRewardView } from './cross/CrossRewardView.ts';
import { GuessAlertView } from './cross/GuessAlertView.ts';
import { ArenaRankUpView } from './sky/ArenaRankUpView.ts';
import { ArenaRewardView } from './sky/ArenaRewardView.ts';
import { ArenaSkyView } from './sky/ArenaSkyView.ts';
import { MilitaryRankView } from './sky/MilitaryRankView.ts';
import { ArenaCrossWarMatchView } from './war/ArenaCrossWarMatchView.ts';
import { ArenaCrossWarView } from './war/ArenaCrossWarView.ts';

/**
 * Gives each arena window the id under which it is opened, such as ARENA_CROSS_WAR_MATCH, which
 * the war view opens once a match is found. The ids do not all follow the class names, so search
 * for the key and not for the class when looking for callers. Using satisfies keeps the exact keys
 * for the declaration below.
 */
export const windows = {
  ARENA_CROSS_TOP_THREE_VIEW: ArenaCrossTopThreeView,
  ARENA_CROSS_VIEW: ArenaCrossView,
  ARENA_CROSS_WAR_MATCH: ArenaCrossWarMatchView,
  ARENA_CROSS_WAR_VIEW: ArenaCrossWarView,
  ARENA_MAIN_VIEW: ArenaMainView,
  ARENA_RANKUP_VIEW: ArenaRankUpView,
  ARENA_REWARD: ArenaRewardView,
  ARENA_SKY_VIEW: ArenaSkyView,
  CROSS_ALERT: CrossAlertView,
  CROSS_ALERT_GUESS: CrossAlertGuessView,
  CROSS_BATTLE_RESHOW: CrossBattleReShowView,
  CROSS_GUESS_PLAYER: CrossGuessPlayerView,
  CROSS_REWARD: CrossRewardView,
  GUESS_ALERT_VIEW: GuessAlertView,
  MILITARY_RANK_VIEW: MilitaryRankView,
} satisfies WindowClasses;

/**
 * Makes these ids and their classes known to the viewer's types. The interface merges with the one
 * in GameViewer and takes its members from the table, so both change together.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
