/** Wheels of prizes: those for what is recharged or spent, and the wheel of luck. */
import type { Descriptions } from '../Messages.ts';

/** `claimed` are rows of `REWARD_TURNTABLE_FIG`; `progress` of `target` is on the way to the next turn. */
const wheel = {
  id: 'int32',
  spins: 'int32',
  progress: 'int32',
  target: 'int32',
  claimed: ['int32'],
} as const;

export const wheels = {
  SC_TURNINFO: { wheels: [wheel] },
  SC_TURNINFO_UPDATE: { wheel },
  CS_TURNRECHARGE_REWARD: { id: 'int32' },

  /** Draws that are left and made, and the rows of `ACT_BOX_FIG` that were taken. */
  SC_WHEEL_REWARD: { actId: 'int32', draws: 'int32', drawn: 'int32', claimed: ['int32'] },
  CS_WHEEL_DRAW_AWARD: { times: 'int32', actId: 'int32' },
  /** What one draw has won, and what many have: rows of `WHELLAWARD_FIG`. */
  SC_WHEEL_DRAW: { cells: ['int32'] },
  SC_WHEEL_DRAW_TEN: { cells: ['int32'] },
  CS_WHEEL_DRAW_GET_BOX_REWARD: { ids: ['int32'], actId: 'int32' },
  /** Whether the player skips the show. */
  CS_WHEEL_DRAW_JUMP_CLICK_BOX: { actId: 'int32', state: 'int32' },
} as const satisfies Descriptions;

type Wheels = typeof wheels;
declare module '../Messages.ts' {
  interface Messages extends Wheels {}
}
