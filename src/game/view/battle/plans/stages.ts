/** What belongs to the bosses of the campaign's stages: the story around them, and what a won stage leads to. */

import { MessageConst } from '#core/const/MessageConst';
import { activities, battleCtrl, battles, carbon, carbonCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import { SystemConst } from '#data/const/SystemConst';
import type { BattlePlan } from '#game/ctrl/battle/battlePlans';
import { stageLabel } from '../screen/headings.ts';
import { leadToStrength } from '../waysOn/leadToStrength.ts';
import { tellEndOfRoad } from '../waysOn/roadsLeft.ts';

/** The story goes on before the second stage. */
const STORY = { stage: 2, lines: [1002, 1003] };
const FIRST_OFFER = 16;
/** Kind of a condition under which features open: a stage is won. */
const STAGE_WON = 2;

const stageRow = (stage: number) => ConfigUtil.getRow('CAMPAIGN_FIG', stage);

export const stages: BattlePlan = {
  heading: ({ targetId }) => [stageLabel(targetId), stageRow(targetId)?.place ?? ''],
  boss: ({ targetId }) => ConfigUtil.getGroupBoss(stageRow(targetId)?.bossGroups.at(-1) ?? 0),
  ground: () => (carbon().isStageCapLifted() ? 'heaven' : undefined),

  /** The story may go on first, unless one stage follows the other by itself. */
  beforeReport({ targetId }, report) {
    const story = stageRow(targetId)?.storyAfter;
    if (!story || battles().autoChallenge) return false;
    GameGlobal.viewer.open('DIALOG', story, report);
    return true;
  },

  /** How far it is to the next reward of the way; behind the last stage, what else there is to reach. */
  hint({ target: fought, won }) {
    // Of a battle from which the player was cut off, the result alone is known.
    const target = fought || Math.max(0, carbon().getCurrentStageId() - 1);
    if (won && !stageRow(target + 2)) return tellEndOfRoad();
    const next = won ? carbonCtrl().findNextChapterEntry(target) : undefined;
    const [item] = next ? ConfigUtil.getField('SHOW_TARGET_FIG', next.id, 'rewards', []) : [];
    const name = ConfigUtil.getItem(item?.[0] ?? 0)?.name;
    return next && name ? `再通关 ${next.needNum - target} 关可得 ${name}` : '';
  },

  /** Too many defeats in a row end the automatic challenge. Who has lost twice is shown what makes heroes stronger. */
  next(won, { bossChallenge }) {
    if (!bossChallenge) return false;
    if (!battles().mayContinue(won)) battleCtrl().stopAutoChallenge();
    if (battles().barrierToWin('STAGES') && !battles().autoChallenge) leadToStrength();
    return false;
  },

  closed() {
    if (carbon().getCurrentStageId() === STORY.stage) GameGlobal.viewer.open('DIALOG', STORY.lines);
  },

  won() {
    const { messager, settings, viewer } = GameGlobal;
    const stage = carbon().getCurrentStageId();
    if (settings.restricted) return;
    if (stage === FIRST_OFFER) {
      messager.dispatch(MessageConst.AUTO_FIRST_RECHARGE);
      return;
    }
    activities().firePopupOnProgress(ActivityConst.UNLOCK_RULE.PASS_LEVEL, stage - 1);
    if (opensLevelFunds(stage - 1))
      messager.dispatch(MessageConst.AUTO_POPUP_FUNC, () => viewer.open('LEVEL_FUNDS_VIEW'));
  },
};

function opensLevelFunds(wonStage: number): boolean {
  const { LEVEL_FUNDS } = SystemConst.FEATURE_ID;
  const [condition] = ConfigUtil.getField('SYSTEM_OPEN_FIG', LEVEL_FUNDS, 'conditions', []);
  const isThisStage = condition?.[0] === STAGE_WON && condition[1] === wonStage;
  return isThisStage && carbon().isLevelFundsOpen();
}
