/** A server with a build and a world of its own, so that looks and tests never meet those of others. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type GameServer, startServer } from '../server/GameServer.ts';
import { buildClient } from './buildClient.ts';

export async function startPrivateServer(options: { minify: boolean }): Promise<GameServer> {
  const output = mkdtempSync(join(tmpdir(), 'game-'));
  process.once('exit', () => rmSync(output, { recursive: true }));
  await buildClient({ output, ...options });
  return startServer({ root: output, log: () => {} });
}
