/** A server with a build and a world of its own, so that looks and tests never meet those of others. */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type GameServer, startServer } from '../server/GameServer.ts';
import { buildClient } from './buildClient.ts';

/** The build goes into a new folder, or into one that the caller goes on with. */
export async function startPrivateServer({
  minify,
  output = privateFolder(),
}: {
  minify: boolean;
  output?: string;
}): Promise<GameServer> {
  await buildClient({ output, minify });
  return startServer({ root: output, log: () => {} });
}

/** Is gone when the process ends. */
export function privateFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'game-'));
  process.once('exit', () => rmSync(folder, { recursive: true, force: true }));
  return folder;
}
