/** A talisman that a golden one can take in: what it gives by itself, and what it does in battle. */
import { GameGlobal } from '#core/GameGlobal';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import { charmAttrs, factsOf } from './charmTexts.ts';
import { skillText } from './talismanSkills.ts';

export class MagicFusionSelectItemRender extends PickCell<BagPropItemData> {
  protected lookOf(talisman: BagPropItemData): PickLook {
    return {
      itemId: talisman.itemId,
      facts: factsOf(charmAttrs(talisman)),
      note: [{ text: skillText(talisman.talismanSkills) }],
      action: '选择',
    };
  }

  protected override showDetails(talisman: BagPropItemData): void {
    GameGlobal.viewer.show('MAGIC_DETAIL', talisman);
  }
}
