/** Guilds. */
import type { Descriptions } from './Messages.ts';

export const union = {
  CS_REQUEST_UNION_INFO: {},
  /** Asks who wants to join. */
  CS_REQUEST_ASK_INFO: {},
  /** The player asks to join them. */
  CS_REQUEST_JOIN_UNION: { unionList: ['int32'] },
  CS_REQUEST_SKILL_INFO: {},
  CS_REQUEST_REBEL_INFO: {},
} as const satisfies Descriptions;

type Union = typeof union;
declare module './Messages.ts' {
  interface Messages extends Union {}
}
