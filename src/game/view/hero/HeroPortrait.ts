/** The hero whom a window is about, on the part of its skin that is made of the shared piece `HeroScene`. */

import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { fitWidth } from '#core/utils/ui/fitWidth';
import { HeroConst } from '#data/const/HeroConst';
import type { Group, Image, RichLabel } from '#engine';
import type { HeroData } from '#game/model/hero/HeroData';
import { showBreaks } from '../per/showStars.ts';
import { HeroAnim } from './HeroAnim.ts';

type Scene = Group & {
  readonly figureGrp: Group;
  readonly nameLbl: RichLabel;
  readonly signImg: Image;
  readonly starGrp: Group;
  readonly valueLbl: RichLabel;
};

/** It says how soon the hero acts in a battle. */
export const TOLD_ATTR = HeroConst.ATTR.SPEED;
const VALUE = { textColor: 0xf48e8e };

/** Longer names get smaller. */
const NAME_WIDTH = 220;

export class HeroPortrait {
  private readonly scene: Scene;
  private readonly figure = new HeroAnim();

  constructor(scene: Scene) {
    this.scene = scene;
    scene.figureGrp.addChild(this.figure);
  }

  /** `sign` is the picture before the name, `value` that of the attribute `TOLD_ATTR`. */
  show({ breakLevel, level, modelId, name, quality }: HeroData, sign: string, value = 0): void {
    const { nameLbl, signImg, starGrp, valueLbl } = this.scene;
    this.figure.playFigure(modelId, null, true);
    signImg.source = sign;
    nameLbl.elements = [{ text: name, style: UIUtil.qualityStyle(quality) }, { text: ` ${level}级` }];
    fitWidth(nameLbl, NAME_WIDTH);
    showBreaks(starGrp, breakLevel);
    valueLbl.elements = [{ text: Util.attrTitle(TOLD_ATTR) }, { text: `${value}点`, style: VALUE }];
  }

  /** Gives the figure's pictures back. */
  leave(): void {
    this.figure.release();
  }
}
