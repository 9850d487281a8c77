/** Boards of covered boxes, one after the other; so many opened ones bring rewards besides. */

import { activities, activityCtrl, items } from '#core/features';
import { ask } from '#core/network/ask';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import { CENTRE } from '#game/model/activity/festival/BoxBoardState';
import { CostItem3Renderer } from '#game/view/common/cells/CostItem3Renderer';
import { PointBar, type PointBox } from '#game/view/common/parts/PointBar';
import { ActivityPanel } from '../../ActivityPanel.ts';
import { type BoardBox, BoardBoxRenderer } from './BoardBoxRenderer.ts';

/**
 * Shows a board of boxes, the cost of opening one and the bar of progress rewards. `refresh`
 * rebuilds them from the activity's state and gives each box a way back into `open`. That method
 * checks the cost, sends the request through `ask` and holds `isOpening` until the request has
 * ended.
 */
const { BOX_CELL, TASK_STATE } = ActivityConst;
const ALL_OPEN = '已全部开启';

interface WayBox extends PointBox {
  readonly order: number;
}

export interface HolidayBoxBoard extends Skin<'HolidayBoxBoardSkin'>, ActivityPanel {}
export class HolidayBoxBoard extends ActivityPanel {
  private readonly way: PointBar<WayBox>;
  /**
   * True from the request until its answer or failure, so that a second tap sends nothing
   * meanwhile.
   */
  private isOpening = false;

  constructor(activity: number) {
    super('HolidayBoxBoardSkin', activity);
    this.boxList.itemRenderer = BoardBoxRenderer;
    this.costList.itemRenderer = CostItem3Renderer;
    this.way = new PointBar<WayBox>(this.wayGrp, ({ order }) =>
      activityCtrl().claimProgressReward(activity, order),
    );
  }

  override refresh(): void {
    const { activity } = this;
    const { round = 0 } = activities().boxBoardStates[activity] ?? {};
    const rounds = activities().getBoxRounds(activity).length;
    const text = round > 0 ? `第${Util.numeralWord(round)}阵` : ALL_OPEN;
    // At round 0 the last board is shown instead, under the words that all is open: with 5 rounds,
    // `0 || 5` asks for board 5.
    this.boxList.items = activities()
      .getBoxBoard(activity, round || rounds)
      .map(
        ({ cfg, status }, place): BoardBox => ({
          status: place === CENTRE ? BOX_CELL.CENTRE : status,
          reward: cfg && 'rewards' in cfg ? cfg.rewards[0] : undefined,
          text,
          // Cells are numbered from 1 in the request, so place 0 is sent as cell 1.
          open: () => this.open(place + 1),
        }),
      );
    // Looked up by the current round, not by the board shown; without a cost the list is emptied.
    const cost = activities().getBoxRound(activity, round)?.cost;
    this.costList.items = cost ? [cost] : [];
    const { progressRewardRows, progressRewardValue } = activities();
    // `order` is both the sorting key and the number that a claim sends. The sort works on the new
    // array from `map`, so the shared rows keep their own order.
    this.way.show(
      progressRewardValue,
      progressRewardRows
        .filter(({ actId }) => actId === activity)
        .map(({ cfg, status }) => ({
          order: cfg.order,
          points: cfg.need,
          rewards: cfg.rewards,
          taken: status === TASK_STATE.TASK_REWARD_GETTED,
        }))
        .sort((a, b) => a.order - b.order),
    );
    this.newsLbl.elements = activities().getActivityRecordTexts(activity)[0]?.name ?? [];
  }

  private open(cell: number): void {
    const { activity } = this;
    // Read again at the tap, because the round may have moved on since the box was drawn.
    const { round = 0 } = activities().boxBoardStates[activity] ?? {};
    const cost = activities().getBoxRound(activity, round)?.cost;
    if (!cost || this.isOpening || !items().hasAllCosts([cost], true)) return;
    this.isOpening = true;
    const end = () => {
      this.isOpening = false;
    };
    // Both outcomes clear the flag; if a failure left it set, this panel could open no further
    // box.
    ask(this, {
      send: () => activityCtrl().openBox(activity, cell),
      answer: ServerConst.MESSAGE_ID.SC_BLIND_BOX_INFO,
      done: end,
      failed: end,
    });
  }
}
