/** The player's relics, to put one beside a hero or to take it away. */
import { heroCtrl, heroes } from '#core/features';
import { keepFresh } from '#core/fresh';
import type { RelicEntry } from '#game/model/hero/companions/relics';
import { PickView } from '#game/view/common/bases/PickView';
import { HeroRelicsSelectRenderer } from './HeroRelicsSelectRenderer.ts';

export class HeroRelicsSelectView extends PickView<RelicEntry> {
  private position = 0;

  constructor() {
    super('RelicSelectSkin', HeroRelicsSelectRenderer);
    keepFresh(this, this.refresh);
  }

  /** `position` is a place in the line-up. */
  override onOpen(position = 0): void {
    this.position = position;
    this.refresh();
  }

  private refresh(): void {
    this.offer(heroes().getRelics(), this.place, this, this.position);
  }

  private place({ id, pos }: RelicEntry, position: number): void {
    heroCtrl().sendRelicFormation(id, pos > 0 ? 0 : position);
  }
}
