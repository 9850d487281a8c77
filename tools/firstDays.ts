/**
 * Plays a new account for six weeks over the network protocol, three visits a day, and says by day how far it comes; at the
 * end a table sums them up: `npm run days -- free`. In place of `free`: `paying` spends 6 yuan a day, `led` only does what
 * the main line says. A number behind it ends the play after so many days. `--keep FILE` leaves the world in a new save file,
 * so that somebody can go on by hand as `newcomer-free`: with `.saves/world.mdb`, `npm start` opens it.
 */
import { COIN, HERO_EXP, JADE } from '#data/const/items';
import '../tests/support/bench/headless.ts';
import { parseArgs } from 'node:util';
import { randomFrom } from '../art/draw/random.ts';
import { monsterStrengthAt } from '../data/tables/fuben/campaign.ts';
import { startServer } from '../server/GameServer.ts';
import { lineupOf, powerOf } from '../server/hero/HeroRoster.ts';
import { readRow } from '../server/world/TableRows.ts';
import { awakenHeroes } from './firstDays/awakening.ts';
import { leftOf } from './firstDays/chapter.ts';
import { claimAll, claimTasks } from './firstDays/claims.ts';
import { wakeCompanions } from './firstDays/companions.ts';
import { doDailies } from './firstDays/dailies.ts';
import { tellGains } from './firstDays/GainBook.ts';
import { workOnGear } from './firstDays/gear.ts';
import { dismiss, gather, qualityOf, raiseHeroes } from './firstDays/heroes.ts';
import { buildUp } from './firstDays/homeBase.ts';
import { followMainLine } from './firstDays/mainLine.ts';
import { reachOf, sharesOf } from './firstDays/measures.ts';
import { spendMoney } from './firstDays/money.ts';
import { ID, Player } from './firstDays/Player.ts';
import { beaten } from './firstDays/rivals.ts';
import { spendTokens } from './firstDays/tokens.ts';

const VISITS = ['08:05', '12:05', '20:00'];
const {
  positionals: [kind = 'free', days = '42'],
  values: { keep },
} = parseArgs({ allowPositionals: true, options: { keep: { type: 'string' } } });

const server = await startServer({
  root: 'dist',
  log: text => /Error/.test(text) && console.error(text),
  ...(keep && { saveFile: keep }),
});
server.switches.clock({ time: '08:00', day: 1 });
const player = await Player.begin(server, `newcomer-${kind}`);
const { role, state } = player;

async function improve(): Promise<void> {
  await claimTasks(player);
  await gather(player);
  await raiseHeroes(player);
  await workOnGear(player);
}

async function visit(day: number, isFirst: boolean): Promise<void> {
  if (kind === 'paying' && isFirst) await spendMoney(player, server.address, day);
  if (kind === 'led') {
    await player.ask(ID.CS_GET_GUAJI_REWARD, {});
    await followMainLine(player);
    return;
  }
  await claimAll(player);
  if (isFirst) {
    await player.ledger.note('companions', () => wakeCompanions(player));
    await spendTokens(player);
    await awakenHeroes(player);
    await dismiss(player);
  }
  await buildUp(player);
  await improve();
  // The first quarter of an hour belongs to the campaign, later ones begin with what the day gives.
  if (day === 1 && isFirst) await player.travel(improve);
  await doDailies(player);
  await improve();
  await player.travel(improve);
}

let known: readonly number[] = [];
const weeks: string[] = [];
for (let day = 1; day <= Number(days); day++) {
  const visits: string[] = [];
  for (const time of VISITS) {
    // Each visit of every play has the same luck, so that two plays tell what money or another way to play brings.
    Math.random = randomFrom(VISITS.length * day + visits.length);
    const before = powerOf(role);
    server.switches.clock({ time });
    await player.enter();
    await visit(day, time === VISITS[0]);
    const gained = Math.round((100 * (powerOf(role) - before)) / before);
    visits.push(`${state.campaign.stage - 1} (+${gained}%, lost ${player.lost})`);
  }
  const { open } = state.features;
  const news = open.filter(id => !known.includes(id)).map(id => readRow('SYSTEM_OPEN_FIG', id)?.name);
  known = [...open];
  const heroes = lineupOf(role).map(
    hero => `${qualityOf(hero)}/${hero.level}★${hero.star}+${hero.breakLevel}`,
  );
  const [reach, needed] = [reachOf(role), monsterStrengthAt(state.campaign.stage)];
  const purse = [JADE, COIN, HERO_EXP].map(player.owns);
  console.log(`day ${day}: stages ${visits.join(', ')}; level ${state.player.level}, power ${powerOf(role)}`);
  console.log(`  new ${news.length}: ${news.join(' ')}`);
  console.log(`  heroes ${heroes.join(' ')}; beats ${reach.toFixed(0)}, needs ${needed.toFixed(0)}`);
  console.log(
    `  strong by ${sharesOf(role)
      .map(([name, share]) => `${name} ${share}%`)
      .join(' ')}`,
  );
  console.log(`  jade, coins, insight left: ${purse.join(' ')}`);
  console.log(`  ${player.ledger.takePurse()}`);
  console.log(`  raised by ${player.ledger.takeWays().join(', ')}`);
  for (const line of player.fights.take()) console.log(`  ${line}`);
  const rivals = beaten(player);
  console.log(`  beats ${rivals.join(', ')}`);
  const coins = (player.owns(COIN) / 1_000_000).toFixed(1);
  weeks.push(
    `day ${day}: stage ${state.campaign.stage}, power ${powerOf(role)}, ${coins} million coins left, beats ${rivals.slice(0, 2).join(', ')}`,
  );
  const left = leftOf(player).map(({ text }) => text);
  console.log(`  chapter ${state.tasks.chapter}: ${left.join(' ') || 'done'}`);
}
for (const line of weeks) console.log(line);
player.leave();
tellGains(player, Number(days));
await server.close();
process.exit();
