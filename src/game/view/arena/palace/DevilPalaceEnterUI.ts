/** The gate of the palace of silence: when it opens, who waits inside, and what it may bring. */
import { BaseView } from '#core/base/BaseView';
import { AudioConst } from '#core/const/AudioConst';
import { JumpConst } from '#core/const/JumpConst';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import type { TextElement } from '#engine';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { dayNames, openHours } from '#game/view/main/act/eventHours';
import { dayKind, RULES, settings } from './palace.ts';

const HOURS = { textColor: 0xa34a0e, bold: true };

export interface DevilPalaceEnterUI extends Skin<'DevilPalaceEnterSkin'> {}
export class DevilPalaceEnterUI extends BaseView {
  private readonly boss = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'DevilPalaceEnterSkin';
    const { viewer } = GameGlobal;
    this.figureGrp.addChild(this.boss);
    this.rewardList.itemRenderer = ItemIconRenderer;
    UIUtil.onTap(this.enterBtn, () => arenaCtrl().requestPalaceEnter());
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULES, this.titleLbl.text));
    UIUtil.onTap(this.rankBtn, () => {
      arenaCtrl().requestPalaceRank(2);
      viewer.open('DEVIL_PALACE_RANK_VIEW');
    });
    UIUtil.onTap(this.rewardBtn, () => viewer.open('DEVIL_PALACE_REWARD_VIEW'));
    UIUtil.onTap(this.shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.DEVILPALACE_SHOP));
    listen(this, { [MessageConst.DEVIL_PALACE_OTHERS_DATA]: this.goIn });
  }

  override onOpen(): void {
    const row = settings();
    if (!row) return;
    const hours: TextElement = { text: openHours(row).join('－'), style: HOURS };
    this.timeLbl1.elements = [{ text: `${dayNames(row.days)}开启 ` }, hours];
    this.timeLbl2.elements = [{ text: `${dayNames(row.moreDays ?? [])}开启 ` }, hours];
    const items = dayKind() === 1 ? row.show1 : row.show2;
    this.rewardList.items = items.map(item => [item, 0] as const);
    const monster = ConfigUtil.getField('MONSTER_GROUP_FIG', row.bossId, 'boss', 0);
    this.nameLbl.text = ConfigUtil.getField('MONSTER_FIG', monster, 'name', '');
    this.boss.playFigure(ConfigUtil.getField('MONSTER_FIG', monster, 'model', 0));
  }

  override onExit(): void {
    this.boss.release();
  }

  /** The server has let him in. */
  private goIn(): void {
    if (!arena().palaceUnits) return;
    this.close();
    GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.BOSS_HORN);
    tell(MessageConst.CHANGE_MODULE, 'DEVIL_PALACE_UI');
  }
}
