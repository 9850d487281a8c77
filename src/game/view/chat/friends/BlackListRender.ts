/** Somebody whom the player does not want to hear. */
import { chatCtrl } from '#core/features';
import type { PlayerRecord } from '#game/model/ChatModel';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type PersonRecord, PersonRow } from '../../common/rows/PersonRow.ts';

/**
 * Turns a blocked player's record into what PersonRow shows: name, level, a head without details,
 * and one action that unblocks by id. Choosing the row opens the profile, which takes the server's
 * id too.
 */
export class BlackListRender extends PersonRow<PlayerRecord> {
  protected override describe({ id, name, level }: PlayerRecord): PersonRecord {
    return {
      name,
      level: `${level}`,
      head: {},
      actions: [{ label: '移除', run: () => chatCtrl().unblockPlayer(id) }],
    };
  }

  protected override choose({ id, serverId }: PlayerRecord): void {
    openProfile(id, serverId);
  }
}
