/** Pictures of activity buttons that tell what runs. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ArtConst } from '#data/const/ArtConst';
import type { RunningActivity } from '#game/model/activity/RunningActivity';
import { giftsOf } from './specialGifts.ts';

const pictureNamed = (sign: string) => sign && ArtConst.ACTIVITY + sign + ArtConst.IMAGE;

export const activityPicture = (activity: RunningActivity | null) =>
  pictureNamed(ConfigUtil.getField('ACTIVITY_TIME_FIG', activity?.actId ?? 0, 'picture', ''));

/** Of the gift that ends next. */
export const giftPicture = (group: number) =>
  pictureNamed(ConfigUtil.getField('POPUP_GIFT_FIG', giftsOf(group)[0]?.giftId ?? 0, 'picture', ''));
