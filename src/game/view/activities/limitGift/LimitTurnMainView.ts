/** The wheels of the limited offers, each behind a tab. */
import { ActivityConst } from '#data/const/ActivityConst';
import type { HubPanel } from '../ActivityHub.ts';
import { ActivityTabsPanel } from '../ActivityTabsPanel.ts';
import { LimitLuckTurnView } from './LimitLuckTurnView.ts';
import { LimitRechargeTurnView } from './LimitRechargeTurnView.ts';

const { KIND, TAB } = ActivityConst;

export class LimitTurnMainView extends ActivityTabsPanel implements HubPanel {
  constructor() {
    super(TAB.TURN, {
      [KIND.TURN_RECHARGE]: activity => new LimitRechargeTurnView(activity),
      [KIND.CONSUMPTION_TURN_TYPE]: activity => new LimitRechargeTurnView(activity),
      [KIND.LUCK_TURN_TYPE]: activity => new LimitLuckTurnView(activity),
    });
  }

  /** Its wheels stay as they were left. */
  override enter(): void {}

  /** Of `ActivityConst.KIND`. */
  getCurrentTurnType(): number | null {
    return this.tabs.current?.kind ?? null;
  }

  /** The player may look at another one by the time that the prize comes. Without a kind it is the wheel that turns. */
  getTurnPanel(kind?: number): LimitRechargeTurnView | null {
    const wheels = this.panelGrp.children.filter(panel => panel instanceof LimitRechargeTurnView);
    return wheels.find(wheel => (kind === undefined ? wheel.isTurning : wheel.kind === kind)) ?? null;
  }
}
