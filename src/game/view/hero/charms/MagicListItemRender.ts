/** A talisman that the player may pick, with its power and what it does in battle. */
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import type { SocketChoice } from './SocketItem.ts';
import { skillText } from './talismanSkills.ts';

export class MagicListItemRender extends PickCell<SocketChoice> {
  protected lookOf({ data }: SocketChoice): PickLook {
    return {
      itemId: data.itemId,
      facts: [
        ['等级', data.equipInfo.level],
        ['战力', Util.formatDecimalUnits(data.power)],
      ],
      note: [{ text: skillText(data.talismanSkills) }],
      action: '佩戴',
    };
  }

  protected override showDetails({ data }: SocketChoice): void {
    GameGlobal.viewer.show('MAGIC_DETAIL', data);
  }
}
