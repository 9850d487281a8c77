/** Sells more of what the garden of the pet takes: points for its guardian, or further things to pick up. */

import { maidCtrl } from '#core/features';
import { getText } from '#core/getText';
import { setShown } from '#core/utils/ui/setShown';
import { POWER_GAIN } from '#rules/petRules';
import { BuyTimesView } from '../common/bases/BuyTimesView.ts';

const POWER = 1;
const VALUE = { textColor: 0x3aa148, bold: true };

export class MaidBuyTimesView extends BuyTimesView {
  private kind = POWER;

  /** `remaining` is -1 without a limit; kind 1 are points. */
  override onOpen(price: number, priceStep: number, remaining: number, kind: number, noTip = false): void {
    this.kind = kind;
    const callback = (count: number) =>
      kind === POWER ? maidCtrl().sendBuyGuardianPoints(count) : maidCtrl().sendBuyKind2(count);
    this.offer({ price, priceStep, remaining, callback, noTip });
  }

  protected override showGain(count: number): void {
    setShown(this.descLbl, this.kind === POWER);
    this.descLbl.elements = [
      { text: `${getText('MAID_BUG_GET')} ` },
      { text: String(POWER_GAIN * count), style: VALUE },
    ];
  }
}
