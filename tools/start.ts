/** Builds the game, starts the local server and says where to play. `--port NUMBER` and `--host ADDRESS` choose where. */
import { parseArgs } from 'node:util';
import { startServer } from '../server/GameServer.ts';
import { buildClient, OUTPUT } from './buildClient.ts';
import { PAGE } from './page.ts';

const { values } = parseArgs({
  options: { port: { type: 'string', default: '8750' }, host: { type: 'string' } },
});

console.log('Building ...');
await buildClient({ minify: false });
const server = await startServer({
  root: OUTPUT,
  port: Number(values.port),
  ...(values.host && { host: values.host }),
  saveFile: '.saves/world.json',
});
console.log(`Play at ${server.address}${PAGE}`);

for (const signal of ['SIGINT', 'SIGTERM']) {
  process.once(signal, () => server.close().then(() => process.exit()));
}
