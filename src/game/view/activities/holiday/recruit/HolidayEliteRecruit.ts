/** Draws at the fair: the chosen one of three heroes, or of five, stands in the middle. */
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { EliteRecruitItem } from './EliteRecruitItem.ts';
import { RecruitPanel } from './RecruitPanel.ts';

/**
 * Shows the heroes of a recruit activity with the progress towards the next box. The constructor
 * picks the layout by the number of choices and makes one figure per place; the refresh of the
 * base class then passes the draw count to `showBoxes` and the chosen hero to `showHeroes`.
 */
const MANY = 5;

export interface HolidayEliteRecruit extends Skin<'HolidayEliteRecruitSkin'>, RecruitPanel {}
export class HolidayEliteRecruit extends RecruitPanel {
  private readonly figures: readonly EliteRecruitItem[];

  constructor(activity: number) {
    super('HolidayEliteRecruitSkin', activity, 'ELITE_RECRUIT_CHANGE_VIEW');
    const { fiveGrp, threeGrp } = this;
    // Exactly five choices use the large group; any other number uses the group of three.
    const areMany = activities().getRecruitChoices(activity).length === MANY;
    fiveGrp.visible = areMany;
    threeGrp.visible = !areMany;
    const parts = areMany
      ? [fiveGrp.firstGrp, fiveGrp.secondGrp, fiveGrp.thirdGrp, fiveGrp.fourthGrp, fiveGrp.fifthGrp]
      : [threeGrp.firstGrp, threeGrp.secondGrp, threeGrp.thirdGrp];
    this.figures = parts.map(part => new EliteRecruitItem(part));
    UIUtil.onTap(this.rewardBtn, () => GameGlobal.viewer.open('ELITE_RECRUIT_REWARD_VIEW', activity));
  }

  protected showHeroes(chosen: number): void {
    const others = activities()
      .getRecruitChoices(this.activity)
      .filter(hero => hero !== chosen);
    // Choices 11, 12, 13 with 12 chosen become 12, 11, 13. With 0 the order stays, and the first
    // hero takes the chosen one's place.
    const heroes = chosen ? [chosen, ...others] : others;
    this.figures.forEach((figure, place) => {
      figure.setData(heroes[place] ?? 0, place === 0);
    });
  }

  protected showBoxes(drawn: number): void {
    const boxes = activities().getRecruitRewardRows(this.activity);
    // With boxes at 10, 30 and 50, 35 draws aim at 50; 60 draws keep the last box, 50. This relies
    // on rows in rising order.
    const next = (boxes.find(({ item }) => item.count > drawn) ?? boxes.at(-1))?.item.count ?? 0;
    const { progressBar, rewardBtn } = this;
    progressBar.max = next;
    progressBar.value = drawn;
    progressBar.labelFunction = () => `已招募 ${drawn}/${next}`;
    UIUtil.setRedDot(rewardBtn, activities().getFirstClaimableRecruitReward(this.activity) > 0);
  }
}
