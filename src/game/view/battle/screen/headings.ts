/** What is fought for, in words: the title of a battle, and the two lines below it. */
import { carbon } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { battlePlan } from '#game/ctrl/battle/battlePlans';
import type { Battle } from '#rules/battle/Battle';
import { battleTypeRow } from '#rules/battle/battleTypes';

export function titleOf(battle: Battle): string {
  const { battleType, isIdleFight } = battle;
  const title = isIdleFight ? undefined : battlePlan(battleType).title?.(battle);
  const key = isIdleFight ? 'BATTLE_TITLE_GUAJI' : battleTypeRow(battleType).title;
  return title ?? (key ? getText(key) : '');
}

export const headingOf = (battle: Battle): readonly [first: string, second: string] =>
  battlePlan(battle.battleType).heading?.(battle) ?? ['', ''];

/** The one that the player fights for, unless another is named. Those of the expedition are counted anew. */
export const stageLabel = (stage = carbon().getCurrentStageId()): string =>
  ConfigUtil.getRow('CAMPAIGN_FIG', stage)?.expedition
    ? `远征第${stage - carbon().getStageCap()}关`
    : `第${stage}关`;
