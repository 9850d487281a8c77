/** A slot of a bracket: the player who stands there, and the place that was reached. */

import { arena } from '#core/features';
import { getText } from '#core/getText';
import { ToolUtil } from '#core/utils/ToolUtil';
import { UIUtil } from '#core/utils/UIUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import type { CrossMatchData } from '#game/model/arena/records';
import { openProfile } from '#game/view/common/parts/openProfile';
import { medalImage } from '../../common/cells/rankText.ts';
import { HeadCircleItem } from '../../common/parts/HeadCircleItem.ts';

/**
 * Fills one slot of the bracket with a player's head, name and medal, or shows it as vacant.
 * `parseRecord` can be called again with new data; it keeps the record, which a tap on the head
 * reads to open the profile. Whoever makes an item has to call `destroy`, which passes it on to
 * the head.
 */
type SlotPart = Skins['ArenaCrossSkin']['finalGrp']['bracketGrp']['slotGrp1'];

export class ArenaCrossFinalItem {
  private readonly part: SlotPart;
  private readonly head: HeadCircleItem;
  /**
   * Kept only with a positive `roleId`, so undefined means a vacant slot, and a tap there does
   * nothing.
   */
  private record: CrossMatchData | undefined;

  constructor(part: SlotPart) {
    this.part = part;
    this.head = new HeadCircleItem(part.headGrp, () => this.openProfile());
  }

  parseRecord(record: CrossMatchData | undefined): void {
    this.record = record && record.roleId > 0 ? record : undefined;
    const { badgeImg, headGrp, nameLbl } = this.part;
    // As long as no players of the match are known, a vacant slot stays blank instead of carrying
    // the text.
    const vacant = arena().crossMatchPlayers.length > 0 ? getText('ARENA_CROSS_CHAMPION_DES7') : '';
    nameLbl.text = this.record?.name ?? vacant;
    // Cleared first, because a vacant slot and a running final both leave without setting a medal.
    badgeImg.source = '';
    headGrp.alpha = this.record ? 1 : 0.5;
    if (!this.record) {
      this.head.setHead();
      return;
    }
    const { figureClass, figureKind, headFrame, headId, rank } = this.record;
    this.head.setHead(UIUtil.headIconPath(headId, figureKind, figureClass), headFrame);
    if (arena().crossState() !== ArenaConst.CROSS_STATE.FINAL) badgeImg.source = medalImage(rank);
  }

  destroy(): void {
    this.head.destroy();
  }

  private openProfile(): void {
    if (!this.record) return;
    const { name, roleId } = this.record;
    openProfile(roleId, Number(ToolUtil.serverPart(name)));
  }
}
