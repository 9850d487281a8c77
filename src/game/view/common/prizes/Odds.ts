/** How likely the prizes are can be read wherever something is drawn: neither wheels nor rows of draws are made without it. */
import { GameGlobal } from '#core/GameGlobal';
import type { Button } from '#engine';
import type { RateGroup } from '#rules/prices/rateGroups';

export interface Odds {
  readonly button: Button;
  readonly tell: () => void;
}

/** Without `rates`, those of the activity's own row. */
export const oddsOf = (button: Button, activity: number, rates?: () => readonly RateGroup[]): Odds => ({
  button,
  tell: () => GameGlobal.viewer.open('RATE_INFO_VIEW', activity, rates?.()),
});
