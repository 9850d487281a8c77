/** A guardian beast in the row along the top of their window. */
import { UIUtil } from '#core/utils/UIUtil';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { CompanionItem, type CompanionLook } from '../companions/CompanionItem.ts';

/**
 * Translates a beast into the look that CompanionItem draws.
 */
export class BeastTabRender extends CompanionItem<GuardMonsterData> {
  /**
   * The level is null until the beast is owned, so none is given for it. Place 0 means that it
   * guards nobody; beasts have no stars here.
   */
  protected lookOf({ config, level, owned, position, quality }: GuardMonsterData): CompanionLook {
    return {
      name: config?.name ?? '',
      quality,
      icon: UIUtil.itemIconPath(config?.icon),
      level: owned ? level : null,
      stars: 0,
      isOwned: owned,
      isPlaced: position > 0,
    };
  }
}
