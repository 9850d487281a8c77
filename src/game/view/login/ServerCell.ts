/** One server in the list: its state, and the role that the account has there. */

import { getText } from '#core/getText';
import { setShown } from '#core/utils/ui/setShown';
import { ServerConst } from '#data/const/ServerConst';
import { ItemRenderer } from '#engine';
import type { ServerEntry } from '#game/model/ServerEntry';

const IS_FULL = '不再接纳新角色';

export interface ServerCell extends Skin<'ServerCell'> {}
export class ServerCell extends ItemRenderer<ServerEntry> {
  constructor() {
    super();
    this.skinName = 'ServerCell';
  }

  protected override onData(): void {
    const { name, newRoles, number, recentValue, state, stateIcon } = this.data;
    const stateKey = ServerConst.SERVER_STATE_TEXT[state];
    this.stateImg.source = stateIcon ?? null;
    // A state without a text of its own leaves the label blank.
    this.stateLab.text = stateKey ? getText(stateKey) : '';
    this.numberLab.text = getText('SERVER_ID', number);
    this.nameLab.text = name;
    // An existing role comes first: its value is shown even where `newRoles` is 0. Without one,
    // only an exact 0 means full; a missing `newRoles` gives an empty text.
    this.roleLab.text = recentValue ? `角色：${recentValue}` : newRoles === 0 ? IS_FULL : '';
    // Hides the label when there is neither a role nor a full server to tell of.
    setShown(this.roleLab, this.roleLab.text);
  }
}
