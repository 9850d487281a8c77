/** Who was the best in one way in the last invasion: a player, or a centre. */

import type { Group, Image, RichLabel } from '#engine';
import type { AlienInvasionInfo } from '#game/model/arena/InvasionState';
import { RoleStand, type StandPart } from '#game/view/common/parts/RoleStand';
import { centreLines, centrePicture } from './centres.ts';

/**
 * Fills one card with either a player's figure or a centre's picture. The card starts with the
 * centre's group hidden; showPlayer only feeds the stand, while showCentre decides which of the
 * two groups is visible.
 */
type Best = AlienInvasionInfo['bestPlayers'][number];
type CardPart = Group & {
  readonly standGrp: StandPart;
  readonly centreGrp: Group & { readonly centreImg: Image; readonly nameLbl: RichLabel };
};

export class AlienTopShowComp {
  private readonly part: CardPart;
  private readonly stand: RoleStand;

  constructor(part: CardPart) {
    this.part = part;
    this.stand = new RoleStand(part.standGrp);
    part.centreGrp.visible = false;
  }

  /** Nothing where nobody has done anything. */
  showPlayer(best: Best | undefined, unit: string): void {
    // Without a best player the stand is given undefined rather than a record with blank fields.
    this.stand.show(
      best && {
        role: best.roleId,
        server: best.serverId,
        name: best.name,
        value: `${unit} ${best.value}`,
      },
    );
  }

  showCentre(centre: number, merit: number): void {
    const { centreGrp, standGrp } = this.part;
    const isKnown = centre > 0;
    // The two groups are switched against each other, so one of them is always on show. Centre 0
    // leaves the empty stand, and centre 3 shows its picture and merit.
    standGrp.visible = !isKnown;
    centreGrp.visible = isKnown;
    centreGrp.centreImg.source = centrePicture(centre);
    centreGrp.nameLbl.elements = centreLines(centre, merit);
  }
}
