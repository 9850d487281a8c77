/** The reward of a stage: it is taken here, or the player goes on fighting for it. */
import { MessageConst } from '#core/const/MessageConst';
import { login, taskCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { ON_PAPER } from '#data/const/colours';
import { ServerConst } from '#data/const/ServerConst';
import type { ItemCount } from '#data/tables/Tables';
import { clock } from '#engine';
import { stageLabel } from '../battle/screen/headings.ts';
import { claimState } from '../common/rows/claims.ts';
import { type RewardRecord, RewardRow } from '../common/rows/RewardRow.ts';

const { SC_TASK_GETTED_LIST_UPDATE } = ServerConst.MESSAGE_ID;

export interface StageTask {
  readonly id: number;
  readonly isGet: boolean;
  readonly isGeted: boolean;
  readonly rewards: readonly ItemCount[];
  /** How many stages it takes, and how many are won. */
  readonly maximum: number;
  readonly currvalue: number;
  /** The stage that has to be won. */
  readonly realLevel: number;
}

/** The tutorial's markers: it waits for a reward to be taken here, and then goes on. */
const [GUIDED, GUIDED_ON] = ['stage_task', 'stage_task_taken'];
const MOMENT = 50;

function goOn(): void {
  GameGlobal.viewer.close('TASK_AWARD_WIN');
  clock.after(MOMENT, () => {
    login().guideMarker = GUIDED_ON;
    tell(MessageConst.CHECK_GUIDD);
  });
}

export class TaskItemRenderer extends RewardRow<StageTask> {
  protected override readonly answer = SC_TASK_GETTED_LIST_UPDATE;

  protected describe({ isGet, isGeted, rewards, maximum, currvalue, realLevel }: StageTask): RewardRecord {
    const textColor = currvalue >= maximum ? ON_PAPER.text : ON_PAPER.short;
    return {
      title: [
        { text: `通关${stageLabel(realLevel)}　` },
        { text: String(currvalue), style: { textColor } },
        { text: `/${maximum}` },
      ],
      rewards,
      state: claimState(isGet, isGeted),
    };
  }

  protected claim({ id }: StageTask): void {
    taskCtrl().claim(id);
    if (login().guideMarker === GUIDED) goOn();
    tell(MessageConst.JUMP_GUIDE, 'TASK_AWARD_WIN');
  }

  /** The stages lie right behind the window. */
  protected override go(): void {
    GameGlobal.viewer.close('TASK_AWARD_WIN');
    tell(MessageConst.JUMP_GUIDE, 'TASK_AWARD_WIN');
  }
}
