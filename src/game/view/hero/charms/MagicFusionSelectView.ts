/** The talismans that a golden one can take in. The choice goes to the window in which it is fused. */
import { heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import type { TalismanItemData } from '#game/model/hero/worn/TalismanItemData';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { PickView } from '#game/view/common/bases/PickView';
import { MagicFusionSelectItemRender } from './MagicFusionSelectItemRender.ts';

export class MagicFusionSelectView extends PickView<BagPropItemData> {
  constructor() {
    super('FusionSelectSkin', MagicFusionSelectItemRender);
    keepFresh(this, this.refresh);
  }

  override onOpen(_talisman?: TalismanItemData): void {
    this.refresh();
  }

  private refresh(): void {
    const hand = ({ itemId }: BagPropItemData) =>
      GameGlobal.viewer.getView('HERO_FATE')?.setFusionMaterial(itemId);
    this.offer(heroes().getTalismanFeedList(), hand, null);
  }
}
