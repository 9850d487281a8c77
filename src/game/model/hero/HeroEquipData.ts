/** A piece of equipment that a hero wears, in one of four slots, and what the player could do for it. */
import { HeroConst } from '#core/const/HeroConst';
import { PackageConst } from '#core/const/PackageConst';
import { type FeatureId, SystemConst } from '#core/const/SystemConst';
import { common, heroes, items, player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { rowAt } from '../package/rowAt.ts';
import { WornGear } from './WornGear.ts';

const { FEATURE_ID } = SystemConst;

/**
 * Each number is matched against a gem's `pos` and also indexes `HeroConst.GEM_COLUMN`, so both
 * must keep the same numbering.
 */
const SOCKETS = [1, 2, 3, 4] as const;
/** In its place, pieces of the quality below are used up. */
const GOLDEN = 7;

const isOpen = (feature: FeatureId) => common().isSystemOpen(feature);

/**
 * Read anew on each call, as the level caps below move with it. At 0 the caps built on it are 0
 * too, so strengthening and stars are refused.
 */
const leaderLevel = () => heroes().getLeaderLevel();
const playerLevel = () => player().level;

export class HeroEquipData extends WornGear {
  protected override readonly bagKind = PackageConst.BAG_KIND.TYPE_EQUIP;

  /** Whether anything can be done. */
  hasRedDot(): boolean {
    // Stops at the first check that holds. `canUpgradeGem` is called without `showSource`, so
    // asking for the dot never sends the player to an item's source.
    return (
      this.canStrengthen() ||
      this.canRefine() ||
      this.canUpgradeGem() ||
      this.canStarUp() ||
      this.canAscend() ||
      this.canAwaken() ||
      this.canForge() ||
      this.canBindGroup() ||
      this.canEnchant()
    );
  }

  canStrengthen(): boolean {
    const { quality, equipInfo } = this.propInfo;
    if (equipInfo.level >= Math.min(leaderLevel(), ConfigUtil.maxEquipLevel)) return false;
    // The row of the current level holds the price of the next one: a piece on level 3 pays what
    // row 3 says. Without a row there is no price, and the answer is no.
    const cost = rowAt('EQUIP_STRENGTH_FIG', quality, equipInfo.level)?.cost;
    return cost !== undefined && items().hasAllCosts([cost]);
  }

  canRefine(): boolean {
    const { quality, equipInfo } = this.propInfo;
    // Here the player's level is the limit, not the leader's as for strengthening and stars.
    if (equipInfo.refine >= Math.min(playerLevel(), ConfigUtil.maxEquipRefine)) return false;
    const cost = rowAt('EQUIP_REFINE_FIG', quality, equipInfo.refine)?.cost;
    return cost !== undefined && items().hasAllCosts(cost);
  }

  /** `socket` asks for one only. With `showSource` the player learns where the gems are found. */
  canUpgradeGem(showSource = false, socket = 0): boolean {
    const { gems } = this.propInfo.equipInfo;
    const costs = SOCKETS.filter(pos => socket === 0 || pos === socket).flatMap(pos => {
      // An empty socket counts as level 0, so row 0 prices its first gem. Sockets without a price
      // drop out of the list.
      const level = gems.find(gem => gem.pos === pos)?.value ?? 0;
      const cost = ConfigUtil.getRow('EQUIP_GEM_FIG', level)?.[`${HeroConst.GEM_COLUMN[pos]}Cost`];
      return cost ? [{ level, cost }] : [];
    });
    const cap = Math.min(playerLevel(), ConfigUtil.maxGemLevel);
    // Each socket is weighed alone against the bag; one that can be paid is enough.
    if (costs.some(({ level, cost }) => level < cap && items().hasAllCosts([cost]))) return true;
    const [first] = costs;
    if (showSource && first) items().showItemSource(first.cost[0]);
    return false;
  }

  canStarUp(): boolean {
    const { quality, equipInfo } = this.propInfo;
    if (!isOpen(FEATURE_ID.EQUIP_STAR)) return false;
    if (equipInfo.star >= Math.min(leaderLevel(), ConfigUtil.maxEquipStar)) return false;
    const { cost, needsPiece } = rowAt('EQUIP_CAST_FIG', quality, equipInfo.star) ?? {};
    if (!cost || !items().hasAllCosts([cost])) return false;
    // A piece of quality 7 asks for plain ones of quality 6, one of quality 5 for its own quality.
    const used = quality === GOLDEN ? quality - 1 : quality;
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
    if (!this.propInfo.isAboveQuality6()) return false;
    // An empty list means that there is no further step, which must not pass for one that is free.
    const cost = this.propInfo.nextAwakenCost();
    return cost.length > 0 && items().hasAllCosts(cost);
  }

  canForge(): boolean {
    const { itemId, equipInfo } = this.propInfo;
    if (!this.propInfo.isAboveQuality6()) return false;
    const level = equipInfo.valueOfType(HeroConst.FORGE_OP.FORGE_LV);
    // Looks one level ahead: at forge level 2, row 3 has to exist and ask for experience above 0.
    if (!rowAt('EQUIP_CAST_ON_OUT_WEEL_FIG', itemId, level + 1)?.exp) return false;
    return heroes().getAwakenFeedEquipment().length > 0;
  }

  /** Whether a camp can be imprinted on it. */
  canBindGroup(): boolean {
    const { bindParams, equipInfo } = this.propInfo;
    const [item = 0, count = 0] = bindParams;
    // Only an ascended piece without a camp qualifies; `boundGroup` is 0 until one is set.
    return equipInfo.ascended && equipInfo.boundGroup === 0 && items().hasEnough(item, count);
  }

  canEnchant(): boolean {
    const { ascended, enchantAttrs } = this.propInfo.equipInfo;
    // A single attribute with a type other than 0 rules the piece out; an empty list does not.
    if (!ascended || enchantAttrs.some(({ attr }) => attr.type !== 0)) return false;
    return items()
      .listUseKind30Ids()
      .some(id => items().getItemCount(id) > 0);
  }
}
