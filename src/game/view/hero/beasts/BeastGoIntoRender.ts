/** A beast that could guard a hero, or does so already. */
import { ON_PAPER } from '#core/const/colours';
import { ServerConst } from '#core/const/ServerConst';
import { heroCtrl, heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask } from '#core/network/ask';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { type Button, ItemRenderer } from '#engine';
import type { GuardMonsterData } from '#game/model/hero/GuardMonsterData';
import { nameAtPlace } from '#game/view/image/ownCharacter';
import { nameTexts, rankTexts } from './beastTexts.ts';

export interface BeastPlace {
  readonly beastData: GuardMonsterData;
  /** The hero's place in the line-up. */
  readonly pos: number;
}

const VALUE = { textColor: ON_PAPER.enough, bold: true };

export interface BeastGoIntoRender extends Skin<'BeastPlaceItemSkin'> {}
export class BeastGoIntoRender extends ItemRenderer<BeastPlace> {
  constructor() {
    super();
    this.skinName = 'BeastPlaceItemSkin';
    UIUtil.onTap(this.placeBtn, this.place, this);
    UIUtil.onTap(this.takeOffBtn, () => this.send(0, this.takeOffBtn));
    UIUtil.onTap(this.iconGrp, () => GameGlobal.viewer.show('HERO_BEAST_INFO_VIEW', this.data.beastData));
  }

  protected override onData(): void {
    const { beastData: beast, pos } = this.data;
    const { config, position, quality } = beast;
    this.iconGrp.frameImg.source = UIUtil.qualityFrame(quality);
    this.iconGrp.iconImg.source = UIUtil.itemIconPath(config?.icon);
    this.nameLbl.elements = [...nameTexts(beast), { text: '　' }, ...rankTexts(beast)];
    this.descLbl.elements = TextUtil.parseRichText(beast.levelEntry()?.description);
    this.placeBtn.visible = position !== pos;
    this.takeOffBtn.visible = position === pos;
    const name = nameAtPlace(position);
    this.placeLbl.elements = name ? [{ text: getText('GUARDS_NOW') }, { text: name, style: VALUE }] : [];
  }

  /** One that guards somebody else is only taken away when the player means it. */
  private place(): void {
    const { beastData, pos } = this.data;
    const hero = heroes().getLineupHeroAt(beastData.position);
    const send = () => this.send(pos, this.placeBtn);
    if (hero) GameGlobal.viewer.open('REPLACE_BEAST_INFO_VIEW', hero, send);
    else send();
  }

  private send(place: number, button: Button): void {
    ask(this, {
      send: () => heroCtrl().sendBeastDeploy(this.data.beastData.id, place),
      answer: ServerConst.MESSAGE_ID.SC_PROTECTOR_BEAST_INFO,
      button,
    });
  }
}
