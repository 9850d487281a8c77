/** The scene of play: battle screen, top bar and bottom bar. After a lost line it runs anew over what is there. */
import { BaseScene } from '#core/base/BaseScene';
import { ViewConst } from '#core/const/ViewConst';
import {
  activities,
  arena,
  carbon,
  carbonCtrl,
  chatCtrl,
  common,
  houseCtrl,
  miniGameCtrl,
  player,
  recruitCtrl,
  unionCtrl,
} from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import type { WindowClasses } from '#core/GameViewer';
import { Util } from '#core/utils/Util';
import { CarbonConst } from '#data/const/CarbonConst';
import { ResConst } from '#data/const/ResConst';
import { SystemConst } from '#data/const/SystemConst';
import { clock, Image, sendQuickly } from '#engine';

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
    const { platform, resource, tips, viewer } = GameGlobal;
    const isBack = viewer.getView('MAIN_UI') !== undefined;
    sendQuickly(false);
    if (!isBack) super.onEnter();
    platform.notifyGameReady();
    tips.attach();
    if (isBack) this.renewScreen();
    else this.openScreen();
    resource.preloadGroup(ResConst.NEXT_GROUP);
    if (common().isSystemOpen(SystemConst.FEATURE_ID.MAIN_CITY))
      resource.preloadGroup(ResConst.DUNGEONS_GROUP);
    this.sendFirstRequests();
    this.refreshLoop();
    carbonCtrl().sendRogueChapterOp(CarbonConst.RUN_ACT.ASK, 0, 0);
    // Only who comes in is led to a small game, never who is back from a lost line.
    if (!isBack && !miniGameCtrl().openLaunchGame()) miniGameCtrl().openFirstLoginGame();
  }

  private openScreen(): void {
    const { viewer } = GameGlobal;
    this.initBackground();
    viewer.open('BATTLE_UI');
    viewer.open('MAIN_UI');
    const bottomBar = viewer.open('MAIN_BOTTOM_UI');
    if (bottomBar) bottomBar.bottom = 0;
  }

  /** The player was in the game already. His windows stay as they are, and the screen below takes in what is new. */
  private renewScreen(): void {
    const { viewer } = GameGlobal;
    viewer.getView('BATTLE_UI')?.onOpen();
    viewer.getView('MAIN_UI')?.onOpen();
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
