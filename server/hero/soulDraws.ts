/** Prayers for souls. */

import { CommonConst } from '#data/const/CommonConst';
import { COIN } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { hasRoomForSouls } from '#rules/conditions/soulStore';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { itemRecords } from '../shop/BagChange.ts';
import { countOf, earn, pay, showGains } from '../shop/bag.ts';
import { draw } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

/**
 * Sells draws one at a time and keeps what they bring in role.state.soulDraws until the role takes
 * or sells it. The tier picks the table row that sets the cost and rewards of the next draw, and
 * each draw moves it. Taking and selling both go through empty(), which clears the list as it
 * hands it over, so the same things cannot be paid out twice.
 */
const ID = ServerConst.MESSAGE_ID;
const REASON = CommonConst.ITEM_SOURCE.SOURCE_PROPUSE;

declare module '../world/Role.ts' {
  interface RoleParts {
    /** What prayers have brought and the role has not taken yet. */
    soulDraws: { tier: number; items: ItemCount[] };
  }
}

const IS_FULL = 4126;
const TICKET = 210_560;
/** For each thing that is sold. */
const PRICE = 5000;

const state = (role: Role) => {
  const { tier, items } = role.state.soulDraws;
  return { tier, items: itemRecords(items) };
};

/** All of it; whatever the client names, it names all or nothing. */
function empty(role: Role): readonly ItemCount[] {
  const { soulDraws } = role.state;
  const { items } = soulDraws;
  // A new array is put in place instead of shortening the old one, because the caller still needs
  // the old one for its gains.
  soulDraws.items = [];
  return items;
}

export const soulDraws = {
  beginner: { soulDraws: { tier: 1, items: [] } },

  enter(role) {
    role.send(ID.SC_XIANHUN_DRAWINFO, state(role));
  },
  requests: {
    [ID.CS_XIANHUN_DRAW](role) {
      const { soulDraws } = role.state;
      const row = readRow('XIANHUN_GET_FIG', soulDraws.tier);
      if (!row || !hasRoomForSouls(state(role).items)) throw new Refusal(IS_FULL);
      // One ticket pays for a draw at any tier; the cost in the row counts only when there is
      // none.
      const price: ItemCount[] = countOf(role, TICKET) > 0 ? [[TICKET, 1]] : [row.cost];
      pay(role, price, REASON);
      soulDraws.items.push(draw([{ rate: 100, reward: row.rewards }]));
      // rise is in per cent, and a miss falls back to the first tier. With a rise of 40 at tier 3,
      // a roll of 39 leads to tier 4 and a roll of 40 to tier 1. The reward above still came from
      // the old tier.
      soulDraws.tier = 100 * Math.random() < row.rise ? soulDraws.tier + 1 : 1;
      role.send(ID.SC_XIANHUN_DRAWGET, state(role));
    },

    [ID.CS_XIANHUN_DRAWGET](role) {
      const items = empty(role);
      if (items.length === 0) return;
      earn(role, items, REASON);
      role.send(ID.SC_XIANHUN_DRAWGET, state(role));
      showGains(role, items, REASON);
    },

    [ID.CS_XIANHUN_DRAWSELL](role) {
      // Goes by entries, not by the counts within them: three waiting draws bring 15000.
      const gains: ItemCount[] = [[COIN, PRICE * empty(role).length]];
      if (gains[0]?.[1] === 0) return;
      earn(role, gains, REASON);
      role.send(ID.SC_XIANHUN_DRAWGET, state(role));
      showGains(role, gains, REASON);
    },
  },
} satisfies Feature;
