/** Draws of festivals: heroes whom players choose themselves, and wheels that they fill. */
import type { Descriptions } from '../Messages.ts';

export const festivalDraws = {
  /** `headlineCount`: so many draws until the chosen hero is sure to come; `claimedIds` are rows of `ACT_BOX_FIG`. */
  SC_ELITE_RECRUIT_DATA: {
    actId: 'int32',
    headlineCount: 'int32',
    freeDraws: 'int32',
    drawCount: 'int32',
    upId: 'int32',
    claimedIds: ['int32'],
  },
  /** `drawType` 1 is one draw, 2 ten. */
  CS_ELITE_RECRUIT_DRAW: { actId: 'int32', drawType: 'int32' },
  CS_ELITE_RECRUIT_CHANGE: { actId: 'int32', upId: 'int32' },
  CS_ELITE_RECRUIT_REWARD: { actId: 'int32', ids: ['int32'] },

  /** `selectedOptions` are those of the three tiers. */
  SC_SELF_CHOOSE_TURN_INFO: {
    activityId: 'int32',
    selectedOptions: ['int32'],
    freeSpins: 'int32',
    progress: 'int32',
    featuredItemId: 'int32',
  },
  CS_SELF_CHOOSE_TURN_SELECT: { act_id: 'int32', select_data: ['int32'] },
  /** `type` 1 is a free turn, 2 a paid one, 3 ten. */
  CS_SELF_CHOOSE_TURN_DRAW: { act_id: 'int32', type: 'int32' },

  /** `state` 1: the player chooses; 2: the wheel turns; 3: all is won. In `results` 2 stands for a place that was won. */
  SC_SELF_CHOOSE_TURN_INFO2: {
    id: 'int32',
    state: 'int32',
    spinsLeft: 'int32',
    options: ['int32'],
    results: ['int32'],
    spinCount: 'int32',
  },
  CS_SELF_CHOOSE_TURN_SELECT2: { id: 'int32', itemIndexList: ['int32'] },
  /** `type` 2: the player wants no show. */
  CS_SELF_CHOOSE_TURN_DRAW2: { id: 'int32', type: 'int32' },
  CS_SELF_CHOOSE_TURN_RESET: { id: 'int32' },
} as const satisfies Descriptions;

type FestivalDraws = typeof festivalDraws;
declare module '../Messages.ts' {
  interface Messages extends FestivalDraws {}
}
