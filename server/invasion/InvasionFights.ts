/** Whom players fight in the invasion: the guardians of the cores, people of other centres, and what lives there. */
import { ArenaConst } from '#data/const/ArenaConst';
import { BattleConst } from '#data/const/BattleConst';
import { HeroConst } from '#data/const/HeroConst';
import { WAR_MERIT } from '#data/const/items';
import { SECOND } from '#data/const/time';
import {
  BY_POSTS,
  CORE_HEALTH,
  FOR_GUARDS,
  FOR_NEWCOMERS,
  guardianOf,
} from '../../data/tables/arena/invasion.ts';
import { monsterStrengthAt } from '../../data/tables/fuben/campaign.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import type { BattleKinds, BattleSide } from '../battle/BattleKind.ts';
import { heroSide, monsterSide, strengthened, withHealth } from '../battle/BattleSides.ts';
import { begin, isInBattle } from '../battle/battle.ts';
import { Answer, Denial } from '../universe/MapDenial.ts';
import { postsOfCentre } from '../universe/MapInfo.ts';
import { NOT_NOW, Refusal } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';
import type { World } from '../world/World.ts';
import {
  type Fighter,
  fieldOf,
  fighterOf,
  fightersAt,
  hours,
  isFree,
  isInvader,
  isWounded,
  localsOn,
  ownCentre,
  PLANES,
  roleOf,
  tellStates,
} from './InvasionField.ts';
import { Buff, buffsOf, decide, strikeCore, tellPosition } from './InvasionOutcome.ts';
import { credit } from './InvasionRanks.ts';

/**
 * Checks an attack in the invasion, builds both sides and hands them to begin, which already
 * returns how the battle ends. A blow to a core counts at once, while a duel is kept in the
 * attacker's state until endDuel settles it, called by the battle's end or later with what the
 * agenda has stored. The end handlers free the fighter and name his gains. Between these steps,
 * busyUntil on the fighters and the role's invasion state carry what is still open.
 */
declare module '../world/time/Agenda.ts' {
  interface Dues {
    /** Of the invasion: a fight is over whose end the player has not waited for. */
    duelEnds: { role: number; key: number; won: boolean };
  }
}

const { ALIEN_INVASION, ALIEN_PLANES } = BattleConst.BATTLE_TYPE;
const { ATT_M, ATT_P, HP } = HeroConst.ATTR;
const merit = (count: number): readonly ItemCount[] => [[WAR_MERIT, count]];

const { CORE, FIGHTER, INVADER, MONSTER } = ArenaConst.MAP_ACT;
const OF_INVASION: readonly number[] = [CORE, INVADER, MONSTER, FIGHTER];
export const isOfInvasion = (operation: number): boolean => OF_INVASION.includes(operation);

const hunts = new DayCount('invasionHunts', 10);

// ---- sides

/** With buffs, and as weary as former fights have left it. Whoever is on a map of the own centre guards it, too. */
function sideOf(role: Role, own: Fighter | undefined, againstCore = false): BattleSide {
  const side = heroSide(role);
  // Somebody without an entry counts as a defender of full life, so buffsOf gives him the buffs of
  // the own centre.
  const fighter = own ?? { centre: ownCentre(role), life: 100 };
  const buffs = buffsOf(role, fighter);
  const has = (buff: number) => Number(buffs.includes(buff));
  const posts = postsOfCentre(role.world, ownCentre(role));
  const byPosts = (has(Buff.POSTS) * Math.min(BY_POSTS.most, BY_POSTS.each * posts)) / 100;
  // Bonuses are added, not multiplied: an invader with LONE_ARMY and BREAKER but no VANGUARD
  // strikes a core with 1 + 0.08 + 0.15 = 1.23 of his attack.
  const both = 1 + byPosts + 0.08 * has(Buff.LONE_ARMY);
  const byComing = (has(Buff.VANGUARD) * FOR_NEWCOMERS) / 100;
  const attack = both + byComing + 0.15 * Number(againstCore) * has(Buff.BREAKER);
  // Weariness lowers health but not attack: with LONE_ARMY and 70 per cent of life left, 1.08 *
  // 0.7 = 0.756 of the health remains.
  const health = (both + (has(Buff.WALL) * FOR_GUARDS) / 100) * (fighter.life / 100);
  return strengthened(strengthened(side, attack, [ATT_P, ATT_M]), health, [HP]);
}

// ---- cores

const CORE_FIGHT = 40;
const CORE_PAUSE = 30 * SECOND;

function attackCore(role: Role, own: Fighter, id: number): void {
  const { state, world } = role;
  const { invasion } = state;
  const { now } = world.clock;
  if (!isInvader(role, own) || own.mapId !== PLANES) throw new Denial(Answer.NOT_ALLOWED);
  // The id names the centre that owns the core, but the core must still be held where the attacker
  // stands. Once carried off elsewhere, it is gone for him.
  const core = fieldOf(world).cores.find(({ at, centre }) => centre === id && at === own.centre);
  if (!core) throw new Denial(Answer.GONE);
  if (invasion.coreAt > now) throw new Denial(Answer.CORE_PAUSE, Math.ceil((invasion.coreAt - now) / SECOND));
  const guardian = guardianOf(id);
  // The guardian starts with what earlier attacks have left of the core, so damage adds up from
  // one attacker to the next.
  const defender = withHealth(monsterSide(guardian, 1), { [guardian]: core.health });
  const attacker = sideOf(role, own, true);
  const plan = { type: ALIEN_PLANES, id, attacker, defender, timeLimit: CORE_FIGHT };
  const { defender: rest, time } = begin(role, plan);
  own.busyUntil = now + time;
  // The pause runs from the end of the battle: after a fight of 25 seconds, the next attack is
  // possible 55 seconds after this one began.
  invasion.coreAt = own.busyUntil + CORE_PAUSE;
  invasion.isFresh = false;
  invasion.stay.cores++;
  // No survivor means that all the remaining health was taken. This must be worked out before
  // strikeCore, which lowers the core's health and fills it up again when the core breaks.
  invasion.struck = core.health - (rest.survivors[0]?.health ?? 0);
  strikeCore(role, core, invasion.struck);
  tellStates(world, [own]);
}

// ---- people

/** Of another centre, on the same map, and neither fighting nor wounded. */
function findFoe(role: Role, own: Fighter | undefined, id: number): Role {
  const { state, world } = role;
  const place = own ?? { centre: ownCentre(role), mapId: state.worldMap.mapId };
  // Those who take part are looked for first, then the locals on the same map, who have no wounds
  // or busy time to check.
  const fighter = fightersAt(world, place.centre, place.mapId).find(other => other.role === id);
  const foe = fighter ? roleOf(world, id) : localsOn(world, place).find(local => local.state.id === id);
  if (!foe || (fighter && isWounded(world, fighter))) throw new Denial(Answer.GONE);
  if (ownCentre(foe) === ownCentre(role)) throw new Denial(Answer.OWN_CAMP);
  if (isInBattle(foe) || (fighter && !isFree(world, fighter))) throw new Denial(Answer.BUSY);
  return foe;
}

/** Until then a player has seen the end, or has left before it. */
const UNTIL_SEEN = 30 * SECOND;

function duel(role: Role, own: Fighter | undefined, id: number): void {
  const { state, world } = role;
  const foe = findFoe(role, own, id);
  const other = fighterOf(foe);
  const attacker = sideOf(role, own);
  const defender = sideOf(foe, other);
  const { key, time, won } = begin(role, { type: ALIEN_INVASION, id, attacker, defender });
  const until = world.clock.now + time;
  const fighters = [own, other].flatMap(fighter => fighter ?? []);
  // Both are marked before tellStates, so that viewers see them in battle. The mark lapses by
  // itself when the clock reaches it.
  for (const fighter of fighters) fighter.busyUntil = until;
  state.invasion.isFresh = false;
  state.invasion.duel = { key, target: id };
  // If the player never reports the end, this settles the duel. A battle of 20 seconds falls due
  // after 50.
  world.agenda.add('duelEnds', until + UNTIL_SEEN, { role: state.id, key, won });
  tellStates(world, fighters);
}

/** Once, whether or not the player has waited for the end. */
export function endDuel(
  world: World,
  { key, role: id, won }: { role: number; key: number; won: boolean },
): void {
  const role = roleOf(world, id);
  const { invasion } = role.state;
  // Of the two calls for one duel, the later finds null or another key and does nothing, so wounds
  // and merits are not counted twice.
  if (invasion.duel?.key !== key) return;
  const foe = roleOf(world, invasion.duel.target);
  invasion.duel = null;
  decide(role, foe, won);
}

function hunt(role: Role, own: Fighter, id: number): void {
  const row = readRow('CROSS_INVADE_MONSTER_FIG', id);
  if (!row || row.mapId !== own.mapId || !isInvader(role, own)) throw new Denial(Answer.GONE);
  // Checked after the target, so that a monster that is not there uses up no hunt.
  if (hunts.left(role) === 0) throw new Denial(Answer.NONE_LEFT);
  hunts.use(role);
  const defender = monsterSide(row.battleId, 0.8 * monsterStrengthAt(role.state.campaign.stage));
  begin(role, { type: ALIEN_INVASION, id, attacker: sideOf(role, own), defender });
  role.state.invasion.isFresh = false;
}

/** An operation on a map. */
export function fightInInvasion(role: Role, operation: number, id: number): void {
  const { world } = role;
  // A second tap begins no second fight.
  if (!hours.isOn(world) || isInBattle(role)) throw new Refusal(NOT_NOW);
  const own = fighterOf(role);
  if (own && isWounded(world, own)) throw new Denial(Answer.NOT_ALLOWED);
  // A duel is open even to those without an entry, who defend their own centre from the map they
  // are on. Cores and monsters need one.
  if (operation === INVADER || operation === FIGHTER) duel(role, own, id);
  else if (!own) throw new Denial(Answer.NOT_ALLOWED);
  else if (operation === CORE) attackCore(role, own, id);
  else hunt(role, own, id);
}

/** He has seen the end: others can attack him again, and he reads what he has gained. */
function comeBack(role: Role): void {
  const own = fighterOf(role);
  if (!own) return;
  // Without this, he would stay busy until the reckoned time even if he has left the battle
  // earlier.
  own.busyUntil = 0;
  tellStates(role.world, [own]);
  if (isInvader(role, own) && own.mapId) tellPosition(role);
}

export const battles: BattleKinds = {
  /** The blow has counted as the fight began. */
  [ALIEN_PLANES]: {
    end(role) {
      comeBack(role);
      const { struck: damage } = role.state.invasion;
      // Half of a core's health brings 20 + 200 = 220, and a blow without damage still 20.
      const gains = merit(20 + Math.round((400 * damage) / CORE_HEALTH));
      return { won: true, gains, extraValues: [damage] };
    },
  },
  [ALIEN_INVASION]: {
    end(role, { id, key, won }) {
      // Duels and hunts share one battle type; an id with a row in the monster table marks a hunt.
      const monster = readRow('CROSS_INVADE_MONSTER_FIG', id);
      if (!monster) endDuel(role.world, { role: role.state.id, key, won });
      else if (won && hours.isOn(role.world)) credit(role, 'hunt', 5);
      // Comes after endDuel, so that the state sent out already holds the new wound or the lost
      // life.
      comeBack(role);
      // A won hunt pays the monster's rewards, a won duel 30 merits, and a defeat nothing.
      return { gains: won ? (monster?.rewards ?? merit(30)) : [] };
    },
  },
};
