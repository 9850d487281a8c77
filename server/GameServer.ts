/** The local server: the build's files, the publisher's services and the game's socket behind one port. */
import { randomBytes, timingSafeEqual } from 'node:crypto';
import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { dirname, join } from 'node:path';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import { MessageSchema } from '#codec/MessageSchema';
import { ResConst } from '#data/const/ResConst';
import { schemaOf } from '#data/messages/schemaOf';
import { messages } from '../data/messages.ts';
import { Client } from './world/Client.ts';
import { Features } from './world/Features.ts';
import { liveTable } from './world/LiveTables.ts';
import { askPublisher, type JsonAnswer } from './world/Publisher.ts';
import { StaticFiles } from './world/StaticFiles.ts';
import { takeOver } from './world/store/OldWorlds.ts';
import { WorldStore } from './world/store/WorldStore.ts';
import { TestSwitches, throwSwitch } from './world/TestSwitches.ts';
import type { ClockSetting } from './world/time/GameClock.ts';
import { World } from './world/World.ts';

export interface ServerOptions {
  /** The folder of the build. */
  root: string;
  /** Any free one by default. */
  port?: number;
  /** The address to listen on; by default, only this machine reaches the server. */
  host?: string;
  /** Without one, the world ends with the server. */
  saveFile?: string;
  /** Where the bare address leads. */
  page?: string;
  /** Signs the publisher's accounts, and opens the switches; a new one by default. */
  secret?: string;
  clock?: ClockSetting;
  log?: (text: string) => void;
}

/** Milliseconds between looks at the agenda. */
const TICK = 1000;
/** Milliseconds in which each line has to answer. */
const PULSE = 30_000;
/** In bytes. */
const LONGEST_MESSAGE = 2 ** 17;
/** Where the world of an earlier version lies, beside the save file. */
const TEXT_FILE = 'world.json';
const THIS_MACHINE = /^(::1|(::ffff:)?127\..*)$/;

const schema = new MessageSchema(field => {
  throw new Error(`The reply lacks ${field}`);
}, true);
schema.load(schemaOf(Object.assign({}, ...Object.values(messages))));

/** Fails when the port is taken. */
export async function startServer(options: ServerOptions): Promise<GameServer> {
  const { root, page, port = 0, host = '127.0.0.1', log = console.log } = options;
  const { secret = randomBytes(32).toString('hex') } = options;
  const features = await Features.load();
  const store = options.saveFile === undefined ? undefined : await openStore(options.saveFile, log);
  const world = new World({ features, secret, log, ...(store && { store }) });
  if (options.clock) world.clock.set(options.clock);
  const server = new GameServer(root, world, page);
  await server.listen(port, host);
  // Nobody comes in before the world has made up for its absence.
  world.agenda.settle();
  return server;
}

async function openStore(path: string, log: (text: string) => void): Promise<WorldStore> {
  const store = await WorldStore.open(path, log);
  if (store.records.size === 0) await takeOver(join(dirname(path), TEXT_FILE), store, log);
  return store;
}

export class GameServer {
  readonly world: World;
  readonly switches: TestSwitches;
  private readonly files: StaticFiles;
  private readonly page: string | undefined;
  private readonly http = createServer((request, response) => this.serve(request, response));
  private readonly ticking: NodeJS.Timeout;
  private readonly sockets = new WebSocketServer({ noServer: true, maxPayload: LONGEST_MESSAGE });
  private readonly asking: NodeJS.Timeout;
  /** Lines that have not answered yet. */
  private readonly asked = new Set<WebSocket>();

  constructor(root: string, world: World, page?: string) {
    this.world = world;
    this.page = page;
    this.switches = new TestSwitches(world);
    this.files = new StaticFiles(root);
    this.ticking = setInterval(() => world.agenda.settle(), TICK);
    this.asking = setInterval(() => this.askWhoIsThere(), PULSE);
    this.http.on('upgrade', (request, socket, head) => this.connect(request, socket, head));
  }

  async listen(port: number, host: string): Promise<void> {
    this.http.listen(port, host);
    await once(this.http, 'listening');
  }

  /** Ends with a slash. */
  get address(): string {
    const { address, family, port } = this.http.address() as AddressInfo;
    return `http://${family === 'IPv6' ? `[${address}]` : address}:${port}/`;
  }

  /** The world is saved by then. */
  async close(): Promise<void> {
    clearInterval(this.ticking);
    clearInterval(this.asking);
    this.switches.leave();
    this.http.close();
    this.http.closeAllConnections();
    await Promise.all([once(this.http, 'close'), this.world.close()]);
  }

  private async connect(request: IncomingMessage, socket: Duplex, head: Buffer): Promise<void> {
    // It may break off while it waits.
    socket.on('error', () => {});
    if (isForeign(request)) socket.end('HTTP/1.1 403 Forbidden\r\n\r\n');
    else if (!(await this.switches.admitsClient())) socket.destroy();
    else this.sockets.handleUpgrade(request, socket, head, opened => new Client(opened, this.world, schema));
  }

  /** A phone that has lost the network says no word of it. Browsers answer by themselves, also for pages that sleep. */
  private askWhoIsThere(): void {
    for (const line of this.asked) line.terminate();
    this.asked.clear();
    for (const line of this.sockets.clients) {
      this.asked.add(line);
      line.once('pong', () => this.asked.delete(line));
      line.ping();
    }
  }

  private async serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    try {
      const url = new URL(request.url ?? '', `http://${request.headers.host}`);
      if (url.pathname === '/' && this.page) {
        response.writeHead(302, { location: this.page + url.search }).end();
        return;
      }
      const answer = await this.answer(url, request);
      if (answer) sendJson(response, answer);
      else await this.files.serve(url, request, response);
    } catch (error) {
      this.world.log(`${request.method} ${request.url}: ${error}`);
      if (response.headersSent) response.destroy();
      else sendJson(response, [500, '{}']);
    }
  }

  /** Nothing for the address of a file. */
  private async answer(url: URL, request: IncomingMessage): Promise<JsonAnswer | null> {
    if (request.method === 'POST' && isForeign(request)) return [403, '{}'];
    const path = url.pathname.slice(1);
    const [folder, name = ''] = path.split(/\/(.*)/);
    if (folder === 'test') {
      const isAllowed = request.method === 'POST' && this.isOwner(request);
      return [isAllowed && throwSwitch(this.switches, name, url.searchParams) ? 200 : 404, '{}'];
    }
    if (!(await this.switches.admitsFile(path))) return [503, '{}'];
    if (path === 'api/pay' && !this.tellsOfPayments(request)) return [403, '{}'];
    if (folder === 'api') return askPublisher(this.world, name, url, request);
    const table = path.split(ResConst.LIVE_TABLES)[1];
    const rows = table && (await liveTable(table.replace(ResConst.JSON, '')));
    return rows ? [200, rows] : null;
  }

  /** Whether whoever started the server asks: on this machine, and with its secret. */
  private isOwner(request: IncomingMessage): boolean {
    return isHere(request) && this.knowsSecret(request);
  }

  /** The publisher knows the secret. Whoever plays on this machine may pay with play money. */
  private tellsOfPayments(request: IncomingMessage): boolean {
    return isHere(request) || this.knowsSecret(request);
  }

  private knowsSecret({ headers }: IncomingMessage): boolean {
    const given = Buffer.from(headers.authorization ?? '');
    const secret = Buffer.from(this.world.secret);
    return given.length === secret.length && timingSafeEqual(given, secret);
  }
}

/** This machine may also come by the address that others know it by. */
const isHere = ({ socket }: IncomingMessage): boolean =>
  THIS_MACHINE.test(socket.remoteAddress ?? '') || socket.remoteAddress === socket.localAddress;

/** Whether a page of another site asks. Browsers name the site; other programs name none. */
function isForeign({ headers }: IncomingMessage): boolean {
  return headers.origin !== undefined && headers.origin.replace(/^https?:\/\//, '') !== headers.host;
}

function sendJson(response: ServerResponse, [status, text]: JsonAnswer): void {
  const headers = { 'content-type': 'application/json; charset=utf-8', 'cache-control': 'no-store' };
  response.writeHead(status, headers).end(text);
}
