/** An item that somebody owns, or that a window previews. */
import type { RecordOf } from '#data/messages/Messages';
import type { item } from '#data/messages/Records';
import { BaseClass } from '../../../core/base/BaseClass.ts';
import { type BagKind, PackageConst } from '../../../core/const/PackageConst.ts';
import { ConfigUtil } from '../../../core/utils/ConfigUtil.ts';
import { Util } from '../../../core/utils/Util.ts';

const { BAG_KIND } = PackageConst;
const GEM_SLOTS = [1, 2, 3, 4];

type ItemRecord = RecordOf<typeof item>;

export interface BagPropItemData extends ItemRecord {}
export class BagPropItemData extends BaseClass {
  bagKind: BagKind = BAG_KIND.TYPE_PROP;

  initFromServer(record: ItemRecord, bagKind: BagKind): void {
    Object.assign(this, record, { bagKind });
  }

  /** The item at its best, for windows that show what it can become. */
  initPreviewPreset(itemId: number, bagKind: BagKind): this {
    const plain = { train: 0, exp: 0, ascended: false, boundGroup: 0 };
    const none = { enchantAttrs: [], enchantCandidates: [], randomAttrs: [], extraValues: [] };
    const equipInfo = { ...plain, ...none, ...highestLevels(itemId, bagKind) };
    return Object.assign(this, { itemId, bagKind, count: 1, equipInfo });
  }
}

function highestLevels(
  itemId: number,
  bagKind: BagKind,
): Pick<ItemRecord['equipInfo'], 'level' | 'refine' | 'star' | 'gems'> {
  if (bagKind !== BAG_KIND.TYPE_EQUIP) {
    const level = Util.maxLevelOf(ConfigUtil.getItem(itemId)?.quality ?? 0);
    return { level, refine: 0, star: 0, gems: [] };
  }
  return {
    level: ConfigUtil.maxEquipLevel,
    refine: ConfigUtil.maxEquipRefine,
    star: ConfigUtil.maxEquipStar,
    gems: GEM_SLOTS.map(pos => ({ pos, value: ConfigUtil.maxGemLevel })),
  };
}
