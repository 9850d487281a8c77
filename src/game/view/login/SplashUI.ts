/** The publisher's logo on its background. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { showBackground } from '../loading/hostPictures.ts';

export interface SplashUI extends Skin<'SplashSkin'> {}
export class SplashUI extends BaseView {
  override hasMask = false;

  constructor() {
    super();
    this.skinName = 'SplashSkin';
  }

  override onEnter(): void {
    super.onEnter();
    const { platform, settings } = GameGlobal;
    this.fitStage();
    // The address in the settings goes first, then the one from the platform. Because of `||`, an
    // empty string is passed over like a missing one, and with neither the source is null.
    this.logoImg.source = settings.logoUrl || platform.splashLogoUrl() || null;
    showBackground(this.bgImg);
  }
}
