/**
 * Turns news of the game into windows, whatever the player is doing: offers, special gifts, the story of a new level,
 * a way to more jade. Lives as long as the top bar.
 */
import type { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { activities, items, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { listen, tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { AudioConst } from '#data/const/AudioConst';
import { JADE } from '#data/const/items';
import { levelStory } from '#game/view/battleDialog/BattleDialogUI';

/** How the offer of a special gift makes itself known. */
const POPUP_MODE = { OPENS: 1, WAITS: 2 };

const LEVEL_COLOUR = 0xffd76a;

const offer = (open: () => void) => tell(MessageConst.AUTO_POPUP_FUNC, open, 'offer');

export class MainPrompts {
  constructor(window: BaseView) {
    listen(
      window,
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
    if (settings.skipBattleDialog || !levelStory(reached)) return;
    const open = () => viewer.open('BATTLE_DIALOG_UI')?.playLevelStory(reached);
    tell(MessageConst.AUTO_POPUP_FUNC, open, 'news');
  }

  private onFirstChargePrompt(): void {
    this.offer('FIRST_CHARGE_WIN', 'showExtraEntries');
  }

  private onMonthCardPrompt(): void {
    this.offer('MONTH_CARD_WIN', 'firstChargeNotice');
  }

  /** `notice` has asked for the window, and asks once. The server's names for them are older than the windows that they open. */
  private offer(id: ViewId, notice: 'showExtraEntries' | 'firstChargeNotice'): void {
    const { settings, viewer } = GameGlobal;
    if (settings.restricted) return;
    player()[notice] = 0;
    offer(() => viewer.open(id));
  }

  private onSpecialGiftNotice(given = 0, hasWaited = false): void {
    const { settings, sound, viewer } = GameGlobal;
    if (!settings.showExtraEntries || settings.hideActivities || settings.restricted) return;
    sound.playEffect();
    const gift = given || player().specialGiftId;
    const waiting = activities().pendingGiftNotices;
    const open = () => offer(() => viewer.open('SPECIAL_GIFT_VIEW', gift));
    const mode = hasWaited ? 0 : Number(ConfigUtil.getField('POPUP_GIFT_FIG', gift, 'popupMode', 0));
    if (hasWaited) open();
    else if (mode === POPUP_MODE.WAITS) waiting.push(gift);
    else if (mode === POPUP_MODE.OPENS) {
      if (viewer.getView('GUIDE_UTIL_UI')) waiting.push(gift);
      else open();
    }
  }

  private offerJade(): void {
    items().showItemSource(JADE);
  }
}
