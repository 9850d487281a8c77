/** Residents live through the guild battle like players: they come to the fields, attack each other and players, and fall. */
import { SECOND } from '#data/const/time';
import { UnionConst } from '#data/const/UnionConst';
import { powerOf } from '../hero/HeroRoster.ts';
import { oneOf } from '../world/Draws.ts';
import type { Feature } from '../world/Feature.ts';
import { isHere } from '../world/people/Place.ts';
import type { Role } from '../world/Role.ts';
import type { World } from '../world/World.ts';
import { guildOf } from './Unions.ts';
import {
  byLikeness,
  changeOf,
  countStay,
  fieldsOpenTo,
  hours,
  settle,
  statusOf,
  type War,
  warOn,
  warriorOf,
} from './UnionWar.ts';
import { fightOnScreen, move, tellChanges, tellOwn } from './unionBattle.ts';

const { READY } = UnionConst.BATTLE_STATUS;
const PACE = 3 * SECOND;
/** Nobody watches their fights among themselves. */
const FIGHT_TIME = 15 * SECOND;
/** Of a guild's members, those who take part. */
const EAGER = 0.7;
/** Of those who are still missing, every eighth comes at once. */
const NEWCOMERS = 8;
/** Out of so many of about their own power they choose whom they attack. */
const EQUALS = 4;
/** They leave players alone who are so many times weaker. */
const OVERWHELMING = 2;
/** So often a resident looks for a better field, and attacks a player who is there, each time that they act. */
const [RESTLESS, BOLD] = [0.3, 0.15];
/** So often somebody attacks; most of them must stand for players to fight. */
const PUGNACIOUS = 0.4;

/** Few of those who live on the server take part. */
const fighters = (world: World, { warriors }: War): Role[] =>
  Object.entries(warriors).flatMap(([id, { field }]) => (field > 0 && world.seeRole(Number(id))) || []);

const strengthOf = (role: Role) => powerOf(role) * (1 + changeOf(warriorOf(role)) / 10_000);

function goSomewhere(resident: Role, war: War): void {
  const field = oneOf(fieldsOpenTo(war, resident));
  if (field) move(resident, field);
}

/** Players find out on their screens. */
function attack(resident: Role, rival: Role, war: War): void {
  if (!rival.isResident) {
    fightOnScreen(rival, resident);
    return;
  }
  const [own, other] = [strengthOf(resident), strengthOf(rival)];
  war.fights.push({
    attacker: resident.state.id,
    defender: rival.state.id,
    won: Math.random() < own / (own + other),
    endsAt: resident.world.clock.now + FIGHT_TIME * (0.5 + Math.random()),
  });
}

function letFight(world: World, war: War, present: readonly Role[]): void {
  const ready = present.filter(({ state }) => statusOf(world, war, state.id) === READY);
  const attacker = oneOf(ready.filter(({ isResident }) => isResident));
  if (!attacker) return;
  const field = warriorOf(attacker).field;
  const rivals = ready.filter(
    role => warriorOf(role).field === field && role.state.fame.guild !== attacker.state.fame.guild,
  );
  const player = rivals.find(({ isResident }) => !isResident);
  const isBold =
    player?.state.battle.fought === null &&
    strengthOf(attacker) < OVERWHELMING * strengthOf(player) &&
    Math.random() < BOLD;
  const equals = byLikeness(
    attacker,
    rivals.filter(({ isResident }) => isResident),
  ).slice(0, EQUALS);
  const rival = isBold ? player : oneOf(equals);
  if (rival) attack(attacker, rival, war);
}

function live(world: World, server: number): void {
  const war = warOn(world, server);
  const { now } = world.clock;
  for (const fight of [...war.fights]) if (fight.endsAt <= now) settle(world, war, fight);

  for (const role of fighters(world, war)) {
    const warrior = warriorOf(role);
    // Nobody can attack those who are away, so they gain nothing either.
    if (!isHere(role)) warrior.countedAt = Math.max(now, warrior.countedAt);
    const hasGained = countStay(world, warrior);
    if (!guildOf(role)) move(role, 0);
    else if (hasGained) tellOwn(role);
  }

  const isThere = (role: Role) => (war.warriors[role.state.id]?.field ?? 0) > 0;
  const residents = world.residentsOn(server).filter(guildOf);
  const away = residents.filter(resident => !isThere(resident));
  const missing = Math.max(0, away.length - (1 - EAGER) * residents.length);
  for (let i = 0; i < missing / NEWCOMERS; i++) goSomewhere(oneOf(away) as Role, war);
  const restless = Math.random() < RESTLESS ? oneOf(residents.filter(isThere)) : undefined;
  if (restless && statusOf(world, war, restless.state.id) === READY) goSomewhere(restless, war);
  if (Math.random() < PUGNACIOUS) letFight(world, war, fighters(world, war));
  tellChanges(world, war);
}

export const unionBattleResidents = {
  regularly: [
    {
      when: hours.every(PACE),
      happens(world) {
        for (const server of world.servers) live(world, server);
      },
    },
  ],
} satisfies Feature;
