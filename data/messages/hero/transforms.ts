/** Other heroes' shapes, which the player's heroes can take. */
import type { Descriptions } from '../Messages.ts';

export const transforms = {
  CS_GET_HUASHEN_INFO: {},
  /** Those that the player has, the one in use (0 for none), and the sets of them that are awake. */
  SC_GET_HUASHEN_INFO: {
    transforms: [{ id: 'int32', level: 'int32', star: 'int32' }],
    current: 'int32',
    suits: ['int32'],
  },
  /** `opType` is one of `HeroConst.HUASHEN_OP`. */
  CS_HUASHEN_OP: { id: 'int32', opType: 'uint8' },
} as const satisfies Descriptions;

type Transforms = typeof transforms;
declare module '../Messages.ts' {
  interface Messages extends Transforms {}
}
