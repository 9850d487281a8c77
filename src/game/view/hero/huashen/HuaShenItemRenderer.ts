/** A shape as a card, with the hero whose shape it is. */

import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ArtConst } from '#data/const/ArtConst';
import { ItemRenderer } from '#engine';
import type { TransformEntry } from '#game/model/hero/companions/transforms';
import { showStars } from '#game/view/per/showStars';
import { HeroAnim } from '../HeroAnim.ts';

/**
 * Draws one shape on a card, and a tap opens its window. What belongs to the shape comes from the
 * entry, while level and star are looked up in the player's record, with 0 for both if there is
 * none. onData sets each part again, so a card can pass from one shape to another.
 */
const NAME_WIDTH = 124;
const DOT = [2, 2] as const;

export interface HuaShenItemRenderer extends Skin<'TransformCardSkin'> {}
export class HuaShenItemRenderer extends ItemRenderer<TransformEntry> {
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'TransformCardSkin';
    this.figureGrp.addChild(this.figure);
    // The card made the figure and lets go of it when it is removed; onData plays it again.
    this.on('removed', this.figure.release, this.figure);
    UIUtil.onTap(this, () => GameGlobal.viewer.open('HUASHEN_INFO_VIEW', this.data.id));
  }

  protected override onData(): void {
    const { active, heroRow, id, model, quality } = this.data;
    const { level = 0, star = 0 } = heroes().getTransformRecord(id) ?? {};
    this.figure.playFigure(model);
    this.cardImg.source = ArtConst.QUALITY_CARD + quality + ArtConst.IMAGE;
    this.typeImg.source = `hero_type_${heroRow.category}_png`;
    this.nameLbl.text = heroRow.name;
    UIUtil.showQuality(this.nameLbl, quality);
    fitWidth(this.nameLbl, NAME_WIDTH);
    this.levelLbl.text = `${level}级`;
    showStars(this.starGrp, star, 0);
    this.lockGrp.visible = !active;
    this.useGrp.visible = heroes().isCurrentTransform(id);
    // The general notice marks only shapes that are owned, whereas the other three are asked for
    // this very id.
    const waits =
      (active && heroes().hasTransformNotice()) ||
      heroes().transformNoticeA(id) ||
      heroes().transformNoticeB(id) ||
      heroes().transformNoticeC(id);
    UIUtil.setRedDot(this, waits, ...DOT);
  }
}
