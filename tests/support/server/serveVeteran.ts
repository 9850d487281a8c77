/** A server of its own for some tests, with the veteran in the game. It closes after the last of them. */
import { afterAll, expect } from 'vitest';
import { type GameServer, startServer } from '../../../server/GameServer.ts';
import { GameClient } from './GameClient.ts';
import './toldStrength.ts';

const HOME = 8;

/** What failed without anybody's asking, such as a letter or a count, would else be noticed by no test. */
export const isFailure = (line: string): boolean => /\n {4}at /.test(line);

export async function serveVeteran(): Promise<{ server: GameServer; player: GameClient }> {
  const failures: string[] = [];
  const log = (line: string) => isFailure(line) && failures.push(line);
  const server = await startServer({ root: 'tests', log });
  afterAll(async () => {
    await server.close();
    expect(failures).toEqual([]);
  });
  const player = new GameClient(server);
  await player.enter('veteran', HOME);
  return { server, player };
}
