/** A player's connection to a running local server: the game's own codec over a real socket, without the game. */
import { WebSocket } from 'ws';
import { CustomProtoParser } from '#core/network/CustomProtoParser';
import { LoginConst } from '#data/const/LoginConst';
import { ServerConst } from '#data/const/ServerConst';
import { messages } from '#data/messages';
import type { Replies, Requests } from '#data/messages/Messages';
import { schemaOf } from '#data/messages/schemaOf';
import type { LoginAnswer } from '../../../sdk/services.ts';
import type { GameServer } from '../../../server/GameServer.ts';
import { heroesOf } from '../../../server/hero/HeroRoster.ts';
import { PLEASE_RETRY } from '../../../server/world/Client.ts';
import type { RoleState } from '../../../server/world/Role.ts';
import { readRow } from '../../../server/world/TableRows.ts';
import { provideServices } from '../bench/services.ts';
import './toldStrength.ts';

const { CS_CREATE_ROLE, SC_CREATE_ROLE, CS_LOGIN, SC_LOGIN, CS_QUERY_ROLE_LIST, SC_ROLE_LIST } =
  ServerConst.MESSAGE_ID;
const { CS_SELECT_ROLE, SC_PLAYER_BASE_DATA_END } = ServerConst.MESSAGE_ID;
const { SC_BAG_SHOW_GETTED_ITEMS, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;

/** What others have done to the player. */
const TIDINGS = 4260;

/**
 * The server stands in the same process, so it answers at once or never. Looks around, as the machine may be too busy to let
 * the process run for a while; and milliseconds between two of them.
 */
const [LOOKS, PAUSE] = [50, 100];
/** That of the machine, also where a test moves the time. */
const { setTimeout: later } = globalThis;
/** Of what has come, an error names so much. */
const RECALLED = 5;

/** Whose bytes are being read. */
let reader: GameClient | null = null;

/** Told in the way of refusals. */
const isNews = ({ id, record }: GameClient['replies'][number]): boolean =>
  id === SC_SYS_ERROR && (record as Replies[typeof SC_SYS_ERROR]).code === TIDINGS;

const nameOf = (message: number) =>
  Object.entries(ServerConst.MESSAGE_ID).find(([, id]) => id === message)?.[0] ?? message;

/** For whoever has waited for something else. */
function describe({ id, record }: GameClient['replies'][number]): string {
  if (id !== SC_SYS_ERROR) return `${nameOf(id)}`;
  const { code, request } = record as Replies[typeof SC_SYS_ERROR];
  return `${nameOf(request)} refused: ${readRow('LANGUAGE_FIG', code)?.language} (${code})`;
}

/** The last line of each server's log tells why a request has failed. */
const lastWords = new WeakMap<GameServer, string>();

function listenTo(server: GameServer): void {
  if (lastWords.has(server)) return;
  lastWords.set(server, '');
  const { log } = server.world;
  const heard = (line: string) => {
    lastWords.set(server, line);
    log(line);
  };
  Object.assign(server.world, { log: heard });
}

class Dispatcher {
  dispatchMessage(id: number, record: unknown): void {
    reader?.replies.push({ id, record });
  }
}

export class GameClient {
  /** All that has come, in order. */
  readonly replies: { id: number; record: unknown }[] = [];
  isClosed = false;
  /** What the server keeps of the role that is in the game. */
  state = {} as RoleState;
  private readonly server: GameServer;
  private readonly socket: WebSocket;
  private readonly parser = new CustomProtoParser();
  /** How many replies `next` has gone past. */
  private passed = 0;
  private wake = () => {};

  constructor(server: GameServer) {
    provideServices({ socket: Dispatcher as never });
    for (const described of Object.values(messages)) this.parser.loadSchema(schemaOf(described));
    this.server = server;
    listenTo(server);
    this.socket = new WebSocket(server.address.replace('http', 'ws'));
    this.socket.on('message', (data: Buffer) => {
      reader = this;
      this.parser.read(data, false);
      this.wake();
    });
    this.socket.on('error', () => {});
    this.socket.on('close', () => {
      this.isClosed = true;
      this.wake();
    });
  }

  async send<Id extends keyof Requests>(id: Id, record: Requests[Id]): Promise<void> {
    this.lookOn();
    await this.sendBytes(this.parser.write(id, record) as Uint8Array);
  }

  async sendBytes(bytes: Uint8Array | string): Promise<void> {
    if (this.socket.readyState === WebSocket.CONNECTING)
      await new Promise(open => this.socket.once('open', open));
    this.socket.send(bytes);
  }

  /** The next reply of that kind; those before it are gone past, and so are tidings, which are no refusals. */
  async next<Id extends keyof Replies>(id: Id): Promise<Replies[Id]> {
    for (;;) {
      const reply = this.replies[this.passed++];
      if (reply?.id === id && !isNews(reply)) return reply.record as Replies[Id];
      if (reply?.id === SC_SYS_ERROR) this.checkFailure(reply.record as Replies[typeof SC_SYS_ERROR]);
      if (reply) continue;
      this.passed--;
      if (this.isClosed) throw new Error(`The connection has ended without ${nameOf(id)}`);
      await this.change(id);
    }
  }

  async closed(): Promise<void> {
    while (!this.isClosed) await this.change();
  }

  /** Lets what comes pile up on the line. */
  stopReading(): void {
    this.socket.pause();
  }

  close(): void {
    this.socket.close();
  }

  /** What the publisher gives the page of that account. */
  static async sign(server: GameServer, userId: string): Promise<LoginAnswer> {
    // A line that is kept may have ended while days have gone by.
    const headers = { connection: 'close' };
    const order = { method: 'POST', headers, body: JSON.stringify({ userId }) };
    return (await fetch(`${server.address}api/login`, order)).json() as Promise<LoginAnswer>;
  }

  async login(account: string, server: number): Promise<Replies[typeof SC_LOGIN]> {
    const { token } = await GameClient.sign(this.server, account);
    return this.loginWith(account, server, token);
  }

  async loginWith(userId: string, serverId: number, sign: string): Promise<Replies[typeof SC_LOGIN]> {
    const device = { pfId: '11', channelId: 'local', logServerId: 1, clientIp: '', platform: 0 };
    await this.send(CS_LOGIN, { userId, serverId, timestamp: 0, sign, ...device });
    return this.next(SC_LOGIN);
  }

  async roles(): Promise<Replies[typeof SC_ROLE_LIST]['roles']> {
    await this.send(CS_QUERY_ROLE_LIST, {});
    return (await this.next(SC_ROLE_LIST)).roles;
  }

  /** Enters the game; gives all that the server tells on the way. */
  async select(roleId: number): Promise<GameClient['replies']> {
    const before = this.replies.length;
    await this.send(CS_SELECT_ROLE, { roleId });
    await this.next(SC_PLAYER_BASE_DATA_END);
    const role = this.server.world.roles.find(({ state }) => state.id === roleId);
    if (role) this.state = role.state;
    return this.replies.slice(before);
  }

  /** Logs in and enters the game with the role that the account has. */
  async enter(account: string, server: number): Promise<GameClient['replies']> {
    await this.login(account, server);
    const [role] = await this.roles();
    if (!role) throw new Error(`${account} has no role on server ${server}`);
    return this.select(role.roleId);
  }

  /** Likewise with a new role. */
  async begin(account: string, server: number, name = '叶凡'): Promise<GameClient['replies']> {
    await this.login(account, server);
    await this.send(CS_CREATE_ROLE, { name, sex: 1, camp: 1, zhenying: 1 });
    const { code } = await this.next(SC_CREATE_ROLE);
    if (code !== LoginConst.CREATE_RESULT.SUCCESS)
      throw new Error(`${account} can't be ${name} on server ${server}: ${code} of CREATE_RESULT`);
    const { roles } = await this.next(SC_ROLE_LIST);
    return this.select(roles[0]?.roleId ?? 0);
  }

  /** Items and counts that the request brings, as the reward window shows them. */
  async gains<Id extends keyof Requests>(id: Id, request: Requests[Id]): Promise<number[][]> {
    await this.send(id, request);
    const { groups } = await this.next(SC_BAG_SHOW_GETTED_ITEMS);
    return groups.flatMap(({ items }) => items.map(({ itemId, count }) => [itemId, count]));
  }

  /** The code of the refusal, which must have changed nothing. */
  async refusal<Id extends keyof Requests>(id: Id, request: Requests[Id]): Promise<number> {
    // What happens meanwhile is none of its doing.
    this.lookOn();
    this.server.world.agenda.settle();
    // The own character takes the looks of the role as soon as somebody looks at it.
    heroesOf(this.server.world.findRole(this.state.id));
    const before = JSON.stringify(this.state);
    await this.send(id, request);
    let answer = await this.next(SC_SYS_ERROR);
    while (answer.request !== id) answer = await this.next(SC_SYS_ERROR);
    const { code } = answer;
    if (JSON.stringify(this.state) !== before)
      throw new Error(`The refused request ${id} has changed the role`);
    return code;
  }

  /** Whoever has begun a battle asks for nothing more before its end. */
  private lookOn(): void {
    const { clock, state } = this.server.world;
    const { begun = 0, time = 0 } = this.state.battle?.fought ?? {};
    state.clock.ahead += Math.max(0, begun + time - clock.now);
  }

  /** An error and no refusal: what the test waits for may never come. */
  private checkFailure({ code, request }: Replies[typeof SC_SYS_ERROR]): void {
    if (code === PLEASE_RETRY)
      throw new Error(`The server fails at ${nameOf(request)}. ${lastWords.get(this.server)}`);
  }

  private change(awaited?: number): Promise<void> {
    // Made here, it leads to the line of the test.
    const silence = new Error();
    return new Promise((done, fail) => {
      let looks = 0;
      let alarm: NodeJS.Timeout;
      const look = () => {
        if (looks++ < LOOKS) alarm = later(look, PAUSE);
        else fail(Object.assign(silence, { message: this.describeSilence(awaited) }));
      };
      look();
      this.wake = () => {
        clearTimeout(alarm);
        done();
      };
    });
  }

  private describeSilence(awaited?: number): string {
    const end = awaited ? `without ${nameOf(awaited)}` : 'and keeps the connection';
    return `The server falls silent ${end}. The last that came: ${this.replies.slice(-RECALLED).map(describe).join(', ')}`;
  }
}
