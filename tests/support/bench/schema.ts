/** How messages are written, from their sources. */
import { MessageSchema, type SchemaFile } from '#codec/MessageSchema';
import { messages } from '#data/messages';
import { schemaOf } from '#data/messages/schemaOf';

export const schemaFile: SchemaFile = schemaOf(Object.assign({}, ...Object.values(messages)));
/** For the server's side. */
export const schema = new MessageSchema(field => {
  throw new Error(`The message lacks ${field}`);
}, true);
schema.load(schemaFile);
