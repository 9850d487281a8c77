/** A task of the universe: it is taken, takes its time, and is claimed. */

import { arenaCtrl, player } from '#core/features';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { countDown, stopCountdown } from '#core/utils/ui/countDown';
import { setShown } from '#core/utils/ui/setShown';
import { ArenaConst } from '#data/const/ArenaConst';
import { ItemRenderer } from '#engine';
import type { UniverseMapInfo } from '#game/model/arena/WorldMapState';
import { unless } from '#game/model/common/Barrier';
import { SmallItemRenderer } from '#game/view/common/cells/SmallItemRenderer';
import { showBarrier } from '#game/view/common/parts/showBarrier';
import { HeroAnim } from '#game/view/hero/HeroAnim';
import { levelTitle } from '#game/view/per/levelTitle';

/**
 * Draws one task row and sends the player's tap on its button to the server. Each new entry passes
 * through onData, which picks one of four actions from the task's state and open time, then has
 * the texts, reward and figure filled in from the config. The choice is kept in actionType, which
 * the tap handler and the level barrier read later, so it has to change through showAction, which
 * redraws the button with it. A running task turns claimable by itself when its countdown ends.
 */
export type UniverseTaskEntry = UniverseMapInfo['tasks'][number];

const { CLAIM, START } = ArenaConst.MAP_TASK_ACT;
/** What else the button can say: the task runs, or none are left for today. */
const [WAIT, EXHAUSTED] = [0, 3] as const;
type Action = typeof WAIT | typeof START | typeof CLAIM | typeof EXHAUSTED;
/**
 * WAIT has no entry because the button is hidden then; showAction falls back to an empty label.
 */
const LABELS: Record<number, string> = {
  [START]: '接取',
  [CLAIM]: '领取',
  [EXHAUSTED]: '今日已毕',
};

export interface UniverseTaskItem extends Skin<'UniverseTaskItemSkin'> {}
export class UniverseTaskItem extends ItemRenderer<UniverseTaskEntry> {
  private actionType: Action = WAIT;
  private readonly figure = new HeroAnim();

  constructor() {
    super();
    this.skinName = 'UniverseTaskItemSkin';
    this.figureGrp.addChild(this.figure);
    this.rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(this.actionBtn, this.act, this);
    this.on('removed', () => this.figure.release());
  }

  protected override onData(): void {
    const { openTime, state, taskId, timesLeft } = this.data;
    // The row may have shown another task before. Its countdown, left running, would call
    // showAction(CLAIM) on the entry that is here now.
    stopCountdown(this.waitGrp.timeLbl);
    const isReached = Util.isPast(openTime);
    // An open task depends on timesLeft: 2 gives START, 0 gives EXHAUSTED. In any other state the
    // open time decides: past gives CLAIM, still ahead gives WAIT.
    if (state === ArenaConst.MAP_TASK_STATE.OPEN) this.showAction(timesLeft > 0 ? START : EXHAUSTED);
    else this.showAction(isReached ? CLAIM : WAIT);
    if (this.actionType === WAIT)
      countDown(this.waitGrp.timeLbl, openTime, { done: () => this.showAction(CLAIM) });
    this.showTask(taskId);
  }

  private showAction(type: Action): void {
    this.actionType = type;
    setShown(this.actionBtn, type !== WAIT);
    setShown(this.waitGrp, type === WAIT);
    this.actionBtn.skinName = type === CLAIM ? 'SmallGoldButton' : 'SmallJadeButton';
    this.actionBtn.label = LABELS[type] ?? '';
    this.actionBtn.enabled = type !== EXHAUSTED;
    this.doneGrp.visible = type === EXHAUSTED;
    UIUtil.setRedDot(this.actionBtn, type === CLAIM, -2, -2);
    this.leftLbl.text = type === START ? `今日可接${this.data.timesLeft}次` : '';
    setShown(this.leftLbl, type === START);
  }

  private showTask(id: number): void {
    const row = ConfigUtil.getRow('UNIVERSE_TASK_FIG', id);
    if (!row) return;
    const { description, model, name, requiredLevel = 0, reward } = row;
    this.nameLbl.text = name;
    this.descLbl.text = description;
    const isReached = requiredLevel <= player().level;
    const title = levelTitle(requiredLevel);
    setShown(this.levelLbl, title);
    // The level holds back only the taking of a task. actionType is read when the check runs, so a
    // task that becomes claimable later is not blocked by it.
    showBarrier(this.actionBtn, () =>
      unless(isReached || this.actionType !== START, getText('ARENA_UNIVERSE_TASK_LEVEL', requiredLevel)),
    );
    this.levelLbl.text = `需要${title}`;
    this.rewardList.items = [reward];
    if (model) this.figure.playFigure(model);
    else this.figure.release();
  }

  private act(): void {
    const { taskId } = this.data;
    // WAIT and EXHAUSTED are this file's own additions and stand for no request, so they send
    // nothing.
    if (this.actionType === START || this.actionType === CLAIM)
      arenaCtrl().requestUniverseTaskReward(taskId, this.actionType);
  }
}
