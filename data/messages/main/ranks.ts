/** The leaderboards. */
import type { Descriptions } from '../Messages.ts';

const entry = {
  rank: 'int32',
  roleId: 'int64',
  /** With the server, as in `[12]云中君`. */
  name: 'string',
  /** What the board counts; 0 for nothing. */
  value: 'int32',
  figureKind: 'uint8',
  figureClass: 'uint8',
  headId: 'int32',
  headPart: 'int32',
  guildName: 'string',
} as const;

export const ranks = {
  CS_RANK_DATA: {},
  /** `kind` is one of `RankConst.RANK_KIND`; boards that have not come keep what was told last. */
  SC_RANK_DATA: { value: 'int32', lists: [{ kind: 'int32', entries: [entry] }] },
} as const satisfies Descriptions;

type Ranks = typeof ranks;
declare module '../Messages.ts' {
  interface Messages extends Ranks {}
}
