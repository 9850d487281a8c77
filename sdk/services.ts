/**
 * What the publisher's HTTP services are asked and what they answer, for the page that asks and the server that
 * answers. Addresses are those below `settings.apiUrl`; everything travels as JSON in UTF-8. Types only.
 */

/** Asked with GET, the record as the address's query. */
export interface Questions {
  /** Servers, and where the account has played. */
  servers: { ask: { userId: string }; answer: ServerListAnswer };
  notices: { ask: Nothing; answer: NoticeAnswer };
  /** Words that names and chat must not hold, beside the client's own. */
  words: { ask: Nothing; answer: string[] };
  /** Apps whose packages are under review run the game in restricted mode. */
  review: { ask: Nothing; answer: ReviewAnswer };
  /** Whether the client is up to date for the server of that number. */
  version: { ask: { server: string }; answer: VersionAnswer };
  'battle-error': { ask: BattleError; answer: unknown };
}

/** Asked with POST, the record as its body. */
export interface Orders {
  /** Without a user id, a new account is made. */
  login: { ask: { userId?: string }; answer: LoginAnswer };
  /** Stands for what a player does in a real app's payment; the game server learns from the publisher that it is paid. */
  pay: { ask: PayRecord; answer: { paid: boolean } };
  error: { ask: { report: string }; answer: unknown };
}

type Nothing = Record<never, string>;

export interface LoginAnswer {
  userId: string;
  /**
   * Signs `userId` with the secret that the publisher shares with the game server, which finds both in the login
   * request as `userId` and `sign` and needs no other field of it. Good for days: a page that stays open keeps it.
   */
  token: string;
  /** Seconds. */
  time: number;
}

export interface ServerListAnswer {
  servers: ServerRecord[];
  /** Each maps one server's id to the account's role there, the latest first; empty when it has none. */
  recent?: Record<string, string>[];
  /** Numbers of servers for new accounts. */
  recommended?: number[];
  /** Further servers, for testers. */
  whitelistServers?: ServerRecord[];
}

export interface ServerRecord {
  id: number;
  /** As players count servers; the id when missing. */
  number?: number;
  /** Of `ServerConst.SERVER_STATE`. */
  state: number;
  name?: string;
  host: string;
  port: number;
  /** Take the place of the pair above. */
  altHost?: string;
  altPort?: number;
  /** 0 when the server takes no new roles. */
  newRoles?: number;
}

/** The texts may hold markup. */
export interface NoticeRecord {
  title: string;
  notice: string;
  number?: string;
  VipNum?: string;
  VipNumWx?: string;
  VipDsc?: string;
  /** What players of a closed server are told. */
  closeNotice?: string;
}

/** Several notices, or one with more about it. */
export type NoticeAnswer =
  | NoticeRecord[]
  | (NoticeRecord & {
      /** A new one opens the notices by itself. */
      version?: number;
      /** Accounts that enter closed servers. */
      whitelist?: string[];
    });

export interface ReviewAnswer {
  /** Package keys with commas between them. */
  list: string;
}

export interface VersionAnswer {
  /** Three numbers with dots between them. */
  version: string;
  /** Apps below it lack something that the game then leaves out. */
  threshold?: number;
  /** 1 switches the log of battles on. */
  battleLog?: number;
  /** Where the files of that version lie. */
  resRoot?: string;
}

export interface BattleError {
  role: string;
  seed: string;
  type: string;
  version: string;
  text: string;
}

/** An app's order of a payment. */
export interface PayRecord {
  uid: string;
  role_id: string;
  money: number;
  /** Row key of the charge-product table. */
  item_id: string;
  /** The game server's number of the order, twice. A publisher takes the money for each number once. */
  params: string;
  order_id: string;
  name: string;
  desc: string;
}
