/** Members give to their guild, which grows by it, and get merit for it. Residents give as well. */

import { CommonConst } from '#data/const/CommonConst';
import { PlayerConst } from '#data/const/PlayerConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/union/union.ts';
import { countDeed } from '../activity/deeds.ts';
import { earn, pay, times } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { NOT_POSSIBLE, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import type { World } from '../world/World.ts';
import { type Guild, guildOf, ownGuild, tellMembers } from './Unions.ts';

/**
 * Takes donations within a daily limit, turns them into merit for the giver and experience for the
 * guild, and raises the guild's level. Players and residents both end in growGuild, which changes
 * the guild and tells its members. Only players pay and use up their daily count on the way.
 */
const ID = ServerConst.MESSAGE_ID;
const { SOURCE_LEGION_DONATE_AEARD, SOURCE_LEGION_DONATE_DEC } = CommonConst.ITEM_SOURCE;

const HIGHEST_LEVEL = Object.keys(tables.CORPS_FIG).length;

const donations = new DayCount('unionDonations', Number(readParameter(PARAMETER.DONATIONS_A_DAY)[0]));

export const hasDonated = (role: Role): boolean => donations.used(role) > 0;

const tellDonations = (role: Role): void =>
  role.send(ID.SC_RECEIVE_DONATE_INFO, { donationsToday: donations.used(role) });

/**
 * What the guild needs to leave its present level; 0 if the table has no row for it.
 */
const targetOf = ({ level }: Guild): number => readRow('CORPS_FIG', level)?.exp ?? 0;

export function growGuild(world: World, guild: Guild, exp: number): void {
  guild.exp += exp;
  // One gift can bring several levels, and the surplus is kept. If level 1 needs 100 and level 2
  // needs 300, a guild with 90 that gains 50 reaches level 2 with 40.
  while (guild.level < HIGHEST_LEVEL && guild.exp >= targetOf(guild)) {
    // Must precede the next line, since the target depends on the level.
    guild.exp -= targetOf(guild);
    guild.level++;
  }
  // Matters only at the highest level, where experience stops at the target.
  guild.exp = Math.min(guild.exp, targetOf(guild));
  tellMembers(world, guild);
}

export const unionDonations = {
  enter: tellDonations,
  newDay: tellDonations,
  habits: [
    {
      timesADay: 5,
      act(resident) {
        const guild = guildOf(resident);
        if (guild) growGuild(resident.world, guild, readRow('CORPS_DONATION_FIG', 1)?.exp[1] ?? 0);
      },
    },
  ],

  requests: {
    [ID.CS_REQUEST_DONATE_INFO]: tellDonations,
    [ID.CS_DONATE_TO_UNION](role, { id, num }) {
      const guild = ownGuild(role);
      const row = readRow('CORPS_DONATION_FIG', id);
      if (!row || num < 1) throw new Refusal(NOT_POSSIBLE);
      // The limit is checked before payment but used up after it, so a payment that throws costs
      // no donation.
      donations.check(role, num);
      pay(role, times([row.cost], num), SOURCE_LEGION_DONATE_DEC);
      donations.use(role, num);
      countDeed(role, DEED.DONATE, num);
      earn(role, times([row.merit], num), SOURCE_LEGION_DONATE_AEARD);
      // The player reads how much the guild has gained before its record comes.
      const value = guild.exp + row.exp[1] * num;
      role.send(ID.SC_PLAYER_ATTR, {
        reason: SOURCE_LEGION_DONATE_AEARD,
        changes: [{ id: PlayerConst.PROPERTY.PRO_LEGION_EXP, value }],
      });
      growGuild(role.world, guild, row.exp[1] * num);
      role.send(ID.SC_DONATE_RET, { result: 1 });
    },
  },
} satisfies Feature;
