/** A game server as the login windows show it. */
import type { ServerState } from '#data/const/ServerConst';
import type { ServerRecord } from '../../../sdk/services.ts';

export interface ServerEntry extends ServerRecord {
  number: number;
  state: ServerState;
  name: string;
  displayName: string;
  /** Resource name of the badge for its state. */
  stateIcon: string;
  socketUrl: string;
  /** The account's role there, by its name. */
  recentValue?: string;
}

/** Servers under one heading of the server list. */
export interface ServerGroup {
  readonly label: string;
  readonly servers: readonly ServerEntry[];
}
