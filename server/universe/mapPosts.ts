/** The official posts of the world maps. Each has one holder in the whole world, whom others may challenge. */

import { ArenaConst } from '#data/const/ArenaConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { HOUR } from '#data/const/time';
import { tables as invasion } from '../../data/tables/arena/invasion.ts';
import { tables, universeParameters } from '../../data/tables/arena/universe.ts';
import { sendMail } from '../chat/mail.ts';
import { hearOf } from '../chat/tidings.ts';
import { tellStrength } from '../hero/HeroRoster.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { nameFor } from '../world/people/People.ts';
import { winsUnseen } from '../world/people/UnseenFights.ts';
import { IS_TOO_LATE, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { daily, every, weekly } from '../world/time/Recurrence.ts';
import type { World } from '../world/World.ts';
import { centrePosts, hasRisen, playersOnMap, postFights, tellMap } from './MapInfo.ts';
import { Deed, MAPS, note, risenResidents } from './MapPeople.ts';

/** Post to its holder. */
type Holders = Record<number, number>;

declare module '../world/World.ts' {
  interface WorldState {
    /** By map. */
    mapPosts?: Record<number, Holders>;
  }
}

const ID = ServerConst.MESSAGE_ID;
const { RESIGN, TAKE } = ArenaConst.POST_ACT;

const rows = Object.values(tables.UNIVERSE_JOB_FIG);
/**
 * Post ids count only together with their map: a pair the table lacks gives undefined, which
 * takePost and the request below rely on to turn away a post that is not on that map.
 */
const rowOf = (mapId: number, postId: number) =>
  rows.find(row => row.mapId === mapId && row.postId === postId);

/** At first the most experienced hold them, and the lowest post of each map waits for somebody. */
function firstHolders(world: World): Record<number, Holders> {
  const officials = risenResidents(world).sort((a, b) => b.state.player.level - a.state.player.level);
  return Object.fromEntries(
    MAPS.map((map, i) => {
      // The last row of each map in table order is left out and so starts vacant.
      const posts = rows.filter(({ mapId }) => mapId === map).slice(0, -1);
      // From one map to the next, so that the high posts of all are held by the best.
      const held = posts.flatMap(({ postId }, step): [number, number][] => {
        // Each step deals one post to every map before the next step begins. With three maps, step
        // 0 uses officials 0, 1 and 2, and step 1 uses 3, 4 and 5, so no index comes up twice and
        // nobody starts with two posts. When the officials run out, the remaining posts stay
        // vacant.
        const official = officials[MAPS.length * step + i];
        return official ? [[postId, official.state.id]] : [];
      });
      return [map, Object.fromEntries(held)];
    }),
  );
}

/**
 * The first call fills the world's state; later ones return the same stored object, which resign
 * and takePost change in place. A map without an entry gets a fresh empty object, and changes to
 * that are not kept.
 */
function holdersOn(world: World, mapId: number): Holders {
  world.state.mapPosts ??= firstHolders(world);
  return world.state.mapPosts[mapId] ?? {};
}

/** 0 for somebody without one there. */
export const postOn = (world: World, mapId: number, holder: number): number =>
  Number(Object.entries(holdersOn(world, mapId)).find(([, held]) => held === holder)?.[0] ?? 0);

/**
 * Searches the maps in order and stops at the first post found, which is enough because takePost
 * gives up the old post before it enters a new one. The post may be on another map than the one
 * the role is on.
 */
function heldRow({ state, world }: Role) {
  for (const map of MAPS) {
    const postId = postOn(world, map, state.id);
    if (postId) return rowOf(map, postId);
  }
  return undefined;
}

/** 0 for none. */
export const postOf = (role: Role): number => heldRow(role)?.postId ?? 0;

/** What its post makes of an official during the invasions. */
const powerInOffice = (role: Role): number => heldRow(role)?.officialValue ?? 0;

export function tellPosts(role: Role): void {
  if (!hasRisen(role)) return;
  const { world } = role;
  // Only the map the role is on is listed, and vacant posts have no entry. The official value sent
  // along comes from the role's own post, wherever that is.
  const holders = Object.entries(holdersOn(world, role.state.worldMap.mapId));
  role.send(ID.SC_UNIVERSE_JOB_INFO, {
    posts: holders.map(([postId, holderId]) => {
      const holder = world.findRole(holderId);
      const holderServerId = holder.state.server;
      return { postId: Number(postId), holderId, holderName: nameFor(role, holder), holderServerId };
    }),
    officialNumber: powerInOffice(role),
    postChallengesLeft: postFights.left(role),
    postCount: centrePosts(role),
  });
}

function tellAll(world: World, mapId: number): void {
  for (const role of playersOnMap(world, mapId)) tellPosts(role);
}

/**
 * Sends the new list to those on the map of the lost post but leaves the strength to the caller,
 * since takePost enters another post straight afterwards.
 */
function resign(role: Role): void {
  const held = heldRow(role);
  if (!held) return;
  delete holdersOn(role.world, held.mapId)[held.postId];
  tellAll(role.world, held.mapId);
}

/** Nobody holds two. The one who held it hears of it. */
function takePost(role: Role, mapId: number, postId: number): void {
  const { world } = role;
  const row = rowOf(mapId, postId);
  if (!row) return;
  const holders = holdersOn(world, mapId);
  // Has to be read before the new holder is written, or the loser could no longer be found.
  const before = holders[postId];
  // This keeps the rule of one post each. If the old post is on the same map, its players get two
  // lists: one without this role, then one with its new post.
  resign(role);
  holders[postId] = role.state.id;
  // Only after the change, because the attributes of the held post are part of the strength. The
  // same goes for the loser further down.
  tellStrength(role);
  if (before === undefined) note(world, Deed.POST, role, { mapId, postId });
  else {
    const loser = world.findRole(before);
    note(world, Deed.POST, role, { target: loser, mapId, postId });
    hearOf(loser, 'post', role, { what: row.name });
    tellStrength(loser);
  }
  tellAll(world, mapId);
}

// ---- challenges, which begin as operations on the map

/** On the map where they have fought for it, unless the other one has lost it meanwhile, which the result tells. */
export function winPost(role: Role, holder: number, mapId: number, postId: number): boolean {
  // Compares with the holder who was challenged, not just with any holder. If a third role has
  // taken the post meanwhile, postOn gives 0 or another post for the old holder, so nothing
  // changes hands.
  const isHeld = postOn(role.world, mapId, holder) === postId;
  if (isHeld) takePost(role, mapId, postId);
  return isHeld;
}

/** Now and then a resident wants one. */
function aspire(world: World): void {
  const mapId = oneOf(MAPS) ?? 0;
  // Holders on any map are left out, so a resident never swaps one post for another here.
  const candidate = oneOf(risenResidents(world).filter(role => postOf(role) === 0));
  const post = oneOf(rows.filter(row => row.mapId === mapId));
  if (!candidate || !post) return;
  const holder = holdersOn(world, mapId)[post.postId];
  // A vacant post is taken without a fight; a held one only if the candidate wins the unseen
  // fight, and otherwise everything stays as it was until the next round.
  if (holder && !winsUnseen(candidate, world.findRole(holder))) return;
  takePost(world.findRole(candidate.state.id), mapId, post.postId);
}

const { days: invasionDays, hours } = invasion.CROSS_INVADE_FIG[1];
const [worthOfPower = 0] = universeParameters[1959].value;

/** After each invasion. */
function payPower(world: World): void {
  for (const role of world.players) {
    // The reward grows in step with the official value: at a value of 30 and a worth of 2, the
    // mail brings 60 jade. Without a post the value is 0 and no mail goes out.
    const power = powerInOffice(role);
    const text = `异界入侵已经平息。您的官威为${power}，分得气运所化的仙玉，请查收。`;
    if (power) sendMail(role, '官威赏赐', text, [[JADE, power * worthOfPower]]);
  }
}

export const mapPosts = {
  enter: tellPosts,
  newDay: tellPosts,
  regularly: [
    { when: every(2 * HOUR), happens: aspire },
    { when: weekly(invasionDays, hours[1]), happens: payPower },
    {
      when: daily('22:00'),
      happens(world) {
        // Whoever holds a post at this moment gets its full rewards, however short the time in
        // office; one who lost it an hour before gets nothing.
        for (const role of world.players) {
          const post = heldRow(role);
          if (post) sendMail(role, '官职俸禄', `您在任${post.name}，今日俸禄已到，请查收。`, post.rewards);
        }
      },
    },
  ],
  // Counts the post on whichever map it is, so every change of holder has to be followed by
  // tellStrength.
  strength: role => (hasRisen(role) ? (heldRow(role)?.attributes ?? []) : []),

  requests: {
    [ID.CS_UNIVERSE_JOB](role, { type, id }) {
      const { mapId } = role.state.worldMap;
      // The post is looked up on the map the role is on now, so a post can be given up only from
      // its own map.
      const row = rowOf(mapId, id);
      if (!(hasRisen(role) && row)) throw new Refusal(NOT_NOW);
      const holder = holdersOn(role.world, mapId)[id];
      if (type === TAKE) {
        // Only vacant posts can be taken by request; a held one changes hands through winPost.
        if (holder !== undefined) throw new Refusal(IS_TOO_LATE);
        takePost(role, mapId, id);
      } else if (type === RESIGN && holder === role.state.id) {
        resign(role);
        // takePost does this itself, resign does not.
        tellStrength(role);
      } else throw new Refusal(NOT_NOW);
      tellMap(role);
    },
  },
} satisfies Feature;
