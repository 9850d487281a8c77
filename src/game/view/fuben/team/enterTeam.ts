/** Into a team, or with one of one's own, unless the player is in a battle. */
import { CarbonConst } from '#core/const/CarbonConst';
import { ServerConst } from '#core/const/ServerConst';
import { battleCtrl, battles, carbonCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import type { Button } from '#engine';
import type { TeamJoin } from '#game/ctrl/carbon/TeamMessages';
import { isFree } from '#game/model/common/Barrier';

const CANNOT_OPEN = '战斗中无法创建队伍';

/** With a room, into that one. The button was tapped. */
export function enterTeam(button: Button, chapter: number, level: number, kind: TeamJoin, room = 0): void {
  const why = kind === CarbonConst.TEAM_JOIN.OPEN ? CANNOT_OPEN : getText('NO_JOINING_IN_BATTLE');
  if (!isFree(battles().barrierToBegin(0, why))) return;
  battleCtrl().leaveSeries();
  ask(button, {
    send: () => carbonCtrl().joinTeam(chapter, level, kind, room),
    answer: ServerConst.MESSAGE_ID.SC_TEAM_FUBEN_STATE_INFO,
    button,
  });
}
