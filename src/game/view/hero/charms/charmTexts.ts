/** What fate stars and talismans give at a level, for pages and popups. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import type { AttrPair } from '#data/tables/Tables';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';
import { toldAttrs, wornAttrs } from '#rules/growth/wornAttrs';

export const charmAttrs = (
  { equipInfo, itemId }: BagPropItemData,
  level: number = equipInfo.level,
): AttrPair[] => toldAttrs(wornAttrs(ConfigUtil.getRow, itemId, { ...equipInfo, level }));

/** As cells of pick lists tell attributes. */
export const factsOf = (attrs: readonly AttrPair[]): (readonly [name: string, value: string])[] =>
  attrs.map(([attr, value]) => [Util.attrName(attr) ?? '', Util.attrValueText2(attr, value)]);
