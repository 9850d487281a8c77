/** The buildings that are worked on, and for how long. The month card brings a second place in the queue. */
import { house } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { openSpeedUp } from './upgradePath.ts';

const IDLE = '空闲中';
const WITH_CARD = '月卡专享';

export class BuildQueue {
  private readonly part: Skin<'BuildSkin'>['barsGrp'];

  constructor(part: BuildQueue['part']) {
    this.part = part;
    const { queue1, queue2 } = part;
    for (const [i, line] of [queue1, queue2].entries()) {
      UIUtil.onTap(line.speedBtn, () => this.speedUp(i));
    }
    UIUtil.onTap(queue2.monthCardBtn, () => GameGlobal.viewer.open('MONTH_CARD_WIN'));
  }

  /** Every second. */
  refresh(): void {
    const { queue1, queue2 } = this.part;
    const works = house().upgradingBuildings();
    const hasSecond = house().hasSecondQueue();
    for (const [i, { nameLbl, speedBtn, stateLbl }] of [queue1, queue2].entries()) {
      const work = works[i];
      nameLbl.text = work ? `${house().buildingNames[work.type]}升级中` : `队列${i + 1}`;
      stateLbl.text = work ? Util.formatSeconds(work.secondsLeft) : i === 0 || hasSecond ? IDLE : WITH_CARD;
      speedBtn.visible = work !== undefined;
    }
    // A card may end while two buildings grow: then the second can still be helped.
    queue2.monthCardBtn.visible = !hasSecond && works.length < 2;
  }

  /** The items help the building that they were chosen for, whatever the queue looks like by then. */
  private speedUp(place: number): void {
    const kind = house().upgradingBuildings()[place]?.type;
    if (kind !== undefined) openSpeedUp(kind);
  }
}
