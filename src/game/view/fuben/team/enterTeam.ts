/** Into a team, or with one of one's own, unless the player is in a battle. */
import { battles, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';

const [CANNOT_OPEN, CANNOT_JOIN] = ['战斗中无法创建队伍', '战斗中无法加入队伍'];

/** `kind` is one of `TEAM_JOIN`; with a room, into that one. */
export function enterTeam(chapter: number, level: number, kind: number, room = 0): void {
  if (battles().isIdleBattle) {
    battles().stopAutoBattles();
    carbonCtrl().joinTeam(chapter, level, kind, room);
  } else GameGlobal.tips.tip(kind === 1 ? CANNOT_OPEN : CANNOT_JOIN);
}
