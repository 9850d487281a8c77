/** Lets the player use something: some cards and chests have windows of their own, of all else the player chooses how many. */
import { GameGlobal } from '#core/GameGlobal';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { MODE } from './ItemInfoPop.ts';

/** Subtypes of cards. */
const NAME_CARD = 99;
const CLASS_CARD = 108;
/** Lets the player choose one of several things. */
const CHOICE_BOX = 13;

export function useThing(item: BagPropItemData): void {
  const { viewer } = GameGlobal;
  const { subType, useKind } = item.itemConfig ?? {};
  if (subType === NAME_CARD) viewer.open('CHANGENAMEPOP_WIN');
  else if (subType === CLASS_CARD) viewer.open('CHANGECAMP_WIN');
  else if (useKind === CHOICE_BOX) viewer.open('PROP_SELECT_POP', item, true);
  else viewer.open('ITEM_INFO_POPUI', item, MODE.USE);
}
