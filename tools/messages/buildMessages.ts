/** Writes the schema files, from which the client learns the layout of all messages. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { messages } from '../../data/messages.ts';
import { schemaOf } from '../../src/core/network/codec/schemaOf.ts';

/** Writes `schemas/login.json` and `schemas/game.json` to `.generated/` of the house. */
export function buildMessages({ home = '.' } = {}): void {
  const { login, ...others } = messages;
  const folder = join(home, '.generated/schemas');
  mkdirSync(folder, { recursive: true });
  for (const [name, described] of Object.entries({
    login,
    game: Object.assign({}, ...Object.values(others)),
  })) {
    writeFileSync(join(folder, `${name}.json`), JSON.stringify(schemaOf(described)));
  }
}
