/** When the next hero can be recruited for nothing, what draws cost, whom they bring, and for whom the player wishes. */
import { BaseModel } from '#core/base/BaseModel';
import { game, items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { RecruitConst } from '#data/const/RecruitConst';
import { DAY, type Milliseconds } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import { drawPrice } from '#rules/prices/drawPrice';
import { wishDaysLeft } from '#rules/wishDays';
import type { ChatLine } from './ChatLine.ts';
import type { Barrier } from './common/Barrier.ts';
import { hiddenHero } from './hero/shyHero.ts';
import type { Reply } from './Reply.ts';

type RecruitInfo = Reply<'SC_HERO_RECRUIT_INFO'>;
export type Wish = RecruitInfo['wishList'][number];

const { FREE_DRAWS, PARAM, UPDATE } = RecruitConst;

/** The pool that the recruiting window draws from. */
const POOL = 2;
/** Draws a day, on hosts that have no activities. */
const MOST_DRAWS = 10_000;

interface DrawsOfDay {
  /** Of the last draw, in milliseconds. */
  time: number;
  num: number;
}

export class RecruitModel extends BaseModel {
  /** On the server's clock, in milliseconds. */
  freeEndTime: Milliseconds = 0;
  /** Today. */
  freeDrawsUsed = 0;
  /** Until a great hero is sure to come. */
  cycleDrawsLeft = 0;
  wishProgress = 0;
  wishList: readonly Wish[] = [];
  /** News of the player's own luck, told once the new hero has been shown. */
  heldRecruitBroadcast: ChatLine | null = null;
  dailyDrawCount = 0;

  /** Draws show their heroes at once. */
  get skipAnimation(): boolean {
    return LocalDataUtil.getRoleValue<number>('RECRUIT_SKIP_ANIM', 0) === 1;
  }
  set skipAnimation(skips: boolean) {
    LocalDataUtil.setRoleValue('RECRUIT_SKIP_ANIM', skips ? 1 : 0);
  }

  // ---- what the server tells

  applyInfo(info: RecruitInfo): void {
    this.freeEndTime = Util.serverNow() + info.freeSeconds * 1000;
    this.takeDraws(info);
    this.takeWishes(info);
  }

  applyUpdate(info: Reply<'SC_HERO_RECRUIT_UPDATE'>): void {
    if (info.type === UPDATE.DRAWS) {
      if (info.freeSeconds > 0) this.freeEndTime = Util.serverNow() + info.freeSeconds * 1000;
      this.takeDraws(info);
    }
    this.takeWishes(info);
  }

  applyDrawResult({ heroes }: Reply<'SC_HERO_RECRUIT_GET'>): void {
    if (!GameGlobal.settings.hideActivities) return;
    this.dailyDrawCount = this.storedDraws() + heroes.length;
    const draws: DrawsOfDay = { time: Util.serverNow(), num: this.dailyDrawCount };
    LocalDataUtil.setRoleValue('RECRUIT_LIMIT', draws);
  }

  private takeDraws({ cycleDraws, freeDrawsUsed }: RecruitInfo): void {
    this.cycleDrawsLeft = ConfigUtil.getParam(PARAM.CYCLE, 0) - cycleDraws;
    this.freeDrawsUsed = freeDrawsUsed;
  }

  private takeWishes({ wishProgress, wishList }: RecruitInfo): void {
    this.wishProgress = wishProgress;
    this.wishList = wishList;
  }

  // ---- drawing

  get freeSecondsLeft(): number {
    return Math.max(0, Math.floor((this.freeEndTime - Util.serverNow()) / 1000));
  }

  get isDrawFree(): boolean {
    return this.freeDrawsUsed < FREE_DRAWS && this.freeSecondsLeft === 0;
  }

  /** Tickets first. */
  drawCost(ten = false): ItemCount[] {
    const [ticket] = ConfigUtil.getParam(PARAM.TICKET);
    if (!ticket) return [];
    const price = ConfigUtil.getParam(ten ? PARAM.TEN_COST : PARAM.ONE_COST);
    return drawPrice(ten ? 10 : 1, ticket, player().getResourceAmount(ticket), price);
  }

  /** For whoever is led there: a free draw or a ticket. Jade is spent by one's own choice. */
  barrierToDraw(): Barrier | undefined {
    const [ticket = 0] = ConfigUtil.getParam(PARAM.TICKET);
    if (this.isDrawFree || items().getItemCount(ticket) > 0) return undefined;
    return { text: '招贤令不足，稍后可免费招募', item: ticket };
  }

  get dailyDrawsLeft(): number {
    if (GameGlobal.settings.hideActivities) this.dailyDrawCount = this.storedDraws();
    return MOST_DRAWS - this.dailyDrawCount;
  }

  private storedDraws(): number {
    const { time, num = 0 } = LocalDataUtil.getRoleValue<Partial<DrawsOfDay>>('RECRUIT_LIMIT', {});
    return time && Util.isToday(time) ? num : 0;
  }

  /** Whom draws can bring, the best first; camp 0 stands for all. */
  poolPreview(camp: number): { id: number; quality: number }[] {
    const hidden = hiddenHero();
    return Object.values(ConfigUtil.getTable('RECRUIT_HERO_FIG') ?? {})
      .filter(({ active, from = 0, hero, kind }) => {
        const isThere = active !== 0 && from <= game().daysSinceOpen;
        return hero !== hidden && isThere && kind === POOL;
      })
      .flatMap(({ hero: id }) => {
        const hero = ConfigUtil.getHero(id);
        return hero && (camp === 0 || hero.camp === camp) ? [{ id, quality: hero.quality }] : [];
      })
      .sort((a, b) => b.quality - a.quality || a.id - b.id);
  }

  // ---- the event in which wishes come true

  /** Milliseconds. */
  eventMsLeft(): number {
    const days = wishDaysLeft(ConfigUtil.getParam(PARAM.EVENT_DAYS).map(Number), game().daysSinceOpen);
    return Math.max(0, days * DAY + Util.todayStart() - Util.serverNow());
  }

  allWishesDone(): boolean {
    return this.wishList.length > 0 && this.wishList.every(({ status }) => status !== 0);
  }
}
