/** A hero whom players can choose, on a part of a skin that is made of the piece `Candidate`. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { Group, Label } from '#engine';
import { PosingHero } from '#game/view/hero/PosingHero';

type Part = Group & { readonly figureGrp: Group; readonly nameLbl: Label };

export class EliteRecruitItem {
  private readonly part: Part;
  private readonly figure = new PosingHero();
  private hero = 0;

  constructor(part: Part) {
    this.part = part;
    part.figureGrp.addChild(this.figure);
    part.on('removed', this.figure.release, this.figure);
    UIUtil.onTap(part, () => this.hero && Util.showItemInfo(this.hero));
  }

  /** Whoever is chosen shows now and then what it can do. */
  setData(hero: number, isChosen: boolean): void {
    const row = ConfigUtil.getRow('HERO', hero);
    this.hero = hero;
    this.part.nameLbl.text = row?.name ?? '';
    if (!row) this.figure.release();
    else if (isChosen) this.figure.present(row.model);
    else this.figure.playFigure(row.model, null, true);
  }
}
