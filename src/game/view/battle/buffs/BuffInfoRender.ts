/** Something that works on a fighter, in words, with the seconds that it still lasts. */
import { MessageConst } from '#core/const/MessageConst';
import { listen } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { SECOND } from '#data/const/time';
import { ItemRenderer } from '#engine';
import type { BuffTimer } from '#rules/battle/BattleFrame';
import { buffIcon, buffText } from './buffLook.ts';

/**
 * New data fills in the icon, the words and the count, and leaves the time blank. From then on the
 * countdown messages drive the time: each brings a batch of timers, from which the renderer picks
 * its own and rewrites the label at most once per second of battle time.
 */
interface TellingBuff {
  /** Who bears it. */
  readonly pos: number;
  readonly isEnemy: boolean;
  readonly buffId: number;
  readonly count: number;
}

export interface BuffInfoRender extends Skin<'BuffInfoSkin'> {}
export class BuffInfoRender extends ItemRenderer<TellingBuff> {
  private lastTime = 0;

  constructor() {
    super();
    this.skinName = 'BuffInfoSkin';
    listen(this, { [MessageConst.BUFF_COUNT_DOWN]: this.showTime });
  }

  protected override onData(): void {
    const { buffId, count } = this.data;
    const row = ConfigUtil.getRow('BUFF_FIG', buffId);
    this.iconImg.source = UIUtil.skillIconPath(buffIcon(row));
    this.nameLbl.text = row?.name ?? '';
    this.descLbl.text = buffText(row);
    this.countLbl.text = count === 1 ? '' : `${count}`;
    // The renderer may have shown another buff before, whose time must neither stay on the label
    // nor hold back the first update of this one.
    this.lastTime = 0;
    this.timeLbl.text = '';
  }

  /** Hears the clocks of one fighter at a time. */
  private showTime(timers: readonly BuffTimer[]): void {
    const { buffId, isEnemy, pos } = this.data;
    // All three must match, as the same buff can work on several fighters, and both sides use the
    // same place numbers.
    const timer = timers.find(one => one.buffId === buffId && one.heroPos === pos && one.isEnemy === isEnemy);
    if (!timer || timer.nowTime - this.lastTime < SECOND) return;
    this.lastTime = timer.nowTime;
    // Begun at second 2 for 5 seconds, at second 4.5 it has 2.5 left and shows 3; an overdue timer
    // shows 0.
    const left = timer.startTime + timer.totalTime - timer.nowTime;
    this.timeLbl.text = `剩余 ${Math.max(0, Math.ceil(left / SECOND))} 秒`;
  }
}
