/** What members may give to their guild. */
import { COIN, GUILD_EXP, GUILD_MERIT, JADE } from '#data/const/items';
import { priceIn } from '../shop/Worth.ts';
import type { ItemCount, Row, TableData } from '../Tables.ts';

interface DonationRow extends Row {
  cost: ItemCount;
  /** For the guild, and for whoever gives. */
  exp: ItemCount;
  merit: ItemCount;
}

declare module '../Tables.ts' {
  interface Tables {
    CORPS_DONATION_FIG: DonationRow;
  }
}

/** A share of what was given comes back as merit. */
const donation = (cost: ItemCount, exp: number, share: number): DonationRow => ({
  cost,
  exp: [GUILD_EXP, exp],
  merit: priceIn(GUILD_MERIT, [cost], share),
});

export const tables = {
  /** Coins, jade, and much jade. */
  CORPS_DONATION_FIG: {
    1: donation([COIN, 20_000], 50, 0.2),
    2: donation([JADE, 20], 120, 1),
    3: donation([JADE, 100], 500, 0.9),
  },
} satisfies TableData;
