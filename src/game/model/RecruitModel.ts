/** When the next hero can be recruited for nothing, and for whom the player wishes. */
import { BaseModel } from '#core/base/BaseModel';
import type { ServerConst } from '#core/const/ServerConst';
import { game } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import type { Replies } from '#data/messages/Messages';
import type { ChatLine } from './ChatLine.ts';

type RecruitInfo = Replies[typeof ServerConst.MESSAGE_ID.SC_HERO_RECRUIT_INFO];

const DAY = 86_400_000;
/** The parameter with the first and the last day of the event, counted from the server's opening. */
const EVENT_DAYS = 1857;

export class RecruitModel extends BaseModel {
  /** Today. */
  freeDrawsUsed = 0;
  wishList: RecruitInfo['wishList'] = [];
  /** News of the player's own luck, told once the new hero has been shown. */
  heldRecruitBroadcast: ChatLine | null = null;
  /** Milliseconds. */
  private freeEndTime = 0;

  applyInfo({ freeSeconds, freeDrawsUsed, wishList }: RecruitInfo): void {
    this.freeEndTime = Util.serverNow() + freeSeconds * 1000;
    this.freeDrawsUsed = freeDrawsUsed;
    this.wishList = wishList;
  }

  /** New heroes come without their show. */
  get skipAnimation(): boolean {
    return Boolean(LocalDataUtil.getRoleValue('RECRUIT_SKIP_ANIM', false));
  }

  get freeSecondsLeft(): number {
    return Math.max(0, Math.floor((this.freeEndTime - Util.serverNow()) / 1000));
  }

  /** Milliseconds; the event ends as its last day begins. */
  eventMsLeft(): number {
    const [first, last] = ConfigUtil.getField('SYSTEM_PARAM_FIG', EVENT_DAYS, 'value', [0, 0]).map(Number);
    const today = game().daysSinceOpen;
    if (!(first && last && today >= first && today <= last)) return 0;
    return Math.max(0, (last - today) * DAY + Util.todayStart() - Util.serverNow());
  }

  allWishesDone(): boolean {
    return this.wishList.length > 0 && this.wishList.every(({ status }) => status !== 0);
  }
}
