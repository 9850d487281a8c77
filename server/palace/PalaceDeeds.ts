/** What comes of the deeds in the palace of silence, whoever does them: points, boxes that change hands, falls. */
import { CommonConst } from '#data/const/CommonConst';
import { MINUTE, SECOND } from '#data/const/time';
import { LOWER_FLOOR, MOST_CARRIED, UPPER_FLOOR } from '#rules/palaceFloors';
import { palaceBoxes } from '../../data/tables/arena/devilPalace.ts';
import type { ItemCount } from '../../data/tables/Tables.ts';
import { hearOf, tipCode } from '../chat/tidings.ts';
import { award } from '../shop/bag.ts';
import { draw } from '../world/Draws.ts';
import { isHere } from '../world/people/Place.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import type { World } from '../world/World.ts';
import {
  bossHealth,
  type Guest,
  goTo,
  guestOf,
  hours,
  isFree,
  MOST_BUFFS,
  palaceOf,
  scores,
  settings,
  somewhereFree,
  tellBoss,
  tellBoxes,
  tellHolders,
  tellMonsters,
  tellSelf,
  tellState,
} from './PalaceFloors.ts';

const { SOURCE_TARGET } = CommonConst.ITEM_SOURCE;

/** What the palace has to say without being asked; the client has a text for each. */
export const Remark = { CLOSED: 802, FULL: 803, NOT_RISEN: 804, NEW_BOX: 806 } as const;

/** Somebody of whom only the role is known; residents are not compared for it, as nothing of them changes. */
export const roleOf = (world: World, guest: Guest): Role => world.seeRole(guest.role) as Role;

// ---- points

const FOR_A_WIN = 30;
const FOR_A_BOX = 30;
/** For an attack on the boss, and for all of its health, divided among those who take it. */
const FOR_AN_ATTACK = 5;
const FOR_THE_BOSS = 3000;
const FOR_THE_LAST_BLOW = 100;

/** Those who have come too late with something find the palace closed. */
function score(role: Role, points: number): void {
  if (hours.isOn(role.world)) scores.add(role, points);
}

// ---- monsters and the boss

const MONSTER_IS_AWAY = 12 * SECOND;
const BOSS_IS_AWAY = 5 * MINUTE;
const [MOST_BOXES, BOXES_OF_BOSS] = [8, 6];

export const findMonster = (world: World, id: number) =>
  palaceOf(world).monsters.find(monster => monster.id === id && monster.returnsAt === 0);

/** Gives the points. */
export function beatMonster(role: Role, guest: Guest, id: number): number {
  const { world } = role;
  const monster = findMonster(world, id);
  if (!monster) return 0;
  const { points = 0 } = readRow('PUB_ZOM_MONSTER_BORN_FIG', monster.kind) ?? {};
  monster.busyUntil = 0;
  monster.returnsAt = world.clock.now + MONSTER_IS_AWAY;
  if (monster.floor === LOWER_FLOOR) guest.points += points;
  score(role, points);
  tellMonsters(world, monster.floor);
  return points;
}

/** As much as it still has. Gives the points. */
export function hurtBoss(role: Role, dealt: number): number {
  const { world } = role;
  const { boss } = palaceOf(world);
  const damage = Math.min(boss.health, Math.round(dealt));
  if (damage <= 0) return 0;
  boss.health -= damage;
  let points = FOR_AN_ATTACK + Math.round((FOR_THE_BOSS * damage) / bossHealth());
  if (boss.health === 0) {
    points += FOR_THE_LAST_BLOW;
    boss.returnsAt = world.clock.now + BOSS_IS_AWAY;
    strewBoxes(world, BOXES_OF_BOSS);
  }
  score(role, points);
  tellBoss(world);
  return points;
}

// ---- boxes

/** It must be carried so long before it can be kept. */
const CARRYING = 3 * MINUTE;

function strewBoxes(world: World, count: number): void {
  const palace = palaceOf(world);
  for (let i = 0; i < count; i++) {
    palace.lastBox++;
    palace.boxes.push({ id: palace.lastBox, ...somewhereFree(palace.boxes) });
  }
  tellBoxes(world);
}

/** Nobody knows which it is before it is picked up. */
const drawBox = (): number => draw(palaceBoxes.map(({ id, rate }) => ({ rate, reward: [[id, 1]] })))[0];

/** Whether the box was still there. */
export function takeBox(world: World, guest: Guest, id: number): boolean {
  const { boxes } = palaceOf(world);
  const place = boxes.findIndex(box => box.id === id);
  if (place < 0 || guest.boxes.length >= MOST_CARRIED) return false;
  boxes.splice(place, 1);
  guest.boxes.push({ itemId: drawBox(), expiresAt: world.clock.now + CARRYING });
  tellBoxes(world);
  tellHolders(world);
  return true;
}

/** Whoever has carried it long enough, or to the end, has it for good; outside nobody could take it from him. */
function keepBoxes(role: Role, guest: Guest, until: number): void {
  if (!guest.floor) return;
  const kept = guest.boxes.filter(({ expiresAt }) => expiresAt <= until);
  if (kept.length === 0) return;
  guest.boxes = guest.boxes.filter(({ expiresAt }) => expiresAt > until);
  if (!role.isResident) {
    const won = kept.map(({ itemId }): ItemCount => [itemId, 1]);
    award(role, won, SOURCE_TARGET);
  }
  score(role, FOR_A_BOX * kept.length);
  tellSelf(role);
  tellHolders(role.world);
}

export const keepAllBoxes = (role: Role, guest: Guest): void =>
  keepBoxes(role, guest, Number.POSITIVE_INFINITY);

// ---- falls

const UNTIL_REBORN = 40 * SECOND;
const SPARED = 60 * SECOND;

export function fall(world: World, guest: Guest): void {
  guest.reviveAt = world.clock.now + UNTIL_REBORN;
  guest.target = 0;
  tellState(world, guest);
  tellSelf(roleOf(world, guest));
}

export function revive(world: World, guest: Guest): void {
  guest.reviveAt = 0;
  guest.sparedUntil = world.clock.now + SPARED;
  guest.reborns++;
  tellState(world, guest);
  tellSelf(roleOf(world, guest));
}

/** The loser falls, and one of his boxes goes to the winner, who has to carry it from the beginning. Gives the points. */
export function defeat(winner: Role, loser: Role): number {
  const { world } = winner;
  const [one, other] = [guestOf(winner), guestOf(loser)];
  if (!one || !other?.floor || other.reviveAt) return 0;
  one.wins++;
  score(winner, FOR_A_WIN);
  const box = other.boxes.pop();
  hearOf(loser, box ? 'boxRobbery' : 'palaceFall', winner, {});
  if (box) {
    if (one.boxes.length < MOST_CARRIED) {
      one.boxes.push({ itemId: box.itemId, expiresAt: world.clock.now + CARRYING });
      tipCode(winner, Remark.NEW_BOX);
    }
    tellHolders(world);
  }
  tellSelf(winner);
  fall(world, other);
  return FOR_A_WIN;
}

/** Whoever was attacked has won: he hears what it has brought. */
export function holdOut(defender: Role, attacker: Role): void {
  const points = defeat(defender, attacker);
  if (points > 0) hearOf(defender, 'repulse', attacker, { what: '寂灭宫', credit: `积分+${points}` });
}

/** How much stronger whoever was reborn fights. */
export const spiritOf = ({ reborns }: Guest): number => 1 + 0.05 * Math.min(MOST_BUFFS, reborns);

// ---- as time passes

/** Every few seconds: the dead return, and boxes have been carried long enough. */
export function passTime(world: World): void {
  const palace = palaceOf(world);
  const { now } = world.clock;
  const back = palace.monsters.filter(({ returnsAt }) => returnsAt > 0 && returnsAt <= now);
  for (const monster of back) {
    const neighbours = palace.monsters.filter(({ floor }) => floor === monster.floor);
    Object.assign(monster, { returnsAt: 0, ...somewhereFree(neighbours) });
  }
  for (const floor of new Set(back.map(monster => monster.floor))) tellMonsters(world, floor);
  if (palace.boss.returnsAt > 0 && palace.boss.returnsAt <= now) {
    palace.boss = { health: bossHealth(), returnsAt: 0 };
    tellBoss(world);
  }
  if (palace.boxes.length < MOST_BOXES && Math.random() < 0.3) strewBoxes(world, 1);
  for (const guest of Object.values(palace.guests)) {
    if (guest.reviveAt > 0 && guest.reviveAt <= now) revive(world, guest);
    // Nobody can take a box from those who are away, so its time stands still.
    const role = roleOf(world, guest);
    if (isHere(role) && guest.boxes.some(({ expiresAt }) => expiresAt <= now)) keepBoxes(role, guest, now);
  }
}

export const firstBoxes = (world: World): void => strewBoxes(world, MOST_BOXES);

export function goUp(world: World, guest: Guest): boolean {
  if (guest.floor !== LOWER_FLOOR || guest.points < settings.needed || !isFree(world, guest)) return false;
  goTo(world, guest, UPPER_FLOOR);
  return true;
}
