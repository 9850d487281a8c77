/** The publisher's accounts. Anybody may take any name here; what counts is that the game server believes no one else. */
import { createHmac, randomInt, timingSafeEqual } from 'node:crypto';
import { LoginConst } from '#data/const/LoginConst';
import type { Feature } from '../world/Feature.ts';

const { SUCC, FAIL, LOGIN_TIMEOUT } = LoginConst.LOGIN_RESULT;

/** Seconds in which a page that stays open may log in again. */
const GOOD_FOR = 7 * 86_400;
/** Signs that print, so that no name can break up the log. */
const NAME = /^\P{C}{1,64}$/u;

/** Seconds of the real time, which no test moves. */
const now = () => Math.floor(Date.now() / 1000);

function tokenOf(account: string, time: number, secret: string): string {
  const sign = createHmac('sha256', secret).update(`${time} ${account}`).digest('hex');
  return `${time}-${sign}`;
}

/** Whether the publisher has signed the account, and lately; a result for the login's reply. */
export function checkToken(
  account: string,
  token: string,
  secret: string,
): typeof SUCC | typeof FAIL | typeof LOGIN_TIMEOUT {
  const time = Number.parseInt(token, 10);
  const expected = Buffer.from(tokenOf(account, time, secret));
  const given = Buffer.from(token);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return FAIL;
  return now() - time > GOOD_FOR ? LOGIN_TIMEOUT : SUCC;
}

export const accounts = {
  orders: {
    login({ userId = `u${randomInt(1e9, 1e10)}` }, { secret }) {
      if (typeof userId !== 'string' || !NAME.test(userId)) return undefined;
      const time = now();
      return { userId, token: tokenOf(userId, time, secret), time };
    },
  },
} satisfies Feature;
