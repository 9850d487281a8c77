/** A piece of equipment that a hero wears, in one of four slots, and what the player could do for it. */

import { common, heroes, items, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { GOLDEN } from '#data/const/qualities';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import {
  capOf,
  type Growing,
  type Growth,
  gemCost,
  type Leader,
  stepCost,
} from '#rules/growth/equipmentSteps';
import { rowAt } from '../../package/rowAt.ts';
import { WornGear } from './WornGear.ts';

const { FEATURE_ID } = SystemConst;

const SOCKETS = [1, 2, 3, 4] as const;

const isOpen = (feature: FeatureId) => common().isSystemOpen(feature);

const leader = (): Leader => ({ hero: heroes().getLeaderLevel(), player: player().level });

const canStep = ({ cap, costOf, from }: Growing, steps = 1): boolean =>
  from < cap && items().paysFor(costOf(from), steps);

export class HeroEquipData extends WornGear {
  protected override readonly bagKind = PackageConst.BAG_KIND.TYPE_EQUIP;

  /** Whether anything can be done; `steps` of what is done over and over. */
  hasRedDot(steps = 1): boolean {
    return (
      this.canStrengthen(steps) ||
      this.canRefine(steps) ||
      this.canUpgradeGem() ||
      this.canStarUp() ||
      this.canAscend() ||
      this.canAwaken() ||
      this.canForge() ||
      this.canBindGroup() ||
      this.canEnchant()
    );
  }

  /** Where it stands, how far it may go by now, and what that takes. */
  growing(growth: Growth): Growing {
    const { equipInfo, itemId } = this.propInfo;
    return {
      from: growth === 'gold' ? equipInfo.valueOfType(HeroConst.FORGE_OP.CAST_GOLD) : equipInfo[growth],
      cap: capOf(growth, leader()),
      costOf: stepCost(ConfigUtil.getRow, growth, itemId),
    };
  }

  growingGem(socket: number): Growing {
    const from = this.propInfo.equipInfo.gems.find(({ pos }) => pos === socket)?.value ?? 0;
    return { from, cap: capOf('gem', leader()), costOf: gemCost(ConfigUtil.getRow, socket) };
  }

  canStrengthen(steps = 1): boolean {
    return canStep(this.growing('level'), steps);
  }

  canRefine(steps = 1): boolean {
    return canStep(this.growing('refine'), steps);
  }

  /** `socket` asks for one only. With `showSource` the player learns where the gems are found. */
  canUpgradeGem(showSource = false, socket = 0): boolean {
    const gems = (socket ? [socket] : SOCKETS).map(pos => this.growingGem(pos));
    if (gems.some(gem => canStep(gem))) return true;
    const [item] = gems[0]?.costOf(gems[0].from)?.[0] ?? [];
    if (showSource && item) items().showItemSource(item);
    return false;
  }

  canStarUp(): boolean {
    const { quality, equipInfo } = this.propInfo;
    if (!isOpen(FEATURE_ID.EQUIP_STAR) || !canStep(this.growing('star'))) return false;
    const used = quality === GOLDEN ? quality - 1 : quality;
    const { needsPiece } = rowAt('EQUIP_CAST_FIG', quality, equipInfo.star) ?? {};
    return !needsPiece || items().listPlainEquipsOfQuality(used).length > 0;
  }

  /** Whether it can be identified. */
  canAscend(): boolean {
    const { propInfo } = this;
    const [item = 0, count = 0] = propInfo.identifyParams;
    return (
      propInfo.isIdentifyOpen() &&
      propInfo.isHighEquip() &&
      !propInfo.equipInfo.ascended &&
      items().hasAllCosts([[item, count]])
    );
  }

  /** Whether it can be cast further in gold. */
  canAwaken(): boolean {
    return this.propInfo.isAboveQuality6() && canStep(this.growing('gold'));
  }

  canForge(): boolean {
    const { itemId, equipInfo } = this.propInfo;
    if (!this.propInfo.isAboveQuality6()) return false;
    const level = equipInfo.valueOfType(HeroConst.FORGE_OP.FORGE_LV);
    if (!rowAt('EQUIP_CAST_ON_OUT_WEEL_FIG', itemId, level + 1)?.exp) return false;
    return heroes().getAwakenFeedEquipment().length > 0;
  }

  /** Whether a camp can be imprinted on it. */
  canBindGroup(): boolean {
    const { bindParams, equipInfo } = this.propInfo;
    const [item = 0, count = 0] = bindParams;
    return equipInfo.ascended && equipInfo.boundGroup === 0 && items().hasEnough(item, count);
  }

  canEnchant(): boolean {
    const { ascended, enchantAttrs } = this.propInfo.equipInfo;
    if (!ascended || enchantAttrs.some(({ attr }) => attr.type !== 0)) return false;
    return items()
      .listUseKind30Ids()
      .some(id => items().getItemCount(id) > 0);
  }
}
