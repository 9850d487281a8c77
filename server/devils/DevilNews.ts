/** What players are told of the devil, of each other and of what they may still do. */
import { ArenaConst } from '#data/const/ArenaConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE, SECOND } from '#data/const/time';
import { isOpen } from '../account/openFeatures.ts';
import { unitOf } from '../universe/MapPeople.ts';
import { playing } from '../world/people/Audience.ts';
import type { Role } from '../world/Role.ts';
import { DayCount } from '../world/time/DayCount.ts';
import { Refill } from '../world/time/Refill.ts';
import type { World } from '../world/World.ts';
import { boardOf, damageOf, SIDES, totals } from './DevilRanks.ts';
import { flagsOf } from './DevilTasks.ts';
import { bossId, devilsOf, fullHealth, hours, levelOf, settings, stateOf } from './TheDevil.ts';

/**
 * Turns the world's devil and a role's own record into the messages that its client shows.
 * bossInfo gives the part that is the same for everybody, and tellInfo adds the role's damage,
 * attacks, purchases and task flags. The refill at the end is handed tellInfo, which itself reads
 * that refill and the sales; this holds because they are read when tellInfo runs, not while the
 * module loads.
 */
const ID = ServerConst.MESSAGE_ID;
const { CLOSED, OPEN, PAUSED } = ArenaConst.DEVIL_STATE;
const { DEVIL_COMES: FEATURE } = SystemConst.FEATURE_ID;

export const hearers = (world: World): Role[] => playing(world).filter(role => isOpen(role, FEATURE));

export function bossInfo(world: World) {
  const devils = devilsOf(world);
  const [level, state] = [levelOf(devils), stateOf(world)];
  // What the countdown runs to depends on the state: nothing when closed, the end of the hours
  // when open, the next devil when paused. With 1.5 seconds to go secondsLeft is 2, and a moment
  // already past gives 0.
  const until = { [CLOSED]: 0, [OPEN]: hours.next(world).end, [PAUSED]: devils.returnsAt }[state] ?? 0;
  return {
    bossId,
    level,
    state,
    secondsLeft: Math.max(0, Math.ceil((until - world.clock.now) / SECOND)),
    hp: devils.health,
    maxHp: fullHealth(level),
    bossCount: devils.count,
  };
}

/** The best of each side, also after the event. */
const champions = (world: World) =>
  SIDES.flatMap(side => {
    const [best] = boardOf(totals, side).entries(world, 0);
    // A side without entries is left out, so the list can be shorter than SIDES.
    if (!best) return [];
    const { id, name, server } = world.findRole(best.role).state;
    return [{ side, roleId: id, serverId: server, name, value: best.score }];
  });

export function tellInfo(role: Role): void {
  const { state, world } = role;
  role.send(ID.SC_DEVIL_COMES_DATAS, {
    ...bossInfo(world),
    value: damageOf(role),
    attacksLeft: attacks.left(role),
    attacksBought: sales.bought(role),
    nextAttackTime: Math.ceil(attacks.nextAt(role) / SECOND),
    side: state.devils.side,
    taskProgress: state.devils.attacks,
    sideChampions: hours.isOn(world) ? [] : champions(world),
    taskFlagsA: flagsOf(role, 1),
    taskFlagsB: flagsOf(role, 2),
  });
}

export const MAP_OF_DEVILS = 0;
export const [ALL, MORE] = [4, 5];
export const noPost = () => 0;

/** Those who fight it as well, and the player among them. */
export function tellPeople(role: Role): void {
  const { state, world } = role;
  // The player may be among the recent ones too; taken out here and put in front below, they are
  // sent once, and first.
  const others = devilsOf(world).recent.filter(id => id !== state.id);
  const units = [state.id, ...others].map(id => unitOf(role, world.findRole(id), MAP_OF_DEVILS, noPost));
  role.send(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: ALL, units });
}

export const attacks = new Refill('devilAttacks', {
  most: settings.attacks,
  interval: 10 * MINUTE,
  tell: tellInfo,
});
export const sales = new DayCount('devilAttacks', 0, settings.buy[2]);
