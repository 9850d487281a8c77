/** How messages are written, from their sources. */
import { MessageSchema, type SchemaFile } from '#core/network/codec/MessageSchema';
import { schemaOf } from '#core/network/codec/schemaOf';
import { messages } from '#data/messages';

export const schemaFile: SchemaFile = schemaOf(Object.assign({}, ...Object.values(messages)));
/** For the server's side. */
export const schema = new MessageSchema(field => {
  throw new Error(`The message lacks ${field}`);
}, true);
schema.load(schemaFile);
