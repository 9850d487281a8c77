/** Whom recruiting can bring, by camp. */
import { BaseView } from '#core/base/BaseView';
import { recruit } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { GameConst } from '#data/const/GameConst';
import { HeroIconRenderer } from './HeroIconRenderer.ts';

/**
 * Shows the heroes of the recruiting pool under tabs, with the odds as rich text. A change of tab
 * leads to `showTab`, which fills the list and restores the scroll position that `keepPosition`
 * noted for that tab. `onOpen` takes the same path with the tab it is given.
 */
const ALL = '全部';
/** The rule that tells how likely they come. */
const ODDS = 256;
const CAMPS = GameConst.TIER_TEXT_KEY;

export interface PreviewHeroUI extends Skin<'PreviewHeroSkin'> {}
export class PreviewHeroUI extends BaseView {
  /** Of each tab, so that the player finds the place again. */
  private readonly scrollPositions = CAMPS.map(() => 0);

  constructor() {
    super();
    this.skinName = 'PreviewHeroSkin';
    // The tabs follow the order of `CAMPS`, and an empty key stands for the tab of all heroes.
    this.tabBar.items = CAMPS.map(key => ({ name: key ? getText(key) : ALL }));
    this.oddsLbl.elements = TextUtil.parseRichText(ConfigUtil.getField('PLAY_RULE_FIG', ODDS, 'content', ''));
    this.heroScroller.heroList.itemRenderer = PreviewHeroCell;
    UIUtil.onChange(this.tabBar, this.showTab, this);
    this.heroScroller.on('scroll', this.keepPosition, this);
  }

  override onOpen(camp = 0): void {
    this.tabBar.selectedIndex = camp;
    this.showTab();
  }

  private showTab(): void {
    const { heroScroller } = this;
    const tab = this.tabBar.selectedIndex;
    // Halts a scroll that is still running, so that it does not carry on in the list of the new
    // tab.
    heroScroller.stop();
    heroScroller.heroList.items = recruit()
      .poolPreview(tab)
      .map(({ id }) => id);
    // Set after the items, so that the position applies to the new list and not to the old one.
    heroScroller.scrollY = this.scrollPositions[tab] ?? 0;
  }

  private keepPosition(): void {
    this.scrollPositions[this.tabBar.selectedIndex] = this.heroScroller.scrollY;
  }
}

/** A tap tells about the hero. */
class PreviewHeroCell extends HeroIconRenderer {
  /**
   * The parent's constructor passes `this.showInfo` to `onTap` and thereby already finds this
   * override on the prototype. It must stay a method: a field would not be set at that time.
   */
  protected override showInfo(): void {
    GameGlobal.viewer.open('HERO_INFO_VIEW', this.data, false);
  }
}
