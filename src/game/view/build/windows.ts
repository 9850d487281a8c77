/** The home base and its buildings. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { BuildMainAlert } from './BuildMainAlert.ts';
import { BuildMainPreviewUI } from './BuildMainPreviewUI.ts';
import { BuildMainView } from './BuildMainView.ts';
import { BuildUpgradeInfoView } from './BuildUpgradeInfoView.ts';
import { BuildUpSpeed } from './BuildUpSpeed.ts';
import { BuildView } from './BuildView.ts';
import { FormationView } from './garrison/FormationView.ts';
import { ShangZhenHeroAttrsView } from './garrison/ShangZhenHeroAttrsView.ts';
import { ShangZhenHeroView } from './garrison/ShangZhenHeroView.ts';
import { ShangZhenView } from './garrison/ShangZhenView.ts';
import { BuildGongfa } from './works/BuildGongfa.ts';
import { BuildJuLingUpStep } from './works/BuildJuLingUpStep.ts';
import { BuildMine } from './works/BuildMine.ts';
import { BuildWorkshopMakeView } from './workshop/BuildWorkshopMakeView.ts';
import { BuildWorkshopUpgradeView } from './workshop/BuildWorkshopUpgradeView.ts';
import { BuildWorkshopView } from './workshop/BuildWorkshopView.ts';

/**
 * Ties the names under which windows are opened to the view classes of the home base, so that a
 * call such as opening BUILD_UP_SPEED_UI in the upgrade path needs no import of the class. The
 * satisfies clause checks the table against WindowClasses but keeps the exact class of each key,
 * which a plain type annotation would lose. The declaration at the end relies on those exact
 * types.
 */
export const windows = {
  BUILD_VIEW: BuildView,
  BUILD_MAIN_VIEW: BuildMainView,
  BUILD_MAIN_ALERT_UI: BuildMainAlert,
  BUILD_MAIN_PREVIEW_UI: BuildMainPreviewUI,
  BUILD_MAIN_MINE: BuildMine,
  BUILD_GONGFA_UI: BuildGongfa,
  BUILD_JULING_UP_STEP: BuildJuLingUpStep,
  FORMATION_VIEW: FormationView,
  SHANG_ZHEN_VIEW: ShangZhenView,
  SHANG_ZHEN_HERO_VIEW: ShangZhenHeroView,
  SHANG_ZHEN_HERO_ATTRS_VIEW: ShangZhenHeroAttrsView,
  BUILD_WORKSHOP_VIEW: BuildWorkshopView,
  BUILD_WORKSHOP_UPGRADE_VIEW: BuildWorkshopUpgradeView,
  BUILD_WORKSHOP_MAKE_VIEW: BuildWorkshopMakeView,
  BUILD_UP_SPEED_UI: BuildUpSpeed,
  BUILD_UPGRADE_INFO_VIEW: BuildUpgradeInfoView,
} satisfies WindowClasses;

/**
 * Merges the keys above into the viewer's own Views interface. It works on types alone and does
 * nothing at run time; a new entry in the table is carried over through typeof.
 */
declare module '#core/GameViewer' {
  interface Views extends ViewsOf<typeof windows> {}
}
