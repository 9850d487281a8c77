/** A member of the best guild. */
import { union } from '#core/features';
import { Util } from '#core/utils/Util';
import type { BestUnion } from '#game/model/UnionModel';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type PersonRecord, PersonRow } from '../../common/rows/PersonRow.ts';
import { levelTitle } from '../../per/levelTitle.ts';

/**
 * Derived from the model's own type, so a changed member there is checked against `describe` at
 * compile time.
 */
type Member = BestUnion['members'][number];

export class UnionBestItemRenderer extends PersonRow<Member> {
  protected override describe({
    figureClass,
    figureKind,
    frameId,
    headId,
    level,
    name,
    position,
  }: Member): PersonRecord {
    return {
      name,
      level: levelTitle(level),
      head: { face: headId, kind: figureKind, figureClass, frame: frameId },
      note: Util.unionPositionName(position),
    };
  }

  protected override choose({ id }: Member): void {
    // The server id belongs to the guild as a whole and is read from the model at the tap, so it
    // has to be that of the guild whose members are listed.
    openProfile(id, union().bestUnion.serverId);
  }
}
