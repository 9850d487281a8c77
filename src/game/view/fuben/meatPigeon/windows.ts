/** Windows of the rogue-like run. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { MeatPigeonArtifactGetView } from './artifacts/MeatPigeonArtifactGetView.ts';
import { MeatPigeonArtifactInfoView } from './artifacts/MeatPigeonArtifactInfoView.ts';
import { MeatPigeonBlessingView } from './artifacts/MeatPigeonBlessingView.ts';
import { MeatPigeonFightArtifactView } from './artifacts/MeatPigeonFightArtifactView.ts';
import { MeatPigeonHeroAttrInfoView } from './heroes/MeatPigeonHeroAttrInfoView.ts';
import { MeatPigeonHeroInfoView } from './heroes/MeatPigeonHeroInfoView.ts';
import { MeatPigeonImageView } from './heroes/MeatPigeonImageView.ts';
import { MeatPigeonJbInfoView } from './heroes/MeatPigeonJbInfoView.ts';
import { MeatPigeonDiffChooseView } from './MeatPigeonDiffChooseView.ts';
import { MeatPigeonInitChooseView } from './MeatPigeonInitChooseView.ts';
import { MeatPigeonMainView } from './MeatPigeonMainView.ts';
import { MeatPigeonAchRewardView } from './progress/MeatPigeonAchRewardView.ts';
import { MeatPigeonPassRewardView } from './progress/MeatPigeonPassRewardView.ts';
import { MeatPigeonRankView } from './progress/MeatPigeonRankView.ts';
import { MeatPigeonPlayMainView } from './run/MeatPigeonPlayMainView.ts';
import { MeatPigeonTeamBatttleView } from './run/MeatPigeonTeamBatttleView.ts';
import { TalentInfoView } from './talents/TalentInfoView.ts';
import { TalentView } from './talents/TalentView.ts';

/**
 * Maps the names under which the run's windows are opened to their classes. Other code opens a
 * window by its key as a string, as the talent cell does with MEAT_TALENT_INFO_VIEW, so a renamed
 * key must be changed wherever it is used. Keys need not resemble the class names. The satisfies
 * clause checks the entries against WindowClasses but keeps the exact keys and classes in the
 * type, which the declaration below builds on.
 */
export const windows = {
  MEAT_PIGEON_MAIN_VIEW: MeatPigeonMainView,
  MEAT_PIGEON_DIFF_CHOOSE_VIEW: MeatPigeonDiffChooseView,
  MEAT_PIGEON_INIT_CHOOSE_VIEW: MeatPigeonInitChooseView,
  MEAT_PIGEON_PLAY_MAIN_VIEW: MeatPigeonPlayMainView,
  MEAT_PIGEON_TEAM_BATTLE_VIEW: MeatPigeonTeamBatttleView,
  MEAT_PIGEON_IMAGE_VIEW: MeatPigeonImageView,
  MEAT_PIGEON_HERO_INFO_VIEW: MeatPigeonHeroInfoView,
  MEAT_PIGEON_HERO_ATTR_INFO_VIEW: MeatPigeonHeroAttrInfoView,
  MEAT_PIGEON_JB_INFO_VIEW: MeatPigeonJbInfoView,
  MEAT_PIGEON_BLESSING_VIEW: MeatPigeonBlessingView,
  MEAT_PIGEON_FIGHT_ARTIFACT_VIEW: MeatPigeonFightArtifactView,
  MEAT_PIGEON_ARTIFACT_INFO_VIEW: MeatPigeonArtifactInfoView,
  MEAT_PIGEON_ARTIFACT_GET_VIEW: MeatPigeonArtifactGetView,
  MEAT_PIGEON_TALENT_VIEW: TalentView,
  MEAT_TALENT_INFO_VIEW: TalentInfoView,
  MEAT_PIGEON_ACH_REWARD_VIEW: MeatPigeonAchRewardView,
  MEAT_PIGEON_RANK_VIEW: MeatPigeonRankView,
  MEAT_PIGEON_PASS_REWARD_VIEW: MeatPigeonPassRewardView,
} satisfies WindowClasses;

/**
 * Merges these windows into the viewer's own Views interface, so the names become known to the
 * type checker. It exists for types only and adds nothing at run time.
 */
declare module '#core/GameViewer' {
  // Derived from the object above, so a new entry there needs no second change here.
  interface Views extends ViewsOf<typeof windows> {}
}
