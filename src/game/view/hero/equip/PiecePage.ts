/** One of the pages on which a worn piece of equipment grows. */

import { ask } from '#core/network/ask';
import { ServerConst } from '#data/const/ServerConst';
import type { Button, Component, Group } from '#engine';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import type { HeroEquipData } from '#game/model/hero/worn/HeroEquipData';

const { SC_HERO_EQUIP_UPDATE } = ServerConst.MESSAGE_ID;

/** The window around the pages. */
export interface PieceHost extends Component {
  /** Whether the pages say themselves that something can be done. */
  readonly hasRedDots: boolean;
  /** Celebrates that the piece has grown. */
  shine(): void;
}

export abstract class PiecePage {
  protected readonly host: PieceHost;
  private shown: { piece: HeroEquipData; hero: FightHeroData } | null = null;

  constructor(host: PieceHost) {
    this.host = host;
  }

  /** Of them, only those of the page that shows are visible. */
  abstract readonly parts: readonly Group[];
  /** Whether anything can be done here for the piece. */
  abstract waits(piece: HeroEquipData): boolean;
  /** It has come as far as it may by now, whatever the player has. */
  isAtEnd(_piece: HeroEquipData): boolean {
    return false;
  }
  protected abstract draw(piece: HeroEquipData, hero: FightHeroData): void;

  show(piece: HeroEquipData, hero: FightHeroData): void {
    this.shown = { piece, hero };
    this.draw(piece, hero);
  }

  /** What the page is about; it only takes taps while it shows something. */
  protected get piece(): HeroEquipData {
    if (!this.shown) throw new Error('The page shows no piece yet');
    return this.shown.piece;
  }

  protected get hero(): FightHeroData | null {
    return this.shown?.hero ?? null;
  }

  protected redraw(): void {
    if (this.shown) this.draw(this.shown.piece, this.shown.hero);
  }

  /** Sends what the player asks for. `grows` tells how far the piece has come. */
  protected work(send: () => void, grows: () => number, button: Button): void {
    ask(this.host, { send, answer: SC_HERO_EQUIP_UPDATE, grows, button, done: () => this.host.shine() });
  }
}
