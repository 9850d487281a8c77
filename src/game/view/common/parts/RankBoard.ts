/**
 * A whole board: the first three on a podium, the others in a list, and the player's own place below. It drives the skin
 * piece `RankBoard`; tabs stand above it, in the window.
 */
import { comesWithAnswer } from '#core/viewer/reading';
import type { CellClass, Group, List } from '#engine';
import { Podium, type PodiumPart } from './Podium.ts';
import type { StandRecord } from './RoleStand.ts';

type BoardPart = Group & {
  readonly podiumGrp: PodiumPart;
  readonly rankList: List;
  readonly ownList: List;
  readonly emptyGrp: Group;
};

const ON_PODIUM = 3;

export class RankBoard<Place> {
  private readonly part: BoardPart;
  private readonly podium: Podium;
  private readonly standOf: (place: Place) => StandRecord;

  /** `row` is a `RankRow`. */
  constructor(part: BoardPart, row: CellClass, standOf: (place: Place) => StandRecord) {
    this.part = part;
    this.standOf = standOf;
    this.podium = new Podium(part.podiumGrp);
    comesWithAnswer(part);
    part.rankList.itemRenderer = row;
    part.ownList.itemRenderer = row;
  }

  /**
   * By rank, the first place first. The player may be on no place, and then is told so by the row; without an `own` one
   * there is no such row. Rows that tell more than the podium does may list its places too.
   */
  show(
    places: readonly Place[],
    own: Place | undefined,
    listed: readonly Place[] = places.slice(ON_PODIUM),
  ): void {
    const { rankList, ownList, emptyGrp } = this.part;
    this.podium.show(places.slice(0, ON_PODIUM).map(this.standOf));
    rankList.items = listed;
    rankList.scrollY = 0;
    emptyGrp.visible = listed.length === 0;
    ownList.items = own ? [own] : [];
  }
}
