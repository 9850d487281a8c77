/** Writes the schema files, from which the client learns the layout of all messages. */
import { join } from 'node:path';
import { schemaOf } from '#data/messages/schemaOf';
import { write } from '../../art/write.ts';
import { messages } from '../../data/messages.ts';

/** Writes `schemas/login.json` and `schemas/game.json` to `.generated/` of the house. */
export function buildMessages({ home = '.' } = {}): void {
  const { login, ...others } = messages;
  for (const [name, described] of Object.entries({
    login,
    game: Object.assign({}, ...Object.values(others)),
  })) {
    write(join(home, `.generated/schemas/${name}.json`), JSON.stringify(schemaOf(described)));
  }
}
