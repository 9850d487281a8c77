/**
 * Who has done something that can bring a look: a stage won, a level gained, a hero found. Whether it does is asked once,
 * when the request has been answered; asking after each request would read half of the role each time.
 */
import { Memory } from '../world/Memory.ts';
import type { Role } from '../world/Role.ts';

const candidates = new Memory<Role, true>();

export const mayEarnLook = (role: Role): void => void candidates.set(role, true);

/** True once for all that has been done since the last time. */
export const isLookDue = (role: Role): boolean => candidates.delete(role);
