/** Into a team, or with one of one's own, unless the player is in a battle. */
import { CarbonConst } from '#core/const/CarbonConst';
import { ServerConst } from '#core/const/ServerConst';
import { battles, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import type { Button } from '#engine';
import type { TeamJoin } from '#game/ctrl/carbon/TeamMessages';

const CANNOT_OPEN = '战斗中无法创建队伍';

/** With a room, into that one. The button was tapped. */
export function enterTeam(button: Button, chapter: number, level: number, kind: TeamJoin, room = 0): void {
  if (!battles().isIdleBattle) {
    const why = kind === CarbonConst.TEAM_JOIN.OPEN ? CANNOT_OPEN : getText('NO_JOINING_IN_BATTLE');
    GameGlobal.tips.tip(battles().whyBusy(why));
    return;
  }
  battles().stopAutoBattles();
  ask(button, {
    send: () => carbonCtrl().joinTeam(chapter, level, kind, room),
    answer: ServerConst.MESSAGE_ID.SC_TEAM_FUBEN_STATE_INFO,
    button,
  });
}
