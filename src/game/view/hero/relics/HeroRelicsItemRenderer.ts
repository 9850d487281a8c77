/** A relic in the row along the top of its window. */
import { UIUtil } from '#core/utils/UIUtil';
import type { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';
import { CompanionItem, type CompanionLook } from '../companions/CompanionItem.ts';

/**
 * Turns a relic into the look of its cell, with the icon taken from the first item of its price.
 * Level 0 is handed on as null, and a relic without a base entry gets an empty name and quality 0.
 */
export class HeroRelicsItemRenderer extends CompanionItem<DemonWeaponData> {
  protected lookOf(relic: DemonWeaponData): CompanionLook {
    const { formationPos, level, owned, star } = relic;
    const { cost = [], name = '', quality = 0 } = relic.baseEntry() ?? {};
    return {
      name,
      quality,
      level: level || null,
      stars: star,
      isOwned: owned,
      isPlaced: formationPos > 0,
      icon: UIUtil.iconById(cost[0]?.[0] ?? 0),
    };
  }
}
