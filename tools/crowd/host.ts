/** The server of the crowd, in a process of its own. Its argument is the folder of the game whose server it is. */
import { join, resolve } from 'node:path';
import { performance } from 'node:perf_hooks';
import { pathToFileURL } from 'node:url';
import type { startServer as StartServer } from '../../server/GameServer.ts';
import { privateFolder } from '../privateServer.ts';

/** What the command asks for. */
export type Order =
  { readonly what: 'figures' } | { readonly what: 'moment'; readonly weekday: number; readonly time: string };

/** Milliseconds. */
export interface Figures {
  /** Of the processor. */
  readonly used: number;
  /** The most that was used in one go, since somebody asked last. */
  readonly longest: number;
  /** Where other programs run on the machine, the server has worked for longer than it has had the processor. */
  readonly worked: number;
}

export interface Hosted {
  readonly address: string;
}

const [home = '.', players = '0'] = process.argv.slice(2);
const SERVERS = [8, 24];
/** Members of a guild may come to its battle. */
const GUILD = { guild: '凌霄阁', position: 4 };

const used = (): number => {
  const { system, user } = process.cpuUsage();
  return (system + user) / 1000;
};

const { startServer }: { startServer: typeof StartServer } = await import(
  pathToFileURL(join(resolve(home), 'server/GameServer.ts')).href
);
const { address, world } = await startServer({
  root: home,
  saveFile: join(privateFolder(), 'world.mdb'),
  log: text => console.error(text),
});
for (let i = 0; i < Number(players); i++) {
  const server = SERVERS[i % SERVERS.length] ?? 0;
  const one = { account: `crowd${i}`, name: `道友${i}`, server, sex: 1 + (i % 2), camp: 1 + (i % 4) };
  world.createRole({ ...one, faction: 1, veteran: true, fame: GUILD });
}

let longest = 0;
let last = used();
/** Timers wait for whatever is under way. */
setInterval(() => {
  const now = used();
  longest = Math.max(longest, now - last);
  last = now;
}, 1);

function answer(order: Order): Figures {
  if (order.what === 'moment') {
    const { weekday, time } = order;
    world.clock.set({ weekday, time });
    // What would have happened until then is none of this moment's doing.
    world.state.settledAt = world.clock.now;
    world.agenda.settle();
  }
  const figures = { used: used(), longest, worked: performance.eventLoopUtilization().active };
  longest = 0;
  last = figures.used;
  return figures;
}

process.on('message', (order: Order) => process.send?.(answer(order)));
process.on('disconnect', () => process.exit());
process.send?.({ address } satisfies Hosted);
