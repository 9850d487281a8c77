/** The home base. Its buildings are still to come. */
import { BaseView } from '#core/base/BaseView';
import { barInsets } from '../main/barInsets.ts';
import { MainActButtonClass } from '../main/MainActButtonClass.ts';

export interface BuildView extends Skin<'BuildSkin'> {}
export class BuildView extends BaseView {
  override hasMask = false;

  private activityButtons: MainActButtonClass | null = null;

  constructor() {
    super();
    this.skinName = 'BuildSkin';
  }

  override applySafeArea(): void {
    Object.assign(this.activityButtonLayer, barInsets());
  }

  override onEnter(): void {
    this.activityButtons = new MainActButtonClass(this.activityButtonLayer, true);
    this.activityButtons.init();
    this.activityButtons.restoreFoldState();
  }

  override onExit(): void {
    this.activityButtons?.destroy();
    this.activityButtons = null;
  }
}
