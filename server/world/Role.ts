/** One player's character: what is saved of it, and the client that plays it, if any. */
import type { Replies } from '#data/messages/Messages';
import type { Client } from './Client.ts';
import type { World } from './World.ts';

/**
 * What features keep of a role, as plain data. Each adds a record of its own:
 *
 *     declare module './Role.ts' {
 *       interface RoleParts { garden: { beds: number[] } }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface RoleParts {}

/** Only records can get the fields that have come since a role was saved. */
export type StartingParts = {
  readonly [Name in keyof RoleParts]?: RoleParts[Name] extends readonly unknown[] | string | number | boolean
    ? 'A part must be a record'
    : RoleParts[Name];
};

export interface RoleState extends RoleParts {
  id: number;
  account: string;
  server: number;
  /** Milliseconds, as all times that are kept. */
  createdAt: number;
  /** The last entry, or the last midnight in the game. */
  enteredAt: number;
  /** Until then its features have heard of each new day; without it, until its last entry. */
  caughtUpAt?: number;
  /** Began with everything open. */
  veteran: boolean;

  name: string;
  /** 1 for men, 2 for women. */
  sex: number;
  /** The people that the figure belongs to, 1 to 4. */
  camp: number;
  /** 1 or 2. */
  faction: number;
}

export class Role {
  readonly world: World;
  readonly state: RoleState;
  /** Nobody plays it; it lives by itself. */
  readonly isResident: boolean;
  client: Client | null = null;

  constructor(world: World, state: RoleState) {
    this.world = world;
    this.state = state;
    this.isResident = state.account === '';
  }

  /** Nobody hears it while the role is not in the game; the next entry tells it all. */
  send<Id extends keyof Replies>(id: Id, record: Replies[Id]): void {
    this.client?.send(id, record);
  }
}
