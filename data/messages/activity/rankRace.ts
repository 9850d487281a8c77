/** The race for ranks on a new server. */
import type { Descriptions } from '../Messages.ts';

export const rankRace = {
  CS_GET_SERVICEOPEN_INFO: { rank_type: 'int32' },
  /** `kinds` of `ActivityConst.ACT_RANK`; `running` is 0 once all are over, and `endTime` when the one told of is. */
  SC_SERVICEOPEN_RANK: {
    actId: 'int32',
    kinds: ['int32'],
    running: 'int32',
    kind: 'int32',
    endTime: 'int32',
    ownValue: 'int32',
    ownRank: 'int32',
    entries: [
      {
        roleId: 'int64',
        name: 'string',
        value: 'int32',
        figureKind: 'uint8',
        figureClass: 'uint8',
        headId: 'int32',
        headPart: 'int32',
      },
    ],
  },
} as const satisfies Descriptions;

type RankRace = typeof rankRace;
declare module '../Messages.ts' {
  interface Messages extends RankRace {}
}
