/** The six places of a formation, on their part of a skin: the player drags heroes from one to another. */
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { FormationItem, type HeroAt, type Slot, type Standing } from './FormationItem.ts';

type Part = Readonly<Record<'slot0' | 'slot1' | 'slot2' | 'slot3' | 'slot4' | 'slot5', Slot>>;

/** In their order. */
export const slotsOf = ({ slot0, slot1, slot2, slot3, slot4, slot5 }: Part): readonly Slot[] => [
  slot0,
  slot1,
  slot2,
  slot3,
  slot4,
  slot5,
];

export class Formation<Hero extends Standing = FightHeroData> {
  private readonly places: readonly FormationItem<Hero>[];
  private readonly move: (hero: Hero, from: number, to: number) => void;

  /** `move` is called for a hero who was let go on another place. */
  constructor(part: Part, heroAt: HeroAt<Hero>, move: (hero: Hero, from: number, to: number) => void) {
    this.move = move;
    this.places = slotsOf(part).map(
      (slot, i) => new FormationItem(slot, i + 1, this.onDropped.bind(this), heroAt),
    );
  }

  refresh(): void {
    for (const place of this.places) place.refresh();
  }

  release(): void {
    for (const place of this.places) place.release();
  }

  private onDropped(stageX: number, stageY: number, dragged: FormationItem<Hero>): void {
    const target = this.places.find(place => place !== dragged && place.containsPoint(stageX, stageY));
    if (target && dragged.hero) this.move(dragged.hero, dragged.lineupPosition, target.lineupPosition);
  }
}
