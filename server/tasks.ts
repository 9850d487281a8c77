/** Tasks, which no role has yet. */
import { ServerConst } from '#core/const/ServerConst';
import type { Feature } from './Feature.ts';
import { Refusal } from './Refusal.ts';

const CANNOT_BE_CLAIMED = 4103;

export const tasks = {
  requests: {
    [ServerConst.MESSAGE_ID.CS_GET_TASK_REWARD]() {
      throw new Refusal(CANNOT_BE_CLAIMED);
    },
  },
} satisfies Feature;
