/** Whether a hero is so great that its coming is a show of its own. */
import { RED } from '#core/const/qualities';
import { ConfigUtil } from '#core/utils/ConfigUtil';

export const isGreatHero = (id: number): boolean => ConfigUtil.getField('HERO', id, 'quality', 0) >= RED;
