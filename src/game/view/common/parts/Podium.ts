/** The first three of a board with their figures, on a part of a skin that is made of the shared piece `Podium`. */
import type { Group } from '#engine';
import { RoleStand, type StandPart, type StandRecord } from './RoleStand.ts';

export type PodiumPart = Group & Readonly<Record<'firstGrp' | 'secondGrp' | 'thirdGrp', StandPart>>;

export class Podium {
  private readonly stands: readonly RoleStand[];

  constructor({ firstGrp, secondGrp, thirdGrp }: PodiumPart) {
    this.stands = [firstGrp, secondGrp, thirdGrp].map(part => new RoleStand(part));
  }

  /** By rank; places that nobody holds stay empty. */
  show(records: readonly (StandRecord | null | undefined)[]): void {
    this.stands.forEach((stand, place) => {
      stand.show(records[place]);
    });
  }
}
