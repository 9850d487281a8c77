/** What fate stars and talismans give at a level, for pages and popups. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { AttrPair } from '#data/tables/Tables';
import { toldAttrs, wornAttrs } from '#game/model/battle/wornAttrs';
import type { BagPropItemData } from '#game/model/package/BagPropItemData';

export const charmAttrs = (
  { equipInfo, itemId }: BagPropItemData,
  level: number = equipInfo.level,
): AttrPair[] => toldAttrs(wornAttrs(ConfigUtil.getRow, itemId, { ...equipInfo, level }));

export const levelName = (level: number): string => `${level}级`;
