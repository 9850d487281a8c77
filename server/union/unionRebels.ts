/** Three rebels whom the members of a guild wear down together. A beaten one is back after some hours. */

import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { GUILD_MERIT } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { seconds } from '#data/const/time';
import { tables } from '../../data/tables/union/union.ts';
import type { BattleKind, BattleSide } from '../battle/BattleKind.ts';
import { monsterSide, strengthened, withHealth } from '../battle/BattleSides.ts';
import { comeTooLate } from '../battle/ComeTooLate.ts';
import type { Feature } from '../world/Feature.ts';
import { CANNOT_BE_FOUGHT, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import type { World } from '../world/World.ts';
import { type Guild, guildOf, membersOf, ownGuild } from './Unions.ts';
import { growGuild } from './unionDonations.ts';

const ID = ServerConst.MESSAGE_ID;
const { Union_Mijing } = BattleConst.BATTLE_TYPE;

interface Rebel {
  /** Of its health, from 1 to 0. */
  left: number;
  /** 0 for never. */
  beatenAt: number;
}

declare module './Unions.ts' {
  interface Guild {
    /** By their ids, from 1. */
    rebels?: Rebel[];
    /** How many were beaten: ever, and on the day of the last one. */
    beaten?: { ever: number; today: number; at: number };
  }
}

const RATE = 10_000;
/** Of the rebel's health, in one fight of a resident; they leave the last of it to players. */
const [RESIDENTS_BLOW, LEFT_TO_PLAYERS] = [0.06, 0.15];
/** What is left of a rebel that stands. */
const LAST_BREATH = 0.005;
/** For a fight that did not bring it down. */
const CONSOLATION = 40;
const GUILD_EXP = 150;
const STILL_AWAY = 114;
const TIME_LIMIT = 60;

const fights = new DayCount(
  'unionRebels',
  ({ state }: Role) => readRow('PRIVILEGE_FIG', state.player.vipLevel)?.rebelTimes ?? 0,
);

const rows = Object.values(tables.CORPS_REBEL_FIG);

/** Those who were away long enough are back with all their strength. */
function rebelsOf({ clock }: World, guild: Guild): Rebel[] {
  guild.rebels ??= rows.map(() => ({ left: 1, beatenAt: 0 }));
  for (const [i, rebel] of guild.rebels.entries()) {
    const isBack = clock.now >= rebel.beatenAt + 1000 * (rows[i]?.respawn ?? 0);
    if (rebel.left === 0 && isBack) {
      rebel.left = 1;
      rebel.beatenAt = 0;
    }
  }
  return guild.rebels;
}

const beatenToday = ({ clock }: World, { beaten }: Guild): number =>
  beaten && clock.daysSince(beaten.at) === 0 ? beaten.today : 0;

function tellRebels(role: Role): void {
  const { world } = role;
  const guild = guildOf(role);
  role.send(ID.SC_RECEIVE_REBEL_INFO, {
    challengesUsed: fights.used(role),
    rebelCountA: guild ? beatenToday(world, guild) : 0,
    rebelCountB: guild?.beaten?.ever ?? 0,
    rebels: (guild ? rebelsOf(world, guild) : []).map(({ left, beatenAt }, i) => ({
      rebelId: i + 1,
      killTime: seconds(beatenAt),
      hpRate: Math.ceil(RATE * left),
    })),
  });
}

function tellAll(world: World, guild: Guild): void {
  for (const member of membersOf(world, guild)) if (member.client) tellRebels(member);
}

/** It takes the whole guild to wear it down. */
function sideOf(id: number): BattleSide {
  const { endurance = 1, group = 0, strength = 1 } = readRow('CORPS_REBEL_FIG', id) ?? {};
  return strengthened(monsterSide(group, strength), endurance, [HeroConst.ATTR.HP]);
}

function healthOf(side: BattleSide): { id: number; most: number } {
  const [fighter] = side.waves[0]?.heros ?? [];
  const most = fighter?.attrs.find(({ type }) => type === HeroConst.ATTR.HP)?.value ?? 1;
  return { id: fighter?.id ?? 0, most };
}

function strikeDown(world: World, guild: Guild, rebel: Rebel): void {
  const { now } = world.clock;
  rebel.left = 0;
  rebel.beatenAt = now;
  guild.beaten = { ever: (guild.beaten?.ever ?? 0) + 1, today: beatenToday(world, guild) + 1, at: now };
  growGuild(world, guild, GUILD_EXP);
}

const battles: BattleKind = {
  challenge(role, { id }) {
    const rebel = rebelsOf(role.world, ownGuild(role))[id - 1];
    if (!rebel) throw new Refusal(CANNOT_BE_FOUGHT);
    if (rebel.left === 0) throw new Refusal(STILL_AWAY);
    fights.check(role);
    const side = sideOf(id);
    const health = healthOf(side);
    const defender = withHealth(side, { [health.id]: Math.max(1, Math.ceil(health.most * rebel.left)) });
    return { defender, timeLimit: TIME_LIMIT };
  },

  /** Others may have struck it meanwhile, so what counts is what this fight has taken. */
  end(role, { id, won, attacker, defender }) {
    const { world } = role;
    const guild = guildOf(role);
    const rebel = guild && rebelsOf(world, guild)[id - 1];
    if (!rebel || fights.left(role) === 0) return;
    if (rebel.left === 0) {
      tellRebels(role);
      return comeTooLate(role);
    }
    fights.use(role);
    const taken = (attacker.damage - defender.healing) / healthOf(sideOf(id)).most;
    if (won) strikeDown(world, guild, rebel);
    else rebel.left = Math.max(LAST_BREATH, rebel.left - Math.max(0, taken));
    tellAll(world, guild);
    const reward = readRow('DROP_FIG', readRow('CORPS_REBEL_FIG', id)?.rewardId ?? 0)?.rewards ?? [];
    return { gains: won ? reward : [[GUILD_MERIT, CONSOLATION]] };
  },
};

export const unionRebels = {
  enter: tellRebels,
  newDay: tellRebels,
  habits: [
    {
      timesADay: 3,
      act(resident) {
        const guild = guildOf(resident);
        const rebel = guild && rebelsOf(resident.world, guild)[Math.floor(rows.length * Math.random())];
        if (!rebel || rebel.left <= LEFT_TO_PLAYERS) return;
        rebel.left -= RESIDENTS_BLOW;
        tellAll(resident.world, guild);
      },
    },
  ],
  battles: { [Union_Mijing]: battles },
  requests: { [ID.CS_REQUEST_REBEL_INFO]: tellRebels },
} satisfies Feature;
