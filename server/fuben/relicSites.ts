/** The relic sites: everybody may hold one for some time, and rob those of others. */

import { BattleConst } from '#data/const/BattleConst';
import { CommonConst } from '#data/const/CommonConst';
import { JADE, MERIT } from '#data/const/items';
import { PlayerConst } from '#data/const/PlayerConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { addDays, dayStart, MINUTE, SECOND, seconds } from '#data/const/time';
import { isPastHalf } from '#rules/conditions/hurry';
import { whyNoSite } from '#rules/conditions/relicSites';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/fuben/relicSites.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import { heroSide } from '../battle/BattleSides.ts';
import { comeTooLate } from '../battle/ComeTooLate.ts';
import { hearOf } from '../chat/tidings.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { itemRecords, receivedBy } from '../shop/BagChange.ts';
import { earn, pay } from '../shop/bag.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { playersOn } from '../world/people/Audience.ts';
import { bringResidents } from '../world/people/Company.ts';
import { fullName } from '../world/people/People.ts';
import { winsUnseen } from '../world/people/UnseenFights.ts';
import { CANNOT_BE_CLAIMED, IS_TOO_LATE, NOT_NOW, Refusal, refuseFor } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;
const { YuanGu_gong: RAID } = BattleConst.BATTLE_TYPE;
const { SOURCE_CARBON_RELIC } = CommonConst.ITEM_SOURCE;
const { PRO_LODE_COLLECT_TIMES, PRO_LODE_FOUND_ID, PRO_LODE_RESET_TIME, PRO_LODE_STEAL_TIMES } =
  PlayerConst.PROPERTY;

interface Attack {
  at: number;
  by: number;
  won: boolean;
}

interface Site {
  kind: number;
  endsAt: number;
  attacks: Attack[];
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /**
     * `found` is the kind that the last search has found, or 0; `seen` are the holders of the sites in sight, by place,
     * with gaps; `raids` is the site that the role is fighting for, by the end of its time.
     */
    relicSites: { site: Site | null; found: number; seen: number[]; raids: number };
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    relicSiteEnds: { role: number };
  }
}

const [mostAttacks = 0] = readParameter(PARAMETER.RELIC_ATTACKS);
const [, searchPrice = 0] = readParameter(PARAMETER.RELIC_SEARCH_PRICES);
const [finishPrice = 0] = readParameter(PARAMETER.RELIC_FINISH_PRICE);

const occupations = new DayCount(
  'relicOccupations',
  ({ state }) => readRow('PRIVILEGE_FIG', state.player.vipLevel)?.relicOccupations ?? 0,
);
const attacks = new DayCount('relicAttacks', mostAttacks);

// ---- a site

function rowOf(kind: number) {
  const row = readRow('GOLD_MINE_FIG', kind);
  if (!row) throw new Refusal(NOT_NOW);
  return row;
}

const isOver = ({ clock }: World, { endsAt }: Site): boolean => endsAt <= clock.now;
const robberiesOf = ({ attacks: all }: Site): number => all.filter(({ won }) => won).length;
const canBeRobbed = (site: Site): boolean => robberiesOf(site) < (rowOf(site.kind).value ?? 0);

/** Of all that a site brings, a robber takes so much. */
const SHARE = 0.1;
const shareOf = (kind: number, share: number): ItemCount[] =>
  rowOf(kind)
    .rewards.map(([item, count]): ItemCount => [item, Math.trunc(count * share)])
    .filter(([, count]) => count > 0);

const MERIT_A_DEFENCE = 30;
const FOR_A_DEFENCE = `收取时另得${readRow('ITEM', MERIT)?.name}×${MERIT_A_DEFENCE}`;
function defenceBonus(site: Site): ItemCount[] {
  const defences = site.attacks.length - robberiesOf(site);
  return defences > 0 ? [[MERIT, MERIT_A_DEFENCE * defences]] : [];
}

function settle(role: Role, kind: number, heldFor = 0): void {
  const { state, world } = role;
  const endsAt = world.clock.now + rowOf(kind).occupySeconds * SECOND - heldFor;
  state.relicSites.site = { kind, endsAt, attacks: [] };
  world.agenda.add('relicSiteEnds', endsAt, { role: state.id });
}

/** Nobody claims what residents gain. */
function end(world: World, holder: number): void {
  const role = world.findRole(holder);
  const { site } = role.state.relicSites;
  if (!site || !isOver(world, site)) return;
  if (role.isResident) role.state.relicSites.site = null;
  tellWatchers(role);
}

/** Tells whether it counts: a site may have ended, or others may have taken all that can be taken, during the fight. */
function attack(holder: Role, by: Role, won: boolean): boolean {
  const { site } = holder.state.relicSites;
  if (!site || isOver(holder.world, site) || (won && !canBeRobbed(site))) return false;
  site.attacks.push({ at: holder.world.clock.now, by: by.state.id, won });
  if (won) hearOf(holder, 'siteRobbery', by, { goods: receivedBy(holder, shareOf(site.kind, SHARE)) });
  else hearOf(holder, 'repulse', by, { what: '遗迹', credit: FOR_A_DEFENCE });
  tellWatchers(holder);
  return true;
}

// ---- what players see

function recordOf(holder: Role, index: number) {
  const { fame, player, relicSites: own, sex } = holder.state;
  const { site } = own;
  const isThere = site !== null && (index === 0 || !isOver(holder.world, site));
  return {
    index,
    playerId: holder.state.id,
    playerName: fullName(holder),
    guildName: fame.guild,
    power: powerOf(holder),
    sex,
    level: player.level,
    relicType: isThere ? site.kind : 0,
    endTime: isThere ? seconds(site.endsAt) : 0,
    siteState: isThere && canBeRobbed(site) ? 0 : 1,
  };
}

const IN_SIGHT = 3;

const holders = (world: World, server: number): Role[] =>
  world.rolesOn(server).filter(({ state }) => {
    const { site } = state.relicSites;
    return site !== null && !isOver(world, site);
  });

/** There are always some. */
function peopleSites(world: World, server: number): void {
  bringResidents(world, server, IN_SIGHT + 2 - holders(world, server).length, {
    areFree: ({ state }) => !state.relicSites.site,
    come: resident => settle(resident, oneOf(KINDS) ?? 1, 40 * MINUTE * Math.random()),
  });
}

/** Those about as strong as the player come first, and those in sight last. */
function othersFor(role: Role): Role[] {
  const { state, world } = role;
  peopleSites(world, state.server);
  const orderOf = (holder: Role) =>
    (state.relicSites.seen.includes(holder.state.id) ? 100 : 0) +
    Math.abs(Math.log2(powerOf(holder) / powerOf(role))) +
    Math.random();
  return holders(world, state.server)
    .filter(({ state: { id } }) => id !== state.id)
    .map(holder => ({ holder, order: orderOf(holder) }))
    .sort((a, b) => a.order - b.order)
    .map(({ holder }) => holder);
}

function tellSites(role: Role): void {
  const { id, relicSites: own } = role.state;
  const inSight = own.seen.map((holder, i) => recordOf(role.world.findRole(holder), i + 1));
  const sites = [...(own.site ? [recordOf(role, 0)] : []), ...inSight];
  role.send(ID.SC_CARBON_RELIC_DATA, { sites: sites.filter(({ playerId }) => playerId !== id || own.site) });
}

/** The holder, and whoever has the site in sight: where it has ended, they see another. */
function tellWatchers(holder: Role): void {
  const { state, world } = holder;
  const { site } = state.relicSites;
  const hasEnded = site === null || isOver(world, site);
  for (const player of playersOn(world, state.server)) {
    const { id, relicSites: own } = player.state;
    const place = id === state.id ? 0 : own.seen.indexOf(state.id) + 1;
    if (place === 0 && id !== state.id) continue;
    const isFresh = ({ state: other }: Role) => !own.seen.includes(other.id);
    const next = place > 0 && hasEnded ? othersFor(player).find(isFresh) : undefined;
    if (next) own.seen[place - 1] = next.state.id;
    player.send(ID.SC_CARBON_RELIC_DELETE, { site: recordOf(next ?? holder, place) });
  }
}

function tellCounts(role: Role): void {
  const { state, world } = role;
  const used = attacks.used(role);
  const changes = [
    { id: PRO_LODE_COLLECT_TIMES, value: occupations.used(role) },
    { id: PRO_LODE_STEAL_TIMES, value: used },
    {
      id: PRO_LODE_RESET_TIME,
      value: used > 0 ? seconds(addDays(dayStart(world.clock.now), 1)) : 0,
    },
    { id: PRO_LODE_FOUND_ID, value: state.relicSites.found },
  ];
  role.send(ID.SC_PLAYER_ATTR, { reason: SOURCE_CARBON_RELIC, changes });
}

function tellToday(role: Role): void {
  role.send(ID.SC_CARBON_RELIC_DATA_UPDATE, {
    occupyUsed: occupations.used(role),
    occupyBonus: occupations.bought(role),
    attacksUsed: attacks.used(role),
    endTime: seconds(role.state.relicSites.site?.endsAt ?? 0),
  });
  tellCounts(role);
}

function cargoOf(site: Site): ItemCount[] {
  return shareOf(site.kind, 1 - SHARE * robberiesOf(site));
}

function tellReward(role: Role, site: Site): void {
  role.send(ID.SC_CARBON_RELIC_REWARD, {
    rewards: itemRecords(cargoOf(site)),
    extraRewards: itemRecords(defenceBonus(site)),
    log: site.attacks.map(({ at, by, won }) => ({
      time: seconds(at),
      names: [fullName(role.world.findRole(by))],
      kind: won ? 3 : 4,
    })),
  });
}

// ---- residents

const KINDS = Object.keys(tables.GOLD_MINE_FIG).map(Number);

function raid(resident: Role): void {
  const { state, world } = resident;
  const prey = oneOf(
    holders(world, state.server).filter(
      ({
        state: {
          id,
          relicSites: { site },
        },
      }) => {
        return id !== state.id && site !== null && canBeRobbed(site);
      },
    ),
  );
  if (!prey) return;
  const holder = world.findRole(prey.state.id);
  attack(holder, resident, winsUnseen(resident, holder));
}

// ---- what players do

function occupy(role: Role, kind: number): void {
  occupations.use(role);
  countDeed(role, DEED.RELIC);
  settle(role, kind);
  tellSites(role);
  tellToday(role);
}

function checkFree(role: Role): void {
  if (!isOpen(role, SystemConst.FEATURE_ID.ORE)) throw new Refusal(NOT_NOW);
  refuseFor(whyNoSite(role.state.relicSites.site !== null, occupations.left(role)));
}

export const relicSites = {
  beginner: { relicSites: { site: null, found: 0, seen: [], raids: 0 } },

  enter: tellToday,
  newDay: tellToday,
  due: { relicSiteEnds: (world, { role }) => end(world, role) },
  habits: [
    {
      timesADay: 2,
      act(resident) {
        if (!resident.state.relicSites.site) settle(resident, oneOf(KINDS) ?? 1);
      },
    },
    { timesADay: 3, act: raid },
  ],

  battles: {
    [RAID]: {
      /** The target is the holder. */
      challenge(role, { id }) {
        const { state, world } = role;
        const holder = world.findRole(id);
        const { site } = holder.state.relicSites;
        const isPrey = site !== null && !isOver(world, site) && canBeRobbed(site);
        if (!isPrey || id === state.id || holder.state.server !== state.server)
          throw new Refusal(IS_TOO_LATE);
        attacks.use(role);
        state.relicSites.raids = site.endsAt;
        tellCounts(role);
        return { id, defender: heroSide(holder) };
      },
      end(role, { id, won }) {
        const holder = role.world.findRole(id);
        const { site } = holder.state.relicSites;
        // Nobody has fought for one that was opened meanwhile.
        const counts = site?.endsAt === role.state.relicSites.raids && attack(holder, role, won);
        if (won && counts) return { gains: shareOf(site.kind, SHARE) };
        if (!won || counts) return undefined;
        const outcome = comeTooLate(role, attacks);
        tellCounts(role);
        return outcome;
      },
    },
  },

  requests: {
    [ID.CS_CARBON_RELIC_REFRESH](role) {
      role.state.relicSites.seen = othersFor(role)
        .slice(0, IN_SIGHT)
        .map(({ state: { id } }) => id);
      tellSites(role);
    },

    [ID.CS_CARBON_RELIC_REFRESH_CHOOSE](role) {
      checkFree(role);
      const { relicSites: own } = role.state;
      if (own.found) pay(role, [[JADE, searchPrice]], SOURCE_CARBON_RELIC);
      own.found = oneOf(KINDS.filter(kind => kind !== own.found)) ?? 1;
      tellCounts(role);
    },

    [ID.CS_CARBON_RELIC_OPEN](role) {
      checkFree(role);
      const { relicSites: own } = role.state;
      if (!own.found) throw new Refusal(NOT_NOW);
      const kind = own.found;
      own.found = 0;
      occupy(role, kind);
    },

    [ID.CS_CARBON_RELIC_OPEN_LINE](role, { id }) {
      const { cost } = rowOf(id);
      checkFree(role);
      pay(role, [cost], SOURCE_CARBON_RELIC);
      role.state.relicSites.found = 0;
      occupy(role, id);
    },

    [ID.CS_CARBON_RELIC_SPEED](role) {
      const { state, world } = role;
      const { site } = state.relicSites;
      if (!site || isPastHalf(site.endsAt - world.clock.now, rowOf(site.kind).occupySeconds * SECOND))
        throw new Refusal(NOT_NOW);
      pay(role, [[JADE, finishPrice]], SOURCE_CARBON_RELIC);
      site.endsAt = world.clock.now;
      tellWatchers(role);
      tellReward(role, site);
    },

    [ID.CS_CARBON_RELIC_REWARD_PREVIEW](role) {
      const { site } = role.state.relicSites;
      if (site && isOver(role.world, site)) tellReward(role, site);
    },

    [ID.CS_CARBON_RELIC_GET_REWARD](role) {
      const { relicSites: own } = role.state;
      if (!own.site || !isOver(role.world, own.site)) throw new Refusal(CANNOT_BE_CLAIMED);
      const gains = [...cargoOf(own.site), ...defenceBonus(own.site)];
      own.site = null;
      tellWatchers(role);
      // The window that asks for it has shown what has come.
      earn(role, gains, SOURCE_CARBON_RELIC);
      tellToday(role);
    },
  },
} satisfies Feature;
