/** The images that one god makes, or two together: whoever has them is stronger. */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroGodsImageRender } from './HeroGodsImageRender.ts';

export interface HeroGodsLostImageView extends Skin<'GodImagesSkin'> {}
export class HeroGodsLostImageView extends BaseView {
  constructor() {
    super();
    this.skinName = 'GodImagesSkin';
    this.imageList.itemRenderer = HeroGodsImageRender;
  }

  /** Those that are whole come first. */
  override onOpen(): void {
    const images = Object.values(ConfigUtil.getTable('INCARNATION_MANUAL_FIG') ?? {}).map(cfg => ({
      cfg,
      isAct: cfg.gods.every(god => heroes().hasGodImage(god)),
    }));
    this.imageList.items = images.sort((a, b) => Number(b.isAct) - Number(a.isAct));
  }
}
