/** How far the tutorial has led a role. */
import { ServerConst } from '#data/const/ServerConst';
import type { Feature } from '../world/Feature.ts';
import { NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    guide: { step: number; control: number };
  }
}

export const guide = {
  beginner: { guide: { step: 0, control: 0 } },
  requests: {
    [ServerConst.MESSAGE_ID.CS_UPDATE_GUIDE](role, { id: step, cid: control }) {
      // Zero passes, being where a beginner starts. Otherwise the client's numbers are taken as
      // they come, even if lower than before; a refusal leaves the old state standing.
      if (step < 0 || control < 0) throw new Refusal(NOT_POSSIBLE);
      role.state.guide = { step, control };
    },
  },
} satisfies Feature;
