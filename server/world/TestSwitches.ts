/** What tests and curious developers do to the server: move its clock, trouble its connections, hold back its files. */
import { setTimeout as wait } from 'node:timers/promises';
import { ServerConst } from '#data/const/ServerConst';
import { openMore } from '../account/openFeatures.ts';
import { reachLevel } from '../account/player.ts';
import { tellTimes } from '../account/time.ts';
import { reachStage } from '../battle/campaign.ts';
import type { Client } from './Client.ts';
import { playing } from './people/Audience.ts';
import type { ClockSetting } from './time/GameClock.ts';
import type { World } from './World.ts';

const { SC_SERVER_TIME } = ServerConst.MESSAGE_ID;

/** Length, id and as much of the payload as there is. */
const frame = (length: number, id: number, ...payload: number[]) =>
  new Uint8Array([0, 0, 0, length, id >> 8, id & 255, ...payload]);

interface FileTrouble {
  /** As in the page's address, such as `res/start-theme.bin`. */
  path: string;
  /** Milliseconds. */
  delay?: number;
  /** How many times it is refused. */
  failures?: number;
}

/** Without an account, all connections are meant. */
interface Target {
  account?: string;
}

export class TestSwitches {
  private readonly world: World;
  private readonly files = new Map<string, FileTrouble>();
  private openingDelay = 0;
  private isAway = false;

  constructor(world: World) {
    this.world = world;
  }

  /** Answers whoever may throw switches that the server is here. */
  hello(): void {}

  /** Everything that falls due until then happens at once. */
  clock(setting: ClockSetting): void {
    this.world.clock.set(setting);
    this.world.agenda.settle();
    for (const role of playing(this.world)) {
      tellTimes(role);
      openMore(role);
    }
  }

  /** Lets those who play reach a level, and a stage of the campaign. */
  progress({ account, level = 0, stage = 0 }: Target & { level?: number; stage?: number }): void {
    for (const { role } of this.clients(account)) {
      if (!role) continue;
      if (stage) reachStage(role, stage);
      if (level) reachLevel(role, level);
    }
  }

  /** `reason` is an index in `GameConst.CODE_TIP`. */
  kick({ account, reason = 4 }: Target & { reason?: number }): void {
    for (const client of this.clients(account)) client.kick(reason);
  }

  /** Ends the connection in the middle of a frame. */
  cut({ account }: Target): void {
    for (const client of this.clients(account)) {
      client.sendBytes(frame(4, SC_SERVER_TIME, 0, 0), () => client.drop());
    }
  }

  /** Answers nothing any more, while the connection stays open. */
  stall({ account }: Target): void {
    for (const client of this.clients(account)) client.stall();
  }

  /** Sends a reply that no client knows, and one that is too short. */
  garble({ account }: Target): void {
    for (const client of this.clients(account)) {
      client.sendBytes(frame(0, 0xffff));
      client.sendBytes(frame(1, SC_SERVER_TIME, 0));
    }
  }

  /** Lets connections wait so many milliseconds before they open. */
  opening({ delay }: { delay: number }): void {
    this.openingDelay = delay;
  }

  file(trouble: FileTrouble): void {
    this.files.set(trouble.path, { ...trouble });
  }

  /** Takes the game server away; the page and the publisher's services stay. */
  leave(): void {
    this.isAway = true;
    for (const client of this.clients()) client.drop();
  }

  comeBack(): void {
    this.isAway = false;
  }

  // ---- asked by the server

  /** Whether the connection may open. */
  async admitsClient(): Promise<boolean> {
    if (this.openingDelay > 0) await wait(this.openingDelay);
    return !this.isAway;
  }

  /** Whether the file is given out. */
  async admitsFile(path: string): Promise<boolean> {
    const trouble = this.files.get(path);
    if (!trouble) return true;
    if (trouble.delay) await wait(trouble.delay);
    if (!trouble.failures) return true;
    trouble.failures--;
    return false;
  }

  private clients(account?: string): Client[] {
    return [...this.world.clients].filter(({ login }) => account === undefined || login?.account === account);
  }
}

/** Those that have an address of their own below `test/`. */
const ADDRESSES = [
  'hello',
  'clock',
  'progress',
  'kick',
  'cut',
  'stall',
  'garble',
  'opening',
  'file',
  'leave',
  'comeBack',
] as const;

/** For numbers in an address: days, levels and milliseconds beyond it mean nothing. */
const GREATEST = 1_000_000;

/** Throws a switch by its address; false when there is none of that name. */
export function throwSwitch(switches: TestSwitches, name: string, query: URLSearchParams): boolean {
  const known = ADDRESSES.find(address => address === name);
  if (!known) return false;
  const options = [...query].map(([key, value]) => [
    key,
    /^\d+$/.test(value) ? Math.min(GREATEST, Number(value)) : value,
  ]);
  switches[known](Object.fromEntries(options));
  return true;
}
