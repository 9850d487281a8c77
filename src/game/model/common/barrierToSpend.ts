/** What keeps the player from paying, and how windows say it. */

import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText, getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { JADE } from '#data/const/items';
import type { Barrier } from './Barrier.ts';

/** Too little of currency 1001 has a text of its own; other items are named. */
const NO_JADE = 46;
const TOO_LITTLE = 28;

function shortageOf(item: number): string {
  const text = codeText(item === JADE ? NO_JADE : TOO_LITTLE);
  return TextUtil.format(text, ConfigUtil.getField('ITEM', item, 'name', ''));
}

export const tipShortage = (item: number): void => GameGlobal.tips.refuse(shortageOf(item));

type Cost = readonly [item: number, count?: number, ...rest: unknown[]];

/** What keeps the player from paying all of it; what costs nothing may be left out. */
export function barrierToSpend(...costs: readonly (Cost | undefined)[]): Barrier | undefined {
  const lacks = ([id, count = 0]: Cost) => player().getResourceAmount(id) < count;
  const [item, needed = 0] = costs.find(cost => cost && lacks(cost)) ?? [];
  return item === undefined ? undefined : { text: shortageOf(item), item, needed };
}

/** What keeps the player from the next step: behind the last one there is none that he could pay. */
export const barrierToStep = (price: readonly Cost[] | undefined): Barrier | undefined =>
  price ? barrierToSpend(...price) : { text: getText('HAVE_MAXLEVEL') };
