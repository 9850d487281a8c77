/** A soul that the player may pick, with what it gives by its level and by chance. */
import { GameGlobal } from '#core/GameGlobal';
import { PickCell, type PickLook } from '#game/view/common/cells/PickCell';
import { factsOf } from '../charms/charmTexts.ts';
import type { SocketChoice } from '../charms/SocketItem.ts';
import { attrText, lineAttrs, soulAttrs } from './soulTexts.ts';

export class SoulListItemRender extends PickCell<SocketChoice> {
  protected lookOf({ data: { equipInfo, itemId } }: SocketChoice): PickLook {
    const { enchantAttrs, level } = equipInfo;
    return {
      itemId,
      facts: [['等级', level], ...factsOf(soulAttrs(itemId, level))],
      note: [{ text: lineAttrs(enchantAttrs).map(attrText).join(' ') }],
      action: '佩戴',
    };
  }

  protected override showDetails({ data }: SocketChoice): void {
    GameGlobal.viewer.open('WEN_INFO', data);
  }
}
