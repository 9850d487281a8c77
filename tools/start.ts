/** Builds the game, starts the local server and says where to play. `--port NUMBER` and `--host ADDRESS` choose where. */
import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { parseArgs } from 'node:util';
import { startServer } from '../server/GameServer.ts';
import { isInUse, StoreInUse } from '../server/world/store/StoreLock.ts';
import { buildClient, OUTPUT } from './buildClient.ts';
import { PAGE } from './page.ts';

/** The world, the secret of its server, and the address while that runs. */
const SAVES = '.saves';
const WORLD = `${SAVES}/world.mdb`;
const SECRET = `${SAVES}/secret`;
const RUNNING = `${SAVES}/running`;

const { values } = parseArgs({
  options: { port: { type: 'string', default: '8750' }, host: { type: 'string' } },
});
const { host } = values;

/** Made at the first start, for the eyes of whoever starts the server. */
function readSecret(): string {
  mkdirSync(SAVES, { recursive: true });
  if (!existsSync(SECRET)) writeFileSync(SECRET, randomBytes(32).toString('hex'), { mode: 0o600 });
  return readFileSync(SECRET, 'utf8').trim();
}

/** Two servers would write over each other's world. */
function leaveItToTheOther(): never {
  const address = existsSync(RUNNING) ? ` Play at ${readFileSync(RUNNING, 'utf8')}` : '';
  console.log(`The server runs already.${address}`);
  process.exit();
}

function isFree(port: number): Promise<boolean> {
  return new Promise((done, fail) => {
    const probe = createServer();
    probe.once('error', (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? done(false) : fail(error),
    );
    probe.listen(port, host ?? '127.0.0.1', () => probe.close(() => done(true)));
  });
}

async function freePort(wanted: number): Promise<number> {
  let port = wanted;
  while (!(await isFree(port))) port++;
  if (port !== wanted) console.log(`Port ${wanted} is busy; taking ${port}`);
  return port;
}

if (await isInUse(WORLD)) leaveItToTheOther();
console.log('Building ...');
await buildClient({ minify: false });
const server = await startServer({
  root: OUTPUT,
  page: PAGE,
  port: await freePort(Number(values.port)),
  ...(host && { host }),
  saveFile: WORLD,
  secret: readSecret(),
}).catch(error => {
  if (error instanceof StoreInUse) leaveItToTheOther();
  throw error;
});
writeFileSync(RUNNING, server.address);
console.log(`Play at ${server.address}`);

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.once(signal, async () => {
    await server.close();
    rmSync(RUNNING, { force: true });
    process.exit();
  });
}
