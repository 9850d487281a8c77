/**
 * Turns news of the game into windows, whatever the player is doing: offers, special gifts, the story of a new level,
 * a way to more jade. Lives as long as the top bar.
 */
import type { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, carbon, items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { AudioConst } from '#data/const/AudioConst';
import { JADE } from '#data/const/items';
import { clock } from '#engine';
import { levelStory } from '#game/view/battleDialog/BattleDialogUI';

/** How the offer of a special gift makes itself known. */
const POPUP_MODE = { OPENS: 1, WAITS: 2 };

/** Milliseconds from the news of an offer to its window. */
const PAUSE = { FIRST_CHARGE: 1000, MONTH_CARD: 3000, GIFT: 300 };

const LEVEL_COLOUR = 0xffd76a;

export class MainPrompts {
  private readonly bar: BaseView;

  constructor(bar: BaseView) {
    this.bar = bar;
    listen(
      bar,
      {
        [MessageConst.PLAYER_LEVEL_CHANGE]: this.onLevelChanged,
        [MessageConst.AUTO_FIRST_RECHARGE]: this.onFirstChargePrompt,
        [MessageConst.AUTO_MONTH_CARD]: this.onMonthCardPrompt,
        [MessageConst.AUTO_SPECIAL_GIFT]: this.onSpecialGiftNotice,
        [MessageConst.NOT_ENOUGH_MOENY]: this.offerJade,
      },
      this,
    );
  }

  private onLevelChanged(level?: number): void {
    const { settings, sound, viewer } = GameGlobal;
    const reached = level ?? player().level;
    sound.playByName(AudioConst.MOMENT.PLAYER_LEVEL);
    GameGlobal.tips.addGainLine([
      { text: `角色等级提升至 ${reached} 级`, style: { textColor: LEVEL_COLOUR } },
    ]);
    if (settings.skipBattleDialog || !levelStory(reached) || !activities().mayPopUp) return;
    viewer.open('BATTLE_DIALOG_UI')?.playLevelStory(reached);
  }

  /** While offers are hidden it has no button either. */
  private onFirstChargePrompt(): void {
    if (GameGlobal.settings.restricted || Util.beforeStageLimit(carbon().getCurrentStageId())) return;
    player().showExtraEntries = 0;
    this.offer(PAUSE.FIRST_CHARGE, () => GameGlobal.viewer.open('FIRST_CHARGE_WIN'));
  }

  private onMonthCardPrompt(): void {
    if (GameGlobal.settings.restricted) return;
    player().firstChargeNotice = 0;
    this.offer(PAUSE.MONTH_CARD, () => GameGlobal.viewer.open('MONTH_CARD_WIN'));
  }

  private onSpecialGiftNotice(given = 0, hasWaited = false): void {
    const { settings, sound, viewer } = GameGlobal;
    if (!settings.showExtraEntries || settings.hideActivities || settings.restricted) return;
    sound.playEffect();
    const gift = given || player().specialGiftId;
    const waiting = activities().pendingGiftNotices;
    const open = () => viewer.open('SPECIAL_GIFT_VIEW', gift);
    const mode = ConfigUtil.getField('POPUP_GIFT_FIG', gift, 'popupMode', 0);
    if (hasWaited) this.offer(0, open);
    else if (mode === POPUP_MODE.WAITS) waiting.push(gift);
    else if (mode === POPUP_MODE.OPENS)
      this.offer(PAUSE.GIFT, () => (viewer.getView('GUIDE_UTIL_UI') ? waiting.push(gift) : open()));
  }

  /** A restart may have taken the bar away meanwhile, and with it the role. */
  private offer(pause: number, open: () => void): void {
    const show = () => {
      if (this.bar.stage && activities().mayPopUp) open();
    };
    if (pause) clock.after(pause, show);
    else show();
  }

  private offerJade(): void {
    items().showItemSource(JADE);
  }
}
