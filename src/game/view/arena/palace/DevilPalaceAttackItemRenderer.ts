/** Somebody who carries boxes through the palace of silence, and how many; he can be attacked from here. */

import { arena } from '#core/features';
import { getText } from '#core/getText';
import { UIUtil } from '#core/utils/UIUtil';
import { ArenaConst } from '#data/const/ArenaConst';
import { farName } from '#data/const/farName';
import { ItemRenderer } from '#engine';
import { unless } from '#game/model/common/Barrier';
import type { Reply } from '#game/model/Reply';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { StrengthNote } from '../../common/parts/StrengthNote.ts';
import { challenge } from './DevilPalacePlayer.ts';

/**
 * One row of the list of box carriers, typed after an entry of the server's rank reply. The row
 * draws name, boxes and strength from its data, but takes the fighting state from the palace units
 * held in the arena model, since that can change while the row stays the same. A tap on the button
 * hands the carrier over to challenge.
 */
export type PalaceHolder = Reply<'SC_PALACE_BOX_RANK_INFO'>['entries'][number];

export interface DevilPalaceAttackItemRenderer extends Skin<'PalaceHolderSkin'> {}
export class DevilPalaceAttackItemRenderer extends ItemRenderer<PalaceHolder> {
  private readonly strength: StrengthNote;

  constructor() {
    super();
    this.skinName = 'PalaceHolderSkin';
    this.strength = new StrengthNote(this.strengthLbl);
    UIUtil.onTap(this.attackBtn, this.attack, this);
    // The condition is a function, so the fighting state is read when it is asked for, not when
    // the row is built.
    beginsFight(this.attackBtn, () => unless(!this.isFighting, getText('DEVIL_PALACE_BATTLE')));
  }

  protected override onData(): void {
    this.nameLbl.text = farName(this.data);
    this.valueLbl.text = `宝匣 ${this.data.value}`;
    this.strength.show(this.data.roleId, this.data.serverId);
  }

  private get isFighting(): boolean {
    // A carrier missing from the units, or a row without data yet, counts as not fighting.
    return arena().palaceUnits?.units[this.data?.roleId]?.status === ArenaConst.PALACE_STATE.FIGHTING;
  }

  private attack(): void {
    const { name, roleId, serverId } = this.data;
    challenge(roleId, serverId, name);
  }
}
