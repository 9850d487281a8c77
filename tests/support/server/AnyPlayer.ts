/**
 * A player in a world of the server who may ask for anything: what is right, what is nearly right, and nonsense. Its requests
 * are answered at once, without a line.
 */
import { EventEmitter } from 'node:events';
import { FrameBuffer } from '#codec/FrameBuffer';
import { ServerConst } from '#data/const/ServerConst';
import { messages } from '#data/messages';
import type { Field, Fields, Replies, Requests } from '#data/messages/Messages';
import { Client } from '../../../server/world/Client.ts';
import type { Role } from '../../../server/world/Role.ts';
import type { World } from '../../../server/world/World.ts';
import { schema } from '../bench/schema.ts';
import './toldStrength.ts';

const { CS_SELECT_ROLE, SC_SYS_ERROR } = ServerConst.MESSAGE_ID;
const layouts: Record<string, Fields> = Object.assign({}, ...Object.values(messages));
const names = new Map<number, string>(Object.entries(ServerConst.MESSAGE_ID).map(([name, id]) => [id, name]));
export const nameOf = (id: number): string => names.get(id) ?? `${id}`;

export interface Told {
  id: number;
  record: Record<string, unknown>;
}

const oneOf = <Item>(items: readonly Item[]): Item | undefined =>
  items[Math.floor(Math.random() * items.length)];

/** Somebody else on the veteran's server who has come as far. */
export const anotherVeteran = (world: World, name: string): AnyPlayer =>
  new AnyPlayer(
    world,
    world.createRole({ account: name, name, veteran: true, server: 8, sex: 1, camp: 1, faction: 1 }),
  );

export class AnyPlayer {
  readonly role: Role;
  /** What the last request has brought. */
  heard: Told[] = [];
  private readonly client: Client;
  private readonly frames = new FrameBuffer(6, 2 ** 24);
  /** Numbers that the server has told, by the names of their fields. */
  private readonly known = new Map<string, Set<number>>();

  constructor(world: World, role: Role) {
    this.role = role;
    const line = Object.assign(new EventEmitter(), {
      readyState: 1,
      bufferedAmount: 0,
      send: (bytes: Uint8Array) => this.hear(bytes),
      close() {},
      terminate() {},
      pause() {},
    });
    this.client = new Client(line as never, world, schema);
    const { account, id: roleId, server } = role.state;
    this.client.login = { account, server, roleId };
    this.enter();
  }

  /** Also after it has left, or to hear everything anew. */
  enter(): void {
    this.ask(CS_SELECT_ROLE, { roleId: this.role.state.id });
  }

  /** Gives the code of a refusal. */
  ask<Id extends keyof Requests>(id: Id, record: Requests[Id]): number | undefined {
    this.heard = [];
    this.client.answer({ id, record } as never);
    return this.told(SC_SYS_ERROR)[0]?.code;
  }

  /** All of that kind that the last request has brought. */
  told<Id extends keyof Replies>(id: Id): Replies[Id][] {
    return this.heard.filter(reply => reply.id === id).map(({ record }) => record as Replies[Id]);
  }

  /** A record for such a request, often one that makes sense. */
  invent(request: number): never {
    return this.valueFor(nameOf(request), layouts[nameOf(request)] ?? {}) as never;
  }

  leave(): void {
    this.client.leaveRole();
  }

  private valueFor(name: string, field: Field): unknown {
    if (Array.isArray(field))
      return Array.from({ length: 1 + 2 * Math.random() }, () => this.valueFor(name, field[0]));
    if (typeof field === 'object')
      return Object.fromEntries(Object.entries(field).map(([key, part]) => [key, this.valueFor(key, part)]));
    if (field === 'string') return oneOf(['', '一二三四', '道友好']);
    if (field === 'bool') return Math.random() < 0.5;
    const number = this.numberFor(name) ?? 1;
    return field === 'uint8' || field === 'int8' ? number % 128 : number;
  }

  private numberFor(name: string): number | undefined {
    const chance = Math.random();
    if (chance < 0.5) return Math.floor(Math.random() * 5);
    if (chance < 0.8) return oneOf([...(this.known.get(name.toLowerCase()) ?? [1])]);
    return oneOf([...(oneOf([...this.known.values()]) ?? [1])]);
  }

  private hear(bytes: Uint8Array): void {
    this.frames.append(bytes);
    for (let frame = this.frames.next(); frame; frame = this.frames.next()) {
      const id = frame.readUint16();
      const record = schema.reply(id)?.read(frame) ?? {};
      this.heard.push({ id, record });
      this.learn(record);
    }
  }

  private learn(record: object, list = ''): void {
    for (const [field, value] of Object.entries(record)) {
      const name = list || field.toLowerCase();
      if (typeof value === 'object' && value !== null) this.learn(value, Array.isArray(value) ? name : '');
      if (typeof value !== 'number' || !Number.isSafeInteger(value)) continue;
      const numbers = this.known.get(name) ?? new Set();
      this.known.set(name, numbers.size < 500 ? numbers.add(value) : numbers);
    }
  }
}
