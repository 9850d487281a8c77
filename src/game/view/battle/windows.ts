/** The battle screen and what belongs to battles. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { BattleFormationUI } from './BattleFormationUI.ts';
import { BattleToYuanZhengView } from './BattleToYuanZhengView.ts';
import { BattleUI } from './BattleUI.ts';
import { BattleBuffInfoView } from './buffs/BattleBuffInfoView.ts';
import { BattleBuffView } from './buffs/BattleBuffView.ts';
import { GuajiInfoView } from './earnings/GuajiInfoView.ts';
import { GuajiQuickView } from './earnings/GuajiQuickView.ts';
import { HeroStageSkillPopView } from './HeroStageSkillPopView.ts';
import { BattleInfoView } from './result/BattleInfoView.ts';
import { CampaignResultUI } from './result/CampaignResultUI.ts';

/**
 * The keys are the ids that other code passes to the viewer as plain strings, such as
 * 'BATTLE_FORMATION_UI' to open and 'GUAJI_INFO_VIEW' to compare with the top view, so a key and
 * its uses change together. `satisfies` checks the table yet keeps the exact class under each key,
 * which a type annotation would widen.
 */
export const windows = {
  BATTLE_UI: BattleUI,
  BATTLE_BUFF_INFO_VIEW: BattleBuffInfoView,
  BATTLE_BUFF_VIEW: BattleBuffView,
  BATTLE_FORMATION_UI: BattleFormationUI,
  BATTLE_INFO_VIEW: BattleInfoView,
  BATTLE_TO_YUANZHENG_VIEW: BattleToYuanZhengView,
  CAMP_RESULT_UI: CampaignResultUI,
  GUAJI_INFO_VIEW: GuajiInfoView,
  GUAJI_QUICK_VIEW: GuajiQuickView,
  HERO_STAGE_SKILL_POP_VIEW: HeroStageSkillPopView,
} satisfies WindowClasses;

/**
 * Merges these ids into the viewer's own `Views`, for the type checker alone; nothing of it runs.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
