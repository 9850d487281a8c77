/** Horcruxes, each of which is woken once. Their ids are those of their items. */
import type { Descriptions } from '../Messages.ts';

export const horcrux = {
  CS_GET_HORCRUX_INFO: {},
  /** All that are awake, the first to wake first. */
  SC_GET_HORCRUX_INFO: { ids: ['int32'] },
  CS_ACTIVATE_HORCRUX: { hunqiId: 'int32' },
} as const satisfies Descriptions;

type Horcrux = typeof horcrux;
declare module '../Messages.ts' {
  interface Messages extends Horcrux {}
}
