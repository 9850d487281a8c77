/** A god that could stand by a hero, or does so already. */

import { heroCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import { ItemRenderer } from '#engine';
import type { GodsData } from '#game/model/hero/companions/GodsData';
import { placeCompanion } from '../companions/placeCompanion.ts';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { holderOf, levelOf, nameOf, showGodStars } from './godTexts.ts';

/**
 * Pairs a god with the place of the hero who is to get one, and lets the player put it there or
 * take it off. `onData` compares the god's `templeSlot` with `pos` to offer one button or the
 * other. Both send the same message, with `pos` or with 0, and name SC_GODS_INFO as the answer.
 * Only placing goes through `placeCompanion`, which is also given the god's present slot and the
 * question about sending it away from there.
 */
interface GodPlace {
  readonly godData: GodsData;
  /** The hero's place in the line-up. */
  readonly pos: number;
}

const VALUE = { textColor: ON_PAPER.enough, bold: true };
const QUESTION = '这位神灵正在守护以下英雄，确定请其离开吗？';

export interface HeroGodsReplaceRender extends Skin<'GodPlaceItemSkin'> {}
export class HeroGodsReplaceRender extends ItemRenderer<GodPlace> {
  constructor() {
    super();
    this.skinName = 'GodPlaceItemSkin';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
    UIUtil.onTap(this.placeBtn, this.place, this);
    UIUtil.onTap(this.takeOffBtn, this.takeOff, this);
    UIUtil.onTap(this.iconGrp, () => GameGlobal.viewer.show('HERO_GODS_INFO_VIEW', this.data.godData));
  }

  protected override onData(): void {
    const { godData: god, pos } = this.data;
    const { config, templeSlot } = god;
    this.iconGrp.frameImg.source = UIUtil.qualityFrame(config?.quality);
    this.iconGrp.iconImg.source = UIUtil.itemIconPath(config?.icon);
    showGodStars(this.starGrp, god);
    this.nameLbl.elements = [nameOf(god), levelOf(god)];
    this.attrList.items = god.totalAttrs();
    // Exactly one of the two buttons is seen. With `pos` 3, a god in slot 3 can be taken off,
    // while one in slot 0 or 5 can be placed.
    this.placeBtn.visible = templeSlot !== pos;
    this.takeOffBtn.visible = templeSlot === pos;
    const holder = holderOf(god);
    this.placeLbl.elements = holder ? [{ text: getText('GUARDS_NOW') }, { text: holder, style: VALUE }] : [];
  }

  private place(): void {
    // Both values are taken before the window closes, so the request does not depend on what the
    // cell holds afterwards.
    const { godData, pos } = this.data;
    GameGlobal.viewer.close('HERO_GODS_REPLACE_VIEW', true);
    placeCompanion(
      this,
      godData.templeSlot,
      {
        send: () => heroCtrl().sendGodTempleSet(godData.id, pos),
        answer: ServerConst.MESSAGE_ID.SC_GODS_INFO,
        button: this.placeBtn,
      },
      QUESTION,
    );
  }

  private takeOff(): void {
    ask(this, {
      send: () => heroCtrl().sendGodTempleSet(this.data.godData.id, 0),
      answer: ServerConst.MESSAGE_ID.SC_GODS_INFO,
      button: this.takeOffBtn,
    });
  }
}
