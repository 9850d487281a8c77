/** The chaotic battle: the map of its chapters, and what all stars of the week bring. */

import { carbon, carbonCtrl, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { CommonConst } from '#data/const/CommonConst';
import { JumpConst } from '#data/const/JumpConst';
import { SHOP } from '#data/const/shops';
import type { Milliseconds } from '#data/const/time';
import { clock } from '#engine';
import type { ChaoticData } from '#game/model/fuben/ChaoticData';
import { DungeonView } from '../../common/bases/DungeonView.ts';
import { PointBar, type PointBox } from '../../common/parts/PointBar.ts';
import { ChaoticBattleItemRender } from './ChaoticBattleItemRender.ts';
import { ChaoticBox } from './ChaoticBox.ts';

/**
 * Lays out the chapters as a scrolling map, with a bar for the week's stars and the box they fill.
 * A refresh reads everything from the shared chaotic data and passes it to the lists, the bar and
 * the box. The box state shown last is remembered between refreshes, because only a change seen
 * while the view is open plays the opening. Scrolling to the player's place happens once per
 * opening, a frame later than the rest.
 */
const RULES = 243;
/** The last chapter without a star ends at this share of what is seen of the map. */
const IN_SIGHT = 1 / 1.7;
/** By the state of the box. */
const boxTexts = () => [getText('CHAOTIC_BOX'), getText('CAN_BE_OPENED'), getText('OPENED_THIS_WEEK')];

export interface ChaoticBattleView extends Skin<'ChaoticBattleSkin'> {}
export class ChaoticBattleView extends DungeonView {
  private readonly stars: PointBar<PointBox & { index: number }>;
  private readonly box: ChaoticBox;
  /**
   * At 0 the week counts as over, so the first tick works out the real end.
   */
  private weekEnd: Milliseconds = 0;
  /** Of the box, as it was shown last. */
  private boxState: number | undefined;

  constructor() {
    super('ChaoticBattleSkin', RULES);
    this.box = new ChaoticBox(this.boxGrp);
    this.mapScroller.leadList.itemRenderer = this.mapScroller.chapterList.itemRenderer =
      ChaoticBattleItemRender;
    // A challenge of a chapter sends its chapter's number here; the rewards for the total of stars
    // send 0.
    this.stars = new PointBar(this.starBar, ({ index }) => carbonCtrl().claimChaoticStarReward(0, index));
    UIUtil.onTap(this.boxGrp, () => GameGlobal.viewer.show('CHAOTIC_BOX_OPEN_VIEW'));
    UIUtil.onTap(this.shopBtn, () =>
      jumpCtrl().jumpToSystem(JumpConst.TYPE.SHOP, '', undefined, SHOP.CHAOTIC),
    );
    keepFresh(this, this.refresh);
  }

  override onOpen(): void {
    // Forgetting the state makes the next refresh show the box as it is: one opened earlier lies
    // open at once, without the animation.
    this.boxState = undefined;
    this.refresh();
    // The map is laid out with the next frame.
    clock.later(() => this.showLastChapter());
  }

  refresh(): void {
    const data = carbon().chaoticData;
    if (!data) return;
    const { boxState, chapters, leadChapter, totalStars, totalTasks } = data;
    this.mapScroller.leadList.items = leadChapter ? [leadChapter] : [];
    this.mapScroller.chapterList.items = chapters;
    this.showRewards(data);
    this.starBar.pointsLbl.text = `${totalStars}/${totalTasks}`;
    this.showBox(boxState);
    this.boxGrp.boxLbl.text = boxTexts()[boxState] ?? '';
    UIUtil.setRedDot(this.boxGrp, boxState === CommonConst.REWARD_STATE.READY, 10, 0);
    this.tick();
  }

  /** Whoever opens it in its window sees that here, too. */
  private showBox(state: number): void {
    const before = this.boxState;
    // A refresh that changes nothing must not touch the box, or it would restart its shaking or
    // break off its opening.
    if (state === before) return;
    this.boxState = state;
    if (before !== undefined && state === CommonConst.REWARD_STATE.TAKEN) this.box.open();
    else this.box.show(state);
  }

  private showRewards(data: ChaoticData): void {
    const boxes = data.starRewardList().map(({ cfg: [points, rewards], getState, index }) => ({
      points,
      rewards,
      index,
      taken: getState === CommonConst.REWARD_STATE.TAKEN,
    }));
    this.stars.show(data.totalStars, boxes);
  }

  private showLastChapter(): void {
    const { chapters = [] } = carbon().chaoticData ?? {};
    const { chapterList, viewport } = this.mapScroller;
    const last = chapters.findLastIndex(({ star }) => star === 0);
    // If no chapter is without a star, the index is -1 and the first cell is taken instead.
    const cell = chapterList.cellAt(Math.max(0, last));
    if (!viewport || !cell) return;
    const height = UIUtil.visibleHeight(this.mapScroller);
    // The cell's lower edge is to lie at this height: with 850 in sight that is 500, so an edge at
    // 1200 asks for a scroll of 700.
    const top = chapterList.y + cell.y + cell.height - height * IN_SIGHT;
    // Kept within the map: with a content of 1400 those 700 become 550, and a map shorter than the
    // view stays at 0.
    viewport.scrollY = Math.max(0, Math.min(top, viewport.contentHeight - height));
  }

  /** Everything begins anew with the week. */
  override tick(): void {
    if (this.weekEnd <= Util.serverNow()) this.weekEnd = Util.nextWeekStart();
    this.timeLbl.text = `距重置 ${Util.formatDuration(this.weekEnd / 1000)}`;
  }
}
