/** The home base. Its buildings are still to come; until then plain buttons lead to what is done in them. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { SystemConst } from '#core/const/SystemConst';
import { common, shop } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { UIUtil } from '#core/utils/UIUtil';
import { barInsets } from '../main/barInsets.ts';
import { MainActButtonClass } from '../main/MainActButtonClass.ts';
import { freeDrawWaits } from '../main/tabNotices.ts';

const { RANK, RECRUIT, SHOP } = SystemConst.FEATURE_ID;

export interface BuildView extends Skin<'BuildSkin'> {}
export class BuildView extends BaseView {
  override hasMask = false;

  private activityButtons: MainActButtonClass | null = null;

  constructor() {
    super();
    this.skinName = 'BuildSkin';
    const { viewer } = GameGlobal;
    const inside = (feature: typeof RANK | typeof RECRUIT | typeof SHOP, open: () => void) => () => {
      if (common().isSystemOpen(feature, true)) open();
    };
    UIUtil.onTap(
      this.recruitBtn,
      inside(RECRUIT, () => viewer.show('RECRUIT_VIEW')),
    );
    UIUtil.onTap(
      this.shopBtn,
      inside(SHOP, () => viewer.open('SHOP_WIN')),
    );
    UIUtil.onTap(
      this.rankBtn,
      inside(RANK, () => viewer.open('RANK_UI')),
    );
    listen(this, {
      [MessageConst.SHOP_CHECK_SHINE]: this.refreshRedDots,
      [MessageConst.RECRUIT_UPDATE]: this.refreshRedDots,
    });
  }

  override applySafeArea(): void {
    Object.assign(this.activityButtonLayer, barInsets());
  }

  override onEnter(): void {
    this.activityButtons = new MainActButtonClass(this.activityButtonLayer, true);
    this.activityButtons.init();
    this.activityButtons.restoreFoldState();
    this.refreshRedDots();
  }

  override onExit(): void {
    this.activityButtons?.destroy();
    this.activityButtons = null;
  }

  override tick(): void {
    this.refreshRedDots();
  }

  private refreshRedDots(): void {
    const { newMarkTab2, newMarkTab10, newMarkTab15 } = shop();
    UIUtil.setRedDot(this.recruitBtn, freeDrawWaits());
    UIUtil.setRedDot(
      this.shopBtn,
      common().isSystemOpen(SHOP) && (newMarkTab2 || newMarkTab10 || newMarkTab15),
    );
  }
}
