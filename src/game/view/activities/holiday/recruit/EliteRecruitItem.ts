/** A hero whom players can choose, on a part of a skin that is made of the piece `Candidate`. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import type { Group, Label } from '#engine';
import { HeroAnim } from '#game/view/hero/HeroAnim';

const { ATTACK, STAND } = ArtConst.ACTION;

type Part = Group & { readonly figureGrp: Group; readonly nameLbl: Label };

export class EliteRecruitItem {
  private readonly part: Part;
  private readonly figure = new HeroAnim();
  private hero = 0;
  private isChosen = false;

  constructor(part: Part) {
    this.part = part;
    part.figureGrp.addChild(this.figure);
    part.on('removed', this.figure.release, this.figure);
    UIUtil.onTap(part, () => this.hero && Util.showItemInfo(this.hero));
  }

  /** Whoever is chosen shows again and again what it can do. */
  setData(hero: number, isChosen: boolean): void {
    if (hero === this.hero && isChosen === this.isChosen) return;
    const row = ConfigUtil.getRow('HERO', hero);
    this.hero = hero;
    this.isChosen = isChosen;
    this.part.nameLbl.text = row?.name ?? '';
    this.figure.release();
    if (row) this.figure.playFigure(row.model, isChosen ? () => this.pose() : null, true);
  }

  private pose(): void {
    const { figure } = this;
    figure.playAction(ATTACK, 2, () => figure.playAction(STAND, 3, () => this.pose()));
  }
}
