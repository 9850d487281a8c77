/** A relic, a god or a totem in the row along the top of its window: grey with a lock until the player has it. */
import { UIUtil } from '#core/utils/UIUtil';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { type Group, ItemRenderer } from '#engine';
import { showStars } from '#game/view/per/showStars';

export interface CompanionLook {
  readonly name: string;
  readonly quality: number;
  /** The whole picture. */
  readonly icon: string;
  /** Nothing where it isn't told. */
  readonly level: number | null;
  readonly stars: number;
  readonly isOwned: boolean;
  /** It stands by a hero, or is in use. */
  readonly isPlaced: boolean;
}

const NAME_WIDTH = 116;

// biome-ignore lint/correctness/noUnusedVariables: both halves of the class take the same
export interface CompanionItem<Companion> extends Skin<'CompanionItemSkin'> {}
export abstract class CompanionItem<Companion> extends ItemRenderer<Companion> {
  constructor(skin: 'CompanionItemSkin' | 'TotemItemSkin' = 'CompanionItemSkin') {
    super();
    this.skinName = skin;
  }

  protected abstract lookOf(companion: Companion): CompanionLook;

  protected drawStars(row: Group, stars: number): void {
    showStars(row, stars);
  }

  protected override onData(): void {
    const { icon, isOwned, isPlaced, level, name, quality, stars } = this.lookOf(this.data);
    this.frameImg.source = UIUtil.qualityFrame(quality);
    this.iconImg.source = icon;
    for (const image of [this.frameImg, this.iconImg]) UIUtil.setGray(image, !isOwned);
    this.lockImg.visible = !isOwned;
    this.placedImg.visible = isPlaced;
    this.levelLbl.text = level === null ? '' : `${level}级`;
    this.nameLbl.text = name;
    fitWidth(this.nameLbl, NAME_WIDTH);
    this.drawStars(this.starGrp, stars);
  }
}
