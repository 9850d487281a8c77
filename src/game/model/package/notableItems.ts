/** New things that deserve a mention, and the features that they belong to. */

import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PackageConst } from '#data/const/PackageConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { BagPropItemData } from './BagPropItemData.ts';

const { TYPE_PROP, TYPE_RIDE } = PackageConst.ITEM_TYPE;
const { HERO, KUN, REMAINS, RIDES, SPIRIT_ANIMAL } = SystemConst.FEATURE_ID;

/** Ids of heroes begin with it. */
const HERO_DIGIT = '5';

const isProp = ({ itemConfig }: BagPropItemData, subType: number, quality: number): boolean =>
  itemConfig?.type === TYPE_PROP && itemConfig.subType === subType && itemConfig.quality >= quality;

const FEATURES: readonly (readonly [FeatureId, (item: BagPropItemData) => boolean])[] = [
  [RIDES, ({ itemConfig }) => itemConfig?.type === TYPE_RIDE],
  [HERO, ({ itemId }) => String(itemId).startsWith(HERO_DIGIT)],
  [REMAINS, item => isProp(item, 27, ConfigUtil.getParam(1150, 0))],
  [SPIRIT_ANIMAL, item => isProp(item, 31, ConfigUtil.getParam(1151, 0))],
  [KUN, item => isProp(item, 35, 6)],
];

/** Nothing for an item that needs no mention. */
export const featureOfNews = (item: BagPropItemData): FeatureId | undefined =>
  FEATURES.find(([, isNotable]) => isNotable(item))?.[0];
