/** Sells more of what the garden of the pet takes: points for its guardian, or further things to pick up. */

import { maidCtrl } from '#core/features';
import { getText } from '#core/getText';
import { setShown } from '#core/utils/ui/setShown';
import { JADE } from '#data/const/items';
import { POWER_GAIN } from '#rules/petRules';
import { BuyTimesView } from '../common/bases/BuyTimesView.ts';

const POWER = 1;
const VALUE = { textColor: 0x3aa148, bold: true };

export class MaidBuyTimesView extends BuyTimesView {
  private kind = POWER;

  /** `cap` is how many there are at most, -1 without a limit; kind 1 are points. */
  override onOpen(price: number, step: number, cap: number, kind: number, noTip = false): void {
    this.kind = kind;
    const buy = (count: number) =>
      kind === POWER ? maidCtrl().sendBuyGuardianPoints(count) : maidCtrl().sendBuyKind2(count);
    this.offer(price, step, cap, buy, JADE, undefined, noTip);
  }

  protected override showGain(count: number): void {
    setShown(this.descLbl, this.kind === POWER);
    this.descLbl.elements = [
      { text: `${getText('MAID_BUG_GET')} ` },
      { text: String(POWER_GAIN * count), style: VALUE },
    ];
  }
}
