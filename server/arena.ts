/** The arena's ladder. Residents fight for its places day and night, and every evening the places are paid. */
import { SystemConst } from '#core/const/SystemConst';
import { tables } from '../data/tables/arena.ts';
import { Board } from './Board.ts';
import type { Feature } from './Feature.ts';
import { powerOf } from './HeroRoster.ts';
import { daily } from './Recurrence.ts';
import type { Role } from './Role.ts';
import { readRow } from './TableRows.ts';

/** At first, the strongest stand at its top. */
export const ladder = new Board('arena', { scoreOf: ({ state }) => state.player.level });

const MINUTE = 60_000;
/** Places up to which a resident looks for somebody to beat. */
const REACH = 5;

/** Seconds of the day. */
const [SETTLED_AT = 0] = (readRow('SYSTEM_PARAM_FIG', 172)?.value ?? []) as readonly number[];

/** Nobody watches these fights, so they need no battle: the strong win more often. */
const luck = () => 0.6 + 0.8 * Math.random();

function challenge(resident: Role): void {
  const { world, state } = resident;
  const entries = ladder.entries(world, state.server);
  const place = entries.findIndex(({ role }) => role === state.id);
  const rival = entries[place - 1 - Math.floor(REACH * Math.random())];
  if (!rival) return;
  const other = world.findRole(rival.role);
  if (powerOf(resident) * luck() > powerOf(other)) ladder.overtake(resident, other);
}

export const arena = {
  /** Newcomers begin at the end. */
  enter(role) {
    const isOpen = role.state.features.open.includes(SystemConst.FEATURE_ID.ARENA);
    if (isOpen && !ladder.rankOf(role)) ladder.set(role, 0);
  },
  regularly: [
    {
      when: daily(`0:0:${SETTLED_AT}`),
      happens: world =>
        ladder.reward(world, Object.values(tables.ARENA_RANK_FIG), {
          title: '竞技场每日奖励',
          text: rank => `今日结算时，您在竞技场中位列第${rank}名，特奉上奖励，请查收。`,
        }),
    },
  ],
  habits: [{ interval: 30 * MINUTE, act: challenge }],
} satisfies Feature;
