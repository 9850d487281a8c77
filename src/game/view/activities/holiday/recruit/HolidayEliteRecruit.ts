/** Draws at the fair: the chosen one of three heroes stands in the middle. */
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { EliteRecruitItem } from './EliteRecruitItem.ts';
import { RecruitPanel } from './RecruitPanel.ts';

export interface HolidayEliteRecruit extends Skin<'HolidayEliteRecruitSkin'>, RecruitPanel {}
export class HolidayEliteRecruit extends RecruitPanel {
  private readonly figures: readonly EliteRecruitItem[];

  constructor(activity: number) {
    super('HolidayEliteRecruitSkin', activity);
    const { firstGrp, rewardBtn, secondGrp, thirdGrp } = this;
    this.figures = [firstGrp, secondGrp, thirdGrp].map(part => new EliteRecruitItem(part));
    UIUtil.onTap(rewardBtn, () => GameGlobal.viewer.open('ELITE_RECRUIT_REWARD_VIEW', activity));
  }

  protected showHeroes(chosen: number): void {
    const others = this.choices.filter(hero => hero !== chosen);
    const heroes = chosen ? [chosen, ...others] : others;
    this.figures.forEach((figure, place) => {
      figure.setData(heroes[place] ?? 0, place === 0);
    });
  }

  protected showBoxes(drawn: number): void {
    const boxes = activities().getRecruitRewardRows(this.activity);
    const next = (boxes.find(({ item }) => item.count > drawn) ?? boxes.at(-1))?.item.count ?? 0;
    const { progressBar, rewardBtn } = this;
    progressBar.max = next;
    progressBar.value = drawn;
    progressBar.labelFunction = () => `已招募 ${drawn}/${next}`;
    UIUtil.setRedDot(rewardBtn, activities().getFirstClaimableRecruitReward(this.activity) > 0);
  }
}
