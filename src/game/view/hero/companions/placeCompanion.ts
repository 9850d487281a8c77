/** Lets a god or a beast stand by a hero. One that stands by another hero only leaves when the player means it. */
import { heroes } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ask, type Question } from '#core/network/ask';
import type { Replies } from '#data/messages/Messages';
import type { ItemRenderer } from '#engine';

/** `from` is the place in the line-up where it stands now, `warning` what the player is asked then. */
export function placeCompanion<Id extends keyof Replies>(
  cell: ItemRenderer,
  from: number,
  question: Question<Id>,
  warning?: string,
): void {
  const hero = heroes().getLineupHeroAt(from);
  const place = () => ask(cell, question);
  if (hero) GameGlobal.viewer.open('REPLACE_BEAST_INFO_VIEW', hero, place, warning);
  else place();
}
