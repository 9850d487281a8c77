/** The battle screen and what belongs to battles. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { BattleBuffInfoView } from './BattleBuffInfoView.ts';
import { BattleBuffView } from './BattleBuffView.ts';
import { BattleFormationUI } from './BattleFormationUI.ts';
import { BattleInfoView } from './BattleInfoView.ts';
import { BattleToYuanZhengView } from './BattleToYuanZhengView.ts';
import { BattleUI } from './BattleUI.ts';
import { CampaignResultUI } from './CampaignResultUI.ts';
import { GuajiInfoView } from './GuajiInfoView.ts';
import { GuajiQuickView } from './GuajiQuickView.ts';
import { HeroStageSkillPopView } from './HeroStageSkillPopView.ts';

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

declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
