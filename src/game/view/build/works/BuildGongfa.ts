/** The technique hall: six groups of techniques, and what they give, one group and all together. */

import { BaseView } from '#core/base/BaseView';
import type { TextKey } from '#core/const/LanguageConst';
import { PlayRuleConst } from '#core/const/PlayRuleConst';
import { house, houseCtrl, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { mostOf } from '#core/utils/mostOf';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { BuildConst } from '#data/const/BuildConst';
import { ON_PAPER } from '#data/const/colours';
import { SPIRIT_WATER } from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import { SHOP } from '#data/const/shops';
import type { DisplayNode } from '#engine';
import { canLearn } from '#game/model/build/barrierToLearn';
import type { GongfaDetailData } from '#game/model/build/GongfaDetailData';
import { worthOfTechnique } from '#game/model/build/worthOfStudies';
import { ownedOf } from '#game/view/common/cells/amounts';
import { ItemIconRenderer4 } from '#game/view/common/cells/ItemIconRenderer4';
import { TabBarItemRender } from '#game/view/common/cells/TabBarItemRender';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { type AttrValues, addAttrs } from '#rules/growth/attrValues';
import { moveBetweenBars } from '../../main/barInsets.ts';
import { BuildingHead } from '../BuildingHead.ts';
import { BuildGongfaItemRenderer } from './BuildGongfaItemRenderer.ts';

/**
 * Shows the techniques of the chosen group in a list, with the summed attributes of that group and
 * of all groups together. The tab index is used directly as the index into
 * house().techniqueGroups, so the order of these keys has to match the order of the groups.
 * Opening selects the first tab, requests the techniques and draws what is already held; a change
 * of tab or fresh data leads back to refreshTechniques. The guiding hand searches all groups, not
 * just the shown one.
 */
const TABS: readonly TextKey[] = [
  'GONGFA_TAB_GJLJ',
  'GONGFA_TAB_SMLJ',
  'GONGFA_TAB_WFLJ',
  'GONGFA_TAB_FFLJ',
  'GONGFA_TAB_CY',
  'GONGFA_TAB_JX',
];
/** Taps for a technique on another page. */
const WITH_TAB = 2;
const VALUE_COLOR = ON_PAPER.short;

export interface BuildGongfa extends Skin<'BuildGongfaSkin'> {}
export class BuildGongfa extends BaseView {
  private readonly head: BuildingHead;

  constructor() {
    super();
    this.skinName = 'BuildGongfaSkin';
    this.head = new BuildingHead(this, this.headGrp, BuildConst.BUILD_KIND.ACADEMY);
    this.list.itemRenderer = BuildGongfaItemRenderer;
    this.currencyList.itemRenderer = ItemIconRenderer4;
    this.tabBar.itemRenderer = TabBarItemRender;
    this.tabBar.items = TABS.map((key, i) => ({ name: getText(key), position: i + 1 }));
    UIUtil.onChange(this.tabBar, this.onTabSelected, this);
    UIUtil.onTap(this.shopButton, () => {
      if (jumpCtrl().canJumpToSystem(JumpConst.TYPE.SHOP, true, SHOP.BOAT))
        GameGlobal.viewer.open('SHOP_WIN', SHOP.BOAT);
    });
    UIUtil.onTap(this.helpBtn, () => Util.showRuleText(PlayRuleConst.TYPE.SKILL));
    keepFresh(this, this.refreshTechniques, this.refreshCurrency);
  }

  /** The top bar stays in sight above the frame, which fills tall phones. */
  override applySafeArea(): void {
    moveBetweenBars([this.frame], []);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    houseCtrl().requestTechniques();
    this.head.refresh();
    showBarrier(this.shopButton, () => jumpCtrl().barrierTo(JumpConst.TYPE.SHOP, SHOP.BOAT));
    this.refreshCurrency();
    this.refreshTechniques();
  }

  /**
   * The next technique to learn, in this group or in another one, or else whatever there is to do; whoever looks for strength
   * raises all that he can pay, what brings most first, and nothing else.
   */
  override findHandPart(): DisplayNode | null | undefined {
    const { seeksStrength } = jumpCtrl();
    // A technique counts as new when it is at level 0 and can be learnt. It is worth 1 on the
    // shown page and 1/2 behind another tab, so one that is in sight wins over one that needs a
    // second tap; whatever is not new is worth 0.
    const isNew = (technique: GongfaDetailData, taps = 1) =>
      technique.level === 0 && canLearn(technique) ? 1 / taps : 0;
    const worthOf = seeksStrength ? worthOfTechnique : isNew;
    const groups = house().techniqueGroups ?? [];
    const shown = groups[this.tabBar.selectedIndex]?.list ?? [];

    const best = mostOf(
      groups.flatMap(({ list }) => list),
      technique => worthOf(technique, shown.includes(technique) ? 1 : WITH_TAB),
    );
    // The two results are not interchangeable: undefined leaves room for whatever else there is to
    // do, null does not.
    if (!best) return seeksStrength ? null : undefined;
    // The way to another page takes two rounds: first the hand points at the tab of the group that
    // holds the technique; once that page is shown, the same search gets past this line and ends
    // at the upgrade button.
    if (!shown.includes(best)) return this.tabBar.cellAt(groups.findIndex(({ list }) => list.includes(best)));
    const cell = this.list.cellAt(shown.indexOf(best));
    return cell instanceof BuildGongfaItemRenderer ? cell.upgradeGroup.upgradeButton : null;
  }

  private refreshCurrency(): void {
    this.currencyList.items = [[SPIRIT_WATER, ownedOf(SPIRIT_WATER)]];
  }

  private onTabSelected(): void {
    // Without this the new group would open at the scroll offset of the one before it.
    this.list.scrollY = 0;
    this.refreshTechniques();
  }

  private refreshTechniques(): void {
    const { techniqueGroups } = house();
    // onOpen can get here before its request is answered. Until the groups are there, the list and
    // both sums are left as they are, and emptyGrp does not claim that a group is empty.
    if (!techniqueGroups) return;
    const techniques = techniqueGroups[this.tabBar.selectedIndex]?.list ?? [];
    this.emptyGrp.visible = techniques.length === 0;
    this.list.items = techniques;
    showSum(this.groupSum, techniques);
    showSum(
      this.totalSum,
      techniqueGroups.flatMap(({ list }) => list),
    );
  }
}

/**
 * Gathers the attributes of all given techniques into one table before they are written, so an
 * attribute that several of them give shows as one figure: 100 and 50 make 150. The columns f and
 * s go to the two labels; with no attributes at all, the first label gets the STR_NULL text
 * instead of staying blank.
 */
function showSum(
  { attrLabel, attrLabel2 }: BuildGongfa['groupSum'],
  techniques: readonly GongfaDetailData[],
): void {
  const totals: AttrValues = [];
  for (const { attrs } of techniques) addAttrs(totals, attrs);
  const { f, s } = Util.attrColumnsB(totals, VALUE_COLOR, VALUE_COLOR);
  attrLabel.elements = f.length > 0 ? f : [{ text: getText('STR_NULL') }];
  attrLabel2.elements = s;
}
