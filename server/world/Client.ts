/** The server's end of one connection: takes requests to the features; what no client of the game sends ends it. */
import { WebSocket } from 'ws';
import type { MessageSchema } from '#codec/MessageSchema';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { Refusal } from './Refusal.ts';
import type { Role } from './Role.ts';
import { type Request, ServerParser } from './ServerParser.ts';
import { onceDone, wholeOrNot } from './WholeOrNot.ts';
import type { World } from './World.ts';

const { SC_SYS_ERROR, SC_SYS_KICK } = ServerConst.MESSAGE_ID;
const RESULT_OF_REQUEST = 1;
/** The code for failures of the server's own. */
export const PLEASE_RETRY = 172;
/** Requests of one connection; the game never has nearly as many under way. */
const MOST_WAITING = 1000;
/** Bytes of answers that nobody reads. */
const MOST_UNREAD = 2 ** 23;
/**
 * Milliseconds. Node lets one new connection in at each turn of its loop, so a turn that answers all who play would keep the
 * others out.
 */
const LONGEST_TURN = 10;

/** When this turn of the loop has to make room for the next; 0 before the first answer of each. */
let turnEnds = 0;

function isTurnOver(): boolean {
  if (turnEnds === 0) {
    turnEnds = performance.now() + LONGEST_TURN;
    setImmediate(() => {
      turnEnds = 0;
    });
  }
  return performance.now() > turnEnds;
}

export interface Login {
  account: string;
  server: number;
  /** Of the account's role on that server, or of the one that it may create. */
  roleId: number;
}

export class Client {
  readonly world: World;
  login: Login | null = null;
  /** From the entry into the game on. */
  role: Role | null = null;
  private readonly socket: WebSocket;
  private readonly parser: ServerParser;
  private readonly waiting: Request[] = [];
  private isAnswering = false;
  private isStalled = false;

  constructor(socket: WebSocket, world: World, schema: MessageSchema) {
    this.socket = socket;
    this.world = world;
    this.parser = new ServerParser(schema);
    world.clients.add(this);
    socket.on('message', (data: Buffer, isBinary) => this.receive(data, isBinary));
    // The connection then closes by itself; too long a message is among the errors.
    socket.on('error', error => this.log(`${error}`));
    socket.on('close', () => this.leave());
  }

  send<Id extends keyof Replies>(id: Id, record: Replies[Id]): void {
    if (this.isStalled) return;
    // As it is now; a refused request must not tell of what has not happened.
    const bytes = this.parser.write(id, record);
    onceDone(() => this.sendBytes(bytes));
  }

  /** Sends them as they are, and then calls `done`. */
  sendBytes(bytes: Uint8Array, done?: () => void): void {
    this.socket.send(bytes, done);
    if (this.socket.bufferedAmount <= MOST_UNREAD) return;
    this.log('It does not read its answers');
    this.drop();
  }

  /** Leaves the game, for another account or for good. */
  leaveRole(): void {
    if (this.role?.client === this) {
      this.role.client = null;
      this.world.features.leave(this.role);
    }
    this.role = null;
  }

  /** `reason` is an index in `GameConst.CODE_TIP`. */
  kick(reason: number): void {
    this.send(SC_SYS_KICK, { reason });
    this.socket.close();
    this.leave();
  }

  /** Stays connected, but neither hears nor says anything any more. */
  stall(): void {
    this.isStalled = true;
    this.socket.pause();
  }

  /** Ends the connection without a word. */
  drop(): void {
    this.socket.terminate();
  }

  private receive(data: Buffer, isBinary: boolean): void {
    try {
      if (!isBinary) throw new Error('A text is no request');
      for (const request of this.parser.read(data)) {
        if (this.waiting.push(request) > MOST_WAITING) throw new Error('It asks without end');
      }
    } catch (error) {
      this.log(`${error}`);
      this.drop();
    }
    if (!this.isAnswering) this.answerNext();
  }

  /** One at a time, so that all connections get their turn. */
  private answerNext(): void {
    const isOpen = this.socket.readyState === WebSocket.OPEN;
    this.isAnswering = isOpen && this.waiting.length > 0;
    if (!this.isAnswering) return;
    const request = isTurnOver() ? undefined : this.waiting.shift();
    if (request) this.answer(request);
    setImmediate(() => this.answerNext());
  }

  answer({ id, record }: Request): void {
    const { entrance, requests } = this.world.features;
    this.world.agenda.settle();
    if (this.role) this.world.agenda.takeTurn(this.role);
    try {
      if (entrance[id]) entrance[id](this, record as never);
      else if (!requests[id]) this.world.reportUnanswered(id);
      // After a reconnect, windows may ask before the game has been entered again.
      else if (this.role) this.grant(this.role, id, record);
    } catch (error) {
      const refusal = error instanceof Refusal ? error : new Refusal(PLEASE_RETRY);
      if (refusal !== error) this.log((error as Error).stack);
      const { code, args, news } = refusal;
      news?.();
      this.send(SC_SYS_ERROR, { kind: RESULT_OF_REQUEST, code, request: id, args: [...args] });
    }
  }

  private grant(role: Role, id: number, record: unknown): void {
    const { features } = this.world;
    wholeOrNot(() => {
      features.requests[id]?.(role, record as never);
      features.answered(role);
    });
  }

  private leave(): void {
    this.world.clients.delete(this);
    this.leaveRole();
  }

  private log(text: string | undefined): void {
    this.world.log(`Connection of ${this.login?.account ?? 'a stranger'}: ${text}`);
  }
}
