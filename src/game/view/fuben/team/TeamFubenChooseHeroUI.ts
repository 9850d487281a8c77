/** The heroes of the line-up that can take the place of one in the team. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { TeamfubenChooseHeroItemRender } from './TeamfubenChooseHeroItemRender.ts';

export interface TeamFubenChooseHeroUI extends Skin<'TeamHeroPickSkin'> {}
export class TeamFubenChooseHeroUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'TeamHeroPickSkin';
    this.pickList.itemRenderer = TeamfubenChooseHeroItemRender;
  }

  /** `hero` is the one that stands there now. */
  override onOpen(hero: number): void {
    const others = heroes()
      .getLineupHeroes()
      .filter(({ heroData }) => heroData.configId !== hero);
    this.pickList.items = others;
    this.emptyGrp.visible = others.length === 0;
  }
}
