/** A relic in the row along the top of its window. */
import { UIUtil } from '#core/utils/UIUtil';
import type { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';
import { CompanionItem, type CompanionLook } from '../companions/CompanionItem.ts';

export class HeroRelicsItemRenderer extends CompanionItem<DemonWeaponData> {
  protected lookOf({ baseEntry, formationPos, level, owned, star }: DemonWeaponData): CompanionLook {
    const { cost = [], name = '', quality = 0 } = baseEntry ?? {};
    return {
      name,
      quality,
      level,
      stars: star,
      isOwned: owned,
      isPlaced: formationPos > 0,
      icon: UIUtil.iconById(cost[0]?.[0] ?? 0),
    };
  }
}
