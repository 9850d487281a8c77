/** The challenges of the search for relics: the player's own in stages, or those of the whole guild. */
import { BaseView } from '#core/base/BaseView';
import { MessageConst } from '#core/const/MessageConst';
import { activities, activityCtrl } from '#core/features';
import { getText } from '#core/getText';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { setShown } from '#core/utils/ui/setShown';
import { ActivityConst } from '#data/const/ActivityConst';
import { RELIC_ROW, type RelicTaskState } from '#game/model/activity/events/RelicSearchData';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import { SmallItemRenderer } from '../../common/cells/SmallItemRenderer.ts';
import { byClaim, taskClaimState } from '../../common/rows/claims.ts';
import { ChallengeRenderer } from './ChallengeRenderer.ts';
import { leaveWithSearch, searchTimeLeft } from './searchTimeLeft.ts';

/**
 * Shows the tasks of one kind of challenge, chosen by what `onOpen` gets. Those of the guild go
 * straight to the list. The player's own pass through `showStage`, which picks the tasks of one
 * stage, fills the header from them and sets the arrows. Task states are held for the current
 * stage alone, so `buildStageTasks` makes up those of the other stages from the config.
 */
const { SINGLE } = ActivityConst.SIDE;
const CLAIM = '领取';
const COUNT_STYLE = { textColor: 0xa34a0e, size: 20 };

/**
 * Gives pairs of id and row, which the callers below take apart.
 */
const rowsOf = (activity: number) => rowsOfActivity(ConfigUtil.getTable('RELIC_SEARCH_TASK_FIG'), activity);

export interface SingleChallengeView extends Skin<'RelicChallengeSkin'> {}
export class SingleChallengeView extends BaseView {
  private kind = 0;
  private viewedStage = 0;
  private shownTasks: readonly RelicTaskState[] = [];

  constructor() {
    super();
    this.skinName = 'RelicChallengeSkin';
    const { nextBtn, previousBtn, rewardList, stageBtn } = this.stageGrp;
    this.taskScroller.taskList.itemRenderer = ChallengeRenderer;
    rewardList.itemRenderer = SmallItemRenderer;
    UIUtil.onTap(stageBtn, this.claimStage, this);
    UIUtil.onTap(previousBtn, () => this.showStage(this.viewedStage - 1));
    UIUtil.onTap(nextBtn, () => this.showStage(this.viewedStage + 1));
    leaveWithSearch(this);
    // Only then: whatever stage the player looks at stays otherwise.
    listen(this, { [MessageConst.RELIC_SEARCH_UPDATE]: this.refresh });
  }

  /** `kind` is one of `ActivityConst.SIDE`. */
  override onOpen(kind: number): void {
    // Kept because `refresh` also runs on a message, which does not say what kind is open.
    this.kind = kind;
    this.state = kind === SINGLE ? 'own' : 'guild';
    this.titleLbl.text = kind === SINGLE ? getText('SINGLE_CHALLENGE') : getText('GUILD_CHALLENGE');
    this.refresh();
    this.tick();
  }

  override tick(): void {
    this.timeLbl.text = searchTimeLeft();
  }

  /** Back to the current stage; once all are done, to the last one. */
  private refresh(): void {
    const search = activities().relicSearch;
    if (!search) return;
    // The guild's tasks have no stages and skip the header. For the player's own the stage is held
    // between 1 and `stageCount`: with 5 stages, a `challengeStage` of 6 shows stage 5.
    if (this.kind !== SINGLE) this.showTasks(search.guildTasks);
    else this.showStage(Math.max(1, Math.min(search.challengeStage, search.stageCount)));
  }

  private showStage(stage: number): void {
    const { challengeStage = 0, personalTasks = [], stageCount = 0 } = activities().relicSearch ?? {};
    // This field and `shownTasks` must be set before `fillHeader`, which counts and compares by
    // them.
    this.viewedStage = stage;
    this.shownTasks = stage === challengeStage ? personalTasks : this.buildStageTasks(stage);
    this.fillHeader();
    // The taps on the arrows add or subtract 1 without a check, so hiding the arrows at both ends
    // is what keeps `viewedStage` between 1 and `stageCount`.
    setShown(this.stageGrp.previousBtn, stage > 1);
    setShown(this.stageGrp.nextBtn, stage < stageCount);
    this.showTasks(this.shownTasks);
  }

  /** Those of earlier stages are done, and those of later ones wait. */
  private buildStageTasks(stage: number): RelicTaskState[] {
    const { actId = 0, challengeStage = 0, depth: progress = 0 } = activities().relicSearch ?? {};
    // With a `challengeStage` of 3, the tasks of stage 2 are built as taken and those of stage 4
    // as open. Each gets the same `depth` as its progress.
    const state = stage < challengeStage ? ActivityConst.RELIC_STATE.TAKEN : ActivityConst.RELIC_STATE.OPEN;
    return rowsOf(actId)
      .filter(([, row]) => row.kind === RELIC_ROW.OWN && row.stage === stage)
      .map(([taskId]) => ({ taskId, state, progress }));
  }

  private fillHeader(): void {
    const { actId = 0, challengeStage = 0, stageCount = 0 } = activities().relicSearch ?? {};
    const { progressLbl, rewardList, stageBtn, stageLbl } = this.stageGrp;
    const { shownTasks, viewedStage } = this;
    const taken = shownTasks.filter(({ state }) => state === ActivityConst.RELIC_STATE.TAKEN).length;
    const isCurrent = viewedStage === challengeStage;
    // It is not enough that the tasks are done: the reward of each must be taken before that of
    // the stage can be claimed.
    const isReady = isCurrent && taken >= shownTasks.length;
    const isPast = viewedStage < challengeStage;
    stageLbl.elements = [
      { text: `第${viewedStage}阶段 ` },
      { text: `（${taken}/${shownTasks.length}）`, style: COUNT_STYLE },
    ];
    // The rewards of a stage stand in the same table as the tasks, told apart by `kind`. Without
    // such a row the list is empty.
    const row = rowsOf(actId).find(
      ([, { kind, stage }]) => kind === RELIC_ROW.STAGE && stage === viewedStage,
    );
    rewardList.items = row?.[1].rewards ?? [];
    stageBtn.label = isPast ? getText('CLAIMED') : isReady ? CLAIM : getText('UN_FINISH');
    stageBtn.state = isReady || isPast ? null : 'disabled';
    // Ready implies current, so `claimStage` can send `challengeStage` without asking which stage
    // is in view.
    stageBtn.touchable = isReady;
    UIUtil.setRedDot(stageBtn, isReady, -2, -2);
    // With `challengeStage` 3 of 5 this reads 2/5, and 3/5 when that stage is in view with all its
    // tasks taken.
    progressLbl.text = `已完成阶段 ${isReady ? challengeStage : challengeStage - 1}/${stageCount}`;
  }

  private showTasks(tasks: readonly RelicTaskState[]): void {
    this.taskScroller.taskList.items = byClaim(tasks, ({ state }) => taskClaimState(state));
  }

  private claimStage(): void {
    activityCtrl().claimRelicTask(
      ActivityConst.RELIC_CLAIM.STAGE,
      activities().relicSearch?.challengeStage ?? 0,
    );
  }
}
