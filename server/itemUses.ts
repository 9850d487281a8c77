/** What things of the bag do when they are used. */
import { ServerConst } from '#core/const/ServerConst';
import type { Feature } from './Feature.ts';
import { unlockLook } from './looks.ts';
import { Refusal } from './Refusal.ts';

const NO_USE = 4112;

export const itemUses = {
  requests: {
    [ServerConst.MESSAGE_ID.CS_BAG_USE_BY_SYSID](role, { sysId, count }) {
      if (!unlockLook(role, sysId, count)) throw new Refusal(NO_USE);
    },
  },
} satisfies Feature;
