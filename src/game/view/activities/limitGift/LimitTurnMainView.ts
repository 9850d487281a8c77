/** The wheels of the limited offers, each behind a tab. */
import { ActivityConst } from '#core/const/ActivityConst';
import { ActivityTabsPanel } from '../ActivityTabsPanel.ts';
import { LimitLuckTurnView } from './LimitLuckTurnView.ts';
import { LimitRechargeTurnView } from './LimitRechargeTurnView.ts';

const { KIND, TAB } = ActivityConst;

export class LimitTurnMainView extends ActivityTabsPanel {
  constructor() {
    super(TAB.TURN, {
      [KIND.TURN_RECHARGE]: activity => new LimitRechargeTurnView(activity),
      [KIND.CONSUMPTION_TURN_TYPE]: activity => new LimitRechargeTurnView(activity),
      [KIND.LUCK_TURN_TYPE]: activity => new LimitLuckTurnView(activity),
    });
  }

  getCurrentTurnType(): number | null {
    return this.turningWheel ? KIND.TURN_RECHARGE : (this.tabs.current?.kind ?? null);
  }

  getTurnPanel(): LimitRechargeTurnView | null {
    return this.turningWheel;
  }

  /** The player may look at another one by the time that the prize comes. */
  private get turningWheel(): LimitRechargeTurnView | null {
    const wheels = this.panelGrp.children.filter(panel => panel instanceof LimitRechargeTurnView);
    return wheels.find(({ isTurning }) => isTurning) ?? null;
  }
}
