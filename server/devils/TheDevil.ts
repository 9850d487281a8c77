/** The devil that is there, or comes next: how strong it is, and what is left of it. */
import { ArenaConst } from '#data/const/ArenaConst';
import { HeroConst } from '#data/const/HeroConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { HIGHEST_DEVIL, tables } from '../../data/tables/arena/devilComes.ts';
import { monsterSide } from '../battle/BattleSides.ts';
import { readRow } from '../world/TableRows.ts';
import { ActivityHours } from '../world/time/ActivityHours.ts';
import type { World } from '../world/World.ts';

const ID = ServerConst.MESSAGE_ID;

export type LogLine = Replies[typeof ID.SC_DEVIL_COMES_LOGS]['logA'][number];

export interface Devils {
  /** How many have come this time; the last of them is there, or will come back no more. */
  count: number;
  health: number;
  /** When the next one comes; 0 while one is there. */
  returnsAt: number;
  /** Who has struck last; the latest at the end. */
  recent: number[];
  log: LogLine[];
}

declare module '../world/World.ts' {
  interface WorldState {
    devils?: Devils;
  }
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** All of this event, or of the last one. `side` is 0 until the player has chosen one, `claimed` are tasks. */
    devils: { side: number; attacks: number; claimed: number[]; log: LogLine[] };
  }
}

declare module '../world/time/Agenda.ts' {
  interface Dues {
    devilReturns: object;
  }
}

export const settings = tables.XUKONG_BOSS_FIG[1];
export const { bossId } = settings;
export const hours = new ActivityHours(settings);

const { CLOSED, OPEN, PAUSED } = ArenaConst.DEVIL_STATE;

export const levelOf = ({ count }: Devils): number => Math.min(HIGHEST_DEVIL, count);
export const levelRow = (level: number) => readRow('BOSS_LEV_FIG', `${bossId}_${level}`);
export const sideOf = (level: number) => monsterSide(levelRow(level)?.battleId ?? 0, 1);
export const fullHealth = (level: number): number =>
  sideOf(level).waves[0]?.heros[0]?.attrs.find(({ type }) => type === HeroConst.ATTR.HP)?.value ?? 0;

export const fresh = (): Devils => ({
  count: 1,
  health: fullHealth(1),
  returnsAt: 0,
  recent: [],
  log: [],
});

export function devilsOf({ state }: World): Devils {
  state.devils ??= fresh();
  return state.devils;
}

export function stateOf(world: World): number {
  if (!hours.isOn(world)) return CLOSED;
  return devilsOf(world).returnsAt ? PAUSED : OPEN;
}
