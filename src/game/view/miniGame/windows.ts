/** Small games beside the great one. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { MiniAutoBattleMainView } from './autobattle/MiniAutoBattleMainView.ts';
import { MiniAutoBattleShopView } from './autobattle/MiniAutoBattleShopView.ts';
import { MiniGameBossBattleView } from './boss/MiniGameBossBattleView.ts';
import { MiniGameBossHeroInfoView } from './boss/MiniGameBossHeroInfoView.ts';
import { MiniGameBossMainView } from './boss/MiniGameBossMainView.ts';
import { MiniGameBossPrepareView } from './boss/MiniGameBossPrepareView.ts';
import { MiniGame3MainView } from './game3/MiniGame3MainView.ts';
import { MiniGame3RecruitView } from './game3/MiniGame3RecruitView.ts';
import { MiniGame4HeroView } from './game4/MiniGame4HeroView.ts';
import { MiniGame4MainView } from './game4/MiniGame4MainView.ts';
import { MiniGame4SelectView } from './game4/MiniGame4SelectView.ts';
import { MiniGuaJiAttrView } from './guaji/MiniGuaJiAttrView.ts';
import { MiniGuaJiHeroSelectView } from './guaji/MiniGuaJiHeroSelectView.ts';
import { MiniGuaJiMainView } from './guaji/MiniGuaJiMainView.ts';
import { MiniGuaJiRecruitView } from './guaji/MiniGuaJiRecruitView.ts';
import { MiniGuaJiResultView } from './guaji/MiniGuaJiResultView.ts';
import { MiniGameLengthChapterView } from './length/MiniGameLengthChapterView.ts';
import { MiniGameLengthMainView } from './length/MiniGameLengthMainView.ts';
import { MiniGameLengthResultView } from './length/MiniGameLengthResultView.ts';
import { MiniGameExchangeView } from './MiniGameExchangeView.ts';
import { MiniGameResultView } from './MiniGameResultView.ts';
import { MiniTowerLotteryView } from './tower/MiniTowerLotteryView.ts';
import { MiniTowerMainView } from './tower/MiniTowerMainView.ts';
import { MiniTowerResultView } from './tower/MiniTowerResultView.ts';
import { MiniTowerSelectView } from './tower/MiniTowerSelectView.ts';

/**
 * Ties the name of each mini game window to the class that shows it. Views open one another by
 * these names through GameGlobal.viewer, so the tower's main view can ask for
 * MINI_GAME_TOWER_SELECT without importing MiniTowerSelectView. The satisfies clause checks the
 * entries against WindowClasses but keeps the exact keys and classes in the table's type, which a
 * plain annotation would lose; the declaration below is built on that type. Whoever renames a key
 * must also change the open calls that use it.
 */
export const windows = {
  MINI_GAME_RESULT: MiniGameResultView,
  MINI_GAME_BOSS_BATTLE: MiniGameBossBattleView,
  MINI_GAME_BOSS_HERO_INFO: MiniGameBossHeroInfoView,
  MINI_GAME_BOSS_MAIN: MiniGameBossMainView,
  MINI_GAME_BOSS_PREPARE: MiniGameBossPrepareView,
  MINI_GAME_EXCHANGE: MiniGameExchangeView,
  MINI_GAME_3_MAIN: MiniGame3MainView,
  MINI_GAME_3_RECRUIT: MiniGame3RecruitView,
  MINI_GAME_4_HERO: MiniGame4HeroView,
  MINI_GAME_4_MAIN: MiniGame4MainView,
  MINI_GAME_4_SELECT: MiniGame4SelectView,
  MINI_AUTO_BATTLE_MAIN: MiniAutoBattleMainView,
  MINI_AUTO_BATTLE_SHOP: MiniAutoBattleShopView,
  MINI_GAME_GUAJI_ATTR: MiniGuaJiAttrView,
  MINI_GAME_GUAJI_HERO_SELECT: MiniGuaJiHeroSelectView,
  MINI_GAME_GUAJI_MAIN: MiniGuaJiMainView,
  MINI_GAME_GUAJI_RECRUIT: MiniGuaJiRecruitView,
  MINI_GAME_GUAJI_RESULT: MiniGuaJiResultView,
  MINI_GAME_LENGTH_CHAPTER: MiniGameLengthChapterView,
  MINI_GAME_LENGTH_MAIN: MiniGameLengthMainView,
  MINI_GAME_LENGTH_RESULT: MiniGameLengthResultView,
  MINI_GAME_TOWER_LOTTERY: MiniTowerLotteryView,
  MINI_GAME_TOWER_MAIN: MiniTowerMainView,
  MINI_GAME_TOWER_RESULT: MiniTowerResultView,
  MINI_GAME_TOWER_SELECT: MiniTowerSelectView,
} satisfies WindowClasses;

/**
 * Merges into the Views interface of GameViewer, so the module path must be the one under which
 * that interface is declared. This exists for the type checker alone and leaves nothing behind at
 * runtime.
 */
declare module '#core/GameViewer' {
  // The members come from the table through ViewsOf, so the body stays empty and no second list of
  // names has to be kept in step. An entry added to or taken from windows changes Views by itself.
  interface Views extends ViewsOf<typeof windows> {}
}
