/** All about one relic: what it gives, the books in it, and its effect. */
import { BaseView } from '#core/base/BaseView';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import type { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';
import { showAttributes, showGrownAttributes } from '#game/view/common/parts/showAttributes';
import { relicStarAttrs, wholeSteps } from '#rules/gains/relicGains';
import { HeroRelicsSkillItem } from '../hero/relics/HeroRelicsSkillItem.ts';

/**
 * Fills a window from one relic: a head with frame, icon and name, three blocks of attributes, the
 * six book slots and the effect. `onOpen` does all the drawing in one pass and keeps the relic,
 * which the info button later hands to another window. Nothing here listens for changes, so the
 * window shows the relic as it was at opening.
 */
export interface RelicsInfoView extends Skin<'RelicsInfoSkin'> {}
export class RelicsInfoView extends BaseView {
  private relic: DemonWeaponData | null = null;
  private readonly skillCells: readonly HeroRelicsSkillItem[];

  constructor() {
    super();
    this.skinName = 'RelicsInfoSkin';
    const { slot1, slot2, slot3, slot4, slot5, slot6 } = this.slotGrp;
    // The order matters, since `onOpen` matches the relic's slots to these cells by index.
    this.skillCells = [slot1, slot2, slot3, slot4, slot5, slot6].map(slot => new HeroRelicsSkillItem(slot));
    UIUtil.onTap(this.infoBtn, this.showRelicInfo, this);
  }

  override onOpen(relic: DemonWeaponData | null = null): void {
    this.relic = relic;
    const row = relic?.baseEntry();
    // Quality and icon come from the item that stands first in the relic's cost, while the name
    // comes from the relic's own row.
    const item = row?.cost[0] && ConfigUtil.getItem(row.cost[0][0]);
    // Without a relic or its item nothing is drawn. A found item also implies that `row` exists,
    // which the lines below rely on.
    if (!relic || !item) return;
    this.frameImg.source = UIUtil.qualityFrame(item.quality);
    this.iconImg.source = UIUtil.itemIconPath(item.icon);
    this.nameLbl.text = row.name;
    UIUtil.showQuality(this.nameLbl, item.quality);
    showAttributes(this.totalGrp, getText('TOTAL_ATTRIBUTES'), relic.totalAttrs());
    showGrownAttributes(this.levelGrp, '等级', relic.levelEntry()?.attrs, `${relic.level}级`);
    showGrownAttributes(
      this.refineGrp,
      '吞噬',
      relicStarAttrs(ConfigUtil.getRow, relic, wholeSteps(relic)),
      `${relic.star}阶`,
    );
    // Slots beyond the sixth have no cell and are skipped.
    for (const [i, slot] of relic.getSlots().entries()) this.skillCells[i]?.parseRecord(slot);
    const skill = relic.skillEntry();
    this.effectImg.source = UIUtil.itemIconPath(skill?.icon);
    this.effectLbl.text = skill?.name ?? '';
    this.effectDescLbl.elements = TextUtil.parseRichText(skill?.description);
  }

  private showRelicInfo(): void {
    // The relic may be null, as `onOpen` accepts being called without one.
    if (this.relic) GameGlobal.viewer.show('NEW_RELICS_INFO_VIEW', this.relic);
  }
}
