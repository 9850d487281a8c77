/** The player chooses items that shorten the work on a building; whoever opened the window sends them. */
import { BaseView } from '#core/base/BaseView';
import { house } from '#core/features';
import { keepFresh } from '#core/fresh';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { Util } from '#core/utils/Util';
import { ON_LIGHT } from '#data/const/colours';
import type { BuildInfoData } from '#game/model/build/BuildInfoData';
import { type Barrier, unless } from '#game/model/common/Barrier';
import { SPEED_UP_ITEMS, speedUpSeconds } from '#rules/baseBuildings';
import { showBarrier } from '../common/parts/showBarrier.ts';
import { BuildUpSpeedItemRenderer, type HasteEntry } from './BuildUpSpeedItemRenderer.ts';

const ENOUGH = 0xe70f0f;
const NOT_YET = ON_LIGHT.enough;

type Callback = (items: number[], counts: number[]) => void;

/** Until the second of the server's clock has passed in which the work ends: all others count it as over when it begins. */
const secondsLeft = ({ endTime }: BuildInfoData): number => endTime - Math.floor(Util.serverNow() / 1000);

export interface BuildUpSpeed extends Skin<'BuildUpSpeedSkin'> {}
export class BuildUpSpeed extends BaseView {
  private buildKind = 0;
  private building: BuildInfoData | undefined;
  private callback: Callback | undefined;
  private receiver: unknown;
  /** Of each item. */
  private chosenCounts = new Map<number, number>();

  constructor() {
    super();
    this.skinName = 'BuildUpSpeedSkin';
    this.list.itemRenderer = BuildUpSpeedItemRenderer;
    UIUtil.onTap(this.confirmButton, this.onConfirmTap, this);
    keepFresh(this, this.refreshTotal);
  }

  override onOpen(kind: number, callback: Callback, receiver?: unknown): void {
    this.buildKind = kind;
    this.callback = callback;
    this.receiver = receiver;
    this.building = house().findBuildingByType(kind);
    this.chosenCounts.clear();
    this.refreshTime();
    this.refreshTotal();
  }

  override tick(): void {
    this.refreshTime();
  }

  private secondsOf(item: number): number {
    return speedUpSeconds(ConfigUtil.getRow, item, this.buildKind);
  }

  private get secondsLeft(): number {
    return this.building ? Math.max(0, secondsLeft(this.building)) : 0;
  }

  /** Nothing is left to shorten when the work is done. */
  private refreshTime(): void {
    const left = this.secondsLeft;
    this.timeLabel.text = `剩余时间　${Util.formatSeconds(left)}`;
    if (left <= 0) this.close();
  }

  private refreshTotal(): void {
    const remainSeconds = this.secondsLeft;
    const chosenSeconds = [...this.chosenCounts].reduce(
      (sum, [item, count]) => sum + count * this.secondsOf(item),
      0,
    );
    this.totalLabel.elements = [
      { text: '共缩短　' },
      {
        text: Util.formatSeconds(chosenSeconds),
        style: { textColor: chosenSeconds >= remainSeconds ? ENOUGH : NOT_YET, bold: true },
      },
    ];
    showBarrier(this.confirmButton, () => this.barrier);
    this.list.items = ConfigUtil.getParam(SPEED_UP_ITEMS)
      .filter(item => this.secondsOf(item) > 0)
      .map(
        (item): HasteEntry => ({
          item,
          seconds: this.secondsOf(item),
          count: this.chosenCounts.get(item) ?? 0,
          remainSeconds,
          chosenSeconds,
          choose: count => this.onCountChanged(item, count),
        }),
      );
  }

  private get chosen(): [item: number, count: number][] {
    return [...this.chosenCounts].filter(([, count]) => count > 0).sort(([a], [b]) => a - b);
  }

  private get barrier(): Barrier | undefined {
    return unless(this.chosen.length > 0, '请先选择加速道具');
  }

  private onCountChanged(item: number, count: number): void {
    this.chosenCounts.set(item, count);
    this.refreshTotal();
  }

  private onConfirmTap(): void {
    const { callback, chosen, receiver } = this;
    this.sendAndClose(() =>
      callback?.call(
        receiver,
        chosen.map(([item]) => item),
        chosen.map(([, count]) => count),
      ),
    );
  }
}
