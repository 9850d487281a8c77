/** Who has hurt the devils most: on each side, with one attack, and as a guild. */
import { ServerConst } from '#data/const/ServerConst';
import { tables } from '../../data/tables/arena/devilComes.ts';
import { sendMail } from '../chat/mail.ts';
import { type Guild, guildOf } from '../union/Unions.ts';
import { Board, type Letter, rewardOfRank } from '../world/Board.ts';
import { looksOf } from '../world/people/People.ts';
import { NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';

/**
 * Keeps two boards for each side, one of total damage and one of best attacks, and works out the
 * guilds' order from the totals whenever it is needed, so no guild score is stored. payRanks hands
 * out the rewards and tellRank answers the client; both take the guilds from guildPlaces, so what
 * is shown and what is paid are counted alike.
 */
const ID = ServerConst.MESSAGE_ID;

export const SIDES = [1, 2, 3, 4, 5];

const boardsOf = (name: string) => SIDES.map(side => new Board(`${name}${side}`, { isShared: true }));
/** By side: all damage of a player, and the best attack. */
export const totals = boardsOf('devilDamage');
export const bests = boardsOf('devilAttack');
/**
 * Sides count from 1, the array from 0. Side 0 has no board, and the cast keeps that from the type
 * checker, so a caller must rule it out first, as damageOf does.
 */
export const boardOf = (boards: readonly Board[], side: number) => boards[side - 1] as Board;

/** Residents are divided among the sides. */
export const sideOfRole = ({ isResident, state }: Role): number =>
  isResident ? (SIDES[state.id % SIDES.length] ?? 1) : state.devils.side;

export const damageOf = (role: Role): number => {
  const side = sideOfRole(role);
  return side ? boardOf(totals, side).scoreOf(role) : 0;
};

interface GuildPlace {
  guild: Guild;
  value: number;
}

/** What their members have done on all sides together; the best first. */
function guildPlaces(world: World): GuildPlace[] {
  // Guilds are told apart by object identity, here and where ranks are looked up, so guildOf has
  // to return the same object for all members. Membership is that of the moment of counting:
  // members with 300 on side 1 and 200 on side 4 bring their guild 500.
  const places = new Map<Guild, GuildPlace>();
  for (const { role, score } of totals.flatMap(board => board.entries(world, 0))) {
    const guild = guildOf(world.findRole(role));
    if (!guild) continue;
    const place = places.get(guild) ?? { guild, value: 0 };
    places.set(guild, { guild, value: place.value + score });
  }
  return [...places.values()].sort((a, b) => b.value - a.value);
}

const letter = (what: string): Letter => ({
  title: '天魔来袭奖励',
  text: rank => `天魔已退，您的${what}排名第${rank}，特奉上奖励，请查收。`,
});

const rewardsOf = (kind: number) =>
  Object.entries(tables.XUKONG_RANK_REWARD_FIG)
    .map(([id, row]) => ({ ...row, id }))
    .filter(row => row.kind === kind);

export function payRanks(world: World): void {
  for (const board of totals) board.reward(world, rewardsOf(1), letter('累计伤害在本方'));
  for (const board of bests) board.reward(world, rewardsOf(2), letter('单次伤害在本方'));
  const places = guildPlaces(world);
  const { text, title } = letter('仙盟');
  for (const role of world.players) {
    // The first guild has rank 1. A role without a guild, or whose guild did no damage, is not
    // found: -1 becomes rank 0.
    const rank = places.findIndex(({ guild }) => guild === guildOf(role)) + 1;
    const row = rewardOfRank(rewardsOf(3), rank);
    // A guild's rank pays only those members who attacked themselves, so this must run before
    // their attacks are reset.
    if (row && role.state.devils.attacks > 0) sendMail(role, title, text(rank), row.rewards);
  }
}

const GUILDS = 30;
const SHOWN = 50;

export function tellRank(role: Role, type: number): void {
  const { world } = role;
  if (type === GUILDS) {
    const places = guildPlaces(world);
    // Looked up before the list is cut: a guild in place 60 still learns its rank, though only 50
    // are sent. A guild that is not found gets rank 0 and value 0.
    const own = places.findIndex(({ guild }) => guild === guildOf(role));
    const guilds = places
      .slice(0, SHOWN)
      .map(({ guild: { flag: flagId, name, server: serverId }, value }) => ({
        flagId,
        name,
        serverId,
        value,
      }));
    const place = { ownRank: own + 1, ownValue: places[own]?.value ?? 0 };
    role.send(ID.SC_DEVIL_COMES_RANK, { type, players: [], guilds, ...place });
    return;
  }
  // The tens choose the kind of board and the ones the side: 13 is total damage on side 3, 25 the
  // best attack on side 5. A type such as 10 finds no board and is refused below.
  const boards = [totals, bests][Math.floor(type / 10) - 1];
  const board = boards?.[(type % 10) - 1];
  // The player's own place is that on their own side, whichever side is asked for; without a side
  // it is sent as 0.
  const own = boards?.[sideOfRole(role) - 1];
  if (!board) throw new Refusal(NOT_NOW);
  const players = board
    .entries(world, 0)
    .slice(0, SHOWN)
    .map(({ role: id, score: value }) => {
      const other = world.findRole(id);
      const { figureClass, figureKind, head: headId, headFrame } = looksOf(other);
      const { name, server: serverId } = other.state;
      return { roleId: id, serverId, name, value, headId, headFrame, figureKind, figureClass };
    });
  const place = { ownRank: own?.rankOf(role) ?? 0, ownValue: own?.scoreOf(role) ?? 0 };
  role.send(ID.SC_DEVIL_COMES_RANK, { type, players, guilds: [], ...place });
}
