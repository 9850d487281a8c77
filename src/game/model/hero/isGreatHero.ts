/** Whether a hero is so great that its coming is a show of its own. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { RED } from '#data/const/qualities';

export const isGreatHero = (id: number): boolean => ConfigUtil.getField('HERO', id, 'quality', 0) >= RED;
