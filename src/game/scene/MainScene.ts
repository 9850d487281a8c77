/** The scene of play: battle screen, top bar and bottom bar. After a lost line it runs anew over what is there. */
import { BaseScene } from '#core/base/BaseScene';
import { CarbonConst } from '#core/const/CarbonConst';
import { ResConst } from '#core/const/ResConst';
import { ViewConst } from '#core/const/ViewConst';
import {
  activities,
  arena,
  carbon,
  carbonCtrl,
  chatCtrl,
  houseCtrl,
  miniGameCtrl,
  player,
  recruitCtrl,
  unionCtrl,
} from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { WindowClasses } from '#core/GameViewer';
import { Util } from '#core/utils/Util';
import { clock, Image } from '#engine';

const ENTRY_IMAGE = 'bg_home_png';
const OTHER_IMAGE = 'bg_quiet_png';

export class MainScene extends BaseScene {
  /** All windows of the game. The entry hands them over, since windows import this scene. */
  static windows: WindowClasses = {};
  /** Behind everything. */
  static readonly backgroundImage = new Image();

  private refreshTimer = 0;

  /**
   * Only 0 changes anything. `entry` brings back the picture that the player came in to. Below the battle screen nobody sees it:
   * there it isn't loaded, and leaves its room on the graphics card to the fighters.
   */
  static setBackground(kind = 0, _unused = false, entry = false): void {
    if (kind !== 0) return;
    MainScene.backgroundImage.visible = GameGlobal.viewer.isHidden('BATTLE_UI');
    MainScene.backgroundImage.source = entry ? ENTRY_IMAGE : OTHER_IMAGE;
  }

  override init(): void {
    GameGlobal.viewer.registerAll(MainScene.windows);
  }

  override onEnter(): void {
    const isBack = GameGlobal.viewer.getView('MAIN_UI') !== undefined;
    if (isBack) this.comeBack();
    else super.onEnter();
    this.openScreen();
    // Only who comes in is led to a small game, never who is back from a lost line.
    if (!isBack && !miniGameCtrl().openLaunchGame()) miniGameCtrl().openFirstLoginGame();
  }

  /** The player was in the game already. A small game goes on: it needs no server. */
  private comeBack(): void {
    const { viewer } = GameGlobal;
    const games = viewer.listViews(ViewConst.ROLE.MINIGAME).flatMap(({ viewId }) => viewId ?? []);
    viewer.closeAll(null, ['BATTLE_UI', ...games]);
  }

  private openScreen(): void {
    const { platform, resource, tips, viewer } = GameGlobal;
    platform.notifyGameReady();
    this.initBackground();
    tips.attach();
    viewer.open('BATTLE_UI');
    viewer.open('MAIN_UI');
    const bottomBar = viewer.open('MAIN_BOTTOM_UI');
    if (bottomBar) bottomBar.bottom = 0;

    resource.preloadGroup(ResConst.NEXT_GROUP);
    this.sendFirstRequests();
    this.refreshLoop();
    carbonCtrl().sendRogueChapterOp(CarbonConst.RUN_ACT.ASK, 0, 0);
  }

  override onExit(): void {
    clock.cancel(this.refreshTimer);
  }

  /** The picture is taller than any phone. */
  initBackground(): void {
    const { backgroundImage } = MainScene;
    MainScene.setBackground(0, false, true);
    backgroundImage.centerX = 0;
    backgroundImage.centerY = 0;
    GameGlobal.viewer.getLayer(ViewConst.ROLE.DEFAULT)?.addChild(backgroundImage, 0);
  }

  private sendFirstRequests(): void {
    const [chat, union] = [chatCtrl(), unionCtrl()];
    recruitCtrl().requestInfo();
    houseCtrl().requestHouseInfo();
    carbonCtrl().requestMineInfo();
    union.requestOwnUnionState();
    chat.requestEntryStateA();
    chat.requestEntryStateB();
    if (player().unionId !== 0) union.requestUnionDetails();
  }

  /** What changes with the day, now and at every midnight. */
  refreshLoop(): void {
    arena().checkCrossTopThreeShow();
    activities().checkPrayTreeWindow();
    carbon().refreshTick();
    carbon().refreshCheck();
    activities().emitNewYearBuyRefresh();
    this.refreshTimer = clock.after(Util.msToMidnight(), this.refreshLoop, this);
  }
}
