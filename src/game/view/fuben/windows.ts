/** The dungeons and the map that leads to them. */
import type { ViewsOf, WindowClasses } from '#core/GameViewer';
import { ArenaRewardUI } from './arena/ArenaRewardUI.ts';
import { ArenaUpUI } from './arena/ArenaUpUI.ts';
import { ArenaView } from './arena/ArenaView.ts';
import { NewArenaRewardView } from './arena/NewArenaRewardView.ts';
import { BoatChartering } from './boat/BoatChartering.ts';
import { BoatLogPop } from './boat/BoatLogPop.ts';
import { BoatPanel } from './boat/BoatPanel.ts';
import { BoatSuccessPop } from './boat/BoatSuccessPop.ts';
import { FireBoat } from './boat/FireBoat.ts';
import { BossPanel } from './boss/BossPanel.ts';
import { BossRewardUI } from './boss/BossRewardUI.ts';
import { MonsterPanel } from './boss/MonsterPanel.ts';
import { CarbonDailyView } from './CarbonDailyView.ts';
import { CarbonWin } from './CarbonWin.ts';
import { ChaoticBattleInfoView } from './chaotic/ChaoticBattleInfoView.ts';
import { ChaoticBattleView } from './chaotic/ChaoticBattleView.ts';
import { ChaoticBoxOpenView } from './chaotic/ChaoticBoxOpenView.ts';
import { ChaoticTeamChooseView } from './chaotic/ChaoticTeamChooseView.ts';
import { CarbonCloudLevelView } from './cloud/CarbonCloudLevelView.ts';
import { CloudBossUI } from './cloud/CloudBossUI.ts';
import { CloudRewardShowUI } from './cloud/CloudRewardShowUI.ts';
import { CloudRewardUI } from './cloud/CloudRewardUI.ts';
import { FubenWin } from './FubenWin.ts';
import { HolyIconUI } from './holy/HolyIconUI.ts';
import { HolyLogUI } from './holy/HolyLogUI.ts';
import { HolyPanel } from './holy/HolyPanel.ts';
import { HolyRewardUI } from './holy/HolyRewardUI.ts';
import { HolyTrainUI } from './holy/HolyTrainUI.ts';
import { InvasionFirstUI } from './invasion/InvasionFirstUI.ts';
import { InvasionPanel } from './invasion/InvasionPanel.ts';
import { InvasionRewardUI } from './invasion/InvasionRewardUI.ts';
import { LineupTowerMainView } from './lineup/LineupTowerMainView.ts';
import { LineupTowerPassRewardView } from './lineup/LineupTowerPassRewardView.ts';
import { LineupTowerRankView } from './lineup/LineupTowerRankView.ts';
import { LineupTowerRewardView } from './lineup/LineupTowerRewardView.ts';
import { StoneIncomeUI } from './mine/StoneIncomeUI.ts';
import { StoneLogUI } from './mine/StoneLogUI.ts';
import { StonePanel } from './mine/StonePanel.ts';
import { StoneStationUI } from './mine/StoneStationUI.ts';
import { RelicAttackUI } from './relic/RelicAttackUI.ts';
import { RelicRandomView } from './relic/RelicRandomView.ts';
import { RelicRewardUI } from './relic/RelicRewardUI.ts';
import { RelicTypeUI } from './relic/RelicTypeUI.ts';
import { RelicView } from './relic/RelicView.ts';
import { TowerPanel } from './TowerPanel.ts';
import { TowerRankUI } from './TowerRankUI.ts';
import { TeamFubenChapterRankUI } from './team/TeamFubenChapterRankUI.ts';
import { TeamFubenChooseHeroUI } from './team/TeamFubenChooseHeroUI.ts';
import { TeamFubenMainWin } from './team/TeamFubenMainWin.ts';
import { TeamFubenRankUI } from './team/TeamFubenRankUI.ts';
import { TeamFubenRoomUI } from './team/TeamFubenRoomUI.ts';
import { TeamFubenWin } from './team/TeamFubenWin.ts';
import { AncientBattleRankListView } from './war/AncientBattleRankListView.ts';
import { AncientBattleRewardView } from './war/AncientBattleRewardView.ts';

/**
 * Ties the name of each window to its class. The values are the classes themselves, so this map
 * builds no window. A name need not resemble its class: CARBON_STONE_REWARD stands for
 * StoneIncomeUI and LINEUP_TOWER_ACH_REWARD_VIEW for LineupTowerRewardView, so look up the key
 * here before using it. `satisfies` checks the entries against WindowClasses but keeps the exact
 * keys and classes in the type of the constant. With an annotation in its place that detail would
 * be lost, and the declaration at the end of the file could not draw on it. A new window needs an
 * import and one entry.
 */
export const windows = {
  CARBON_STONE_LOG: StoneLogUI,
  CARBON_STONE_REWARD: StoneIncomeUI,
  CARBON_STONE_STATION: StoneStationUI,
  STONE_VIEW: StonePanel,
  CARBON_RELIC_ATTACK: RelicAttackUI,
  CARBON_RELIC_REWARD: RelicRewardUI,
  CARBON_RELIC_TYPE: RelicTypeUI,
  RELIC_RANDOM_VIEW: RelicRandomView,
  RELIC_VIEW: RelicView,
  ANCIENTBATTLE_RANKLIST_VIEW: AncientBattleRankListView,
  ANCIENTBATTLE_REWARD_VIEW: AncientBattleRewardView,
  CARBON_ARENA_RANK_REWARD: ArenaRewardUI,
  CARBON_ARENA_RANK_UP: ArenaUpUI,
  CARBON_ARENA_VIEW: ArenaView,
  NEW_ARENA_REWARD: NewArenaRewardView,
  BOAT_CHARTER: BoatChartering,
  BOAT_FIRE: FireBoat,
  BOAT_LOG_POP: BoatLogPop,
  BOAT_SUCCESS: BoatSuccessPop,
  BOAT_VIEW: BoatPanel,
  CARBON_INVASION_FIRST_UI: InvasionFirstUI,
  CARBON_INVASION_REWARD_UI: InvasionRewardUI,
  INVASION_PANEL: InvasionPanel,
  CARBON_HOLY_ICON: HolyIconUI,
  CARBON_HOLY_LOG_UI: HolyLogUI,
  CARBON_HOLY_REWARD_UI: HolyRewardUI,
  CARBON_HOLY_TRAIN_UI: HolyTrainUI,
  HOLY_VIEW: HolyPanel,
  BOSS_REWARD_UI: BossRewardUI,
  BOSS_VIEW: BossPanel,
  MONSTER_VIEW: MonsterPanel,
  CARBON_CLOUD_BOSS_UI: CloudBossUI,
  CARBON_CLOUD_LEVEL: CarbonCloudLevelView,
  CARBON_CLOUD_REWARD_UI: CloudRewardUI,
  CLOUD_REWARD_SHOW: CloudRewardShowUI,
  FUBEN_WIN: FubenWin,
  CARBON_DAILY: CarbonDailyView,
  CARBON_WIN: CarbonWin,
  CARBON_TOWER_RANK_UI: TowerRankUI,
  TOWER_VIEW: TowerPanel,
  CHAOTIC_BATTLE_MAIN_VIEW: ChaoticBattleView,
  CHAOTIC_BATTLE_INFO_VIEW: ChaoticBattleInfoView,
  CHAOTIC_TEAM_CHOOSE_VIEW: ChaoticTeamChooseView,
  CHAOTIC_BOX_OPEN_VIEW: ChaoticBoxOpenView,
  TEAM_FUBEN_MAIN_WIN: TeamFubenMainWin,
  TEAM_FUBEN_WIN: TeamFubenWin,
  TEAM_FUBEN_ROOM_UI: TeamFubenRoomUI,
  TEAM_FUBEN_CHOOSE_HERO_UI: TeamFubenChooseHeroUI,
  TEAM_FUBEN_RANK_UI: TeamFubenRankUI,
  TEAM_FUBEN_CHAPTER_RANK_UI: TeamFubenChapterRankUI,
  LINEUP_TOWER_VIEW: LineupTowerMainView,
  LINEUP_TOWER_RANK_VIEW: LineupTowerRankView,
  LINEUP_TOWER_PASS_RAWARD_VIEW: LineupTowerPassRewardView,
  LINEUP_TOWER_ACH_REWARD_VIEW: LineupTowerRewardView,
} satisfies WindowClasses;

/**
 * Reopens the core module for types only and leaves no trace when the code runs. In this way the
 * core learns the names and classes of these windows without importing them, and the dependency
 * keeps pointing from the game to the core. The path has to lead to the same module that declares
 * `Views`, or the addition would not reach it. Other modules can add windows of their own in the
 * same manner, but a name may not stand for two different types.
 */
declare module '#core/GameViewer' {
  // The body stays empty because all that is added comes from the map above through `typeof
  // windows`: an entry added there or renamed is at once added or renamed here. It must be an
  // interface, since type aliases do not merge. An interface can extend only a type whose members
  // are known beforehand, which is one more reason for the map to keep its literal keys.
  interface Views extends ViewsOf<typeof windows> {}
}
