/** Presents newly won heroes, one card after another. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { AudioConst } from '#data/const/AudioConst';
import { stopTweens } from '#engine';
import { PosingHero } from '../../hero/PosingHero.ts';
import { turnUpCard } from '../../hero/turnUpCard.ts';

/** An id, or a list that begins with it, such as an item with its count. */
type Hero = number | readonly [id: number, ...more: unknown[]];

/** Heroes of this quality and above have a card of their own. */
const RARE = 7;

export interface GetHeroShowUI extends Skin<'GetHeroShowSkin'> {}
export class GetHeroShowUI extends BaseView {
  private queue: number[] = [];
  private readonly figure = new PosingHero();
  private onClose: (() => void) | null = null;
  /** On the server's clock. */
  private unlockTime = 0;

  constructor() {
    super();
    this.skinName = 'GetHeroShowSkin';
    this.cardGrp.figureGrp.addChild(this.figure);
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
  }

  /** The offset moves the card down. Taps count after `lockTime` ms. */
  override onOpen(
    heroes: readonly Hero[] = [],
    offset = 0,
    onClose: (() => void) | null = null,
    lockTime = 0,
  ): void {
    this.queue = heroes.map(hero => (typeof hero === 'number' ? hero : hero[0]));
    this.onClose = onClose;
    this.unlockTime = Util.serverNow() + lockTime;
    this.cardGrp.centerY = offset;
    if (this.queue.length > 0) GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.GET_HERO_BEST);
    this.showNext();
  }

  override onExit(): void {
    this.figure.release();
  }

  protected override tellNext(): boolean {
    if (Util.serverNow() < this.unlockTime) return true;
    const isMore = this.queue.length > 0;
    if (isMore) this.showNext();
    return isMore;
  }

  override close(): void {
    const { onClose } = this;
    this.onClose = null;
    super.close();
    onClose?.();
  }

  private showNext(): void {
    const id = this.queue.shift();
    if (id === undefined) {
      this.close();
      return;
    }
    const { cardGrp } = this;
    stopTweens(cardGrp);
    cardGrp.scaleX = 1;
    const hero = ConfigUtil.getHero(id);
    if (hero) cardGrp.cardImg.source = hero.quality >= RARE ? 'card_hero_rare_png' : 'card_hero_png';
    turnUpCard(cardGrp, this.figure, hero);
  }
}
