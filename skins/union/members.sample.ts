/*
 * Holds sample arguments for two guild member windows; the member is cast through `unknown`, so
 * its fields are not checked against `UnionMemberData`.
 */
import type { WindowArguments } from '#core/GameViewer';
import type { UnionMemberData } from '#game/model/union/UnionMemberData';

const member = {
  id: 200_002,
  name: '苍狼逐月',
  level: 143,
  position: 3,
  power: 3_286_400,
  figureKind: 1,
  figureClass: 4,
  headId: 0,
  frameId: 0,
  lastOnlineText: [{ text: '在线' }],
} as unknown as UnionMemberData;

export const args = {
  MANAGE_MEMBER_ALERT: [member],
  UNION_UPDATELIMIT_VIEW: [1],
} satisfies WindowArguments;
