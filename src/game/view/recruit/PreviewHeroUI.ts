/** Whom recruiting can bring, by camp. */
import { BaseView } from '#core/base/BaseView';
import { recruit } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { GameConst } from '#data/const/GameConst';
import { clock } from '#engine';
import { HeroIconRenderer } from './HeroIconRenderer.ts';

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
    const tab = this.tabBar.selectedIndex;
    this.heroScroller.stop();
    this.heroScroller.heroList.items = recruit()
      .poolPreview(tab)
      .map(({ id }) => id);
    this.heroScroller.heroList.scrollY = this.scrollPositions[tab] ?? 0;
    // Once the list has its height.
    clock.later(() => clock.later(() => this.keepPosition()));
  }

  /** The arrow says that there is more below. */
  private keepPosition(): void {
    const { contentHeight, height, scrollY } = this.heroScroller;
    this.scrollPositions[this.tabBar.selectedIndex] = scrollY;
    this.moreImg.visible = scrollY < contentHeight - height;
  }
}

/** A tap tells about the hero. */
class PreviewHeroCell extends HeroIconRenderer {
  protected override showInfo(): void {
    GameGlobal.viewer.open('HERO_INFO_VIEW', this.data, false);
  }
}
