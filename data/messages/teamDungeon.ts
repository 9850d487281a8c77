/** The dungeon for teams. */
import type { Descriptions } from './Messages.ts';

export const teamDungeon = {
  /** Joins a team, or makes one, by `kind`. */
  CS_ASK_TEAM_FUBEN_INFO: { chapter: 'int32', chapterLevel: 'int32', kind: 'int32', room: 'int32' },
} as const satisfies Descriptions;

type TeamDungeon = typeof teamDungeon;
declare module './Messages.ts' {
  interface Messages extends TeamDungeon {}
}
