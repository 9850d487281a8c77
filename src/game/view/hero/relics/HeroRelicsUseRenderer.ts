/** A hero of the line-up, and the relic that stands by it. */
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { ItemRenderer, type Label } from '#engine';
import type { RelicSlotEntry } from '#game/model/hero/companions/relics';

/**
 * Draws one place of the line-up, the hero and the relic beside it, and opens a view for the one
 * that is tapped. `onData` fills both columns and has `write` centre the names, while the taps
 * read the row's data afresh. `readOnly` decides whether a tap on the relic leads to changing it
 * or to looking at it.
 */
const NAME_WIDTH = 140;
const [NO_HERO, NO_RELIC] = ['空缺', '未放置'];
/** Middles of the two columns. */
const [HERO_X, RELIC_X] = [82, 232];

export interface HeroRelicsUseRenderer extends Skin<'RelicPlaceSkin'> {}
export class HeroRelicsUseRenderer extends ItemRenderer<RelicSlotEntry & { readOnly?: boolean }> {
  constructor() {
    super();
    this.skinName = 'RelicPlaceSkin';
    UIUtil.onTap(this.relicGrp, this.onSlotTap, this);
    UIUtil.onTap(this.heroGrp, this.onHeroTap, this);
  }

  protected override onData(): void {
    const { data: relic, hero, heroName, id, name, quality, readOnly } = this.data;
    const { frameImg, iconImg } = this.heroGrp;
    frameImg.source = hero ? UIUtil.qualityFrame(hero.heroData.quality) : 'cell_empty_png';
    iconImg.source = UIUtil.itemIconPath(hero?.heroData.iconPath);
    write(this.heroLbl, heroName || NO_HERO, HERO_X);

    this.relicGrp.frameImg.source = id ? UIUtil.qualityFrame(quality) : 'cell_empty_png';
    this.relicGrp.iconImg.source = UIUtil.iconById(relic?.baseEntry()?.cost[0]?.[0] ?? 0);
    write(this.relicLbl, name || NO_RELIC, RELIC_X);
    // Invites the player to fill a place, so it needs one that is empty and may be changed.
    this.addImg.visible = !id && !readOnly;
  }

  private onSlotTap(): void {
    const { data: relic, position, readOnly } = this.data;
    // An own place opens the choice whether it is filled or not. A read-only one shows its relic,
    // and without a relic the tap does nothing.
    if (!readOnly) GameGlobal.viewer.open('HERO_RELICS_SELECT', position);
    else if (relic) GameGlobal.viewer.open('RELICS_INFO_VIEW', relic);
  }

  private onHeroTap(): void {
    const { hero } = this.data;
    if (hero) GameGlobal.viewer.open('HERO_INFO_VIEW', hero);
  }
}

/** With its middle there. */
function write(label: Label, text: string, x: number): void {
  label.text = text;
  fitWidth(label, NAME_WIDTH);
  // Has to follow `fitWidth`, since the scale enters the sum: a label 200 wide at scale 0.7 takes
  // up 140, so a middle of 82 puts x at 82 - 70 = 12.
  label.x = x - (label.width * label.scaleX) / 2;
}
