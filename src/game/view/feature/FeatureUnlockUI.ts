/** Announces features that have just opened, or were bought, one after the other, and leads the player there. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { jumpCtrl } from '#core/features';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { ease, tween } from '#engine';
import type { FeaturePreview } from '#game/model/FeatureModel';

/** Where the panel comes from. */
const OUTSIDE = -1000;
/** Milliseconds from star to star, and for each to fall into its place. */
const STAR_DELAY = 120;

/**
 * Only the name is required. Without `jump` there is no button to go anywhere, and `bought` turns
 * the announcement from an opening into a purchase.
 */
type News = Pick<FeaturePreview, 'name'> &
  Partial<Pick<FeaturePreview, 'icon' | 'jump' | 'parts'>> & {
    /** The picture of what was bought. */
    readonly bought?: string;
  };

export interface FeatureUnlockUI extends Skin<'FeatureUnlockSkin'> {}
export class FeatureUnlockUI extends BaseView {
  /**
   * The front entry is the one on the panel; the button and the animation read it from here too.
   */
  private queue: readonly News[] = [];

  constructor() {
    super();
    this.skinName = 'FeatureUnlockSkin';
    UIUtil.onTapScale(this.panelGrp.goBtn, this.onGoTap, this);
    listen(this, {
      [MessageConst.GAME_UI_OPEN]: this.onWindowOpened,
      [MessageConst.GAME_UI_CLOSE]: this.onWindowClosed,
    });
  }

  override onOpen(news: readonly News[] = []): void {
    this.queue = news;
    this.showCurrent();
    this.playIntro();
  }

  /** The victory that has opened the feature comes first: neither could be read through the other. */
  private onWindowOpened(id: ViewId): void {
    if (id === 'CAMP_RESULT_UI') this.hide();
  }

  private onWindowClosed(id: ViewId): void {
    // A panel that is still visible was not hidden for the result window, so its intro must not
    // start over.
    if (id !== 'CAMP_RESULT_UI' || this.visible) return;
    this.show();
    this.playIntro();
  }

  /**
   * Drops the front entry and reports whether another has taken its place. With three entries, two
   * calls return true and the third returns false.
   */
  protected override tellNext(): boolean {
    // slice makes a new array, so the one handed to onOpen stays as it was.
    this.queue = this.queue.slice(1);
    if (this.queue.length === 0) return false;
    this.showCurrent();
    return true;
  }

  private showCurrent(): void {
    const [current] = this.queue;
    if (!current) {
      this.close();
      return;
    }
    const { goBtn, iconImg, nameLbl, titleImg } = this.panelGrp;
    nameLbl.text = current.name;
    // A purchase brings its own picture; otherwise the path is made from the feature's icon.
    iconImg.source = current.bought ?? UIUtil.itemIconPath(current.icon);
    titleImg.source = current.bought ? 'img_feature_bought_png' : 'img_feature_open_png';
    goBtn.visible = Boolean(current.jump);
  }

  private onGoTap(): void {
    const { jump, parts } = this.queue[0] ?? {};
    if (jump) jumpCtrl().leadThereAndBack(jump, parts);
    this.close();
  }

  /** The panel slides in; what glitters comes after it. */
  private playIntro(): void {
    const { panelGrp } = this;
    const { bandImg, goBtn, raysImg, starGrp, titleImg } = panelGrp;
    // The intro can run again after the panel was hidden. Tweens left from the last run, the
    // endless turning of the rays among them, would work against the values set below.
    UIUtil.removeTweensDeep(panelGrp);
    for (const part of [bandImg, goBtn, raysImg, starGrp, titleImg]) part.visible = false;
    panelGrp.x = OUTSIDE;
    tween(panelGrp).to({ x: 0 }, 300, ease.quadOut).call(this.glitter, this);
  }

  private glitter(): void {
    const { bandImg, goBtn, raysImg, starGrp, titleImg } = this.panelGrp;
    for (const part of [bandImg, raysImg, starGrp, titleImg]) part.visible = true;
    // playIntro has hidden the button whatever showCurrent decided, so the choice is made again
    // here.
    goBtn.visible = Boolean(this.queue[0]?.jump);
    raysImg.alpha = 0;
    raysImg.rotation = 0;
    tween(raysImg).to({ alpha: 1 }, 200);
    // Runs beside the fade on the same picture: that one ends after 200 ms, while this one repeats
    // a turn every 3 seconds.
    tween(raysImg, { loop: true }).to({ rotation: 360 }, 3000);
    titleImg.scaleX = 0;
    titleImg.scaleY = 0;
    tween(titleImg).wait(500).to({ scaleX: 1, scaleY: 1 }, 200);
    starGrp.children.forEach((star, i) => {
      star.visible = false;
      star.scaleX = 5;
      star.scaleY = 5;
      // The waits are 0, 0, 120 and 240 ms for the first four stars, so the first two fall
      // together. Each stays invisible until its wait is over, or it would hang there at five
      // times its size.
      tween(star)
        .wait(Math.max(0, STAR_DELAY * (i - 1)))
        .set({ visible: true })
        .to({ scaleX: 1, scaleY: 1 }, STAR_DELAY, ease.backOut);
    });
  }
}
