/** Lets the prize wheel on the screen run to its prize before the rewards are told. */
import { ActivityConst } from '#core/const/ActivityConst';
import { GameGlobal } from '#core/GameGlobal';
import type { Gain } from './gainRoutes.ts';

interface Wheel {
  /** The player wants no turning; wheels without such a choice always turn. */
  isSkipAnimation?(): boolean;
  showRewards(prize: Gain, onDone: () => void): void;
}

/** The panel of the gift window that shows one of several wheels. */
interface WheelTabs {
  getCurrentTurnType(): number | null;
  getTurnPanel(type: number): Wheel | null;
}

/** What the windows are asked for. Their panels are of many kinds. */
interface Gifts {
  getCurrentPanel(): WheelTabs | object | null;
}
interface Holiday {
  getCurrentKind(): number;
  getCurrentPanel(): Wheel | null;
}

const { TURN_RECHARGE, CONSUMPTION_TURN_TYPE } = ActivityConst.KIND;

function wheelOnScreen(): Wheel | null {
  const { viewer } = GameGlobal;
  const gifts = viewer.getView('LIMIT_GIFT') as unknown as Gifts | undefined;
  if (gifts) {
    const panel = gifts.getCurrentPanel();
    if (!panel || !('getTurnPanel' in panel)) return null;
    const type = panel.getCurrentTurnType();
    return type === TURN_RECHARGE || type === CONSUMPTION_TURN_TYPE ? panel.getTurnPanel(type) : null;
  }
  const holiday = viewer.getView('HOLIDAY_MAIN_VIEW') as unknown as Holiday | undefined;
  return holiday?.getCurrentKind() === TURN_RECHARGE ? holiday.getCurrentPanel() : null;
}

export function showWheelGains(gains: readonly Gain[], showRewards: () => void): void {
  const wheel = wheelOnScreen();
  if (wheel && gains[0] && !wheel.isSkipAnimation?.()) wheel.showRewards(gains[0], showRewards);
  else showRewards();
}
