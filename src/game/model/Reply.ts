/** What the server sends under the name of a message. */
import type { Replies } from '#data/messages/Messages';
import type { ServerConst } from '../../core/const/ServerConst.ts';

type Ids = typeof ServerConst.MESSAGE_ID;

export type Reply<Name extends keyof Ids> = Replies[Ids[Name] & keyof Replies];
