/** What has been worked into an item: its levels, its gems, and attributes of its own. */
import { BaseClass } from '#core/base/BaseClass';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import type { RecordOf } from '#data/messages/Messages';
import type { item } from '#data/messages/Records';
import { fillAll } from '../fromServer.ts';
import { GemInfoData } from './GemInfoData.ts';

type Info = RecordOf<typeof item>['equipInfo'];
/** An enchantment of equipment, or a random attribute of a soul. An attribute of type 0 is an empty line. */
export type FateStarRefineAttrData = Info['enchantAttrs'][number];

const { TALISMAN_INLAY } = HeroConst.FORGE_OP;

const byPosition = (lines: FateStarRefineAttrData[]) => lines.sort((a, b) => a.position - b.position);

const isTalisman = (itemId: number): boolean =>
  ConfigUtil.getItem(itemId)?.type === PackageConst.ITEM_TYPE.TYPE_TALISMAN;

export class HeroEquipInfoData extends BaseClass implements Omit<Info, 'gems'> {
  level = 0;
  refine = 0;
  /** Of a soul, its type. */
  star = 0;
  train = 0;
  /** Towards the next level of a soul. */
  exp = 0;
  gems: GemInfoData[] = [];
  enchantAttrs: FateStarRefineAttrData[] = [];
  /** Rolled, and not taken over yet. */
  enchantCandidates: FateStarRefineAttrData[] = [];
  /** Whether the piece has been identified. */
  ascended = false;
  /** The camp whose heroes gain more from the piece; 0 for none. */
  boundGroup = 0;
  randomAttrs: Info['randomAttrs'] = [];
  /** Their types are those of `HeroConst.FORGE_OP`. */
  extraValues: Info['extraValues'] = [];

  /** What fills a talisman's socket is another talisman, and no gem. */
  override parseRecord({ gems, ...info }: Info, itemId: number): void {
    Object.assign(this, info);
    byPosition(this.enchantAttrs);
    byPosition(this.enchantCandidates);
    const [inlay] = gems;
    if (inlay && isTalisman(itemId)) this.extraValues = [{ type: TALISMAN_INLAY, value: inlay.value }];
    else this.gems = fillAll(GemInfoData, gems);
  }

  /** 0 without an enchantment. */
  get enchantId(): number {
    return this.enchantAttrs[0]?.enchantId ?? 0;
  }

  valueOfType(type: number): number {
    return this.extraValues.find(extra => extra.type === type)?.value ?? 0;
  }

  isUntouched(): boolean {
    const { level, refine, star, gems, ascended } = this;
    return level <= 0 && refine <= 0 && star <= 0 && gems.length === 0 && !ascended;
  }
}
