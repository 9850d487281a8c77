/** Gift codes, each good once for a role. */
import { CommonConst } from '#data/const/CommonConst';
import { COIN, JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '../../data/tables/Tables.ts';
import type { Feature } from '../world/Feature.ts';
import { Refusal } from '../world/Refusal.ts';
import { award } from './bag.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * Codes as the request normalises them, trimmed and in upper case.
     */
    gifts: { used: string[] };
  }
}

const UNKNOWN_CODE = 4101;
const USED_CODE = 4102;

/**
 * Keys must be in upper case without outer spaces, or no typed code can match them: " abc " is
 * looked up as "ABC".
 */
const GIFTS: Record<string, readonly ItemCount[]> = {
  YUNDU888: [
    [JADE, 888],
    [COIN, 88_888],
  ],
};

export const gifts = {
  beginner: { gifts: { used: [] } },
  requests: {
    [ServerConst.MESSAGE_ID.CS_GET_CODE_REWARD](role, { code: typed }) {
      const code = typed.trim().toUpperCase();
      const gift = Object.hasOwn(GIFTS, code) ? GIFTS[code] : undefined;
      const { used } = role.state.gifts;
      if (!gift) throw new Refusal(UNKNOWN_CODE);
      if (used.includes(code)) throw new Refusal(USED_CODE);
      // Both refusals come before this line, so a refused code leaves no trace. Noting the code
      // before the award means that a second request finds it used.
      used.push(code);
      award(role, gift, CommonConst.ITEM_SOURCE.SOURCE_ALL_ACTIVITY);
    },
  },
} satisfies Feature;
