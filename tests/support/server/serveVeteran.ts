/** A server of its own, with the veteran in the game. It closes after the test, or after all that share it. */
import { afterAll, expect, onTestFinished, TestRunner } from 'vitest';
import { type GameServer, startServer } from '../../../server/GameServer.ts';
import { GameClient } from './GameClient.ts';

const HOME = 8;

/** What failed without anybody's asking, such as a letter or a count, would else be noticed by no test. */
export const isFailure = (line: string): boolean => /\n {4}at /.test(line);

export async function serveVeteran(): Promise<{ server: GameServer; player: GameClient }> {
  const failures: string[] = [];
  const log = (line: string) => isFailure(line) && failures.push(line);
  const server = await startServer({ root: 'tests', log });
  const end = async () => {
    await server.close();
    expect(failures).toEqual([]);
  };
  // What a test asks for after all of them never happens.
  if (TestRunner.getCurrentTest()) onTestFinished(end);
  else afterAll(end);
  const player = new GameClient(server);
  await player.enter('veteran', HOME);
  return { server, player };
}
