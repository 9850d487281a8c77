/** Blows against the devil, by players and residents, until it falls and the next one comes. */

import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { JADE } from '#data/const/items';
import { ServerConst } from '#data/const/ServerConst';
import { SECOND, seconds } from '#data/const/time';
import type { ItemCount } from '../../data/tables/Tables.ts';
import type { BattleKind } from '../battle/BattleKind.ts';
import { withHealth } from '../battle/BattleSides.ts';
import { begin, endEarly } from '../battle/battle.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import { risenResidents, unitOf } from '../universe/MapPeople.ts';
import { oneOf } from '../world/Draws.ts';
import { renowned } from '../world/people/Renown.ts';
import { luck } from '../world/people/UnseenFights.ts';
import { IS_BEATEN, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import { attacks, bossInfo, hearers, MAP_OF_DEVILS, MORE, noPost, tellInfo } from './DevilNews.ts';
import { bests, boardOf, sideOfRole, totals } from './DevilRanks.ts';
import {
  bossId,
  devilsOf,
  fullHealth,
  hours,
  type LogLine,
  levelOf,
  levelRow,
  sideOf,
  stateOf,
} from './TheDevil.ts';

const ID = ServerConst.MESSAGE_ID;
const { DEVIL_COMES: FIGHT } = BattleConst.BATTLE_TYPE;
/** Until the next one comes. */
const PAUSE = 20 * SECOND;
const LONGEST_LOG = 40;
const SEEN = 10;

const NOTHING: LogLine = {
  time: 0,
  level: 0,
  bossCount: 0,
  name: '',
  itemId: 0,
  itemCount: 0,
  count: 0,
  value: 0,
};

/**
 * Fills in the time, the devil's level and count, and the name; what the caller passes comes last
 * and wins. It describes the devil of this moment, so it has to be called before the next one
 * comes.
 */
function note(role: Role, about: Partial<LogLine>): LogLine {
  const { world } = role;
  const devils = devilsOf(world);
  const time = seconds(world.clock.now);
  return {
    ...NOTHING,
    time,
    level: levelOf(devils),
    bossCount: devils.count,
    name: role.state.name,
    ...about,
  };
}

const keepLine = (log: LogLine[], line: LogLine): LogLine[] => [...log, line].slice(-LONGEST_LOG);

/** For the last blow: less than an attack costs, or whoever waits for it would live on it. */
const lastBlow = (level: number): ItemCount => [JADE, 5 + level];

function strike(role: Role, dealt: number): number {
  const { state, world } = role;
  const devils = devilsOf(world);
  // Capped at what the devil has left: with 300 health, a blow of 512.4 counts as 300. So health
  // stops at 0, and the boards credit only what was really taken away.
  const damage = Math.min(devils.health, Math.round(dealt));
  const side = sideOfRole(role);
  boardOf(totals, side).add(role, damage);
  const best = boardOf(bests, side);
  if (damage > best.scoreOf(role)) best.set(role, damage);
  devils.health -= damage;
  const hasCome = !devils.recent.includes(state.id);
  // Keeps the last ten who struck, without duplicates. Somebody already listed keeps his place,
  // and the others aren't sent his figure again.
  if (hasCome) devils.recent = [...devils.recent, state.id].slice(-SEEN);
  // The news of a fall goes out from there, so the usual update is sent only while the devil
  // stands.
  if (devils.health <= 0) fall(role);
  else
    for (const one of hearers(world)) {
      one.send(ID.SC_DEVIL_COMES_BOSSINFO, bossInfo(world));
      if (hasCome && one.state.devils.side && one !== role)
        one.send(ID.SC_UNIVERSE_PLAYER_UPDATE, {
          type: MORE,
          units: [unitOf(one, role, MAP_OF_DEVILS, noPost)],
        });
    }
  return damage;
}

/** Others who fight it see it fall at once, whoever has struck the last blow at the end of the fight. */
function fall(killer: Role): void {
  const { world } = killer;
  const devils = devilsOf(world);
  const [itemId, itemCount] = lastBlow(levelOf(devils));
  const line = note(killer, { itemId, itemCount });
  devils.log = keepLine(devils.log, line);
  // Set before the loop, so that what players are told next already counts with the pause. It also
  // marks the return as pending, which comeBack checks.
  devils.returnsAt = world.clock.now + PAUSE;
  world.agenda.add('devilReturns', devils.returnsAt, {});
  for (const role of hearers(world)) {
    role.send(ID.SC_DEVIL_COMES_LOGS, { logA: [line], logB: [] });
    if (role !== killer) {
      // The screen of a slow phone may still show a fight that is long over.
      endEarly(role, FIGHT);
      role.send(ID.SC_DEVIL_COMES_BOSSINFO, bossInfo(world));
    }
    tellInfo(role);
  }
}

export function comeBack(world: World): void {
  const devils = devilsOf(world);
  // Without a pending return nothing happens, so a repeated call can't skip a devil. The mark is
  // cleared even outside the hours, when no new devil is set up here.
  if (!devils.returnsAt) return;
  devils.returnsAt = 0;
  if (!hours.isOn(world)) return;
  devils.count++;
  devils.health = fullHealth(levelOf(devils));
  for (const role of hearers(world)) tellInfo(role);
}

const LONGEST_FIGHT = 40;

export function attack(role: Role, id: number): void {
  const { state, world } = role;
  if (id !== bossId || stateOf(world) !== ArenaConst.DEVIL_STATE.OPEN || !state.devils.side)
    throw new Refusal(IS_BEATEN);
  // Used only after the checks above, so a refused attack isn't counted.
  attacks.use(role);
  const devils = devilsOf(world);
  const level = levelOf(devils);
  const side = sideOf(level);
  const monster = side.waves[0]?.heros[0]?.id ?? 0;
  // The devil starts with the health that earlier blows have left it, so all fights wear down the
  // same one.
  const defender = withHealth(side, { [monster]: devils.health });
  const { defender: rest } = begin(role, { type: FIGHT, id, defender, timeLimit: LONGEST_FIGHT });
  // Begin already returns how the fight ends. From 1,000 health, a survivor with 350 means 650
  // dealt; no survivor means the full 1,000.
  const dealt = devils.health - (rest.survivors[0]?.health ?? 0);
  // Written before strike, which may fell the devil. The end of the battle reads this line back as
  // the last one in the player's log.
  const line = note(role, { count: devils.count, value: dealt });
  state.devils.attacks++;
  state.devils.log = keepLine(state.devils.log, line);
  role.send(ID.SC_DEVIL_COMES_LOGS, { logA: [], logB: [line] });
  strike(role, dealt);
  tellInfo(role);
}

export const battles: BattleKind = {
  end({ state }, { defender: { survivors } }) {
    // The level comes from the logged blow, not from the devil, since another may have come by the
    // time the fight ends. No survivors means that this blow felled it and earns the extra reward.
    const last = state.devils.log.at(-1);
    const level = last?.level ?? 1;
    const gains = readRow('DROP_FIG', levelRow(level)?.rewardId ?? 0)?.rewards ?? [];
    const extraRewards = survivors.length === 0 ? [lastBlow(level)] : [];
    return { won: true, gains, extraRewards, extraValues: [last?.value ?? 0] };
  },
};

/** Of all servers together. */
export const STRIKES = 3 * SECOND;
/** Nobody watches them, so their fights need no battle: about what players of their power do. */
const DAMAGE_OF_POWER = 1;

export function strikeAsResident(world: World): void {
  const resident = oneOf(renowned(risenResidents(world)));
  if (!resident || stateOf(world) !== ArenaConst.DEVIL_STATE.OPEN) return;
  // Goes the same way as a player's blow, so it counts on the boards and may be the last one.
  strike(resident, powerOf(resident) * DAMAGE_OF_POWER * luck());
}
