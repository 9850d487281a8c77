/** The gate of the palace of silence: when it opens, who waits inside, and what it may bring. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { arena, arenaCtrl, jumpCtrl } from '#core/features';
import { keepFresh } from '#core/fresh';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { AudioConst } from '#data/const/AudioConst';
import { JumpConst } from '#data/const/JumpConst';
import type { TextElement } from '#engine';
import { unless } from '#game/model/common/Barrier';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { dayNames, eventToday, openHours } from '#game/view/main/act/eventHours';
import { dayKind, RULES, settings } from './palace.ts';

/**
 * Shows the hours, the lord and the rewards of the palace, and lets the player in. Entering takes
 * two steps: the button sends a request, and the window moves on when the DEVIL_PALACE_OTHERS_DATA
 * news arrives and the units are there. The barrier on the button is worked out from today's
 * event, on opening and again through keepFresh.
 */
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
    // Doesn't close the window or change the module. Both wait for goIn, so a request that brings
    // no news leaves the player at the gate.
    UIUtil.onTap(this.enterBtn, () => arenaCtrl().requestPalaceEnter());
    UIUtil.onTap(this.ruleBtn, () => Util.showRuleText(RULES, this.titleLbl.text));
    UIUtil.onTap(this.rankBtn, () => viewer.open('DEVIL_PALACE_RANK_VIEW'));
    UIUtil.onTap(this.rewardBtn, () => viewer.open('DEVIL_PALACE_REWARD_VIEW'));
    UIUtil.onTap(this.shopBtn, () => jumpCtrl().jumpToSystem(JumpConst.TYPE.DEVILPALACE_SHOP));
    listen(this, { [MessageConst.DEVIL_PALACE_OTHERS_DATA]: this.goIn });
    keepFresh(this, this.showState);
  }

  override onOpen(): void {
    const row = settings();
    // Without settings nothing below is filled in, and the button gets no barrier from here.
    if (!row) return;
    const hours: TextElement = { text: openHours(row), style: HOURS };
    this.timeLbl1.elements = [{ text: `${dayNames(row.days)}开启 ` }, hours];
    // Both lines share the same hours and differ in their days. A row without moreDays passes an
    // empty list.
    this.timeLbl2.elements = [{ text: `${dayNames(row.moreDays ?? [])}开启 ` }, hours];
    // Any kind of day other than 1 shows the second list.
    const items = dayKind() === 1 ? row.show1 : row.show2;
    this.rewardList.items = items.map(item => [item, 0] as const);
    const boss = ConfigUtil.getGroupBossRow(row.bossId);
    this.nameLbl.text = boss?.name ?? '';
    this.boss.playFigure(boss?.model ?? 0);
    this.showState();
  }

  override onExit(): void {
    // Lets go of the figure on leaving; onOpen plays it again from the settings.
    this.boss.release();
  }

  private showState(): void {
    // Any state but 'on' bars the button.
    const isOpen = eventToday('PUB_ZOM_BASE_FIG').state === 'on';
    showBarrier(this.enterBtn, () => unless(isOpen, getText('DEVIL_PALACE_NOT_OPEN')));
  }

  /** The server has let him in. */
  private goIn(): void {
    // The news alone is not enough: without units in the model the palace would have nothing to
    // draw from, so the gate stays open.
    if (!arena().palaceUnits) return;
    this.close();
    GameGlobal.sound.playByName(AudioConst.MOMENT.BOSS_HORN);
    tell(MessageConst.CHANGE_MODULE, 'DEVIL_PALACE_UI');
  }
}
