/** A hero of the line-up that the player can send into the team. */

import { carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { CarbonConst } from '#data/const/CarbonConst';
import { ItemRenderer } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { levelQuality, levelTitle } from '#game/view/per/levelTitle';

/**
 * Shows one hero of the line-up with its level, stars and attack, and offers it for the team. A
 * tap on the head opens the hero's details, while the button sends the hero to the server and
 * closes the window. Which place is filled is not known to the cell; it comes from the model.
 */
const ATTACK = 1;

export interface TeamfubenChooseHeroItemRender extends Skin<'HeroListItemSkin'> {}
export class TeamfubenChooseHeroItemRender extends ItemRenderer<FightHeroData> {
  constructor() {
    super();
    this.skinName = 'HeroListItemSkin';
    this.pickBtn.label = '出战';
    UIUtil.onTap(this.pickBtn, this.choose, this);
    UIUtil.onTap(this.headGrp, () => GameGlobal.viewer.open('HERO_INFO_VIEW', this.data));
  }

  protected override onData(): void {
    const { heroData, serverAttributes } = this.data;
    const { breakLevel, config, iconPath, level, name, quality, star } = heroData;
    // An attribute that is not there counts as 0.
    const attack = Util.formatDecimalUnits(serverAttributes[ATTACK] ?? 0);
    this.headGrp.frameImg.source = UIUtil.qualityFrame(quality);
    this.headGrp.headImg.source = UIUtil.itemIconPath(iconPath);
    this.typeImg.source = config ? `hero_type_${config.category}_png` : '';
    this.nameLbl.text = name;
    // Level and quality are coloured apart: the name follows the hero's quality, the level label
    // the quality that belongs to its level.
    UIUtil.showQuality(this.nameLbl, quality);
    this.levelLbl.text = levelTitle(level);
    this.levelLbl.color = UIUtil.qualityInk(levelQuality(level));
    this.starLbl.text = `星级 ${star}`;
    this.breakLbl.text = `突破 ${breakLevel}`;
    this.wakeLbl.text = getText('ATTACK_POWER', attack);
  }

  private choose(): void {
    const { room = 0 } = carbon().teamState ?? {};
    const { configId } = this.data.heroData;
    // The slot is the one TeamUpItemRender stored when the player tapped to change a hero, so this
    // relies on that step having come first.
    carbonCtrl().sendRoomOperation(room, CarbonConst.ROOM_ACT.HERO, configId, carbon().selectedTeamSlot);
    GameGlobal.viewer.close('TEAM_FUBEN_CHOOSE_HERO_UI', true);
  }
}
