/** A server with a build and a world of its own, so that looks and tests never meet those of others. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type GameServer, startServer } from '../server/GameServer.ts';
import { buildClient } from './buildClient.ts';

/** The build goes into a new folder, or into one that the caller goes on with. */
export async function startPrivateServer({
  minify,
  output = mkdtempSync(join(tmpdir(), 'game-')),
}: {
  minify: boolean;
  output?: string;
}): Promise<GameServer> {
  process.once('exit', () => rmSync(output, { recursive: true, force: true }));
  await buildClient({ output, minify });
  return startServer({ root: output, log: () => {} });
}
