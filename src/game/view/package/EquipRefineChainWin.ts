/**
 * The bonus that a line-up hero has for refining all four pieces of equipment. Every ten levels that the last of them
 * has reached make a step; the lowest quality among them says how much a step is worth.
 */
import { BaseView } from '#core/base/BaseView';
import { heroes } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { chainAttrs } from '#rules/gains/outfitGains';
import { HeroEquipItem } from '../hero/equip/HeroEquipItem.ts';

const STEP = 10;
/** What the first step would give is told by the lowest quality that equipment has. */
const LOWEST_QUALITY = 3;
const NO_QUALITY = { text: '无', style: { textColor: 0x7d4b30 } };

export interface EquipRefineChainWin extends Skin<'EquipRefineChainSkin'> {}
export class EquipRefineChainWin extends BaseView {
  private readonly slots: readonly HeroEquipItem[];

  constructor() {
    super();
    this.skinName = 'EquipRefineChainSkin';
    this.slots = this.slotParts.map(({ equipSlot }, i) => new HeroEquipItem(equipSlot, i + 1));
  }

  override onExit(): void {
    for (const slot of this.slots) slot.destroy();
  }

  private get slotParts() {
    return [this.slot1, this.slot2, this.slot3, this.slot4];
  }

  /** `position` is the hero's place in the line-up, from 1. */
  override onOpen(position: number): void {
    const hero = heroes().getLineupHeroAt(position);
    for (const [i, slot] of this.slots.entries()) {
      slot.refresh(hero);
      slot.refreshRedDot(false);
      slot.setMarksVisible(false);
      const item = slot.getWornItem();
      const label = this.slotParts[i]?.levelLbl;
      if (label) label.text = item ? `精炼${item.equipInfo.refine}级` : '';
    }
    const quality = heroes().getEquipSuitQuality(position);
    const refine = heroes().getEquipSuitCount(position);
    this.qualityLbl.elements = [
      { text: '共鸣品质：' },
      quality ? { text: UIUtil.qualityName(quality), style: UIUtil.qualityStyle(quality) } : NO_QUALITY,
    ];
    this.showSteps(refine, quality);
  }

  private showSteps(refine: number, quality: number): void {
    const { currentGrp, nextGrp } = this;
    const reached = STEP * Math.floor(refine / STEP);
    const next = reached + STEP;
    currentGrp.stepLbl.text = reached ? `当前：${reached}级` : '当前：未达成';
    currentGrp.bonusLbl.text = bonusText(refine, quality);
    nextGrp.stepLbl.text = `下一阶：${next}级`;
    nextGrp.bonusLbl.text = bonusText(next, quality || LOWEST_QUALITY);
    setShown(nextGrp, ConfigUtil.getRow('EQUIP_REFINE_CHAIN_FIG', next));
  }
}

/** Both attacks are one line. */
function bonusText(refine: number, quality: number): string {
  const attrs = chainAttrs(ConfigUtil.getRow, quality, refine);
  const [attack = 0, , physical = 0, magical = 0, life = 0] = attrs.map(([, value]) => value);
  return `攻击+${attack}\n法防+${magical}\n物防+${physical}\n生命+${life}`;
}
