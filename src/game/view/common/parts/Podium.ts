/** The first three of a board with their figures, on a part of a skin that is made of the shared piece `Podium`. */
import type { Group } from '#engine';
import { RoleStand, type StandRecord } from './RoleStand.ts';

type StandPart = ConstructorParameters<typeof RoleStand>[0];
type PodiumPart = Group & Readonly<Record<'firstGrp' | 'secondGrp' | 'thirdGrp', StandPart>>;

export class Podium {
  private readonly stands: readonly RoleStand[];

  /** A tap mostly opens the profile. */
  constructor({ firstGrp, secondGrp, thirdGrp }: PodiumPart, onTap?: (record: StandRecord) => void) {
    this.stands = [firstGrp, secondGrp, thirdGrp].map(part => new RoleStand(part, onTap));
  }

  /** By rank; places that nobody holds stay empty. */
  show(records: readonly (StandRecord | null | undefined)[]): void {
    this.stands.forEach((stand, place) => {
      stand.show(records[place]);
    });
  }
}
