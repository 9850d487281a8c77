/** A list of new heroes under a banner; the great ones among them are presented before it shows. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { AudioConst } from '#data/const/AudioConst';
import { clock, ease, tween } from '#engine';
import { isGreatHero } from '#game/model/hero/isGreatHero';
import { type ItemPair, pairOf } from '../common/cells/ItemCell.ts';
import { ItemIconRenderer } from '../common/cells/ItemIconRenderer.ts';
import { popLetters } from '../common/parts/popLetters.ts';

/**
 * Plays a short entrance and then shows the new heroes as a list of icons. `onOpen` fills the list
 * while `playIntro` keeps it hidden; the banner slides in, the title follows, and a timer leads to
 * `afterIntro`. With great heroes among them, that step opens `RECRUIT_HERO_FULL` first and shows
 * the list when that view closes.
 */
const LETTERS = { from: 5, step: 120, time: 120 };

export interface RecruitGetHeroView extends Skin<'RecruitGetHeroSkin'> {}
export class RecruitGetHeroView extends BaseView {
  private highHeroes: number[] = [];
  private timer = 0;

  constructor() {
    super();
    this.skinName = 'RecruitGetHeroSkin';
    this.heroList.itemRenderer = ItemIconRenderer;
  }

  override onEnter(): void {
    super.onEnter();
    this.fitStage();
  }

  /** Ids, or ids with their counts. */
  override onOpen(heroes: readonly (number | ItemPair)[] = []): void {
    this.heroList.items = heroes;
    // `pairOf` brings bare ids and pairs to one form; only the id is kept, so a hero with a count
    // is presented once.
    this.highHeroes = heroes.map(hero => pairOf(hero)[0]).filter(isGreatHero);
    this.playIntro();
  }

  override onExit(): void {
    // Without this, a window closed right after its banner would still run `afterIntro` and could
    // open the presentation.
    clock.cancel(this.timer);
    tell(MessageConst.JUMP_GUIDE, 'RECRUIT_VIEW');
  }

  /** The heroes are still to come. */
  protected override tellNext(): boolean {
    return !this.heroList.visible;
  }

  private playIntro(): void {
    const { bannerGrp, heroList, hintGrp, lightImg, titleGrp } = this;
    // Hidden at the start of every intro, because the view may still show these parts from an
    // earlier opening.
    for (const part of [lightImg, titleGrp, hintGrp, heroList]) part.visible = false;
    bannerGrp.x = -1000;
    tween(lightImg, { loop: true }).to({ rotation: 360 }, 3000);
    tween(bannerGrp)
      .to({ x: 0 }, 300, ease.backOut)
      .call(() => {
        lightImg.visible = hintGrp.visible = titleGrp.visible = true;
        lightImg.alpha = 0;
        tween(lightImg).to({ alpha: 1 }, 200);
        popLetters(titleGrp, LETTERS);
        this.timer = clock.after(100, this.afterIntro, this);
      });
  }

  /**
   * Shows the list at once if there is no great hero. Otherwise `show` goes along as the closing
   * callback, which `RecruitHeroFullView` calls at the end of its `onExit`; until then the list
   * stays hidden and `tellNext` returns true.
   */
  private afterIntro(): void {
    const show = () => {
      this.heroList.visible = true;
    };
    if (this.highHeroes.length === 0) {
      show();
      return;
    }
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.GET_HERO_BEST);
    GameGlobal.viewer.open('RECRUIT_HERO_FULL', this.highHeroes, show);
  }
}
