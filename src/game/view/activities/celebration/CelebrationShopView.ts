/** The shop of the celebration. Whoever gathers much raises its level, which is rewarded and opens better goods. */
import { BaseActView } from '#core/base/BaseActView';
import { activities, activityCtrl } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { clock } from '#engine';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { sway } from '../../common/parts/sway.ts';
import { CelebrationShopItemRender, levelName } from './CelebrationShopItemRender.ts';
import { selectCelebrationTab } from './selectCelebrationTab.ts';

/**
 * Shows the levels of the shop as a scrolling list, along with the player's stock and what the
 * next level needs. enter asks the server for the state, and refresh draws it from
 * activities().celebration. Two numbers matter there: level is what the player has reached,
 * claimedLevel how far he has raised the shop. While the first is greater, the button appears and
 * sends LEVEL_UP. Scroll events do no more than update the arrows.
 */
const { CELEBRATION_ITEM, CELEBRATION_TAB } = ActivityConst;
const GAP = 10;
/** Points that the player must have scrolled down for an arrow to point to higher levels. */
const [FIRST_ARROW, SECOND_ARROW] = [100, 204];
/** Points and milliseconds by which they sway. */
const SWAY = [7, 300] as const;

const READY = '可以升级了';
const HIGHEST = '花市已至顶级';

export interface CelebrationShopView extends Skin<'CelebrationShopSkin'> {}
export class CelebrationShopView extends BaseActView {
  /** The player scrolls by himself once the level that he has reached was in sight. */
  private hasScrolled = false;

  constructor() {
    super();
    this.skinName = 'CelebrationShopSkin';
    this.rewardList.itemRenderer = SmallItemRenderer;
    this.levelScroller.levelList.itemRenderer = CelebrationShopItemRender;
    this.purseGrp.iconImg.source = UIUtil.iconById(CELEBRATION_ITEM.SHOP);
    UIUtil.onTap(this.purseGrp, () => Util.showItemInfo(CELEBRATION_ITEM.SHOP));
    UIUtil.onTap(this.moreBtn, () => selectCelebrationTab(CELEBRATION_TAB.RECHARGE));
    UIUtil.onTap(this.levelBtn, this.levelUp, this);
    this.levelScroller.on('scroll', this.updateArrows, this);
    const { firstImg, secondImg } = this.arrowGrp;
    // Swaying starts whenever the view is added, not once in the constructor.
    for (const arrow of [firstImg, secondImg]) this.on('added', () => sway(arrow, ...SWAY));
  }

  override enter(): void {
    // Entering again lets the next refresh scroll to the reached level once more.
    this.hasScrolled = false;
    activityCtrl().celebrationShopOp(ActivityConst.SHOP_OPERATION.LOOK);
  }

  override refresh(): void {
    const { celebration } = activities();
    if (!celebration) return;
    const { claimedLevel, coins, level } = celebration;
    this.purseGrp.countLbl.text = `${coins}`;
    this.levelScroller.levelList.items = activities().getCelebrationLevels();
    this.showNextLevel(claimedLevel, level > claimedLevel);
    if (!this.hasScrolled) this.scrollToLevel(level);
    this.updateArrows();
  }

  private showNextLevel(claimed: number, isReady: boolean): void {
    // The row of the claimed level tells what the step beyond it needs and brings. Without a row
    // the rewards are empty, and the text says that the shop is at its highest.
    const { points = 0, rewards = [], text = '' } = ConfigUtil.getRow('ELF_STEP_UNLOCK_FIG', claimed) ?? {};
    // With 300 points needed and 120 gathered, 180 are missing; with 350 gathered it is 0 and not
    // negative.
    const missing = Math.max(0, points - activities().celebrationLevelPoints);
    this.levelLbl.text = `花市${levelName(claimed)}`;
    this.needLbl.text = rewards.length === 0 ? HIGHEST : isReady ? READY : TextUtil.format(text, missing);
    this.rewardList.items = rewards;
    this.glowImg.visible = isReady;
    setShown(this.levelBtn, isReady);
    UIUtil.setRedDot(this.levelBtn, isReady);
  }

  private levelUp(): void {
    // Both fall back to 0, so without a celebration nothing is sent.
    const { claimedLevel = 0, level = 0 } = activities().celebration ?? {};
    if (level > claimedLevel) activityCtrl().celebrationShopOp(ActivityConst.SHOP_OPERATION.LEVEL_UP);
  }

  private scrollToLevel(level: number): void {
    // Set before the delay, so that another refresh in the meantime does not ask for a second
    // scroll.
    this.hasScrolled = true;
    clock.later(() => {
      const { levelList } = this.levelScroller;
      // The index is counted from the end, which fits a list that begins with the highest level:
      // of 20 levels, level 5 is at index 15 and level 20 at 0. A level above the count is held at
      // 0.
      UIUtil.scrollDownTo(levelList, Math.max(0, levelList.items.length - level), GAP);
    });
  }

  private updateArrows(): void {
    const { levelList, scrollY } = this.levelScroller;
    this.arrowGrp.visible = levelList.items.length > 2 && scrollY >= FIRST_ARROW;
    // It lies within arrowGrp, so it also stays hidden while the group is.
    this.arrowGrp.secondImg.visible = scrollY >= SECOND_ARROW;
  }
}
