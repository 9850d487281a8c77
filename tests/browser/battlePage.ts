/** Runs in a browser: a whole battle. */
import { framesOf, teamBattle } from '../support/teams.ts';

export const fight = (seed: number): string => framesOf(teamBattle(seed)).join('\n');
