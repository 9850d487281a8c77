/** Tells the story of a relic, what it gives and what its skill does. */

import { BaseView } from '#core/base/BaseView';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArtConst } from '#data/const/ArtConst';
import { RED } from '#data/const/qualities';
import { tween } from '#engine';
import type { DemonWeaponData } from '#game/model/hero/worn/DemonWeaponData';
import { toldAttrs } from '#rules/growth/wornAttrs';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';

/** The texts for qualities from 4 on. */
const QUALITY_TEXTS = 4018;
/** Milliseconds, for each way. */
const PULSE = 1500;

export interface NewRelicsInfoView extends Skin<'RelicStorySkin'> {}
export class NewRelicsInfoView extends BaseView {
  constructor() {
    super();
    this.skinName = 'RelicStorySkin';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
  }

  /**
   * The item that gives name, picture and quality is the first cost of the relic's base entry.
   * Without a relic, an entry or an item the method returns before it writes anything, so the skin
   * keeps what it showed.
   */
  override onOpen(relic?: DemonWeaponData): void {
    const row = relic?.baseEntry();
    const item = ConfigUtil.getItem(row?.cost[0]?.[0] ?? 0);
    if (!relic || !row || !item) return;
    // The quality is an offset: quality 5 reads row 4023, and the empty default stands in where
    // there is no text.
    const word = ConfigUtil.getField('DIALOG', QUALITY_TEXTS + item.quality, 'text', '');
    this.nameLbl.elements = [
      { text: item.name, style: UIUtil.qualityStyle(item.quality) },
      { text: `　${word}`, style: { size: 24 } },
    ];
    this.pictureImg.source = ArtConst.TREASURE + item.icon + ArtConst.IMAGE;
    this.lightImg.visible = item.quality >= RED;
    // Children count from 0, so a relic with 3 stars keeps children 0 to 2 in colour and greys the
    // rest.
    for (const [i, star] of this.starGrp.children.entries()) UIUtil.setGray(star, i >= relic.star);
    this.levelLbl.text = `${relic.level}级`;
    this.placeLbl.elements = [{ text: `出处：${row.place}` }];
    this.legendLbl.elements = [{ text: `${row.legend}\n${row.fate}` }];
    this.attrList.items = toldAttrs(relic.totalAttrs());
    this.skillLbl.elements = TextUtil.parseRichText(relic.skillEntry()?.description);
  }

  /**
   * One round takes 3000 ms and ends at full alpha, where the next begins, so the loop has no
   * jump. It runs whether or not `onOpen` shows the light.
   */
  override onEnter(): void {
    tween(this.lightImg, { loop: true }).to({ alpha: 0.5 }, PULSE).to({ alpha: 1 }, PULSE);
  }
}
