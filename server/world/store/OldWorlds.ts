/** Takes over worlds that were once saved as one text, in either of its formats. */
import { existsSync, readFileSync, renameSync } from 'node:fs';
import type { RoleState } from '../Role.ts';
import { WORLD, type WorldState } from '../World.ts';
import type { PlainRecord, WorldStore } from './WorldStore.ts';

interface OldWorld extends WorldState {
  format: number;
  roles: RoleState[];
}

/** Ids once began with the residents' four or five digits, and with players at 100,001. */
const FIRST_PLAYER = 100_000;
const newId = (id: number): number => id + (id < FIRST_PLAYER ? 200_000 : 900_000);

/** The text stays there under another name. */
export async function takeOver(path: string, store: WorldStore, log: (text: string) => void): Promise<void> {
  const files = [path, `${path}.before`].filter(file => existsSync(file));
  for (const file of files) {
    const old = parsed(readFileSync(file, 'utf8'));
    if (isOldWorld(old)) {
      await store.fill(recordsOf(old));
      for (const one of files) if (existsSync(one)) renameSync(one, `${one}.old`);
      return;
    }
    const aside = `${file}.broken-${Date.now()}`;
    renameSync(file, aside);
    log(`The saved world cannot be read, and is kept as ${aside}.`);
  }
}

function recordsOf({ format, roles, ...world }: OldWorld): Map<number, PlainRecord> {
  if (format === 1) {
    world.lastRoleId = newId(world.lastRoleId);
    for (const role of roles) renumber(role);
  }
  const records = [[WORLD, world], ...roles.map(role => [role.id, role] as const)] as const;
  return new Map(records as never);
}

/** Format 1 gave ids that clients take for those of robots. */
function renumber(role: RoleState): void {
  role.id = newId(role.id);
  if (role.likes?.givenTo) role.likes.givenTo = role.likes.givenTo.map(newId);
  if (!role.friends) return;
  const { friends, blocked } = role.friends;
  role.friends = { ...role.friends, friends: friends.map(newId), blocked: blocked.map(newId) };
}

/** Nothing for what is no JSON. */
function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function isOldWorld(content: unknown): content is OldWorld {
  const { format, clock, lastRoleId, roles } = (content ?? {}) as Partial<OldWorld>;
  const areNumbers = [clock?.ahead, clock?.openedAt, lastRoleId].every(Number.isFinite);
  return (
    (format === 1 || format === 2) && areNumbers && Array.isArray(roles) && roles.every(role => role?.id > 0)
  );
}
