/** Shows which features come next, and pays the small reward for each that has opened. */
import { BaseView } from '#core/base/BaseView';
import { featureCtrl, features } from '#core/features';
import { keepFresh } from '#core/fresh';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import type { FeaturePreview } from '#game/model/FeatureModel';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { FeatureItemRenderer } from './FeatureItemRenderer.ts';

/**
 * Lists the feature previews and draws the details of whichever is selected. Opening, a change of
 * selection and keepFresh all end in refreshList, which reads the previews anew before
 * showSelected derives text, rewards and button from the selected item. A claim only passes the id
 * to the controller; the window itself marks nothing as claimed.
 */
export interface FeatureListUI extends Skin<'FeatureListSkin'> {}
export class FeatureListUI extends BaseView {
  constructor() {
    super();
    this.skinName = 'FeatureListSkin';
    this.featureList.itemRenderer = FeatureItemRenderer;
    this.rewardList.itemRenderer = ItemIconRenderer;
    this.featureList.on('change', this.refreshList, this);
    UIUtil.onTapScale(this.claimBtn, this.onClaimTap, this);
    keepFresh(this, this.refreshList);
  }

  override onOpen(): void {
    this.featureList.selectedIndex = 0;
    this.refreshList();
  }

  /** Claimed features move to the end; the place that is chosen stays, and shows the next one. */
  private refreshList(): void {
    this.featureList.items = features().features();
    this.showSelected();
  }

  private get chosen(): FeaturePreview | undefined {
    return this.featureList.selectedItem as FeaturePreview | undefined;
  }

  private showSelected(): void {
    // Without a selection the defaults give an empty text and no rewards, which also hides the
    // button below.
    const { description = '', isClaimed, isOpen, rewards = [] } = this.chosen ?? {};
    this.descLbl.text = description;
    this.rewardList.items = rewards;
    this.claimBtn.visible = rewards.length > 0;
    const canClaim = Boolean(isOpen) && !isClaimed;
    this.claimBtn.enabled = canClaim;
    UIUtil.setGray(this.claimBtn, !canClaim);
    UIUtil.setRedDot(this.claimBtn, canClaim);
    // Claimed is asked before open, because a claimed feature can be open as well.
    this.claimBtn.label = isClaimed ? getText('CLAIMED') : isOpen ? '领取' : getText('NOT_OPEN');
  }

  private onClaimTap(): void {
    // Number turns a missing id into NaN, but with nothing chosen the button is hidden.
    featureCtrl().claimFeatureReward(Number(this.chosen?.id));
  }
}
