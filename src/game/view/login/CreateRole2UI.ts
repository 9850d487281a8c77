/** Two schools on their banners, each before its own landscape. */

import type { TextKey } from '#core/const/LanguageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ColorConst } from '#data/const/ColorConst';
import { LoginConst } from '#data/const/LoginConst';
import { FactionView, type People } from './FactionView.ts';

/** Where the schools' own ones may not be shown. */
const PLAIN_PAINTING = 'bg_create_png';

export interface CreateRole2UI extends Skin<'CreateRole2Skin'> {}
export class CreateRole2UI extends FactionView {
  constructor() {
    super('CreateRole2Skin');
  }

  override onEnter(): void {
    super.onEnter();
    if (GameGlobal.settings.altArt) this.bgImg.source = PLAIN_PAINTING;
  }

  protected override textsOf(people: People): readonly TextKey[] {
    return [LoginConst.CAMP_TEXT[people]];
  }

  protected override hallName(group: number): string {
    return `img_hall_name_${group}_png`;
  }

  protected override setFaction(faction: 1 | 2): void {
    super.setFaction(faction);
    [this.schools.school1, this.schools.school2].forEach((school, i) => {
      const isChosen = i + 1 === faction;
      school.markImg.visible = isChosen;
      school.filters = isChosen ? null : [ColorConst.DARK];
      school.scaleX = school.scaleY = isChosen ? 1.1 : 1;
    });
  }

  protected override fillFigureStep(): void {
    this.bgImg.source = `bg_create_${this.faction}_png`;
    this.factionImg.source = `img_school_title_${this.faction}_png`;
    super.fillFigureStep();
  }
}
