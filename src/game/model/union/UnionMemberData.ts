/** A member of the guild, or somebody who wants to be one. */
import { BaseClass } from '#core/base/BaseClass';
import { Util } from '#core/utils/Util';
import { ON_DARK } from '#data/const/colours';
import { type Seconds, unitsOf } from '#data/const/time';
import { UnionConst } from '#data/const/UnionConst';
import type { RecordOf } from '#data/messages/Messages';
import type { unionMember } from '#data/messages/union/union';
import type { TextElement } from '#engine';

const ONLINE = { text: '在线', style: { textColor: ON_DARK.value } } as const;
const AWAY = { textColor: 0xa78862 } as const;
const [SINCE, LONG_SINCE] = ['离线', '离线超过'];
const MOST_DAYS = 7;

export class UnionMemberData extends BaseClass implements RecordOf<typeof unionMember> {
  /** In which list it stands; the window says so. */
  rowKind: 'member' | 'applicant' = 'member';
  id = 0;
  name = '';
  level = 1;
  /** Of `UnionConst.POSITION`. */
  position: number = UnionConst.POSITION.LEGION_NORMAL;
  /** Seconds; 0 while the member is in the game. */
  lastOnlineTime: Seconds = 0;
  power = 0;
  headId = 0;
  frameId = 0;
  figureKind = 0;
  figureClass = 0;

  /** News of a member tell only what is above 0 of these two. */
  parse(source: RecordOf<typeof unionMember>): void {
    const { level, lastOnlineTime } = this;
    Object.assign(this, source, {
      level: source.level || level,
      lastOnlineTime: source.lastOnlineTime || lastOnlineTime,
    });
  }

  get isOnline(): boolean {
    return this.lastOnlineTime === 0;
  }

  get lastOnlineText(): TextElement[] {
    return this.isOnline ? [ONLINE] : [{ text: this.absence(), style: AWAY }];
  }

  private absence(): string {
    const away = Math.floor(Util.serverNow() / 1000) - this.lastOnlineTime;
    const { days, hours, minutes, seconds } = unitsOf(away);
    if (days > MOST_DAYS) return `${LONG_SINCE}${MOST_DAYS}天`;
    if (days > 0) return `${SINCE}${days}天`;
    if (hours > 0) return `${SINCE}${hours}小时`;
    return SINCE + (minutes > 0 ? `${minutes}分钟` : `${seconds}秒`);
  }
}
