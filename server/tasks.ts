/** Tasks, which no role has yet. */
import { ServerConst } from '#core/const/ServerConst';
import type { Feature } from './Feature.ts';
import { CANNOT_BE_CLAIMED, Refusal } from './Refusal.ts';

export const tasks = {
  requests: {
    // The request's content is not looked at, so any claim gets the same refusal and changes
    // nothing.
    [ServerConst.MESSAGE_ID.CS_GET_TASK_REWARD]() {
      throw new Refusal(CANNOT_BE_CLAIMED);
    },
  },
} satisfies Feature;
