/** The gallery: every hero and treasure of the game, and how many heroes the player has had. */
import { BaseView } from '#core/base/BaseView';
import { common, items } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ease, stopTweens, tween } from '#engine';
import { CATALOGUES } from './catalogues.ts';
import { ImageHeroListItemRender } from './ImageHeroListItemRender.ts';

/** Points that the pages slide in from the right. */
const SLIDE = 172;

export interface ImageWin extends Skin<'ImageSkin'> {}
export class ImageWin extends BaseView {
  private readonly catalogues = CATALOGUES.filter(
    ({ feature }) => feature === undefined || common().isSystemOpen(feature),
  );
  private pages = this.catalogues[0]?.pages() ?? [];

  constructor() {
    super();
    this.skinName = 'ImageSkin';
    this.groupScroller.groupList.itemRenderer = ImageHeroListItemRender;
    this.tabBar.items = this.catalogues;
    UIUtil.onChange(this.tabBar, this.onTabChanged, this);
    UIUtil.onChange(this.subTabBar, this.onSubTabChanged, this);
  }

  override onOpen(): void {
    this.tabBar.selectedIndex = 0;
    this.onTabChanged();
    const owned = ownedHeroCount();
    this.countLbl.text = getText('IMAGE_BOTTOM_DESC', { owned, all: ConfigUtil.galleryHeroTotal });
  }

  private onTabChanged(): void {
    const { subTabBar } = this;
    this.pages = this.catalogues[this.tabBar.selectedIndex]?.pages() ?? [];
    subTabBar.items = this.pages;
    subTabBar.selectedIndex = 0;
    stopTweens(subTabBar);
    subTabBar.x = SLIDE;
    subTabBar.alpha = 0;
    tween(subTabBar).to({ x: 0, alpha: 1 }, 220, ease.quadOut);
    this.onSubTabChanged();
  }

  private onSubTabChanged(): void {
    const { groups = [], hasNote = false } = this.pages[this.subTabBar.selectedIndex] ?? {};
    this.groupScroller.stop();
    const { groupList } = this.groupScroller;
    groupList.items = groups;
    groupList.scrollY = 0;
    this.emptyGrp.visible = groups.length === 0;
    this.noteLbl.visible = hasNote;
  }
}

/** Materials that pass for heroes have no place here. */
function ownedHeroCount(): number {
  const owned = items().ownedEquipIds ?? [];
  return owned.filter(id => ConfigUtil.getHero(id)?.gallery).length;
}
