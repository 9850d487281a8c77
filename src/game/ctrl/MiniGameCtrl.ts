/**
 * Opens the mini games: the one that a link has promised, and the one that greets new players. Only the boss game has
 * something to tell the server.
 */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MessageConst } from '#core/const/MessageConst';
import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { MiniGameConst } from '#data/const/MiniGameConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Replies } from '#data/messages/Messages';
import { MiniGameModel } from '../model/MiniGameModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.MINIGAME]: MiniGameCtrl;
  }
}

const { GAME, MODE } = MiniGameConst;
const ID = ServerConst.MESSAGE_ID;
const LAYER = ViewConst.ROLE.MINIGAME;

/** Game to its first window. */
const WINDOWS: Partial<Record<number, ViewId>> = {
  [GAME.TOWER]: 'MINI_GAME_TOWER_MAIN',
  [GAME.GUAJI]: 'MINI_GAME_GUAJI_MAIN',
  [GAME.GAME3]: 'MINI_GAME_3_MAIN',
  [GAME.GAME4]: 'MINI_GAME_4_MAIN',
  [GAME.LENGTH]: 'MINI_GAME_LENGTH_CHAPTER',
  [GAME.BOSS]: 'MINI_GAME_BOSS_MAIN',
  [GAME.AUTOBATTLE]: 'MINI_AUTO_BATTLE_MAIN',
};

export class MiniGameCtrl extends BaseCtrl<MiniGameModel> {
  readonly kindWindows = WINDOWS;
  /** The player came for a game, and is still there. */
  playing = false;
  /** What was won before this entry may not have reached the server. */
  private isBack = false;

  override init(): void {
    this.initModel(MiniGameModel);
    GameGlobal.socket.addListener(ID.SC_MINIGAME_GET_INFO, this.onGameInfo, this);
    GameGlobal.socket.addListener(ID.SC_PLAYER_BASE_DATA_END, this.onEntry, this);
    GameGlobal.messager.addListener(MessageConst.MINI_GAME_RESULT_CLOSE, this.onMiniGameExit, this);
  }

  /** Whether one has opened. Players who have come far want the game itself. */
  openLaunchGame(): boolean {
    const { platform, settings } = GameGlobal;
    const { launchGameId = 0, launchGameMaxLevel = 0 } = settings;
    const isNew = carbon().getCurrentStageId() <= launchGameMaxLevel;
    const id = this.kindWindows[launchGameId];
    if (!id || !(platform.forceLaunchGame || isNew)) return false;
    this.playing = true;
    this.playing = Boolean(GameGlobal.viewer.open(id));
    return this.playing;
  }

  /** Once for every role. */
  openFirstLoginGame(): boolean {
    const { settings } = GameGlobal;
    const game = Number(settings.launchGameFirst ?? 0);
    if (settings.restricted || !game || player().level > 1) return false;
    if (LocalDataUtil.getRoleValue('FIRST_MINI_GAME', 0)) return false;
    LocalDataUtil.setRoleValue('FIRST_MINI_GAME', game);
    return game === MODE.BOSS && Boolean(GameGlobal.viewer.open('MINI_GAME_BOSS_MAIN'));
  }

  /** Leaves the game with all its windows. */
  closeMiniGameLayer(): void {
    this.playing = false;
    GameGlobal.viewer.closeAll(LAYER);
  }

  private onMiniGameExit(): void {
    const { settings, viewer } = GameGlobal;
    if (!settings.restricted) viewer.closeAll(LAYER);
  }

  // ---- the server

  /** `game` is one of `MiniGameConst.MODE`. */
  requestGameInfo(game: number): void {
    GameGlobal.socket.send(ID.CS_MINIGAME_GET_INFO, { game_id: game });
  }

  /** A line that is lost takes the claim with it, so it is kept until the server has counted the victory. */
  claimGameReward(game: number, value: number): void {
    this.model.change(GAME.BOSS, { won: { game, value } });
    this.sendClaim(game, value);
  }

  private sendClaim(game: number, value: number): void {
    GameGlobal.socket.send(ID.CS_MINIGAME_GET_REWARD, { game_id: game, get_value: value });
  }

  private onEntry(): void {
    const { won } = this.model.loadGameState(GAME.BOSS);
    this.isBack = won !== undefined;
    if (won) this.requestGameInfo(won.game);
  }

  private onGameInfo({ game_id, get_value }: Replies[typeof ID.SC_MINIGAME_GET_INFO]): void {
    if (!game_id) return;
    this.model.setServerValue(game_id, get_value);
    tell(MessageConst.MINI_GAME_DATA_CHANGE);
    const { won, ...state } = this.model.loadGameState(GAME.BOSS);
    if (won?.game !== game_id) return;
    if (get_value >= won.value) this.model.saveGameState(GAME.BOSS, state);
    else if (this.isBack) this.sendClaim(game_id, won.value);
    this.isBack = false;
  }
}
