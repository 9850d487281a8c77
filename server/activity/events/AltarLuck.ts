/** Numbers that come with each chase after the altar's robber. Every midnight some of them bring their owners jade. */
import { JADE } from '#data/const/items';
import { LUCKY_JADE, SECOND_LUCKY_JADE } from '../../../data/tables/activity/events/prayAltar.ts';
import type { NumbersId } from '../../../data/tables/Parameters.ts';
import { sendMail } from '../../chat/mail.ts';
import { shuffled } from '../../world/Draws.ts';
import type { Role } from '../../world/Role.ts';
import { readParameter } from '../../world/TableRows.ts';
import type { World } from '../../world/World.ts';

/**
 * Keeps the tickets that wait for the next draw and the winners of the last one, apart for each
 * server. giveLuck adds a ticket, drawLucky turns the waiting tickets into winners and mails them
 * their jade, and luckFor shows both to a player. The state hangs on the world and is made on
 * first use by luckOn; forgetLuck deletes it, after which numbering starts anew.
 */
declare module '../../world/World.ts' {
  interface WorldState {
    /** By server. */
    altarLuck?: Record<number, Luck>;
  }
}

interface Ticket {
  readonly luckId: number;
  readonly role: number;
}

interface Luck {
  lastId: number;
  /** For the next draw. */
  tickets: Ticket[];
  /** Of the last one. */
  winners: Ticket[];
  extraWinners: Ticket[];
}

const FIRST_ID = 1000;
const [WINNERS, EXTRA_WINNERS] = [3, 8];

const luckOn = ({ state }: World, server: number): Luck => {
  state.altarLuck ??= {};
  state.altarLuck[server] ??= { lastId: FIRST_ID, tickets: [], winners: [], extraWinners: [] };
  return state.altarLuck[server];
};

export function giveLuck({ state, world }: Role): number {
  const luck = luckOn(world, state.server);
  // Steps of 1 to 7 keep numbers rising and unique on a server, yet with gaps: the first one lies
  // between 1001 and 1007.
  luck.lastId += 1 + Math.floor(7 * Math.random());
  luck.tickets.push({ luckId: luck.lastId, role: state.id });
  return luck.lastId;
}

export function forgetLuck({ state }: World, server: number): void {
  delete state.altarLuck?.[server];
}

/**
 * Pays by ticket and not by role, so two winning tickets of one role bring two mails.
 */
function pay(world: World, tickets: readonly Ticket[], parameter: NumbersId): void {
  const [jade = 0] = readParameter(parameter);
  for (const { luckId, role } of tickets) {
    const text = `祈愿坛揭晓了幸运福号，您的${luckId}正在其中，奖励请查收。`;
    sendMail(world.findRole(role), '幸运福号', text, [[JADE, jade]]);
  }
}

export function drawLucky(world: World, server: number): void {
  const luck = luckOn(world, server);
  const drawn = shuffled(luck.tickets);
  // A ticket takes part in one draw. lastId stays, so later numbers do not repeat these.
  luck.tickets = [];
  luck.winners = drawn.slice(0, WINNERS);
  // Too few tickets just shorten the lists: of five, three win the first prize and two the second.
  luck.extraWinners = drawn.slice(WINNERS, WINNERS + EXTRA_WINNERS);
  pay(world, luck.winners, LUCKY_JADE);
  pay(world, luck.extraWinners, SECOND_LUCKY_JADE);
}

export function luckFor({ state, world }: Role) {
  const { extraWinners, tickets, winners } = luckOn(world, state.server);
  const named = ({ luckId, role }: Ticket) => {
    const { name, server: serverId } = world.findRole(role).state;
    return { luckId, serverId, name };
  };
  return {
    winners: winners.map(named),
    extraWinners: extraWinners.map(named),
    own: tickets.filter(({ role }) => role === state.id).map(({ luckId }) => ({ luckId })),
  };
}
