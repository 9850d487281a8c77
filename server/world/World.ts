/** All that lives on while players come and go: roles, the clock, and what features add to them. */
import { ServerConst } from '#core/const/ServerConst';
import { NEWEST_SERVER } from '../account/servers.ts';
import { Agenda, type Due } from './Agenda.ts';
import type { Client } from './Client.ts';
import type { Features } from './Features.ts';
import { type ClockState, GameClock } from './GameClock.ts';
import { renumberRoles } from './OldWorlds.ts';
import { lookOfName } from './PlayerNames.ts';
import { NOBODY, Refusal } from './Refusal.ts';
import { residentsOf, veteran } from './Residents.ts';
import { Role, type RoleParts, type RoleState } from './Role.ts';
import type { SaveFile } from './SaveFile.ts';

/** What the save file holds. Features that keep more than roles add optional fields where they declare their parts. */
export interface WorldState {
  format: number;
  clock: ClockState;
  /** All that had to happen until then has happened. */
  settledAt: number;
  /** The next first. */
  dues: Due[];
  lastRoleId: number;
  /** The players', and those residents' to whom something has happened. */
  roles: RoleState[];
}

const FORMAT = 2;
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
  saveFile: SaveFile | null;
}

export class World {
  readonly features: Features;
  readonly secret: string;
  readonly log: (text: string) => void;
  readonly state: WorldState;
  readonly clock: GameClock;
  readonly agenda: Agenda;
  /** Players and residents. Whoever changes one of them finds it by `findRole`, or the change is lost. */
  readonly roles: Role[] = [];
  readonly clients = new Set<Client>();
  private readonly saveFile: SaveFile | null;
  private readonly unanswered = new Set<number>();
  private readonly byId = new Map<number, Role>();
  /** What the save file holds of roles. */
  private readonly saved: Set<RoleState>;
  /** Other residents who were looked up since the last saving, as they were then. */
  private readonly visited = new Map<Role, string>();

  constructor({ features, secret, log, saveFile }: WorldOptions) {
    this.features = features;
    this.secret = secret;
    this.log = log;
    this.saveFile = saveFile;
    const saved = saveFile?.read(isWorldState);
    const now = Date.now();
    this.state = {
      format: FORMAT,
      clock: { ahead: 0, openedAt: now },
      settledAt: now + (saved?.clock.ahead ?? 0),
      dues: [],
      lastRoleId: FIRST_ROLE_ID,
      roles: [],
      ...saved,
    };
    this.clock = new GameClock(this.state.clock);
    this.agenda = new Agenda(this);
    if (saved?.format === 1) renumberRoles(this.state);
    this.state.format = FORMAT;
    this.saved = new Set(this.state.roles);
    for (const role of this.state.roles) this.add(role);
    this.addResidents();
    if (!saved) this.createRole(veteran);
  }

  /** The latest first. */
  rolesOf(account: string): Role[] {
    const own = this.roles.filter(role => role.state.account === account);
    return own.sort((a, b) => b.state.enteredAt - a.state.enteredAt);
  }

  isNameTaken(name: string, server: number): boolean {
    const look = lookOfName(name);
    return this.roles.some(({ state }) => state.server === server && lookOfName(state.name) === look);
  }

  newRoleId(): number {
    this.state.lastRoleId++;
    return this.state.lastRoleId;
  }

  createRole(chosen: NewRole, id = this.newRoleId()): Role {
    const state = this.stateOf(chosen, id);
    this.keep(state);
    return this.add(state);
  }

  /** To look at only: what is changed of a resident that was found so is lost. */
  seeRole(id: number): Role | undefined {
    return this.byId.get(id);
  }

  /** Refuses when there is nobody of that id. */
  findRole(id: number): Role {
    const role = this.seeRole(id);
    if (!role) throw new Refusal(NOBODY);
    const isFamiliar = this.saved.has(role.state) || this.visited.has(role);
    if (!isFamiliar) this.visited.set(role, JSON.stringify(role.state));
    return role;
  }

  get players(): Role[] {
    return this.roles.filter(role => !role.isResident);
  }

  /** Those on which players have roles. */
  get servers(): number[] {
    return [...new Set(this.players.map(({ state }) => state.server))];
  }

  residentsOn(server: number): Role[] {
    return this.roles.filter(role => role.isResident && role.state.server === server);
  }

  /** Once for each kind of request; its feature is still to come. */
  reportUnanswered(request: number): void {
    if (this.unanswered.has(request)) return;
    this.unanswered.add(request);
    const name = Object.entries(ServerConst.MESSAGE_ID).find(([, id]) => id === request)?.[0];
    this.log(`${name} has no answer yet`);
  }

  /** Whatever may have changed is on the disk a moment later. */
  saveSoon(): void {
    this.keepChanged();
    this.saveFile?.writeSoon(this.state);
  }

  save(): void {
    this.keepChanged();
    this.saveFile?.write(this.state);
  }

  /** Those who are not saved, and whose name no player has taken before they came. */
  private addResidents(): void {
    const taken = new Set(this.roles.map(({ state }) => `${state.server} ${state.name}`));
    for (let server = 1; server <= NEWEST_SERVER; server++) {
      for (const resident of residentsOf(server)) {
        const isNew = !this.byId.has(resident.id) && !taken.has(`${server} ${resident.name}`);
        if (isNew) this.add(this.stateOf(resident, resident.id));
      }
    }
  }

  /** From now on, residents who have changed are saved like players. */
  private keepChanged(): void {
    for (const [{ state }, before] of this.visited) {
      if (JSON.stringify(state) !== before) this.keep(state);
    }
    this.visited.clear();
  }

  private keep(state: RoleState): void {
    this.state.roles.push(state);
    this.saved.add(state);
  }

  private stateOf(chosen: NewRole, id: number): RoleState {
    const { now } = this.clock;
    return { veteran: false, ...chosen, id, createdAt: now, enteredAt: now } as RoleState;
  }

  /** Gives the role what it lacks of features that are newer than it. */
  private add(state: RoleState): Role {
    const parts: Record<string, object> = state as never;
    for (const [name, part] of Object.entries(this.features.template(state))) {
      parts[name] = { ...part, ...parts[name] };
    }
    const role = new Role(this, state);
    this.roles.push(role);
    this.byId.set(state.id, role);
    return role;
  }
}

function isWorldState(content: unknown): content is WorldState {
  const { format, clock, lastRoleId, roles } = (content ?? {}) as Partial<WorldState>;
  const areNumbers = [clock?.ahead, clock?.openedAt, lastRoleId].every(Number.isFinite);
  return (
    (format === 1 || format === FORMAT) &&
    areNumbers &&
    Array.isArray(roles) &&
    roles.every(role => role?.id > 0)
  );
}
