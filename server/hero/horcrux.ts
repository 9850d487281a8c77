/** Horcruxes, which are woken once and stay awake. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { horcruxAttrs } from '#rules/gains/horcruxGains';
import { horcruxIds } from '../../data/tables/hero/horcrux.ts';
import { isOpen } from '../account/openFeatures.ts';
import { pay } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { tellStrength } from './HeroRoster.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Those that are awake, the first to wake first. */
    horcruxes: { awake: number[] };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_PROPUSE } = CommonConst.ITEM_SOURCE;

/**
 * Sends the whole list each time, not just what is new.
 */
const tell = (role: Role): void => role.send(ID.SC_GET_HORCRUX_INFO, { ids: role.state.horcruxes.awake });

export const horcrux = {
  beginner: { horcruxes: { awake: [] } },
  /** The first suit lacks one. */
  veteran: { horcruxes: { awake: horcruxIds.slice(1, 3) } },
  // One for every 20 levels above 100: none at 100, one at 120, two at 150. The lower bound of 0
  // matters, because slice() with a negative end would count from the back and wake almost all of
  // them.
  grown: level => ({
    horcruxes: { awake: horcruxIds.slice(0, Math.max(0, Math.floor((level - 100) / 20))) },
  }),

  strength: ({ state }) => horcruxAttrs(readRow, state.horcruxes.awake),

  requests: {
    [ID.CS_GET_HORCRUX_INFO]: tell,

    [ID.CS_ACTIVATE_HORCRUX](role, { hunqiId: id }) {
      const row = readRow('HORCRUX', id);
      const { awake } = role.state.horcruxes;
      // An unknown horcrux, one already awake and a closed feature are refused alike, before
      // anything is paid.
      if (!row || awake.includes(id) || !isOpen(role, SystemConst.FEATURE_ID.HORCRUX)) {
        throw new Refusal(NOT_NOW);
      }
      // A row holds at most one price; without one, waking is free.
      pay(role, row.cost ? [row.cost] : [], SOURCE_PROPUSE);
      // Added at the end, which keeps the order of waking.
      awake.push(id);
      tell(role);
      // The awake ones feed `strength` above, so the new strength has to be told as well.
      tellStrength(role);
    },
  },
} satisfies Feature;
