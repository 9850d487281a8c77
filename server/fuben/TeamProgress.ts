/** How far everybody has come in the dungeon for teams, and how often it still brings something today. */
import { CarbonConst } from '#data/const/CarbonConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { isOpen } from '../account/openFeatures.ts';
import { powerOf } from '../hero/HeroRoster.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { DayCount } from '../world/time/DayCount.ts';

export interface TeamLevel {
  chapter: number;
  level: number;
}

declare module '../world/Role.ts' {
  interface RoleParts {
    /** The chapter that the role has come to, how many of its levels are behind it, and with how much power it has passed each. */
    team: TeamLevel & { powers: Record<string, number> };
  }
}

const { TEAM_FUBEN, TEAM_FUBEN_UP } = SystemConst.FEATURE_ID;

export const LEVELS = 10;
const LAST = 20;

/** Victories that bring something. */
export const wins = new DayCount('teamDungeon', 3);

export const levelRow = ({ chapter, level }: TeamLevel) => readRow('TEAM_BASE_FIG', `${chapter}_${level}`);

/** Residents have been there for long. */
const isLetIn = (role: Role, feature: FeatureId): boolean => role.isResident || isOpen(role, feature);

/** Whoever has cleared a chapter goes on to the next one, if that is open. */
export function progressOf(role: Role, { chapter, level }: TeamLevel = role.state.team): TeamLevel {
  const isWayOpen =
    chapter < CarbonConst.PLAIN_TEAM_CHAPTERS || (chapter < LAST && isLetIn(role, TEAM_FUBEN_UP));
  return level >= LEVELS && isWayOpen ? { chapter: chapter + 1, level: 0 } : { chapter, level };
}

/** Whether so many levels beyond those that the role has passed come to this one. */
function reaches(role: Role, { chapter, level }: TeamLevel, beyond: number, passed?: TeamLevel): boolean {
  const own = progressOf(role, passed);
  return chapter < own.chapter || (chapter === own.chapter && level <= own.level + beyond);
}

export const hasPassed = (role: Role, level: TeamLevel): boolean => reaches(role, level, 0);

/** With a level that the role has won and not yet seen the end of, `won` counts as passed. */
export const mayFight = (role: Role, level: TeamLevel, won?: TeamLevel): boolean =>
  isLetIn(role, TEAM_FUBEN) &&
  levelRow(level) !== undefined &&
  (reaches(role, level, 1) || (won !== undefined && reaches(role, level, 1, won)));

/** The last one; nothing for those who have passed none. */
export function lastPassed(role: Role): TeamLevel | undefined {
  const { chapter, level } = progressOf(role);
  if (level > 0) return { chapter, level };
  return chapter > 1 ? { chapter: chapter - 1, level: LEVELS } : undefined;
}

/** Tells whether it was the first time. */
export function pass(role: Role, { chapter, level }: TeamLevel): boolean {
  const isFirst = !hasPassed(role, { chapter, level });
  role.state.team.powers[`${chapter}_${level}`] ??= powerOf(role);
  if (isFirst) {
    role.state.team.chapter = chapter;
    role.state.team.level = level;
  }
  return isFirst;
}

export function tellProgress(role: Role): void {
  if (!isOpen(role, TEAM_FUBEN)) return;
  const counter = wins.left(role);
  role.send(ServerConst.MESSAGE_ID.SC_TEAM_FUBEN_BASE_INFO, {
    ...progressOf(role),
    action: counter > 0 && lastPassed(role) ? 0 : 1,
    counter,
  });
}
