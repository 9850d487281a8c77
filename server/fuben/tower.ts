/** The tower of trials: how far everybody has climbed, and who holds the records of its floors on each server. */

import { BattleConst } from '#data/const/BattleConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { tables } from '../../data/tables/fuben/tower.ts';
import { mayEarnLook } from '../account/EarnedLooks.ts';
import { isOpen } from '../account/openFeatures.ts';
import { countDeed } from '../activity/deeds.ts';
import type { BattleKind } from '../battle/BattleKind.ts';
import { heroSide, monsterSide } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { comeTooLate } from '../battle/ComeTooLate.ts';
import { sendMail } from '../chat/mail.ts';
import { hearOf } from '../chat/tidings.ts';
import type { Feature } from '../world/Feature.ts';
import { fullName } from '../world/people/People.ts';
import { winsUnseen } from '../world/people/UnseenFights.ts';
import { CANNOT_BE_FOUGHT, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { daily } from '../world/time/Recurrence.ts';
import type { World } from '../world/World.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** The highest floor that the role has won; 0 at first. */
    tower: { floor: number };
  }
}

/** Floor to the role that holds its record. */
type Holders = Record<number, number>;

/**
 * Optional because nothing is stored until holdersOn is first called; read it through that
 * function, which fills the gaps.
 */
declare module '../world/World.ts' {
  interface WorldState {
    /** By server. */
    towerHolders?: Record<number, Holders>;
  }
}

const ID = ServerConst.MESSAGE_ID;
const { Tower, Tower_Owner } = BattleConst.BATTLE_TYPE;

/** The highest first. */
const RECORD_FLOORS = Object.entries(tables.TOWER_FIG)
  .flatMap(([floor, { recordFlag }]) => (recordFlag ? Number(floor) : []))
  .reverse();

/** Seconds of the day. */
const [PAID_AT = 0] = readParameter(PARAMETER.TOWER_PAID_AT);

/** Residents are about as far as players of their strength; nobody has seen the top yet. */
const floorAt = (level: number) => Math.max(0, Math.min(98, Math.floor(0.667 * level - 15)));

// ---- the records

/** At first, the best residents hold those that they can reach. */
function firstHolders(world: World, server: number): Holders {
  // The furthest climber comes first, to match RECORD_FLOORS, which runs downwards as well.
  const climbers = world.residentsOn(server).sort((a, b) => b.state.tower.floor - a.state.tower.floor);
  const holders: Holders = {};
  // One pass serves both descending lists. With records at 90, 80 and 70 and climbers at 85 and
  // 83, floor 90 stays vacant, 80 goes to the first climber and 70 to the second.
  for (const floor of RECORD_FLOORS) {
    const [best] = climbers;
    // A climber who falls short of this floor is not dropped: he stays first in line for the next
    // lower one.
    if (!best || best.state.tower.floor < floor) continue;
    holders[floor] = best.state.id;
    climbers.shift();
  }
  return holders;
}

function holdersOn(world: World, server: number): Holders {
  world.state.towerHolders ??= {};
  const all = world.state.towerHolders;
  // Worked out once for a server and then kept. takeRecord changes the returned object itself, so
  // it must stay the stored one and not become a copy.
  all[server] ??= firstHolders(world, server);
  return all[server];
}

/** The floor whose record the role holds; 0 for none. */
export function heldFloor({ state, world }: Role): number {
  // A search by value, which relies on takeRecord leaving a role at most one floor. Keys come back
  // as strings, hence the Number below.
  const held = Object.entries(holdersOn(world, state.server)).find(([, holder]) => holder === state.id);
  return Number(held?.[0] ?? 0);
}

/** Nobody holds two. */
function takeRecord(role: Role, floor: number): void {
  const { state, world } = role;
  const holders = holdersOn(world, state.server);
  // Read before the entry is overwritten, or the loser could not be told.
  const loser = holders[floor];
  // Must come before the new entry is set: a role without a record would otherwise be found at the
  // new floor and lose it at once. Its former floor falls vacant. With none held the key is 0, and
  // deleting an absent key does nothing.
  delete holders[heldFloor(role)];
  holders[floor] = state.id;
  tellHeld(role);
  role.send(ID.SC_CARBON_TOWER_GET_BOSS_REWARD, { lost: 0 });
  if (loser === undefined) return;
  const other = world.findRole(loser);
  hearOf(other, 'towerFloor', role, { what: String(floor) });
  tellHeld(other);
  other.send(ID.SC_CARBON_TOWER_GET_BOSS_REWARD, { lost: floor });
}

/** A resident wants the next record above its own. */
function aspire(resident: Role): void {
  const { state, world } = resident;
  const own = heldFloor(resident);
  // The list descends, so findLast yields the lowest record that qualifies. With records at 90, 80
  // and 70, an own record of 70 and 85 floors climbed, that is 80.
  const floor = RECORD_FLOORS.findLast(record => record > own && record <= state.tower.floor);
  if (!floor) return;
  const holder = holdersOn(world, state.server)[floor];
  const isBeaten = !holder || winsUnseen(resident, world.findRole(holder));
  if (isBeaten) takeRecord(resident, floor);
}

function payHolders(world: World): void {
  for (const role of world.players) {
    const floor = heldFloor(role);
    if (floor === 0) continue;
    const reward = readRow('DROP_FIG', readRow('TOWER_FIG', floor)?.recordRewardId ?? 0);
    sendMail(role, '塔主奖励', `您今日镇守镇妖塔第${floor}层，特奉上奖励，请查收。`, reward?.rewards);
  }
}

// ---- what the client is told

function tellFloor(role: Role): void {
  const { floor } = role.state.tower;
  role.send(ID.SC_DUP_INFO_LIST, {
    battleType: Tower,
    entries: [{ entryId: floor, progress: 0 }],
    finished: !readRow('TOWER_FIG', floor + 1),
  });
}

const tellHeld = (role: Role): void => role.send(ID.SC_CARBON_TOWER_DATA_UPDATE, { floor: heldFloor(role) });

/**
 * Fills in for a holder, so that a vacant floor is sent with the same fields as a held one.
 */
const NOBODY = { roleId: 0, name: '', faceModelId: 0, figureKind: 0, figureClass: 0, lookPartId: 0 };

function tellRecords(role: Role): void {
  const { world } = role;
  const holders = holdersOn(world, role.state.server);
  const records = RECORD_FLOORS.map(floor => {
    const holder = holders[floor];
    if (!holder) return { floor, ...NOBODY };
    const champion = world.findRole(holder);
    const { id, sex, camp, looks } = champion.state;
    return {
      floor,
      roleId: id,
      name: fullName(champion),
      figureKind: sex,
      figureClass: camp,
      faceModelId: looks.worn[6] ?? 0,
      lookPartId: looks.worn[7] ?? 0,
    };
  });
  role.send(ID.SC_CARBON_TOWER_DATA, { records });
}

// ---- battles

const climb: BattleKind = {
  challenge(role, { id }) {
    const row = readRow('TOWER_FIG', id);
    // Floors are won strictly in order: with 12 won, 13 can be challenged, while 12 and 14 are
    // refused.
    if (!row || id !== role.state.tower.floor + 1 || !isOpen(role, SystemConst.FEATURE_ID.TOWER))
      throw new Refusal(CANNOT_BE_FOUGHT);
    return { bossFlag: id % 5 === 0 ? 1 : 0, defender: monsterSide(row.group, row.strength) };
  },

  /** Whoever comes first to a floor with a record holds it. */
  end(role, { id, won }) {
    // Counted before the result is looked at, so a lost battle is a deed, too.
    countDeed(role, DEED.TOWER);
    const row = readRow('TOWER_FIG', id);
    const { tower } = role.state;
    // The order is checked again, since the floor may have risen after the challenge: a second
    // victory on 13 finds 14 due and brings nothing.
    if (!won || !row || id !== tower.floor + 1) return;
    tower.floor = id;
    mayEarnLook(role);
    // A held record stays with its holder here; it changes hands through Tower_Owner battles or
    // aspire.
    if (row.recordFlag && !holdersOn(role.world, role.state.server)[id]) takeRecord(role, id);
    tellFloor(role);
    return { gains: readRow('DROP_FIG', row.clearRewardId)?.rewards ?? [] };
  },
};

export const tower = {
  beginner: { tower: { floor: 0 } },
  veteran: { tower: { floor: 73 } },
  // Level 100 gives 51.7, thus floor 51; level 20 would fall below zero and gives 0; from level
  // 170 on the cap of 98 holds.
  grown: level => ({ tower: { floor: floorAt(level) } }),

  enter(role) {
    tellFloor(role);
    tellHeld(role);
  },

  regularly: [{ when: daily(`0:0:${PAID_AT}`), happens: payHolders }],
  habits: [{ timesADay: 0.5, act: aspire }],

  battles: {
    [Tower]: climb,
    [Tower_Owner]: {
      /** Whoever has taken the record meanwhile keeps it: nobody has fought him. */
      end(role, { id, rival, won }) {
        const holder = holdersOn(role.world, role.state.server)[id];
        if (!won) return undefined;
        // Somebody other than the beaten rival holds the floor by now. If it has fallen vacant
        // instead, the winner still gets it below.
        if (holder && holder !== rival) return comeTooLate(role);
        takeRecord(role, id);
        return undefined;
      },
    },
  },

  requests: {
    [ID.CS_CARBON_TOWER_RANK]: tellRecords,

    /** Without a holder, the record is had for the asking. */
    [ID.CS_CARBON_TOWER_CHALLENGE](role, { challengePos: floor }) {
      const { state, world } = role;
      const holder = holdersOn(world, state.server)[floor];
      // The floor comes from the client: it must be a record floor, already won by the role and
      // not held by it. Without the first test, takeRecord could store a holder for a floor that
      // has no record.
      if (!RECORD_FLOORS.includes(floor) || floor > state.tower.floor || holder === state.id)
        throw new Refusal(CANNOT_BE_FOUGHT);
      if (holder) begin(role, { type: Tower_Owner, id: floor, defender: heroSide(world.findRole(holder)) });
      else takeRecord(role, floor);
      // Counted for a fight as well as for a vacant floor, whatever comes of the battle, which is
      // why the end of Tower_Owner does not count it.
      countDeed(role, DEED.TOWER);
    },
  },
} satisfies Feature;
