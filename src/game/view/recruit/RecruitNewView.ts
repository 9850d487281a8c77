/** The terrace where heroes are summoned: one at a time or ten, with tickets or jade, and now and then for nothing. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { player, recruit, recruitCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { blockTouches } from '#core/viewer/blockTouches';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { type DrawType, RecruitConst } from '#data/const/RecruitConst';
import { DAY, unitsOf } from '#data/const/time';
import type { ItemCount } from '#data/tables/Tables';
import { type Armature, type Button, clock, ease, stopTweens, tween } from '#engine';
import { isGreatHero } from '#game/model/hero/isGreatHero';
import { DrawButtons } from '../common/prizes/DrawButtons.ts';
import { endOnce } from '../common/prizes/endOnce.ts';
import { HeroAnim } from '../hero/HeroAnim.ts';
import { RecruitWishItem } from './RecruitWishItem.ts';

/**
 * Runs the summoning screen from tap to reveal. A tap on the draw buttons reaches doDraw, which
 * checks the pause, the daily draws and the wish reminder before it hands the draw to the
 * controller. The show itself starts from the message RECRUIT_GET_HERO_ANIM: playDrawReveal hides
 * the scene, plays the gate and then opens the cards, whose callback brings the guest back. Other
 * messages lead to refresh, which renews costs, labels and wishes. The visibility of gateGrp is
 * shared state: while a reveal has it hidden, refreshWishes keeps the guest hidden too.
 */
const { ACTION, MOMENT, RECRUIT } = ArtConst;
const { DRAW, FREE_DRAWS, PARAM, WISHES } = RecruitConst;

/** Above the middle of the screen, where the gate stands. */
const GATE_Y = -150;
/** Longer than any summoning, in case that its pictures cannot be had. */
const LONGEST_SHOW = 5000;
/** Between two draws. */
const PAUSE = 500;
/** So many bonds choose a hero. */
const ENOUGH_BONDS = 600;

const REMINDER = '许下心愿后，招到同品质的英雄时，来的必是心愿中的那一位。心愿还没许完，现在去许吗？';

/**
 * Merged with the class of the same name, this gives the skin's parts their types as members of
 * the view.
 */
export interface RecruitNewView extends Skin<'RecruitSkin'> {}
export class RecruitNewView extends BaseView {
  override hasMask = false;

  private readonly draws: DrawButtons;
  private readonly wishes: readonly RecruitWishItem[];
  /** From left to right. */
  private readonly slotPositions: readonly number[];
  /**
   * Null until the skeleton has loaded. The load callbacks read it to decide whether a late
   * arrival is still wanted.
   */
  private gate: Armature | null = null;
  /** Somebody who can be won stands before the gate, another one each day. */
  private readonly guest = new HeroAnim();
  /** Never shown itself: it keeps the pictures for the first summoning. */
  private front: Armature | null = null;
  /**
   * Server time of the last tap that got past the pause check; 0 lets the first tap through.
   */
  private lastDrawTap = 0;

  constructor() {
    super();
    this.skinName = 'RecruitSkin';
    const { drawGrp, guestGrp, topGrp, wishGrp } = this;
    const { viewer } = GameGlobal;
    const odds = { button: topGrp.previewBtn, tell: () => viewer.open('PREVIEW_HERO_UI', 0) };
    this.draws = new DrawButtons(drawGrp, odds, kind => this.doDraw(DRAW[kind]));
    const slots = [wishGrp.slotGrp1, wishGrp.slotGrp2, wishGrp.slotGrp3, wishGrp.slotGrp4];
    // Read once, before placeWish moves the parts about. Later the same x values would come in a
    // shuffled order.
    this.slotPositions = slots.map(({ x }) => x);
    this.wishes = slots.map((slot, i) => new RecruitWishItem(slot, i, this.openWishes));
    guestGrp.figureGrp.addChild(this.guest);
    UIUtil.onTap(topGrp.exchangeBtn, () => viewer.open('EXCHANGE_HERO_UI'));
    drawGrp.skipBox.on('change', this.onSkipChange, this);
    keepFresh(this, this.updateCost);
    listen(this, {
      [MessageConst.RECRUIT_HERO_INTEGRAL_CHANGE]: this.refresh,
      [MessageConst.RECRUIT_UPDATE]: this.refresh,
      [MessageConst.RECRUIT_GET_HERO_ANIM]: this.playDrawReveal,
    });
  }

  override applySafeArea(): void {
    if (GameGlobal.hasTopInset) this.topGrp.y += 20;
  }

  override onEnter(): void {
    this.fitStage();
    this.drawGrp.skipBox.selected = recruit().skipAnimation;
  }

  override onOpen(): void {
    this.startBackground();
    this.showGuest();
    this.refresh();
  }

  override findHandPart(): Button | null {
    return this.draws.next;
  }

  override onExit(): void {
    this.gate = Util.removeSkeleton(this.gate);
    this.front = Util.removeSkeleton(this.front);
    this.guest.release();
    for (const air of [this.airGrp, this.petalGrp]) air.removeChildren();
    tell(MessageConst.JUMP_GUIDE, 'MAIN_BOTTOM_UI');
  }

  override tick(): void {
    // While free draws remain, the countdown to the next one changes with time, so the costs are
    // renewed here. Once they are used up, refresh is enough.
    if (recruit().freeDrawsUsed < FREE_DRAWS) this.updateCost();
    if (this.wishGrp.visible) this.updateEventTime();
    const { hideActivities } = GameGlobal.settings;
    this.dailyLbl.text = hideActivities ? `今日还可招募${recruit().dailyDrawsLeft}次` : '';
  }

  // ---- the scene

  private startBackground(): void {
    const { figureKind } = player();
    this.state = String(figureKind);
    for (const [layer, name] of [
      [this.airGrp, RECRUIT.AIR],
      [this.petalGrp, RECRUIT.AIR + figureKind],
    ] as const) {
      // Emptied first, so that opening the view again does not lay a second animation over the
      // first.
      layer.removeChildren();
      Util.playSkeletonOnce(name, ACTION.IDLE, layer, { times: -1 });
    }
    if (this.gate) return;
    Util.loadSkeleton(RECRUIT.GATE, gate => {
      // Loading takes time. If the view has left the stage meanwhile, or another load has already
      // set a gate, this one is surplus and is removed.
      if (!this.stage || this.gate) {
        Util.removeSkeleton(gate);
        return;
      }
      this.gate = this.gateGrp.addChild(gate);
      gate.y = GATE_Y;
      gate.play(ACTION.IDLE);
      Util.loadSkeleton(RECRUIT.FRONT, front => {
        // The gate may have been taken away while its front was loading; then the front is not
        // kept either.
        this.front = this.gate ? front : Util.removeSkeleton(front);
      });
    });
  }

  private showGuest(): void {
    const pool = recruit().poolPreview(0);
    // The first entry sets the quality that counts, so the order of the pool matters: heroes of
    // any other quality are left out.
    const best = pool.filter(({ quality }) => quality === pool[0]?.quality);
    // The number of whole days picks the hero. With three candidates, day 20000 gives 20000 % 3 =
    // 2, the third, and the next day gives the first. An empty pool makes the index NaN, and the
    // lookup falls back to id 0.
    const hero = ConfigUtil.getHero(best[Math.floor(Util.todayStart() / DAY) % best.length]?.id ?? 0);
    const { titleGrp } = this.guestGrp;
    titleGrp.nameLbl.text = hero?.name ?? '';
    titleGrp.visible = true;
    if (hero) this.guest.playFigure(hero.model, null, true);
  }

  /** Whoever comes takes the guest's place, unseen yet. */
  private awaitHero(id: number): void {
    const hero = ConfigUtil.getHero(id);
    this.guestGrp.titleGrp.visible = false;
    if (hero) this.guest.playFigure(hero.model, null, true);
  }

  /** The gate opens, in gold for great heroes. Whatever happens to it, the heroes are shown. */
  private playDrawReveal(heroes: readonly number[]): void {
    const { gateGrp, guestGrp, revealGrp } = this;
    const isGreat = heroes.some(isGreatHero);
    const variant = isGreat ? RECRUIT.GREAT : RECRUIT.PLAIN;
    const release = blockTouches(this, LONGEST_SHOW);
    // Hiding gateGrp also tells refreshWishes that a reveal is running, so a refresh in the middle
    // of it does not bring the guest back.
    gateGrp.visible = guestGrp.visible = false;
    // Of several, the cards tell: who stood here before would give the greatest away.
    const [first = 0, ...others] = heroes;
    const isAlone = others.length === 0;
    if (isAlone) this.awaitHero(first);
    const end = endOnce(this, () => {
      clock.cancel(limit);
      release();
      gateGrp.visible = true;
      // Until the cards are gone, the guest would look like the one who has come.
      GameGlobal.viewer.open('RECRUIT_GET_HERO_CARD_UI', heroes, () => {
        this.showGuest();
        this.refreshWishes();
      });
    });
    // The callback above cancels limit, so it must not run before this line has set it. The
    // animation that also calls end is started only below.
    const limit = clock.after(LONGEST_SHOW, end);
    GameGlobal.sound.playByName(AudioConst.MOMENT[isGreat ? 'SUMMON_GREAT' : 'SUMMON']);
    Util.playSkeletonOnce(RECRUIT.GATE, variant, revealGrp, {
      y: GATE_Y,
      onComplete: end,
      onFrameEvent: moment => {
        if (moment === MOMENT.SHAKE) UIUtil.shake(this.sceneImg);
        // Out of the light steps whoever has come.
        if (moment === MOMENT.APPEAR && isAlone) guestGrp.visible = true;
      },
    });
    // Plays along with the gate at the same height, but has no part in ending the reveal: that is
    // left to the gate's onComplete and the time limit.
    Util.playSkeletonOnce(RECRUIT.FRONT, variant, revealGrp, { y: GATE_Y, scale: 2 });
  }

  // ---- what it costs

  private refresh(): void {
    const { cycleDrawsLeft } = recruit();
    this.cycleLbl.elements = TextUtil.parseRichText(
      cycleDrawsLeft > 0 ? getText('RECRUIT_TIP_3', cycleDrawsLeft) : getText('RECRUIT_TIP_4'),
    );
    const bonds = player().resource1012;
    this.topGrp.bondLbl.text = Util.formatDecimalUnits(bonds);
    // The dot goes by the raw amount, not by the shortened text: 599 shows none, 600 does.
    UIUtil.setRedDot(this.topGrp.exchangeBtn, bonds >= ENOUGH_BONDS);
    this.updateCost();
    this.refreshWishes();
    // Fills the labels that depend on time at once, instead of leaving them stale until the next
    // tick.
    this.tick();
  }

  private updateCost(): void {
    const [ticket] = ConfigUtil.getParam(PARAM.TICKET);
    if (!ticket) return;
    const { freeDrawsUsed, freeSecondsLeft, isDrawFree: isFree } = recruit();
    // Without activities there is nothing but tickets.
    const { hideActivities } = GameGlobal.settings;
    // An item count is a pair of id and amount, so here one draw costs one ticket and ten cost
    // ten, whatever the configured prices are.
    const one: ItemCount = hideActivities ? [ticket, 1] : ConfigUtil.getParam(PARAM.ONE_COST);
    const ten: ItemCount = hideActivities ? [ticket, 10] : ConfigUtil.getParam(PARAM.TEN_COST);
    this.draws.show({ ticket, one, ten, isFree });
    // The countdown is for a free draw that is still to come. It stays empty when one can be had
    // now and when all are used.
    const waits = freeDrawsUsed < FREE_DRAWS && !isFree;
    this.freeLbl.text = waits ? getText('RECRUIT_TIP_2', Util.formatSeconds(freeSecondsLeft)) : '';
  }

  // ---- drawing

  private doDraw(type: DrawType): void {
    const now = Util.serverNow();
    const { tips, viewer } = GameGlobal;
    // After a tap at 10000, one at 10500 is refused and one at 10501 passes. A tap refused here
    // does not move lastDrawTap, so impatient tapping does not prolong the wait.
    if (now - this.lastDrawTap <= PAUSE) {
      tips.refuse(GameGlobal.socket.isAsking ? '招募中，请稍候' : '稍等片刻，再招募');
      return;
    }
    this.lastDrawTap = now;
    const left = recruit().dailyDrawsLeft;
    if (left <= (type === DRAW.TEN ? 10 : 0)) {
      tips.refuse('今日招募次数已用完');
      return;
    }
    const draw = () => recruitCtrl().draw(type);
    const wished = recruit().wishList.filter(({ heroId }) => heroId).length;
    const isReminded = Util.isToday(LocalDataUtil.getRoleValue('RECRUIT_WISH_TIPS', 0));
    // The reminder is skipped if no wishes are on show, if every slot has a hero, or if the player
    // has ticked it away today. The stored time defaults to 0, which is not today.
    if (!this.wishGrp.visible || wished === WISHES || isReminded) {
      draw();
      return;
    }
    // Going on draws in either case; the tick only stores the time that silences the reminder for
    // the rest of the day.
    const leave = (isTicked: boolean) => {
      if (isTicked) LocalDataUtil.setRoleValue('RECRUIT_WISH_TIPS', Util.serverNow());
      draw();
    };
    const texts = ['心愿未许', '去许愿', '继续招募', getText('NOT_AGAIN_TODAY')] as const;
    viewer.open('ALERT_CHECKBOX_VIEW', REMINDER, () => this.openWishes(0), leave, ...texts, true);
  }

  private onSkipChange(): void {
    recruit().skipAnimation = this.drawGrp.skipBox.selected;
  }

  // ---- wishes

  private readonly openWishes = (slot: number): void => {
    GameGlobal.viewer.open('RECRUIT_WISH_VIEW', slot);
  };

  private refreshWishes(): void {
    const { wishList, wishProgress } = recruit();
    const isOn = recruit().eventMsLeft() > 0 && !recruit().allWishesDone();
    // How many draws are still needed before wishing. With 50 required and 30 made, progressGrp
    // shows 20; at 0 or below, wishGrp takes its place. When the event is over or all wishes are
    // done, both are hidden.
    const missing = ConfigUtil.getParam(PARAM.WISH_PROGRESS, 0) - wishProgress;
    this.progressGrp.visible = isOn && missing > 0;
    this.wishGrp.visible = isOn && missing <= 0;
    // The wishes stand where a guest would.
    this.guestGrp.visible = this.gateGrp.visible && !this.wishGrp.visible;
    this.progressGrp.countLbl.text = String(missing);
    if (!this.wishGrp.visible) return;
    this.updateEventTime();
    // The first wish that has not come true. If there is none, findIndex gives -1, which is raised
    // to 0 to stay a valid slot.
    const current = Math.max(
      0,
      wishList.findIndex(({ status }) => !status),
    );
    for (const item of this.wishes) this.placeWish(item, current);
  }

  /** The wish that comes true next stands first, and beats. */
  private placeWish(item: RecruitWishItem, current: number): void {
    const { part, index, isHigh } = item;
    item.parseRecord(recruit().wishList[index]);
    item.setSelected(index === current);
    const scale = isHigh ? 1.1 : 0.9;
    // The beat loops without end, so it has to stop before the scale is set, or it would go on
    // overwriting it and a former current wish would keep beating.
    stopTweens(part);
    // Turns the row so that the current wish comes first. With four wishes and current 2, indexes
    // 2, 3, 0, 1 take places 0, 1, 2, 3. Adding WISHES keeps the remainder from going negative: (0
    // - 2 + 4) % 4 = 2.
    part.x = this.slotPositions[(index - current + WISHES) % WISHES] ?? 0;
    part.scaleX = part.scaleY = scale;
    if (index !== current) return;
    tween(part, { loop: true })
      .to({ scaleX: 1.1 * scale, scaleY: 1.1 * scale }, 800, ease.sineInOut)
      .to({ scaleX: scale, scaleY: scale }, 800, ease.sineInOut);
  }

  private updateEventTime(): void {
    const seconds = Math.floor(recruit().eventMsLeft() / 1000);
    // With less than a second left, the label keeps its last text; hiding the group is up to
    // refreshWishes.
    if (seconds <= 0) return;
    const left = unitsOf(seconds);
    const [hours, minutes, rest] = [left.hours, left.minutes, left.seconds].map(Util.twoDigits);
    this.wishGrp.eventLbl.text = `心愿活动剩余 ${left.days}天${hours}时${minutes}分${rest}秒`;
  }
}
