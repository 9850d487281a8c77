/**
 * Lives through some weeks on the newest server, and says for each board how many stand there, what the first has, and
 * which places players get; how far its people are in tower and team dungeon; and what paying for an event brings in all:
 * `npm run boards`. A number behind it ends it after so many days; three turns of every event take nine weeks. Free players
 * do all tasks of an event, paying ones buy its gifts of up to 30 yuan as well, and guests come on its first day only.
 */
import '../tests/support/bench/headless.ts';
import { NEWEST_SERVER } from '../server/account/servers.ts';
import { Features } from '../server/world/Features.ts';
import { World } from '../server/world/World.ts';
import { ContestOfPlayers } from './boards/ContestOfPlayers.ts';
import { Watch } from './boards/Watch.ts';
import { Ways } from './boards/Ways.ts';

const days = Number(process.argv[2] ?? 63);
/** Just after midnight, in the morning, when people come home, and just before the day ends. */
const TIMES = ['00:05', '09:00', '20:00', '23:55'];

const world = new World({
  features: await Features.load(),
  secret: '',
  log: text => /Error/.test(text) && console.error(text),
});
world.clock.set({ time: '00:01', day: 1 });
const players = new ContestOfPlayers(world);
const watch = new Watch(world, NEWEST_SERVER);
const ways = new Ways(world, NEWEST_SERVER);
for (let day = 1; day <= days; day++) {
  for (const time of TIMES) {
    world.clock.set({ time });
    world.agenda.settle();
    if (time === '20:00') players.play();
    if (time === '23:55') {
      players.note(day);
      ways.note(day);
    }
    watch.look(day, time);
  }
}
players.report();
watch.report();
ways.report();
process.exit();
