/** Somebody who carries boxes through the palace of silence, and how many; he can be attacked from here. */

import { arena } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { farName } from '#data/const/farName';
import { ItemRenderer } from '#engine';
import type { Reply } from '#game/model/Reply';
import { beginsFight } from '#game/view/common/parts/beginsFight';
import { StrengthNote } from '../../common/parts/StrengthNote.ts';
import { challenge } from './DevilPalacePlayer.ts';

export type PalaceHolder = Reply<'SC_PALACE_BOX_RANK_INFO'>['entries'][number];

export interface DevilPalaceAttackItemRenderer extends Skin<'PalaceHolderSkin'> {}
export class DevilPalaceAttackItemRenderer extends ItemRenderer<PalaceHolder> {
  private readonly strength: StrengthNote;

  constructor() {
    super();
    this.skinName = 'PalaceHolderSkin';
    this.strength = new StrengthNote(this.strengthLbl);
    UIUtil.onTap(this.attackBtn, this.attack, this);
    beginsFight(this.attackBtn);
  }

  protected override onData(): void {
    this.nameLbl.text = farName(this.data);
    this.valueLbl.text = `宝匣 ${this.data.value}`;
    this.strength.show(this.data.roleId, this.data.serverId);
  }

  private attack(): void {
    const { name, roleId, serverId } = this.data;
    challenge(roleId, serverId, name, arena().palaceUnits?.units[roleId]?.status ?? 0);
  }
}
