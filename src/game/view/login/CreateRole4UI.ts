/** Two schools on wide boards; it tells of the skills of its figures. */
import type { TextKey } from '#core/const/LanguageConst';
import { LoginConst } from '#data/const/LoginConst';
import { FactionView, type People } from './FactionView.ts';

export class CreateRole4UI extends FactionView {
  constructor(skin: 'CreateRole4Skin' | 'CreateRole5Skin' = 'CreateRole4Skin') {
    super(skin);
  }

  protected override textsOf(people: People): readonly TextKey[] {
    return LoginConst.CAMP_TEXT_PAIR[people];
  }

  protected override hallName(group: number): string {
    return `img_hall_sign_${group}_png`;
  }
}
