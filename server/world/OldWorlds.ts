/** Carries over worlds that were saved in an earlier format. */
import type { WorldState } from './World.ts';

/** Ids once began with the residents' four or five digits, and with players at 100,001. */
const FIRST_PLAYER = 100_000;
const newId = (id: number): number => id + (id < FIRST_PLAYER ? 200_000 : 900_000);

/** Format 1 gave ids that clients take for those of robots. */
export function renumberRoles(state: WorldState): void {
  state.lastRoleId = newId(state.lastRoleId);
  for (const role of state.roles) {
    role.id = newId(role.id);
    if (role.likes?.givenTo) role.likes.givenTo = role.likes.givenTo.map(newId);
    if (!role.friends) continue;
    const { friends, blocked } = role.friends;
    role.friends = { ...role.friends, friends: friends.map(newId), blocked: blocked.map(newId) };
  }
}
