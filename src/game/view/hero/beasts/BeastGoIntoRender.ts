/** A beast that could guard a hero, or does so already. */

import { heroCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ask, type Question } from '#core/network/ask';
import { TextUtil } from '#core/utils/TextUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import { type Button, ItemRenderer } from '#engine';
import type { GuardMonsterData } from '#game/model/hero/companions/GuardMonsterData';
import { nameAtPlace } from '#game/view/image/ownCharacter';
import { placeCompanion } from '../companions/placeCompanion.ts';
import { HeroAttrItemRenderer } from '../info/HeroAttrItemRenderer.ts';
import { nameTexts, rankTexts } from './beastTexts.ts';

/**
 * A row pairs a beast with the place in the line-up that the player is filling, and comparing that
 * place with the beast's own decides what the row offers. Placing and taking off both send the
 * same deploy message, built by request, and wait for the same answer. They differ in the place
 * sent, and placing goes through placeCompanion first.
 */
export interface BeastPlace {
  readonly beastData: GuardMonsterData;
  /** The hero's place in the line-up. */
  readonly pos: number;
}

const { SC_PROTECTOR_BEAST_INFO } = ServerConst.MESSAGE_ID;
const VALUE = { textColor: ON_PAPER.enough, bold: true };

export interface BeastGoIntoRender extends Skin<'BeastPlaceItemSkin'> {}
export class BeastGoIntoRender extends ItemRenderer<BeastPlace> {
  constructor() {
    super();
    this.skinName = 'BeastPlaceItemSkin';
    this.attrList.itemRenderer = HeroAttrItemRenderer;
    UIUtil.onTap(this.placeBtn, this.place, this);
    // Place 0 stands for guarding nobody, so sending it takes the beast off.
    UIUtil.onTap(this.takeOffBtn, () => ask(this, this.request(0, this.takeOffBtn)));
    // The data is read at the tap, so it is the beast that the row shows at that moment.
    UIUtil.onTap(this.iconGrp, () => GameGlobal.viewer.show('HERO_BEAST_INFO_VIEW', this.data.beastData));
  }

  protected override onData(): void {
    const { beastData: beast, pos } = this.data;
    const { config, position, quality } = beast;
    this.iconGrp.frameImg.source = UIUtil.qualityFrame(quality);
    this.iconGrp.iconImg.source = UIUtil.itemIconPath(config?.icon);
    this.nameLbl.elements = [...nameTexts(beast), { text: '　' }, ...rankTexts(beast)];
    this.descLbl.elements = TextUtil.parseRichText(beast.levelEntry()?.description);
    this.attrList.items = beast.totalAttrs() ?? [];
    // Just one of the two buttons shows. A beast at place 3 offers to be taken off in the list for
    // place 3, and to be placed in the list for place 5.
    this.placeBtn.visible = position !== pos;
    this.takeOffBtn.visible = position === pos;
    const name = nameAtPlace(position);
    // A beast that guards nobody gives no name here, and the line stays empty.
    this.placeLbl.elements = name ? [{ text: getText('GUARDS_NOW') }, { text: name, style: VALUE }] : [];
  }

  private place(): void {
    const { beastData, pos } = this.data;
    // The beast's present place goes along, since it may already be guarding another hero.
    placeCompanion(this, beastData.position, this.request(pos, this.placeBtn));
  }

  private request(place: number, button: Button): Question<typeof SC_PROTECTOR_BEAST_INFO> {
    // Taken out now and not inside send, so the message keeps to this beast even if the row is
    // given other data before it is sent.
    const { id } = this.data.beastData;
    return {
      send: () => heroCtrl().sendBeastDeploy(id, place),
      answer: SC_PROTECTOR_BEAST_INFO,
      button,
    };
  }
}
