/** Asks before something is done, and shows what it is about. */
import { GameGlobal } from '#core/GameGlobal';
import type { ItemCount } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import type { ItemLike } from '#game/view/common/cells/ItemCell';

interface Question {
  /** Something is reset, if left out. */
  readonly title?: string;
  readonly text: string | readonly TextElement[];
  /** What comes back, mostly. */
  readonly things: readonly ItemLike[] | undefined;
  readonly price?: readonly ItemCount[];
}

export function askAbout({ price, text, things, title = '' }: Question, goOn: () => void): void {
  GameGlobal.viewer.open('RETURN_DETAIL', title, text, things, price, goOn);
}
