/** Whether a hero is so great that its coming is a show of its own. */
import { ConfigUtil } from '#core/utils/ConfigUtil';

export const GREAT = 6;

export const isGreatHero = (id: number): boolean => ConfigUtil.getField('HERO', id, 'quality', 0) >= GREAT;
