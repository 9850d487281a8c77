/** Nine cards a day. Every four hours, one more can be turned over. */
import { BaseView } from '#core/base/BaseView';
import { miniGames } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { showNotice } from '../../alert/showNotice.ts';
import { MiniGame3RecruitCardItem } from './MiniGame3RecruitCardItem.ts';

/**
 * Shows the day's cards and turns over the one that is tapped, as long as a free turn is left. The
 * card plays the flip, and only at its end is the model told and the list drawn again.
 */
const RULE = 3203;
const COUNT = { textColor: 0x0ab321 };

export interface MiniGame3RecruitView extends Skin<'WaveRecruitSkin'> {}
export class MiniGame3RecruitView extends BaseView {
  private isTurning = false;

  constructor() {
    super();
    this.skinName = 'WaveRecruitSkin';
    this.cardList.itemRenderer = MiniGame3RecruitCardItem;
    this.cardList.on('itemTap', ({ data: { index } }) => this.turn(index));
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULE, '翻牌规则'));
  }

  override onOpen(): void {
    // A flip that never reached its end would otherwise leave the cards locked.
    this.isTurning = false;
    this.refresh();
  }

  private refresh(): void {
    this.cardList.items = miniGames().recruitCards();
    this.countLbl.elements = [
      { text: '免费次数：' },
      { text: String(miniGames().freeRecruitsLeft()), style: COUNT },
    ];
  }

  private turn(index: number): void {
    const card = this.cardList.cellAt(index);
    if (this.isTurning || !(card instanceof MiniGame3RecruitCardItem)) return;
    if (miniGames().freeRecruitsLeft() <= 0) {
      showNotice('今日免费次数已用完，每四小时恢复一次');
      return;
    }
    // An open card answers false, so nothing is locked or used up. A true answer blocks further
    // taps until the callback runs.
    this.isTurning = card.tryFlip(() => {
      this.isTurning = false;
      miniGames().openRecruitCard(card.data.id);
      this.refresh();
    });
  }
}
