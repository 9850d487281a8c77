/** The line-up tower: how far everybody has come on each of its maps, which are open on some days only. */
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { CommonConst } from '#data/const/CommonConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { weekdayOf } from '#data/const/time';
import { lineupLevelOf, lineupTarget } from '#rules/lineupLevels';
import { isOpen } from '../account/openFeatures.ts';
import type { BattleKind } from '../battle/BattleKind.ts';
import { monsterSide } from '../battle/BattleSides.ts';
import { begin } from '../battle/battle.ts';
import { award } from '../shop/bag.ts';
import { Board } from '../world/Board.ts';
import type { Feature } from '../world/Feature.ts';
import { looksOf } from '../world/people/People.ts';
import { CANNOT_BE_FOUGHT, checkClaim, NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readParameter, readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';

/**
 * Adds the tower to what is saved for each player. A map without an entry counts as not begun.
 */
declare module '../world/Role.ts' {
  interface RoleParts {
    /** By map: the levels that were passed, and those whose reward for coming so far was taken. */
    lineupTower: { passed: Record<number, number>; claimed: Record<number, number[]> };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { LINEUP_TOWER } = BattleConst.BATTLE_TYPE;
const { SOURCE_TOWER_DROP, SOURCE_TARGET_REWARD } = CommonConst.ITEM_SOURCE;
const ON_TOP = 3;
const ON_BOARD = 50;

/**
 * The days of map 1 stand at index 0, so the map number is lowered by one below. A map without
 * days is not open on any.
 */
const daysOf = readParameter(PARAMETER.LINEUP_TOWER_DAYS);
const [sweepsADay = 0] = readParameter(PARAMETER.LINEUP_TOWER_SWEEPS);

/**
 * Each map has its own counter for sweeps and its own board. The map number in their names keeps
 * them apart.
 */
const maps = Object.values(CarbonConst.LINEUP_MAP).map(map => ({
  map,
  days: (daysOf[map - 1] ?? []) as readonly number[],
  sweeps: new DayCount(`lineupTower${map}`, sweepsADay),
  board: new Board(`lineupTower${map}`, { grows: true, scoreOf: resident => passedOf(resident, map) }),
}));
type Realm = (typeof maps)[number];

/**
 * The number of the highest level passed. As levels are climbed one by one, all below it were
 * passed too.
 */
const passedOf = ({ state }: Role, map: number): number => state.lineupTower.passed[map] ?? 0;
/**
 * Rows are keyed by map and level, such as 2_7. A level beyond the last has no row, which callers
 * take as the end of the map.
 */
const levelRow = (map: number, level: number) => readRow('SECRET_REALM_FIG', `${map}_${level}`);

/**
 * Refuses unknown maps and players without the feature, but does not ask for the day. So the
 * state, the ranking and rewards can still be had on days when the map is closed.
 */
function findMap(role: Role, wanted: number): Realm {
  const realm = maps.find(({ map }) => map === wanted);
  if (!realm || !isOpen(role, SystemConst.FEATURE_ID.LINEUP_TOWER)) throw new Refusal(NOT_NOW);
  return realm;
}

/**
 * The remainder turns a weekday of 7 into 0 and leaves 1 to 6 as they are, so the list has to name
 * that day as 0.
 */
const isOpenToday = ({ world }: Role, { days }: Realm): boolean =>
  days.includes(weekdayOf(world.clock.now) % 7);

// ---- what the client is told

const climbersOf = ({ world, state }: Role, { board }: Realm, most: number) =>
  board
    .entries(world, state.server)
    .slice(0, most)
    .map(({ role, score: value }) => {
      // The board gives ids and scores, so names and looks are read from the role at this moment
      // and follow later changes.
      const climber = world.findRole(role);
      const { figureClass, figureKind, head: headId } = looksOf(climber);
      return { roleId: role, name: climber.state.name, value, headId, figureKind, figureClass };
    });

/**
 * Sends one map with its first three climbers. The longer list of up to 50 goes out on request.
 */
function tellMap(role: Role, realm: Realm): void {
  const { map, sweeps } = realm;
  role.send(ID.SC_LINEUP_TOWER_INFO, {
    mapType: map,
    isOpen: isOpenToday(role, realm) ? 1 : 0,
    passed: passedOf(role, map),
    sweepsLeft: sweeps.left(role),
    top: climbersOf(role, realm, ON_TOP),
    claimed: role.state.lineupTower.claimed[map] ?? [],
  });
}

/**
 * Says nothing while the feature is closed. It runs again when the feature opens, and then the
 * client gets the maps for the first time.
 */
function tellMaps(role: Role): void {
  if (isOpen(role, SystemConst.FEATURE_ID.LINEUP_TOWER)) for (const realm of maps) tellMap(role, realm);
}

// ---- the climb

function pass(role: Role, { map, board }: Realm, level: number): void {
  // State and board are changed together: fights and sweeps go by the state, rankings by the
  // board.
  role.state.lineupTower.passed[map] = level;
  board.set(role, level);
}

const climb: BattleKind = {
  end(role, { id, won }) {
    // Undoes lineupTarget, with which fightNext packs map and level into one id.
    const { map, level } = lineupLevelOf(id);
    const realm = maps.find(one => one.map === map);
    const row = levelRow(map, level);
    // Only the level right after the last one passed counts. With 12 passed a victory at 13 is
    // taken, and if the same result came again, it would meet 13 passed and bring nothing.
    if (!won || !realm || !row || level !== passedOf(role, map) + 1) return;
    pass(role, realm, level);
    tellMap(role, realm);
    return { gains: row.clearRewards };
  },
};

/**
 * The level is worked out here and not taken from the request, so none can be skipped.
 */
function fightNext(role: Role, { map }: Realm): void {
  const level = passedOf(role, map) + 1;
  const row = levelRow(map, level);
  // Above the last level there is no row, and the map is finished.
  if (!row) throw new Refusal(CANNOT_BE_FOUGHT);
  const defender = monsterSide(row.group, row.strength);
  begin(role, { type: LINEUP_TOWER, id: lineupTarget(map, level), defender });
}

function sweepLast(role: Role, realm: Realm): void {
  // Sweeps the last level that was passed, not the next one, and is refused where no row exists
  // for it.
  const row = levelRow(realm.map, passedOf(role, realm.map));
  if (!row) throw new Refusal(NOT_NOW);
  // The sweep is used before anything is given, so an exception here leaves the player without
  // rewards and without loss.
  realm.sweeps.use(role);
  award(role, row.sweepRewards, SOURCE_TOWER_DROP);
  tellMap(role, realm);
}

/** Residents are about as far as players of their level, and go on slowly. */
const reachAt = (level: number) => Math.max(0, Math.min(38, Math.floor((level - 55) / 3)));

function climbOn(resident: Role): void {
  const open = maps.filter(realm => isOpenToday(resident, realm));
  // With no map open today the index is 0 in an empty list, so realm is undefined and the resident
  // rests.
  const realm = open[Math.floor(open.length * Math.random())];
  if (!realm) return;
  const next = passedOf(resident, realm.map) + 1;
  // A resident may get two levels beyond what his own level suggests. At level 85 reachAt gives
  // (85 - 55) / 3 = 10, so he climbs up to 12 and then stops until his level rises.
  if (next <= reachAt(resident.state.player.level) + 2) pass(resident, realm, next);
}

export const lineupTower = {
  beginner: { lineupTower: { passed: {}, claimed: {} } },
  veteran: { lineupTower: { passed: { 1: 12, 2: 7 }, claimed: { 1: [5] } } },
  // Gives a player who starts at some level a matching climb: level 85 has passed 10, 9 and 10
  // levels on the three maps.
  grown: level => {
    const reach = reachAt(level);
    return { lineupTower: { passed: { 1: reach, 2: Math.max(0, reach - 1), 3: reach }, claimed: {} } };
  },

  enter(role) {
    // Brings a board up to what the state says. Levels that were set with the starting state, as
    // for a veteran, have not gone through pass and would be missing there.
    for (const { map, board } of maps)
      if (board.scoreOf(role) < passedOf(role, map)) board.set(role, passedOf(role, map));
    tellMaps(role);
  },
  opened: { [SystemConst.FEATURE_ID.LINEUP_TOWER]: tellMaps },
  newDay: tellMaps,
  habits: [{ timesADay: 0.5, act: climbOn }],
  battles: { [LINEUP_TOWER]: climb },

  requests: {
    [ID.CS_GET_LINEUP_TOWER_INFO]: (role, { mapType }) => tellMap(role, findMap(role, mapType)),
    [ID.CS_GET_LINEUP_TOWER_RANK](role, { mapType }) {
      const list = climbersOf(role, findMap(role, mapType), ON_BOARD);
      role.send(ID.SC_LINEUP_TOWER_RANK_INFO, { list });
    },
    [ID.CS_LINEUP_TOWER_BATTLE](role, { opType, mapType }) {
      const realm = findMap(role, mapType);
      // The day matters for fights and sweeps alike, so it is checked before the two part.
      if (!isOpenToday(role, realm)) throw new Refusal(NOT_NOW);
      if (opType === CarbonConst.LINEUP_TOWER_ACT.SWEEP) sweepLast(role, realm);
      else fightNext(role, realm);
    },
    // What the request calls mapId is the level whose reward is wanted.
    [ID.CS_GET_LINEUP_TOWER_RWEARD](role, { mapType, mapId: level }) {
      const realm = findMap(role, mapType);
      const { claimed } = role.state.lineupTower;
      const taken = claimed[mapType] ?? [];
      const { goalRewards } = levelRow(mapType, level) ?? {};
      // A level without goal rewards, one not yet passed and one already taken are all turned down
      // here, so the award below has something to give.
      checkClaim(goalRewards && level <= passedOf(role, mapType), taken.includes(level));
      // Written before the award, as a new list, because a map without claims has none to add to.
      claimed[mapType] = [...taken, level];
      award(role, goalRewards, SOURCE_TARGET_REWARD);
      tellMap(role, realm);
    },
  },
} satisfies Feature;
