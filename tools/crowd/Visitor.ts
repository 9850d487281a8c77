/** Somebody in the crowd: a player's line without the game, which only looks whether it was answered. */
import { WebSocket } from 'ws';
import { FrameBuffer } from '#codec/FrameBuffer';
import { MessageSchema } from '#codec/MessageSchema';
import { makeFrame } from '#codec/makeFrame';
import { ServerConst } from '#data/const/ServerConst';
import { messages } from '#data/messages';
import type { Replies, Requests } from '#data/messages/Messages';
import { schemaOf } from '#data/messages/schemaOf';

const ID = ServerConst.MESSAGE_ID;
const schema = new MessageSchema(() => {});
// The message tables are merged into one object before the schema loads them; if two had the same
// key, the later one would win.
schema.load(schemaOf(Object.assign({}, ...Object.values(messages))));

/** A request, and what answers it. */
export type Ask = { [Id in keyof Requests]: readonly [Id, Requests[Id], keyof Replies] }[keyof Requests];

const HEADER_SIZE = 6;
const LONGEST_REPLY = 2 ** 24;

export class Visitor {
  private readonly socket: WebSocket;
  private readonly frames = new FrameBuffer(HEADER_SIZE, LONGEST_REPLY);
  private sequence = 0;
  /**
   * In the order of asking, so that of two which await the same reply the older is answered first.
   */
  private waiting: { id: number; reply: number; answered: (record: unknown) => void }[] = [];

  private constructor(address: string) {
    // Only the first match is replaced, so `http:` becomes `ws:` and `https:` becomes `wss:`.
    this.socket = new WebSocket(address.replace('http', 'ws'));
    this.socket.on('message', (bytes: Buffer) => this.hear(bytes));
  }

  /** From the publisher's login until the game can begin. */
  static async enter(address: string, userId: string, serverId: number): Promise<Visitor> {
    const order = { method: 'POST', body: JSON.stringify({ userId }) };
    const { token: sign } = (await (await fetch(`${address}api/login`, order)).json()) as { token: string };
    const one = new Visitor(address);
    // A connection that fails before it opens rejects here, and `enter` with it.
    await new Promise((open, fail) => one.socket.once('open', open).once('error', fail));
    const device = { pfId: '11', channelId: 'local', logServerId: 1, clientIp: '', platform: 0 };
    await one.ask([ID.CS_LOGIN, { userId, serverId, timestamp: 0, sign, ...device }, ID.SC_LOGIN]);
    const list = await one.ask([ID.CS_QUERY_ROLE_LIST, {}, ID.SC_ROLE_LIST]);
    const { roles } = list as Replies[typeof ID.SC_ROLE_LIST];
    await one.ask([ID.CS_SELECT_ROLE, { roleId: roles[0]?.roleId ?? 0 }, ID.SC_PLAYER_BASE_DATA_END]);
    return one;
  }

  /** Until it is answered or refused. */
  ask([id, record, reply]: Ask): Promise<unknown> {
    // An unknown id throws at once, before anything is sent or queued, and not through the
    // promise.
    const codec = schema.request(id);
    if (!codec) throw new Error(`Nobody can ask for ${id}`);
    this.socket.send(makeFrame(id, codec, record, this.sequence));
    // Runs from 0 to 127: after 127 comes 0 again.
    this.sequence = (this.sequence + 1) % 128;
    return new Promise(answered => this.waiting.push({ id, reply, answered }));
  }

  private hear(bytes: Buffer): void {
    this.frames.append(bytes);
    // One chunk of bytes may complete several frames or none, so frames are taken until the buffer
    // yields no more.
    for (let frame = this.frames.next(); frame; frame = this.frames.next()) {
      const reply = frame.readUint16();
      const isRefusal = reply === ID.SC_SYS_ERROR;
      // What nobody waits for is dropped without being decoded.
      if (!isRefusal && !this.waiting.some(one => one.reply === reply)) continue;
      const record = schema.reply(reply)?.read(frame);
      const refused = isRefusal && (record as Replies[typeof ID.SC_SYS_ERROR]).request;
      // A refusal is matched by the request it names, any other reply by its own id; `refused` is
      // then false, which equals no id.
      const asked = this.waiting.find(one => one.reply === reply || one.id === refused);
      this.waiting = this.waiting.filter(one => one !== asked);
      // A refusal resolves the promise as well, with its own record.
      asked?.answered(record);
    }
  }
}
