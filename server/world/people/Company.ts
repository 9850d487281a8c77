/** Residents come wherever players look for others, also when a server has just opened, and make room for players. */
import { shuffled } from '../Draws.ts';
import type { Role } from '../Role.ts';
import type { World } from '../World.ts';

/** In any order. */
export const residentsWho = (world: World, server: number, areFree: (resident: Role) => boolean): Role[] =>
  shuffled(world.residentsOn(server).filter(areFree));

/** So many who are free come, but no more than half of them: the others have other things to do. */
export function bringResidents(
  world: World,
  server: number,
  missing: number,
  { areFree, come }: { areFree: (resident: Role) => boolean; come: (resident: Role) => void },
): void {
  if (missing <= 0) return;
  const idle = residentsWho(world, server, areFree);
  for (const resident of idle.slice(0, Math.min(missing, Math.ceil(idle.length / 2)))) come(resident);
}

/** They leave the last of so many places to players. */
export const hasRoomForResidents = (places: number, people: readonly Role[]): boolean =>
  people.length < places - 1;

/** Where all places are taken, a resident goes who can. Tells whether the next player finds room. */
export function makeRoom(
  places: number,
  people: readonly Role[],
  { canGo = () => true, go }: { canGo?: (resident: Role) => boolean; go: (resident: Role) => void },
): boolean {
  if (people.length < places) return true;
  const leaver = people.find(one => one.isResident && canGo(one));
  if (leaver) go(leaver);
  return leaver !== undefined;
}
