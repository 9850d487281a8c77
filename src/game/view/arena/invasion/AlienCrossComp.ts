/** One of the four centres: what was done for it, and the cores that it holds now. */
import { UIUtil } from '#core/utils/UIUtil';
import type { Group, Image, RichLabel } from '#engine';
import type { AlienInvasionInfo } from '#game/model/arena/InvasionState';
import { CoreSlot, type Plane, type SlotPart } from './CoreSlot.ts';
import { centreLines, centreName, centrePicture, landPicture } from './centres.ts';

export type Centre = AlienInvasionInfo['centres'][number];

type CardPart = Group & {
  readonly centreImg: Image;
  readonly landImg: Image;
  readonly nameLbl: RichLabel;
  readonly coreGrp: Group & Record<'core1' | 'core2' | 'core3' | 'core4', SlotPart>;
};

const [OWN, OTHER] = [0x8eff85, 0xffce7a];

/**
 * Wraps a part that already lies in the skin and fills it again for each record; it makes no
 * display objects of its own besides what its slots do.
 */
export class AlienCrossComp {
  private readonly part: CardPart;
  private readonly slots: readonly CoreSlot[];
  private centre: Centre | null = null;

  constructor(part: CardPart, onTap: (centre: Centre) => void) {
    this.part = part;
    const { core1, core2, core3, core4 } = part.coreGrp;
    this.slots = [core1, core2, core3, core4].map(slot => new CoreSlot(slot));
    // The handler is set once and reads the centre at the time of the tap, so it follows later
    // records. Before the first record a tap does nothing.
    UIUtil.onTapScale(part, () => this.centre && onTap(this.centre));
  }

  parseRecord(centre: Centre, ownCentre: number, planes: readonly Plane[]): void {
    const { centreId, score } = centre;
    const isOwn = centreId === ownCentre;
    // A centre without a name counts as an empty place: its pictures are still set, but the name
    // line and the cores stay blank.
    const isReal = centreName(centreId) !== '';
    this.centre = centre;
    this.part.centreImg.source = centrePicture(centreId);
    this.part.landImg.source = landPicture(centreId);
    this.part.nameLbl.elements = isReal
      ? centreLines(centreId, score, isOwn ? OWN : OTHER, isOwn ? '（我方）' : '')
      : [];
    // Cores belong to the centre that they are aimed at now, wherever they came from.
    const here = isReal ? planes.filter(({ targetCentreId }) => targetCentreId === centreId) : [];
    // Goes through all slots, so that those without a core are cleared: two cores fill the first
    // two slots and the others get undefined. Cores beyond the fourth are not shown.
    for (const [i, slot] of this.slots.entries()) slot.show(here[i]);
  }
}
