/** What the battles of the guild do with the game around them. */

import { battles as battlesModel, union } from '#core/features';
import { TextUtil } from '#core/utils/TextUtil';
import { BattleConst } from '#data/const/BattleConst';
import type { BattlePlans } from '#game/ctrl/battle/battlePlans';
import { pointsLine } from '../battle/plans/scoreLines.ts';
import { rebelRow } from './works/unionMJItemRenderer.ts';

const { BATTLE_TYPE } = BattleConst;
const BATTLE_WINDOWS = ['UNION_NEW_VIEW', 'UNION_BATTLE_VIEW', 'UNION_BATTLE_CHALLENGE_WIN'] as const;

/** The target is the rebel's place in the order of the server, from 1. */
const rebelAt = (target: number) => union().rebelData.rebels[target - 1];

export const battles: BattlePlans = {
  /** Others attack the player, too, so the name is not that of a challenge. */
  [BATTLE_TYPE.Union_Fight]: {
    heading: ({ targetId }) => [union().battleMemberLabel(targetId), ''],
    enemyName: target => union().battleMemberLabel(target),
    serverOf: roleId => battlesModel().guildMemberServer(roleId),
    scoreLine: pointsLine,
    windows: () => BATTLE_WINDOWS,
  },
  [BATTLE_TYPE.Union_Mijing]: {
    title({ targetId }) {
      const rebel = rebelAt(targetId);
      const name = rebel && TextUtil.parseRichText(rebelRow(rebel)?.name);
      return name?.map(({ text }) => text).join('');
    },
    boss({ targetId }) {
      const rebel = rebelAt(targetId);
      return (rebel && rebelRow(rebel)?.monsters[0]?.[1]) ?? 0;
    },
  },
};
