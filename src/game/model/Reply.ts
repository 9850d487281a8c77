/** What the server sends under the name of a message. */
import type { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';

type Ids = typeof ServerConst.MESSAGE_ID;

export type Reply<Name extends keyof Ids> = Replies[Ids[Name] & keyof Replies];
