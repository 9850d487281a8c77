/** Tells that there is twice as much of something for a while, which the hero walks for. */
import { activities, player } from '#core/features';
import { TextUtil } from '#core/utils/TextUtil';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { ActivityPanel } from '../../ActivityPanel.ts';

export interface HolidayDoubleReward extends Skin<'HolidayDoubleRewardSkin'>, ActivityPanel {}
export class HolidayDoubleReward extends ActivityPanel {
  private readonly figure = new HeroAnim();

  constructor(activity: number) {
    super('HolidayDoubleRewardSkin', activity);
    const { description } = activities().getActivityConfig(activity) ?? {};
    this.descLbl.elements = TextUtil.parseRichText(description);
    this.figureGrp.addChild(this.figure);
    this.on('added', () => this.figure.playFigure(player().mainHeroFigureId(), () => this.figure.playMove()));
    this.on('removed', () => this.figure.release());
  }
}
