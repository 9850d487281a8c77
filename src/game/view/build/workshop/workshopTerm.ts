/** The term of study that goes on in a workshop: how long it lasts, and what it takes to finish it at once. */

import { houseCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { ON_LIGHT } from '#data/const/colours';
import type { Button, Group, List, RichLabel } from '#engine';
import type { ShugeInfoData } from '#game/model/build/ShugeInfoData';
import { barrierToSpend } from '#game/model/common/barrierToSpend';
import { showBarrier } from '#game/view/common/parts/showBarrier';

/** `number` is 1 or 2. */
export const workshopName = (number: number): string => getText(number === 1 ? 'SHUGE_DES1' : 'SHUGE_DES2');

/** `kind` is 1 for a short term, 2 for a long one. */
const termName = (kind: number): string => getText(kind === 1 ? 'SHUGE_DES9' : 'SHUGE_DES10');

const TIME = { textColor: ON_LIGHT.enough, bold: true };

/** Every second. */
export function showTerm(
  part: Group & { readonly timeLbl: RichLabel; readonly costList: List; readonly finishBtn: Button },
  workshop: ShugeInfoData | undefined,
): void {
  part.visible = workshop?.isBusy === true;
  if (!workshop?.isBusy) return;
  part.timeLbl.elements = [
    { text: `${termName(workshop.termKind)}　剩余　` },
    { text: Util.formatSeconds(workshop.secondsLeft), style: TIME },
  ];
  const price = workshop.finishNowCost;
  part.costList.items = price ? [price] : [];
  showBarrier(part.finishBtn, () => (price ? barrierToSpend(price) : undefined));
}

/** The player hears the price first, which falls with the time. */
export function finishTerm(workshop: ShugeInfoData | undefined): void {
  const price = workshop?.finishNowCost;
  if (!workshop || !price) return;
  const question = getText('SHUGE_XIULIAN_TIPS', price[1]);
  GameGlobal.viewer.open('ALERT_UI', question, () => {
    houseCtrl().finishWorkshopTerm(workshop.type);
  });
}
