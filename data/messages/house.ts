/** The home base. */
import type { Descriptions } from './Messages.ts';

export const house = {
  /** Asks for the heroes in the garrison. */
  CS_ZHAN_ZHEN_REQUEST: {},

  CS_JULINGCHI_STEPINFO_REQUEST: {},
  SC_JULINGCHI_STEP_LISTDATA: { steps: [{ type: 'uint8', level: 'int32' }] },
} as const satisfies Descriptions;

type House = typeof house;
declare module './Messages.ts' {
  interface Messages extends House {}
}
