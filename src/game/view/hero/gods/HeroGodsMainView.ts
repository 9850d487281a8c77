/** The hall of the gods, to which the home base leads: gates to their temple, their images, and what is still to come. */
import { keepFresh } from '#core/fresh';
import { DungeonView } from '#game/view/common/bases/DungeonView';
import { HeroGodsMainItem } from './HeroGodsMainItem.ts';

const RULE = 242;

export interface HeroGodsMainView extends Skin<'GodsHallSkin'> {}
export class HeroGodsMainView extends DungeonView {
  private readonly entries: readonly HeroGodsMainItem[];

  constructor() {
    super('GodsHallSkin', RULE);
    const { gate1, gate2, gate3, gate4, gate5 } = this.gatesGrp;
    this.entries = [gate1, gate2, gate3, gate4, gate5].map((gate, i) => new HeroGodsMainItem(gate, i + 1));
    keepFresh(this, this.refreshRedDots);
  }

  override onEnter(): void {
    for (const entry of this.entries) entry.playEffect();
    this.refreshRedDots();
  }

  override onExit(): void {
    for (const entry of this.entries) entry.destroy();
  }

  private refreshRedDots(): void {
    for (const entry of this.entries) entry.refreshRedDot();
  }
}
