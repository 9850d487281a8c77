/** A piece of equipment that the player may pick, with all that has been worked into it. */

import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { HeroConst } from '#data/const/HeroConst';
import { placeOf } from '#game/model/hero/worn/wornPlace';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import type { EquipChoice } from './EquipInfoPop.ts';

/**
 * Turns a piece on offer into what its cell shows: figures, stars, the hero who wears it and the
 * label of the button. lookOf() reads most of this from the piece itself and finds the wearer
 * through `lineupPosition`; showDetails() opens the full description.
 */
const { CAST_GOLD, FORGE_LV } = HeroConst.FORGE_OP;
const WEAR = '穿戴';

export class EquipListItemRenderer extends PickCell<EquipChoice> {
  protected lookOf({ data, icon = WEAR, lineupPosition = 0 }: EquipChoice): PickLook {
    const { equipInfo, itemId } = data;
    const isGolden = data.isAboveQuality6();
    // The position holds place and slot in one number, so 302 leads to the hero at place 3. With 0
    // the piece lies in the bag and has no wearer.
    const wearer = lineupPosition
      ? heroes().getLineupHeroAt(placeOf({ lineupPosition }))?.heroData
      : undefined;
    return {
      itemId,
      facts: [
        ['战力', Util.formatUnits(data.power)],
        ['强化', equipInfo.level],
        ['精炼', equipInfo.refine],
        ['宝石', data.gemTotal()],
        ['升星', equipInfo.star],
        ...(isGolden ? [['锻造', equipInfo.valueOfType(FORGE_LV)] as const] : []),
      ],
      stars: isGolden ? equipInfo.valueOfType(CAST_GOLD) : 0,
      wearer: wearer && { name: wearer.name, quality: wearer.quality },
      action: icon,
    };
  }

  protected override showDetails({ data }: EquipChoice): void {
    // `true` opens it for viewing only, without buttons to wear, replace or reset.
    GameGlobal.viewer.show('EQUIP_INFO_POP', data, 0, true);
  }
}
