/** A god that could stand by a hero, or does so already. */
import { ServerConst } from '#core/const/ServerConst';
import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { UIUtil } from '#core/utils/UIUtil';
import { type Button, ItemRenderer } from '#engine';
import type { GodsData } from '#game/model/hero/GodsData';
import { HeroAttrItemRenderer } from '../HeroAttrItemRenderer.ts';
import { holderOf, nameOf, showGodStars } from './godTexts.ts';

interface GodPlace {
  readonly godData: GodsData;
  /** The hero's place in the line-up. */
  readonly pos: number;
}

const VALUE = { textColor: 0x14703f, bold: true };
const QUESTION = '这位神灵正在守护以下英雄，确定要让它离开吗？';

export interface HeroGodsReplaceRender extends Skin<'GodPlaceItemSkin'> {}
export class HeroGodsReplaceRender extends ItemRenderer<GodPlace> {
  constructor() {
    super();
    this.skinName = 'GodPlaceItemSkin';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
    UIUtil.onTap(this.placeBtn, this.place, this);
    UIUtil.onTap(this.takeOffBtn, () => this.send(0, this.takeOffBtn));
    UIUtil.onTap(this.iconGrp, () => GameGlobal.viewer.show('HERO_GODS_INFO_VIEW', this.data.godData));
  }

  protected override onData(): void {
    const { godData: god, pos } = this.data;
    const { config, star, templeSlot } = god;
    this.iconGrp.frameImg.source = UIUtil.qualityFrame(config?.quality);
    this.iconGrp.iconImg.source = UIUtil.itemIconPath(config?.icon);
    showGodStars(this.starGrp, star);
    this.nameLbl.elements = nameOf(god);
    this.attrList.items = god.totalAttrs();
    this.placeBtn.visible = templeSlot !== pos;
    this.takeOffBtn.visible = templeSlot === pos;
    const holder = holderOf(god);
    this.placeLbl.elements = holder ? [{ text: '正在守护 ' }, { text: holder, style: VALUE }] : [];
  }

  /** One that stands by somebody else is only taken away when the player means it. */
  private place(): void {
    const { godData, pos } = this.data;
    const hero = heroes().getLineupHeroAt(godData.templeSlot);
    const send = () => this.send(pos, this.placeBtn);
    if (hero) GameGlobal.viewer.open('REPLACE_BEAST_INFO_VIEW', hero, send, QUESTION);
    else send();
  }

  private send(place: number, button: Button): void {
    ask(this, {
      send: () => heroCtrl().sendGodTempleSet(this.data.godData.id, place),
      answer: ServerConst.MESSAGE_ID.SC_GODS_INFO,
      button,
    });
  }
}
