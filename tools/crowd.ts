/**
 * Lets a crowd play on the server: how long players wait for their answers and for the door, how long the server stands still at
 * its hours, and what a small request costs. With the folder of an earlier state in `BEFORE`, that cost is measured against it, side by
 * side. All of it happens on this machine; what other programs take of it is taken out of the times.
 */
import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { setTimeout as wait } from 'node:timers/promises';
import { ServerConst } from '#data/const/ServerConst';
import { looks } from '../server/account/looks.ts';
import { heroes } from '../server/hero/heroes.ts';
import type { Figures, Hosted, Order } from './crowd/host.ts';
import { type Ask, Visitor } from './crowd/Visitor.ts';
import { median } from './median.ts';

const ID = ServerConst.MESSAGE_ID;
const [INSIDE, AT_THE_DOOR] = [300, 30];
const SERVERS = [8, 24];
/** Milliseconds between two requests of one player, and for which each hour is watched. */
const [PACE, WATCH] = [2000, 6000];
/** Milliseconds; the last two are the processor's. */
const AIMS = { answer: 1000, entry: 3000, pause: 200 };
/** Of what a small request cost before. */
const SHARE = 1 / 3;

const [, hero = 0, other = 0] = heroes.veteran.heroes.lineup;
const [look = 0] = looks.veteran.looks.owned;

/** What players do all the time: they look around, and now and then they change something. */
const SMALL: readonly Ask[] = [
  [ID.CS_REQUEST_FRIEND_INFO, {}, ID.SC_GET_FRIEND_INFO],
  [ID.CS_GET_GUAJI_INFO, {}, ID.SC_GET_GUAJI_INFO],
  [ID.CS_HERO_RECRUIT_INFO, {}, ID.SC_HERO_RECRUIT_INFO],
  [ID.CS_MAIL_READ, { mailId: [1] }, ID.SC_MAIL_LIST_UPDATE],
  [ID.CS_MAID_REQUESTINFO, {}, ID.SC_MAID_INFODATA],
  [ID.CS_REQUEST_UNION_INFO, {}, ID.SC_RECEIVE_UNION_INFO],
  [ID.CS_PLANES_INFO, {}, ID.SC_PLANES_INFO],
  [ID.CS_HERO_DECORATE_MOUNT, { id: look }, ID.SC_HERO_DECORATE_UPDATE],
  [ID.CS_CARBON_STONE_INFO, {}, ID.SC_CARBON_STONE_INFO],
];
/** After it, the strength of all heroes is counted. */
const LARGE: readonly Ask[] = [
  [ID.CS_HERO_SET_FORMATION, { id: hero, fmPosition: 3 }, ID.SC_HERO_FIGHT_UPDATE],
  [ID.CS_HERO_LEVELUP, { id: other, type: 0 }, ID.SC_HERO_UPDATE_ATTR],
];
const ANY = [...SMALL, ...LARGE];

/** What the server does for many at once. Before some of it, players come to where it happens. */
const HOURS: readonly { what: string; weekday: number; time: string; come?: Ask }[] = [
  {
    what: 'the guild battle ends',
    weekday: 6,
    time: '13:29:57',
    come: [ID.CS_JOIN_BTL, { id: 1 }, ID.SC_UNION_BATTLE_JION_SUCCED],
  },
  { what: 'the palace opens', weekday: 6, time: '18:59:57' },
  { what: 'the palace closes, and the invasion begins', weekday: 6, time: '19:59:57' },
  { what: 'the invasion ends', weekday: 6, time: '20:59:57' },
  { what: 'midnight', weekday: 6, time: '23:59:57' },
  { what: 'the season of the sky arena ends', weekday: 7, time: '21:59:57' },
  { what: 'a new week begins', weekday: 7, time: '23:59:57' },
];

class Host {
  private readonly process: ChildProcess;
  readonly address: string;

  private constructor(process: ChildProcess, { address }: Hosted) {
    this.process = process;
    this.address = address;
  }

  static async start(home: string, players: number): Promise<Host> {
    const process = fork(new URL('./crowd/host.ts', import.meta.url), [home, `${players}`]);
    const [hosted] = await once(process, 'message');
    return new Host(process, hosted);
  }

  async ask(order: Order): Promise<Figures> {
    this.process.send(order);
    const [figures] = await once(this.process, 'message');
    return figures;
  }

  enter(player: number): Promise<Visitor> {
    return Visitor.enter(this.address, `crowd${player}`, SERVERS[player % SERVERS.length] ?? 0);
  }

  end(): void {
    this.process.disconnect();
  }
}

/** Milliseconds until it is done. */
async function timeOf(task: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await task();
  return performance.now() - start;
}

/** Milliseconds of the processor for each small request: each player asks for everything. */
async function costOf(host: Host, players: readonly Visitor[]): Promise<number> {
  const { used } = await host.ask({ what: 'figures' });
  for (const ask of SMALL) await Promise.all(players.map(player => player.ask(ask)));
  return ((await host.ask({ what: 'figures' })).used - used) / SMALL.length / players.length;
}

const [SOME, ROUNDS] = [30, 5];

/** Of both, taken in turns. */
async function compare(homes: readonly string[]): Promise<number[]> {
  const both = await Promise.all(
    homes.map(async home => {
      const host = await Host.start(home, SOME);
      const players = [];
      for (let i = 0; i < SOME; i++) players.push(await host.enter(i));
      return { host, players, costs: [] as number[] };
    }),
  );
  for (let round = 0; round <= ROUNDS; round++)
    for (const { host, players, costs } of both) {
      const cost = await costOf(host, players);
      // At first everything is new to the machine.
      if (round > 0) costs.push(cost);
    }
  for (const { host } of both) host.end();
  return both.map(({ costs }) => median(costs));
}

/** Each player asks for one thing after the other. */
class Crowd {
  readonly players: Visitor[] = [];
  waits: number[] = [];
  private isQuiet = false;
  private asking = 0;

  join(player: Visitor): void {
    this.players.push(player);
    void this.play(player);
  }

  /** Nobody asks for anything meanwhile. */
  async hush(task: () => Promise<unknown>): Promise<void> {
    this.isQuiet = true;
    while (this.asking > 0) await wait(1);
    await task();
    this.isQuiet = false;
  }

  private async play(player: Visitor): Promise<void> {
    for (let i = this.players.length; ; i++) {
      await wait(PACE * (0.5 + Math.random()));
      const ask = ANY[i % ANY.length];
      if (this.isQuiet || !ask) continue;
      this.asking++;
      this.waits.push(await timeOf(() => player.ask(ask)));
      this.asking--;
    }
  }
}

interface Row {
  readonly what: string;
  readonly is: number;
  readonly aim: number;
}

/** Which part of the time in which the server has worked since then it had the processor for itself. */
const shareSince = (before: Figures, now: Figures): number =>
  Math.min(1, (now.used - before.used) / (now.worked - before.worked));

async function watch(): Promise<Row[]> {
  const host = await Host.start('.', INSIDE + AT_THE_DOOR);
  const crowd = new Crowd();
  let before = await host.ask({ what: 'moment', weekday: 6, time: '13:10:00' });
  for (let i = 0; i < INSIDE; i++) crowd.join(await host.enter(i));
  console.log(`${INSIDE} are in the game`);
  before = await host.ask({ what: 'figures' });
  crowd.waits = [];
  const entries = await Promise.all(
    Array.from({ length: AT_THE_DOOR }, (_, i) =>
      timeOf(async () => crowd.join(await host.enter(INSIDE + i))),
    ),
  );
  const rows: Row[] = [];
  const waits: number[] = [];
  const tell = (what: string, is: number, aim: number, share: number) => {
    const own = crowd.waits.map(time => time * share);
    waits.push(...own);
    rows.push(
      { what, is, aim },
      { what: '… and the longest wait for an answer', is: Math.max(...own), aim: AIMS.answer },
    );
  };
  const share = shareSince(before, await host.ask({ what: 'figures' }));
  tell(`the last of ${AT_THE_DOOR} at the door is in`, Math.max(...entries) * share, AIMS.entry, share);
  for (const { what, weekday, time, come } of HOURS) {
    await crowd.hush(async () => {
      if (come) await Promise.all(crowd.players.map(player => player.ask(come)));
      before = await host.ask({ what: 'moment', weekday, time });
      crowd.waits = [];
    });
    await wait(WATCH);
    const now = await host.ask({ what: 'figures' });
    tell(`${what}: the longest pause`, now.longest, AIMS.pause, shareSince(before, now));
  }
  host.end();
  console.log(`${waits.length} requests, half of them answered within ${median(waits).toFixed(0)} ms`);
  return rows;
}

const { BEFORE } = process.env;
const [ours = 0, before] = await compare(BEFORE ? ['.', BEFORE] : ['.']);
const cost = { what: 'a small request', is: ours, aim: before === undefined ? Number.NaN : before * SHARE };
const rows = [cost, ...(await watch())];
console.table(
  rows.map(({ what, is, aim }) => ({
    what,
    ms: is.toFixed(2),
    aim: Number.isNaN(aim) ? '' : aim.toFixed(2),
    '': is > aim ? 'too much' : 'ok',
  })),
);
process.exit();
