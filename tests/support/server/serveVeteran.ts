/** A server of its own for some tests, with the veteran in the game. It closes after the last of them. */
import { afterAll } from 'vitest';
import { type GameServer, startServer } from '../../../server/GameServer.ts';
import { GameClient } from './GameClient.ts';
import './toldStrength.ts';

const HOME = 8;

export async function serveVeteran(): Promise<{ server: GameServer; player: GameClient }> {
  const server = await startServer({ root: 'tests', log: () => {} });
  afterAll(() => server.close());
  const player = new GameClient(server);
  await player.enter('veteran', HOME);
  return { server, player };
}
