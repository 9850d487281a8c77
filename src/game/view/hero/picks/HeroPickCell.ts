/** What both kinds of cells of the pick list can do: hand their hero to it. */
import { JumpConst } from '#core/const/JumpConst';
import { jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { HeroPick } from '#game/model/hero/RosterState';

/** In the home base heroes are worth their energy, which its lists bring along. */
export type PickEntry = HeroPick & { energy?: number };

/** The task in which the player learns to place heroes in the garrison goes on in the pick list. */
export function isGarrisonGuide(): boolean {
  return jumpCtrl().getJumpSource() === JumpConst.GUIDE_TASK.HIRE_ONE && jumpCtrl().getJumpStep() === 4;
}

export abstract class HeroPickCell extends ItemRenderer<PickEntry> {
  declare pickBtn: Skin<'HeroListItemSkin'>['pickBtn'];

  constructor(skin: 'HeroListItemSkin' | 'HeroListItemAttrSkin') {
    super();
    this.skinName = skin;
    UIUtil.onTap(this.pickBtn, this.pick, this);
  }

  showGuide(): void {
    UIUtil.guideA(this, this.pickBtn, true);
    UIUtil.guideB(this, this.pickBtn, true);
  }

  private pick(): void {
    const endsGuide = isGarrisonGuide();
    GameGlobal.viewer.getView('HERO_SELECT_SCROLLER')?.pick(this.data);
    if (!endsGuide) return;
    UIUtil.guideA(this, this.pickBtn, false);
    UIUtil.guideB(this, this.pickBtn, false);

    jumpCtrl().setJumpSource(0);
    jumpCtrl().setJumpStep(0);
  }
}
