/** An image of one god or two, and what it gives once the player has them. */

import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import type { RowOf } from '#data/tables/Tables';
import { ItemRenderer } from '#engine';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';

/**
 * Draws one image with its name, the attributes it gives, a seal or a label depending on `isAct`,
 * and the gods it is made of. The ids in `cfg.gods` are looked up among the player's gods, for
 * each drawing and again for each tap, and both go by position: index 0 belongs to `god1`, index 1
 * to `god2`.
 */
interface GodImage {
  readonly cfg: RowOf<'INCARNATION_MANUAL_FIG'>;
  readonly isAct: boolean;
}

const ABSENT = 0x252525;

export interface HeroGodsImageRender extends Skin<'GodImageSkin'> {}
export class HeroGodsImageRender extends ItemRenderer<GodImage> {
  constructor() {
    super();
    this.skinName = 'GodImageSkin';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
    for (const [i, part] of [this.god1, this.god2].entries()) {
      UIUtil.onTap(part, () => {
        const god = this.gods[i];
        if (god) GameGlobal.viewer.show('HERO_GODS_INFO_VIEW', god, true);
      });
    }
  }

  private get gods(): (GodsData | undefined)[] {
    // An id that is not found leaves undefined in its place, so the gods after it do not move up
    // to the wrong part.
    return this.data.cfg.gods.map(id => heroes().gods.find(god => god.id === id));
  }

  protected override onData(): void {
    const { cfg, isAct } = this.data;
    this.nameLbl.text = cfg.name;
    this.attrList.items = toldAttrs(cfg.attrs).map(([attr, value]) => [attr, value, 1]);
    this.doneSeal.visible = isAct;
    this.openLbl.visible = !isAct;
    const { gods } = this;
    for (const [i, part] of [this.god1, this.god2].entries()) {
      // An image of one god has nothing at index 1. The empty object then stands in, which gives
      // no config and an `owned` of false.
      const { config, owned = false } = gods[i] ?? {};
      setShown(part, config);
      part.frameImg.source = UIUtil.qualityFrame(config?.quality);
      part.iconImg.source = UIUtil.itemIconPath(config?.icon);
      for (const image of [part.frameImg, part.iconImg]) UIUtil.setGray(image, !owned);
      part.nameLbl.text = config?.name ?? '';
      UIUtil.showQuality(part.nameLbl, config?.quality, owned ? undefined : ABSENT);
    }
  }
}
