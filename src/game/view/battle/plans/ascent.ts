/** The levels through which players rise into the universe: as long as they win, a story leads from one to the next. */
import { MessageConst } from '#core/const/MessageConst';
import { carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask } from '#core/network/ask';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ServerConst } from '#data/const/ServerConst';
import { clock } from '#engine';
import type { BattlePlan } from '#game/ctrl/battle/battlePlans';
import type { Battle } from '#rules/battle/Battle';
import { tellingResult } from '../result/CampaignResultUI.ts';

const { SC_BATTLE_DATA } = ServerConst.MESSAGE_ID;

/** Milliseconds in which the player enjoys a victory. */
const AFTER_VICTORY = 1500;
/** Seconds. */
const COUNTDOWN = 5;

export const ascent: BattlePlan = {
  heading: ({ targetId }) => ['飞升之路', `${targetId}/${carbon().universeLevelCount}`],

  end(battle, { won }, done) {
    clock.after(won ? AFTER_VICTORY : 0, () => continueUniverseLevel(battle, done));
  },
};

/** `done` lets the battle screen go on, with the windows from which the player has come. */
function continueUniverseLevel(battle: Battle, done: () => void): void {
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  // The connection may have gone meanwhile, and the battle with it.
  if (screen?.battleData !== battle) return;
  const { universeAutoNext, universeLevel: level, universeLevelCount } = carbon();
  const isLast = level === universeLevelCount;
  screen.letPlayerGo();
  if (!isLast && universeAutoNext) {
    const text = ConfigUtil.getField('IMMORTAL_FIG', level + 1, 'text', '');
    GameGlobal.viewer.open('BATTLE_DIALOG_UI')?.playText(text, () => challengeNext(level + 1, done));
    return;
  }
  const onClosed = () => {
    done();
    tell(MessageConst.CHANGE_MODULE, 'CARBON_WIN');
    if (isLast) GameGlobal.viewer.open('UNIVERSE_SELECT_ATTR_VIEW');
  };
  const { battleType: type, resultRecord: record } = battle;
  const code = isLast ? 0 : 1;
  const told = tellingResult({ code, onClosed, owner: screen, type, countdown: COUNTDOWN, record });
  GameGlobal.viewer.open('CAMP_RESULT_UI', ...told);
}

/** Where it does not begin, the way ends here for now. */
function challengeNext(level: number, done: () => void): void {
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  if (!screen) return;
  const opponent = ConfigUtil.getField('IMMORTAL_FIG', level, 'name', '');
  ask(screen, {
    send: () => carbonCtrl().challengeUniverseLevel(level, opponent),
    answer: SC_BATTLE_DATA,
    failed: done,
  });
}
