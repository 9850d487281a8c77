/** Opens the mini games: the one that a link has promised, and the one that greets new players. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { MiniGameConst } from '#core/const/MiniGameConst';
import { SystemConst } from '#core/const/SystemConst';
import type { ViewId } from '#core/const/ViewConst';
import { carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { MiniGameModel } from '../model/MiniGameModel.ts';

declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.MINIGAME]: MiniGameCtrl;
  }
}

const { GAME, MODE } = MiniGameConst;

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
  override init(): void {
    this.initModel(MiniGameModel);
  }

  /** Whether one has opened. Players who have come far want the game itself. */
  openLaunchGame(): boolean {
    const { platform, settings } = GameGlobal;
    const { launchGameId = 0, launchGameMaxLevel = 0 } = settings;
    const isNew = carbon().getCurrentStageId() <= launchGameMaxLevel;
    const id = WINDOWS[launchGameId];
    if (!id || !(platform.forceLaunchGame || isNew)) return false;
    return Boolean(GameGlobal.viewer.open(id));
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
}
