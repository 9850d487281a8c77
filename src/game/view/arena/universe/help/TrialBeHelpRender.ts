/** The player's own request for help, which can be taken back. */

import { arenaCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';
import { type PersonRecord, PersonRow } from '#game/view/common/rows/PersonRow';
import { ownHead } from '#game/view/common/rows/people';

/**
 * Fills the shared person row with the player's own data and one action, the withdrawal of the
 * request. The entry given to the row is not read; TrialBeHelpView passes one only to make the row
 * appear.
 */
export class TrialBeHelpRender extends PersonRow<object> {
  protected describe(): PersonRecord {
    const { level, roleId, roleName: name } = player();
    return {
      name,
      level: String(level),
      head: ownHead(),
      note: '正在向三界求助',
      actions: [
        {
          label: '撤回',
          // A withdrawal carries the player's own role id, where a public request carries 0.
          run: () => arenaCtrl().requestTrialHelpAnswer(ArenaConst.ASK_HELP.WITHDRAW, roleId),
        },
      ],
    };
  }

  protected override choose(): void {
    GameGlobal.viewer.open('PERSONAL_NEW_VIEW');
  }
}
