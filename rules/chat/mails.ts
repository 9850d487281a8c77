/** What has become of a letter: for its windows, and for the server that keeps it. */
export const MAIL_STATE = { UNREAD: 0, READ: 1, CLAIMED: 2 } as const;

/** Days after which letters go that are done with. */
const KEPT = 7;

/** Letters that bring something are done with once it is taken, others once they are read. */
export const isMailDone = (state: number, brings: boolean): boolean =>
  state === (brings ? MAIL_STATE.CLAIMED : MAIL_STATE.READ);

/** `age` in days: 0 for today's. */
export const isMailOver = (state: number, brings: boolean, age: number): boolean =>
  isMailDone(state, brings) && age > KEPT;
