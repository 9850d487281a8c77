/** Stamina of the cloud dungeon: how much there is, and where more comes from. */

import { carbon, carbonCtrl, player } from '#core/features';
import { codeText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { JADE } from '#data/const/items';
import { PARAMETER } from '#data/const/parameters';
import type { Label } from '#engine';
import { buyAttempts } from '#game/view/common/parts/buyAttempts';

/** Codes of texts: for who only wants more, and for who cannot go on without. */
export const SOLD_OUT = { wanted: 251, needed: 561 } as const;

export function showStamina(label: Label): void {
  const { resource1018: stamina, resource1018Cap: cap } = player();
  label.text = `${Util.formatUnitsB(stamina)}/${Util.formatUnitsB(cap)}`;
}

export function buyStamina(soldOut: number = SOLD_OUT.wanted): void {
  const [price = 0, step = 0] = ConfigUtil.getParam(PARAMETER.STAMINA_PRICES);
  const limit = ConfigUtil.getParam(PARAMETER.MOST_STAMINA, 0);
  const leads = soldOut === SOLD_OUT.wanted;
  buyAttempts(
    {
      item: JADE,
      price,
      step,
      bought: carbon().cloudStaminaBought,
      limit,
      soldOut: codeText(soldOut),
      leads,
    },
    count => carbonCtrl().buyCloudStamina(count),
  );
}

/** Whether there is enough; otherwise it offers more. */
export function hasStamina(needed = 1): boolean {
  if (player().resource1018 >= needed) return true;
  buyStamina(SOLD_OUT.needed);
  return false;
}
