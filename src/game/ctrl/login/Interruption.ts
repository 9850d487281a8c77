/**
 * The connection was lost in the game. Back in it, the player stands where he stood: his windows have stayed, with all that was
 * chosen and typed there, and the fight that was under way has come to its end.
 */
import { ViewConst, type ViewId } from '#core/const/ViewConst';
import { battleCtrl, game } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ownPlaces } from './whereabouts.ts';

const MAIN_SCREEN: readonly ViewId[] = ['BATTLE_UI', 'MAIN_UI', 'MAIN_BOTTOM_UI'];
const INTERRUPTED = '网络曾中断，现已重新连接';
const IN_DOUBT = '网络曾中断，请确认刚才的操作是否完成';

export class Interruption {
  /** Where the player stood. */
  readonly places = ownPlaces();
  private readonly wasBusy: boolean;
  /** The heroes fight alone, and the player does something else. */
  readonly looksAway: boolean;
  /** Of the fight, those that come back after it. */
  private readonly windows: readonly ViewId[];

  constructor() {
    GameGlobal.socket.isRepeating = true;
    const { model, reopenWindows } = battleCtrl();
    const isFighting = !model.isIdleBattle;
    // Its battle ends unseen, and no further one would follow: the boxes say so.
    model.stopSeries();
    if (!isFighting) battleCtrl().forgetEnd();
    this.looksAway = isFighting && !model.isWatched();
    this.wasBusy = isFighting || hasWindows();
    this.windows = (isFighting && reopenWindows) || [];
  }

  /** The server has told all there is to know by now, and hears questions again. */
  end(): void {
    const { socket, tips, viewer } = GameGlobal;
    // The fight's result says that it was interrupted.
    const tellsFight = !this.looksAway && battleCtrl().hasUnseenEnd;
    if (game().isInDoubt && !tellsFight) tips.say(IN_DOUBT);
    else if (this.wasBusy && !tellsFight) tips.say(INTERRUPTED);
    for (const view of viewer.listViews()) if (view.endsWithLine) view.close();
    battleCtrl().reopenWindows = this.windows;
    battleCtrl().flushReopenWindows();
    viewer.askAnew();
    socket.whenAnswered(() => {
      socket.isRepeating = false;
    });
  }
}

/** Above the main screen. */
function hasWindows(): boolean {
  const { PAGE, FEATURE } = ViewConst.ROLE;
  return [PAGE, FEATURE].some(layer => GameGlobal.viewer.listViews(layer, MAIN_SCREEN).length > 0);
}
