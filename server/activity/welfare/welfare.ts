/** What every day brings: signing in, the first eight days in the game, and time online. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { addDays, dateOf, MINUTE } from '#data/const/time';
import type { RowOf } from '../../../data/tables/Tables.ts';
import { serversSince } from '../../account/servers.ts';
import { sendMail } from '../../chat/mail.ts';
import { award, pay } from '../../shop/bag.ts';
import type { Feature } from '../../world/Feature.ts';
import { CANNOT_BE_CLAIMED, checkClaim, Refusal } from '../../world/Refusal.ts';
import type { Role } from '../../world/Role.ts';
import { readRow, readTable, rowsOf } from '../../world/TableRows.ts';
import { TimedNotes } from '../TimedNotes.ts';
import { cardRecords } from './monthCards.ts';

declare module '../../world/Role.ts' {
  interface RoleParts {
    welfare: {
      /** Days of this month for which the role has signed in, and of its first eight those whose reward it has. */
      signedDays: number[];
      loginDays: number[];
      /** Milliseconds online up to the last entry, and since when it is in the game now; 0 when it is not. */
      online: number;
      onlineSince: number;
    };
  }
}

const ID = ServerConst.MESSAGE_ID;
const { SOURCE_EIGHT_DAY_SIGN, SOURCE_ONLINE, SOURCE_SIGN } = CommonConst.ITEM_SOURCE;

/** As rows of the table are numbered. */
function today({ world }: Role): number {
  const [, month, day] = dateOf(world.clock.now);
  return month * 100 + day;
}
const monthOf = (day: number) => Math.floor(day / 100);

function onlineTime({ state, world }: Role): number {
  const { online, onlineSince } = state.welfare;
  return online + (onlineSince > 0 ? world.clock.now - onlineSince : 0);
}

const waitingDays = ({ state }: Role): number[] =>
  Object.keys(readTable('LOGIN_GIFT_FIG'))
    .map(Number)
    .filter(day => day <= state.player.loginDays && !state.welfare.loginDays.includes(day));

interface OnlineGifts {
  taken: number[];
}

const isDue = (role: Role, { taken }: OnlineGifts, id: number, { minutes }: RowOf<'ONLINE_GIFT_FIG'>) =>
  onlineTime(role) >= minutes * MINUTE && !taken.includes(id);

/** Gifts for time online are there on the first day of a server. */
const online = new TimedNotes<OnlineGifts>('onlineGifts', {
  until({ state, world: { clock } }, moment) {
    const end = addDays(clock.openedAt(serversSince(state.server)), 1);
    return moment < end ? end : undefined;
  },
  begin: () => ({ taken: [] }),
  left: (gifts, role) =>
    rowsOf('ONLINE_GIFT_FIG').flatMap(([id, row]) => (isDue(role, gifts, id, row) ? row.rewards : [])),
  send: (role, left) =>
    sendMail(role, '在线奖励', '开服首日的在线奖励您尚未领取，现已随信奉上，请查收。', left),
  tell,
});

function tell(role: Role): void {
  const { welfare } = role.state;
  const signDay = today(role);
  welfare.signedDays = welfare.signedDays.filter(day => monthOf(day) === monthOf(signDay));
  role.send(ID.SC_ACTIVITY_DATA, {
    onlineTime: Math.floor(onlineTime(role) / 1000),
    onlineIds: online.isOn(role) ? online.of(role).taken : rowsOf('ONLINE_GIFT_FIG').map(([id]) => id),
    signDay,
    signDays: welfare.signedDays,
    monthCards: cardRecords(role),
  });
  role.send(ID.SC_LOGIN_AWARD_INFO, { days: waitingDays(role) });
}

const nothingYet = { signedDays: [], loginDays: [], online: 0, onlineSince: 0 };

export const welfare = {
  beginner: { welfare: nothingYet },
  veteran: { welfare: { ...nothingYet, loginDays: Object.keys(readTable('LOGIN_GIFT_FIG')).map(Number) } },

  enter(role) {
    role.state.welfare.onlineSince = role.world.clock.now;
  },
  leave(role) {
    const { welfare } = role.state;
    welfare.online = onlineTime(role);
    welfare.onlineSince = 0;
  },
  requests: {
    /** Today it is free; a day of this month that was missed has a price. */
    [ID.CS_GET_SIGN_REWARD](role, { id }) {
      const { signedDays } = role.state.welfare;
      const row = readRow('SIGN_GIFT_FIG', id);
      const isPast = monthOf(id) === monthOf(today(role)) && id < today(role);
      checkClaim(row && (isPast || id === today(role)), signedDays.includes(id));
      if (isPast) pay(role, [row.makeUp], SOURCE_SIGN);
      signedDays.push(id);
      award(role, row.rewards, SOURCE_SIGN);
      role.send(ID.SC_SIGN_REWARD_UPDATE, { signDays: signedDays });
    },
    [ID.CS_GET_SEVEN_LOGIN_REWARD](role, { id }) {
      if (!waitingDays(role).includes(id)) throw new Refusal(CANNOT_BE_CLAIMED);
      role.state.welfare.loginDays.push(id);
      award(role, readRow('LOGIN_GIFT_FIG', id)?.rewards ?? [], SOURCE_EIGHT_DAY_SIGN);
      role.send(ID.SC_LOGIN_AWARD_INFO, { days: waitingDays(role) });
    },
    [ID.CS_GET_ONLINE_REWARD](role, { id }) {
      const gifts = online.of(role);
      const row = readRow('ONLINE_GIFT_FIG', id);
      checkClaim(row && isDue(role, gifts, id, row), gifts.taken.includes(id));
      gifts.taken.push(id);
      award(role, row.rewards, SOURCE_ONLINE);
      role.send(ID.SC_ONLINE_REWARD_UPDATE, { ids: gifts.taken });
    },
  },
} satisfies Feature;
