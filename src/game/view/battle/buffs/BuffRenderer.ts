/** What works on a fighter, as an icon: how many of it, and how much of its time is left. */
import { MessageConst } from '#core/const/MessageConst';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ItemRenderer } from '#engine';
import type { BuffTimer } from '#rules/battle/BattleFrame';
import { buffIcon } from './buffLook.ts';

/** The clock moves once a second of the battle. */
const SECOND = 1000;
const NEVER = Number.NEGATIVE_INFINITY;
/** The step that has moved a clock: another one waits for the next, since each costs a new outline. */
let lastMove = NEVER;

export interface ShownBuff {
  /** Who bears it. */
  infoData: { readonly pos: number };
  isEnemy: boolean;
  buffId: number;
  buffCount: number;
}

export interface BuffRenderer extends Skin<'BuffSkin'> {}
export class BuffRenderer extends ItemRenderer<ShownBuff> {
  private lastTime = NEVER;

  constructor() {
    super();
    this.skinName = 'BuffSkin';
    listen(this, { [MessageConst.BUFF_COUNT_DOWN]: this.showTime });
  }

  /** One alone needs no number. */
  protected override onData(): void {
    const { buffId, buffCount } = this.data;
    this.lastTime = NEVER;
    // Those that last as long as the battle have no clock.
    this.clockGrp.visible = false;
    this.iconImg.source = UIUtil.skillIconPath(buffIcon(ConfigUtil.getRow('BUFF_FIG', buffId)));
    this.countLbl.text = buffCount === 1 ? '' : `${buffCount}`;
  }

  setCount(count: number): void {
    this.countLbl.text = `${count}`;
  }

  /** Hears the clocks of one fighter at a time. */
  private showTime(timers: readonly BuffTimer[]): void {
    const { buffId, isEnemy, infoData } = this.data;
    const [first] = timers;
    if (!first || first.isEnemy !== isEnemy || first.heroPos !== infoData.pos) return;
    if (first.nowTime - this.lastTime < SECOND) return;
    const timer = timers.find(one => one.buffId === buffId);
    if (!timer) return;
    if (timer.nowTime === lastMove) return;
    this.lastTime = lastMove = timer.nowTime;
    this.clockGrp.visible = true;
    this.clockGrp.ring.share = (timer.startTime + timer.totalTime - timer.nowTime) / timer.totalTime;
  }
}
