/** A hero of the line-up that can fight in one of the two teams. */
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { HeroItemRenderer } from '../../hero/picks/HeroItemRenderer.ts';

/**
 * Marks a hero of the list with the team he is in, and turns a tap into news for the view that
 * holds the teams. The cell changes nothing itself: it says whether the hero is to join or leave,
 * and that view then builds new records.
 */
export interface ChaoticHero extends Pick<FightHeroData, 'heroData'> {
  readonly hero: FightHeroData;
  readonly isChoose: boolean;
  /** 1 or 2; 0 for no team. */
  readonly type: number;
}

const TEAMS = ['', '首队', '次队'];
const FULL = '每队最多三名英雄';

export interface ChaoticHeroChooseItemRender extends Omit<Skin<'ChaoticHeroSkin'>, keyof HeroItemRenderer> {}
export class ChaoticHeroChooseItemRender extends HeroItemRenderer<ChaoticHero> {
  constructor() {
    super('ChaoticHeroSkin');
    UIUtil.onTap(this, this.choose, this);
  }

  protected override onData(): void {
    super.onData();
    const { isChoose = false, type = 0 } = this.data ?? {};
    this.teamGrp.visible = isChoose;
    this.teamGrp.teamLbl.text = TEAMS[type] ?? '';
  }

  private choose(): void {
    const { data } = this;
    if (!data) return;
    const { hero, isChoose, type } = data;
    // Leaving needs no room. Joining asks the open team view, and is refused if that view is not
    // there.
    if (isChoose || GameGlobal.viewer.getView('CHAOTIC_TEAM_CHOOSE_VIEW')?.hasRoom())
      tell(MessageConst.CHAOTIC_HERO_CHOOSE, hero, !isChoose, type);
    else GameGlobal.tips.refuse(FULL);
  }
}
