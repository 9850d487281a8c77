/** Deals the cards of all heroes that a draw has brought; great ones are then presented one by one. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { clock, ease, stopTweens, tween } from '#engine';
import { isGreatHero } from '#game/model/hero/isGreatHero';
import { popLetters } from '../common/parts/popLetters.ts';
import { RecruitCardItem } from './RecruitCardItem.ts';

/** The middles of ten cards; further ones lie on the last. */
const CARD_SLOTS = [
  [375, 234],
  [146, 379],
  [604, 379],
  [375, 523],
  [146, 668],
  [604, 668],
  [375, 812],
  [146, 957],
  [604, 957],
  [375, 1101],
] as const;
const SMALL = 0.83;
/** How far the title stands above the middle: ten cards leave room only at the edge, and a single one below the sign of the hall. */
const TITLE = { aboveTen: -610, aboveOne: -405 };

const FLIGHT = 400;
const BETWEEN_CARDS = 20;
const LETTERS = { from: 8, step: 160, time: 200 };

export interface RecruitGetHeroCardView extends Skin<'RecruitCardsSkin'> {}
export class RecruitGetHeroCardView extends BaseView {
  private heroIds: readonly number[] = [];
  private cards: RecruitCardItem[] = [];
  /** Cards that have not turned yet. */
  private pendingCount = 0;
  private onClosed: (() => void) | null = null;
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'RecruitCardsSkin';
    listen(this, { [MessageConst.RECRUIT_CARD_OPEN_FINISH]: this.onCardRevealed });
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
    tween(this.singleGrp.lightImg, { loop: true }).to({ rotation: 360 }, 5000);
    popLetters(this.titleGrp, LETTERS);
  }

  /** The cards are dealt after `delay` ms. */
  override onOpen(heroes: readonly number[] = [], onClosed: (() => void) | null = null, delay = 0): void {
    this.heroIds = heroes;
    this.onClosed = onClosed;
    this.pendingCount = heroes.length;
    this.singleGrp.visible = heroes.length === 1;
    this.tenGrp.visible = heroes.length > 1;
    this.titleGrp.centerY = this.singleGrp.visible ? TITLE.aboveOne : TITLE.aboveTen;
    this.hintGrp.visible = heroes.length === 0;
    for (const card of this.cards) card.visible = false;
    clock.cancel(this.timer);
    if (delay > 0) this.timer = clock.after(delay, this.deal, this);
    else this.deal();
  }

  override onExit(): void {
    const { onClosed } = this;
    clock.cancel(this.timer);
    this.onClosed = null;
    tell(MessageConst.JUMP_GUIDE, 'RECRUIT_VIEW');
    for (const card of this.cards) UIUtil.removeDisplay(card);
    this.cards = [];
    onClosed?.();
  }

  /** The cards turn by themselves. */
  protected override tellNext(): boolean {
    return this.cards.some(card => card.visible && !card.isRevealed);
  }

  // ---- cards

  private deal(): void {
    this.heroIds.forEach((hero, i) => {
      this.cards[i] ??= new RecruitCardItem();
      const card = this.cards[i];
      card.visible = true;
      stopTweens(card);
      if (this.heroIds.length === 1) this.dealAlone(card);
      else this.dealTo(card, i);
      card.setHero(hero, true);
      card.reveal();
    });
  }

  private dealAlone(card: RecruitCardItem): void {
    const { cardGrp, lightImg } = this.singleGrp;
    cardGrp.addChild(card);
    card.x = 0;
    card.y = this.height;
    card.scaleX = 1;
    card.scaleY = 1;
    card.rotation = 0;
    lightImg.scaleX = 0;
    lightImg.scaleY = 0;
    tween(card)
      .to({ x: 0, y: 0 }, 300, ease.quadOut)
      .call(() => tween(lightImg).to({ scaleX: 1.3, scaleY: 1.3 }, 100));
  }

  /** It flies with its head towards its place. */
  private dealTo(card: RecruitCardItem, i: number): void {
    const [x, y] = CARD_SLOTS[Math.min(i, CARD_SLOTS.length - 1)] ?? CARD_SLOTS[0];
    const start = { x: 375, y: this.height + 300 };
    const direction = (Math.atan2(y - start.y, x - start.x) * 180) / Math.PI;
    this.tenGrp.addChild(card);
    Object.assign(card, { ...start, scaleX: SMALL, scaleY: SMALL, rotation: direction + 90 });
    tween(card)
      .wait(BETWEEN_CARDS * i)
      .to({ x, y }, FLIGHT, ease.quadOut)
      .to({ rotation: 0 }, 50);
  }

  private onCardRevealed(): void {
    this.pendingCount--;
    if (this.pendingCount !== 0) return;
    this.hintGrp.visible = true;
    const great = this.heroIds.filter(isGreatHero);
    if (great.length > 0) GameGlobal.viewer.open('RECRUIT_HERO_FULL', great);
  }
}
