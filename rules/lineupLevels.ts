/** Battles of the line-up tower are fought for a level of one of its maps. Both fit into one number. */
const LEVELS = 1000;

export const lineupTarget = (map: number, level: number): number => LEVELS * map + level;

export const lineupLevelOf = (target: number): { map: number; level: number } => ({
  map: Math.floor(target / LEVELS),
  level: target % LEVELS,
});
