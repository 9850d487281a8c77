/** The player's own character is the first hero of the line-up, and goes by one name in lists of heroes. */
import { heroes } from '#core/features';

export const OWN_CHARACTER = '主角';

/** Of whoever stands at a place of the line-up; empty where nobody does. */
export const nameAtPlace = (place: number): string =>
  place === 1 ? OWN_CHARACTER : (heroes().getLineupHeroAt(place)?.heroData.name ?? '');

export const ownCharacterId = (): number | undefined => heroes().getLineupHeroes()[0]?.heroData.configId;
