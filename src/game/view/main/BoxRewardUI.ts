/** Shows what a chapter of tasks or a chest on the way holds, and gives it when it is earned. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import type { ViewId } from '#core/const/ViewConst';
import { activities, activityCtrl, battles, guideCtrl, jumpCtrl } from '#core/features';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import { clock } from '#engine';
import type { MainTask } from '#game/model/activity/newcomer/MainTaskState';
import { ItemIconRenderer } from '#game/view/common/cells/ItemIconRenderer';

type Chapter = RowOf<'TASK_STAGE_FIG'>;

const { TASK_COMPLETE, TASK_REWARD_GETTED } = ActivityConst.TASK_STATE;
const { TOP_BOX_TASK, BOTTOM_BOX_TASK } = ActivityConst.BOX_TASK;

/** The chapter with the first reward, and the step of the tutorial that points at it. */
const FIRST_REWARD = 2;
const FIRST_REWARD_GUIDE = 300_000;

export const ALL_TAKEN = '全部宝箱都已领取';

export interface BoxRewardUI extends Skin<'BoxRewardSkin'> {}
export class BoxRewardUI extends BaseView {
  /** What lies below goes on taking touches. */
  override hasMask = false;

  private taskId = 0;
  private taskType = 0;
  private guideTimer = 0;

  constructor() {
    super();
    this.skinName = 'BoxRewardSkin';
    this.touchable = false;
    this.rewardList.itemRenderer = ItemIconRenderer;
    // Neither makes a sound.
    this.claimButton.on('tap', this.onClaimTap, this);
    this.closeBtn.on('tap', this.close, this);
    listen(this, {
      [MessageConst.GAME_UI_CLOSE]: this.onWindowClosed,
      // Whoever begins a fight below it has seen enough.
      [MessageConst.BATTLE_GET_DATA]: () => battles().isIdleBattle || this.close(),
    });
  }

  override onExit(): void {
    clock.cancel(this.guideTimer);
  }

  /** For the chapter's own reward the state of its tasks; for a chest the row of its chapter. */
  override onOpen(record?: MainTask | Chapter, taskType: number = TOP_BOX_TASK): void {
    this.taskType = taskType;
    if (!record) this.close();
    else if (taskType === TOP_BOX_TASK) this.showChapter(record as MainTask);
    else if (taskType === BOTTOM_BOX_TASK) this.showChest(record as Chapter);
  }

  private showChapter({ taskId, taskState }: MainTask): void {
    const isComplete = taskState === TASK_COMPLETE;
    const chapter = ConfigUtil.getRow('TASK_STAGE_FIG', taskId);
    this.fill(taskId, chapter?.rewards, isComplete ? null : hintOf(chapter));
    if (!isComplete || taskId !== FIRST_REWARD) return;

    this.guideTimer = clock.after(100, () => guideCtrl().showGuideStep(FIRST_REWARD_GUIDE));
  }

  /** Players who have gone beyond its chapter may take it; after the last chapter, whatever chest is left. */
  private showChest(chapter: Chapter): void {
    const [current] = activities().mainTaskList;
    const id = Number(chapter.id);
    let hint: string | null = null;
    if (current?.taskState !== TASK_REWARD_GETTED) {
      if (!current || current.taskId <= id) hint = hintOf(chapter);
    } else if (current.taskProgress === current.taskId) hint = ALL_TAKEN;
    this.fill(id, chapter.chest, hint);
  }

  /** Without a hint, the rewards can be taken. */
  private fill(taskId: number, rewards: readonly ItemCount[] = [], hint: string | null): void {
    this.taskId = taskId;
    this.rewardList.items = rewards;
    this.hintLbl.text = hint ?? '';
    this.claimButton.visible = hint === null;
    if (hint === null) jumpCtrl().pointAgain('BOX_REWARD_UI');
  }

  /** A tap beside it reaches the list of tasks, from which it has come; they go together. */
  private onWindowClosed(view: ViewId): void {
    if (view === 'NEW_TASK_UI') this.close();
  }

  private onClaimTap(): void {
    this.sendAndClose(() => activityCtrl().claimTasks([this.taskId], this.taskType));
  }
}

const hintOf = (chapter?: Chapter): string => `完成「${chapter?.name ?? ''}」后即可领取`;
