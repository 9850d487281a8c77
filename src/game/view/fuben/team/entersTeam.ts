/** Buttons that lead into a team, or open one: not while the player is in a battle. */

import { battleCtrl, battles, carbonCtrl } from '#core/features';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { CarbonConst } from '#data/const/CarbonConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Button } from '#engine';
import type { TeamJoin } from '#game/ctrl/fuben/TeamMessages';
import { keepBarrier } from '../../common/parts/showBarrier.ts';

const CANNOT_OPEN = '战斗中无法创建队伍';

/** Once, in the constructor. A place with a room leads into that one. */
export function entersTeam(
  button: Button,
  kind: TeamJoin,
  place: () => readonly [chapter: number, level: number, room?: number],
): void {
  const why = kind === CarbonConst.TEAM_JOIN.OPEN ? CANNOT_OPEN : getText('NO_JOINING_IN_BATTLE');
  keepBarrier(button, () => battles().barrierToBegin(0, why));
  UIUtil.onTap(button, () => {
    const [chapter, level, room = 0] = place();
    battleCtrl().leaveSeries();
    ask(button, {
      send: () => carbonCtrl().joinTeam(chapter, level, kind, room),
      answer: ServerConst.MESSAGE_ID.SC_TEAM_FUBEN_STATE_INFO,
      button,
    });
  });
}
