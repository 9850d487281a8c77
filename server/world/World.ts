/** All that lives on while players come and go: roles, the clock, and what features add to them. */
import { ServerConst } from '#data/const/ServerConst';
import { NEWEST_SERVER } from '../account/servers.ts';
import type { Client } from './Client.ts';
import type { Features } from './Features.ts';
import { lookOfName } from './people/PlayerNames.ts';
import { residentsOf, veteran } from './people/Residents.ts';
import { NOBODY, Refusal } from './Refusal.ts';
import { Role, type RoleParts, type RoleState } from './Role.ts';
import { Changes } from './store/Changes.ts';
import { takeOverRole, takeOverWorld } from './store/EarlierVersions.ts';
import { fillUpLists } from './store/FillUp.ts';
import type { Store } from './store/WorldStore.ts';
import { Agenda, type Due } from './time/Agenda.ts';
import { type ClockState, GameClock } from './time/GameClock.ts';

/** What is saved beside the roles. Features that keep something there add optional fields where they declare their parts. */
export interface WorldState {
  clock: ClockState;
  /** All that had to happen until then has happened. */
  settledAt: number;
  /** The next first. */
  dues: Due[];
  lastRoleId: number;
}

/** The number of the world's own record among those of the roles. */
export const WORLD = 0;
/** Residents have those before it. */
const FIRST_ROLE_ID = 1_000_000;

/** What a player chooses of a new role, and where it lives. */
export type NewRole = Pick<RoleState, 'account' | 'server' | 'name' | 'sex' | 'camp' | 'faction'> & {
  veteran?: boolean;
} & { [Part in keyof RoleParts]?: Partial<RoleParts[Part]> };

export interface WorldOptions {
  features: Features;
  /** The publisher signs accounts with it, and the game server checks them. */
  secret: string;
  log: (text: string) => void;
  /** Without one, the world ends with the server. */
  store?: Store;
}

export class World {
  readonly features: Features;
  readonly secret: string;
  readonly log: (text: string) => void;
  readonly state: WorldState;
  readonly clock: GameClock;
  readonly agenda: Agenda;
  /** When this server has begun to play it. */
  readonly startedAt: number;
  /** Players and residents. */
  readonly roles: Role[] = [];
  readonly players: Role[] = [];
  /** Those on which players have roles. */
  readonly servers: number[] = [];
  readonly clients = new Set<Client>();
  private readonly changes: Changes;
  private readonly unanswered = new Set<number>();
  private readonly byId = new Map<number, Role>();
  private readonly byServer = new Map<number, Role[]>();
  private readonly residents = new Map<number, Role[]>();

  constructor({ features, secret, log, store }: WorldOptions) {
    this.features = features;
    this.secret = secret;
    this.log = log;
    this.changes = new Changes(store, log);
    const records = new Map(store?.records);
    const saved = records.get(WORLD) as WorldState | undefined;
    records.delete(WORLD);
    const now = Date.now();
    const state: WorldState = {
      clock: { ahead: 0, openedAt: now },
      settledAt: now + (saved?.clock.ahead ?? 0),
      dues: [],
      lastRoleId: FIRST_ROLE_ID,
      ...saved,
    };
    this.state = this.watched(WORLD, state, !saved);
    takeOverWorld(this.state);
    this.clock = new GameClock(this.state, saved?.settledAt);
    this.startedAt = this.clock.now;
    this.agenda = new Agenda(this);
    const models = features.template({ account: 'veteran', veteran: true });
    for (const role of records.values()) {
      fillUpLists(role, models);
      takeOverRole(this.add(role as never).state);
    }
    this.addResidents();
    if (saved) this.endVisits();
    else this.createRole(veteran);
  }

  /** The latest first. */
  rolesOf(account: string): Role[] {
    const own = this.players.filter(role => role.state.account === account);
    return own.sort((a, b) => b.state.enteredAt - a.state.enteredAt);
  }

  isNameTaken(name: string, server: number): boolean {
    const look = lookOfName(name);
    return this.rolesOn(server).some(({ state }) => lookOfName(state.name) === look);
  }

  newRoleId(): number {
    this.state.lastRoleId++;
    return this.state.lastRoleId;
  }

  createRole(chosen: NewRole, id = this.newRoleId()): Role {
    return this.add(this.stateOf(chosen, id), true);
  }

  seeRole(id: number): Role | undefined {
    return this.byId.get(id);
  }

  /** Refuses when there is nobody of that id. */
  findRole(id: number): Role {
    const role = this.seeRole(id);
    if (!role) throw new Refusal(NOBODY);
    return role;
  }

  /** Players and residents. */
  rolesOn(server: number): readonly Role[] {
    return this.byServer.get(server) ?? [];
  }

  residentsOn(server: number): Role[] {
    return [...(this.residents.get(server) ?? [])];
  }

  /** Once for each kind of request; its feature is still to come. */
  reportUnanswered(request: number): void {
    if (this.unanswered.has(request)) return;
    this.unanswered.add(request);
    const name = Object.entries(ServerConst.MESSAGE_ID).find(([, id]) => id === request)?.[0];
    this.log(`${name} has no answer yet`);
  }

  /** What fails must not keep the rest from happening. A refusal is an answer, and residents get them too. */
  attempt(task: () => void): void {
    try {
      task();
    } catch (error) {
      if (!(error instanceof Refusal)) this.log(`${(error as Error).stack}`);
    }
  }

  /** For what is promised to somebody who does not ask again: whether it outlives the server, however that ends. */
  save(): Promise<boolean> {
    return this.changes.write();
  }

  /** Players leave it, and whatever has changed is on the disk. */
  async close(): Promise<void> {
    for (const client of this.clients) client.leaveRole();
    await this.changes.close();
  }

  /** Whoever was in the game when the last server was killed has left it with that server. */
  private endVisits(): void {
    for (const role of this.players) {
      const { enteredAt, presence } = role.state;
      const end = Math.max(enteredAt, this.state.settledAt);
      if (presence.leftAt < enteredAt) this.clock.at(end, () => this.features.leave(role));
    }
  }

  /** Those who are not saved, and whose name no player has taken before they came. */
  private addResidents(): void {
    const taken = new Set(this.roles.map(({ state }) => `${state.server} ${state.name}`));
    for (let server = 1; server <= NEWEST_SERVER; server++) {
      for (const resident of residentsOf(server, this.clock.daysPlayed)) {
        const isNew = !this.byId.has(resident.id) && !taken.has(`${server} ${resident.name}`);
        if (isNew) this.add(this.stateOf(resident, resident.id));
      }
    }
  }

  private stateOf(chosen: NewRole, id: number): RoleState {
    const { now } = this.clock;
    return { veteran: false, ...chosen, id, createdAt: now, enteredAt: now } as RoleState;
  }

  /** Gives the role what it lacks of features that are newer than it. */
  private add(state: RoleState, isNew = false): Role {
    const parts: Record<string, object> = state as never;
    for (const [name, part] of Object.entries(this.features.template(state))) {
      parts[name] = parts[name] ? { ...part, ...parts[name] } : part;
    }
    const role = new Role(this, this.watched(state.id, state, isNew));
    this.roles.push(role);
    this.byId.set(state.id, role);
    for (const group of role.isResident ? [this.byServer, this.residents] : [this.byServer]) {
      const neighbours = group.get(state.server) ?? [];
      neighbours.push(role);
      group.set(state.server, neighbours);
    }
    if (role.isResident) return role;
    this.players.push(role);
    if (!this.servers.includes(state.server)) this.servers.push(state.server);
    return role;
  }

  private watched<Data extends object>(id: number, data: Data, isNew: boolean): Data {
    return this.changes.watch(id, data, isNew);
  }
}
