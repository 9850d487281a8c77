/** Gifts that come back every day, week or month. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { items } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { PAID_IN } from '#data/const/charges';
import { JADE } from '#data/const/items';
import type { RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';

type Gift = Reply<'SC_LOOP_DIRECT_CHILD_INFO'>['gift'];
type Group = Reply<'SC_LOOP_DIRECT_ACT_INFO'>['groups'][number];

export interface LoopGiftRow extends Gift {
  activity: number;
  config: RowOf<'LOOP_GIFT'>;
  /** It can be taken, or bought with the jade that the player has. */
  isReady: boolean;
  isRed: boolean;
  isSoldOut: boolean;
}

/** When each group was last looked at, by its activity, and in which version of the game. */
interface Seen {
  ver: string;
  [activity: number]: number;
}

/** Of `ActivityConst.PERIOD`. */
export const periodOf = ({ gifts }: Group): number =>
  ConfigUtil.getField('LOOP_GIFT', gifts[0]?.id ?? 0, 'period', 1) as number;

const seenGroups = (): Seen => LocalDataUtil.getRoleValue<Seen>('ACT_TIPS_TIME', { ver: '' });

export class LoopGiftState extends Family {
  /** The shortest period first. */
  loopGiftGroups: Group[] = [];

  setLoopGiftGroups({ groups }: Reply<'SC_LOOP_DIRECT_ACT_INFO'>): void {
    this.loopGiftGroups = [...groups].sort((a, b) => periodOf(a) - periodOf(b));
  }

  updateLoopGiftRow({ gift }: Reply<'SC_LOOP_DIRECT_CHILD_INFO'>): void {
    for (const group of this.loopGiftGroups)
      group.gifts = group.gifts.map(known => (known.id === gift.id ? gift : known));
  }

  getLoopGiftGroups(): readonly Group[] {
    return this.loopGiftGroups;
  }

  /** What is sold out comes last. */
  getLoopGiftRows(activity: number): LoopGiftRow[] {
    const isSeen = this.isLoopGiftSeenToday(activity);
    const group = this.loopGiftGroups.find(({ actId }) => actId === activity);
    return (group?.gifts ?? [])
      .flatMap(gift => {
        const config = ConfigUtil.getRow('LOOP_GIFT', gift.id);
        return config ? [giftRow(activity, gift, config, isSeen)] : [];
      })
      .sort((a, b) => Number(a.isSoldOut) - Number(b.isSoldOut) || a.id - b.id);
  }

  hasLoopGiftRedDot(activity: number): boolean {
    return this.getLoopGiftRows(activity).some(({ isRed }) => isRed);
  }

  hasAnyLoopGiftRedDot(): boolean {
    return this.loopGiftGroups.some(({ actId }) => this.hasLoopGiftRedDot(actId));
  }

  /** Each version of the game shows anew what can be bought. */
  isLoopGiftSeenToday(activity: number): boolean {
    const seen = seenGroups();
    const isCurrent = seen.ver === GameGlobal.settings.version || GameGlobal.platform.isDebug();
    return isCurrent && Util.isToday(seen[activity] ?? 0);
  }

  /** Its red dots for jade are off until tomorrow. */
  markLoopGiftSeen(activity: number): void {
    const { version } = GameGlobal.settings;
    const seen = seenGroups();
    const kept = seen.ver === version ? seen : {};
    LocalDataUtil.setRoleValue('ACT_TIPS_TIME', { ...kept, ver: version, [activity]: Util.serverNow() });
    tell(MessageConst.ACT_SHOW_HIDE);
  }
}

function giftRow(activity: number, gift: Gift, config: RowOf<'LOOP_GIFT'>, isSeen: boolean): LoopGiftRow {
  const { buyLimit, payment, price = 0 } = config;
  const isForSale = gift.bought < buyLimit;
  const isPaid = payment === PAID_IN.MONEY;
  const isReady = isPaid ? gift.free > 0 : isForSale && items().hasEnough(JADE, price);
  return {
    ...gift,
    activity,
    config,
    isReady,
    isRed: isReady && (isPaid || !isSeen),
    isSoldOut: !(isReady || isForSale),
  };
}
