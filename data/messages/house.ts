/** The home base. */
import type { Descriptions } from './Messages.ts';

export const house = {
  /** Asks for the heroes in the garrison. */
  CS_ZHAN_ZHEN_REQUEST: {},
} as const satisfies Descriptions;

type House = typeof house;
declare module './Messages.ts' {
  interface Messages extends House {}
}
