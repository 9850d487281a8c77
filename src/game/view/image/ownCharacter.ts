/** The player's own character is the first hero of the line-up, and goes by one name in lists of heroes. */
import { heroes } from '#core/features';

export const OWN_CHARACTER = '主角';

export const ownCharacterId = (): number | undefined => heroes().getLineupHeroes()[0]?.heroData.configId;
