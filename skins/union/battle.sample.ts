/*
 * Holds sample arguments for three guild battle windows, keyed by window name; `satisfies` checks
 * them against `WindowArguments` and keeps their own narrower type.
 */
import type { WindowArguments } from '#core/GameViewer';

const member = {
  id: 200_002,
  name: '苍狼逐月',
  level: 143,
  position: 1,
  lastOnlineTime: 0,
  power: 3_286_400,
};
const looks = { headId: 0, frameId: 0, figureKind: 1, figureClass: 4 };

export const args = {
  UNION_BATTLE_LIST_WIN: [1],
  UNION_BATTLE_CHALLENGE_WIN: [1],
  UNION_BEST_VIEW: [
    { name: '醉梦轩', days: 3, serverId: 8, flagImageId: 2, members: [{ ...member, ...looks }] },
  ],
} satisfies WindowArguments;
