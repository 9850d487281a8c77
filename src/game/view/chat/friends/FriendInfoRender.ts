/** A player in the friends window, with what can be done there: a friend, somebody to ask, or somebody who asks. */

import { chat, chatCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { ChatConst } from '#data/const/ChatConst';
import type { PlayerRecord } from '#game/model/ChatModel';
import { barrierToBefriend } from '#game/model/common/friendCap';
import { openProfile } from '#game/view/common/parts/openProfile';
import { type PersonAction, type PersonRecord, PersonRow } from '../../common/rows/PersonRow.ts';
import { lastSeen } from './lastSeen.ts';

/**
 * Rows of the friends window are made from a player's record and a kind, and the kind decides
 * which buttons stand there. describe hands PersonRow the texts and the actions; actionsFor ties
 * each action to the player's id. Most actions end in a request through chatCtrl and leave the row
 * as it is, since rows are built from the model's lists. Asking for friendship also marks the
 * player in the model at once.
 */
export interface FriendEntry {
  readonly kind: 'friend' | 'stranger' | 'applicant';
  readonly person: PlayerRecord;
}

const DELETE_QUESTION = '删除后，你也会离开对方的好友列表，确定删除吗？';
const OWN = '这就是你自己';
const CHAT = '聊天';
const DELETE = '删除';
const APPLY = '申请';
const AGREE = '同意';
const REFUSE = '拒绝';

function talkTo(id: number): void {
  GameGlobal.viewer.show('CHAT_WIN', ChatConst.TAB.FRIEND, id);
  GameGlobal.viewer.close('FRIENDS_VIEW', true);
}

export class FriendInfoRender extends PersonRow<FriendEntry> {
  protected override describe({ kind, person }: FriendEntry): PersonRecord {
    const { name, level, head, figureKind, figureClass, headFrame, online, lastOnlineTime } = person;
    // The player's own record gets a note in place of buttons, whatever its kind.
    const isOwn = person.id === player().roleId;
    return {
      name,
      level: `${level}`,
      head: { face: head, kind: figureKind, figureClass, frame: headFrame },
      presence: lastSeen(online, lastOnlineTime),
      isOnline: online,
      note: isOwn ? OWN : '',
      actions: isOwn ? [] : this.actionsFor(kind, person),
    };
  }

  private actionsFor(kind: FriendEntry['kind'], { id, applied }: PlayerRecord): readonly PersonAction[] {
    // The request takes a list of ids, and a row answers for one person: 1 agrees, 0 refuses.
    const answer = (agree: 0 | 1) => chatCtrl().answerFriendApplications([id], agree);
    switch (kind) {
      case 'friend':
        return [
          { label: CHAT, run: () => talkTo(id) },
          {
            label: DELETE,
            // Removal is passed on as a callback, so the tap on the button alone removes nobody.
            run: () => GameGlobal.viewer.open('ALERT_UI', DELETE_QUESTION, () => chatCtrl().removeFriend(id)),
          },
        ];
      case 'applicant':
        return [
          {
            label: AGREE,
            redDot: true,
            isSilent: true,
            run: () => answer(1),
            barrier: barrierToBefriend(id),
          },
          { label: REFUSE, isSilent: true, run: () => answer(0) },
        ];
      // With applied at 1 the label says that he has been asked, the action counts as done and no
      // barrier is worked out. With 0 the label is APPLY and barrierToBefriend is consulted.
      case 'stranger':
        return [
          {
            label: applied ? getText('FRIEND_ASKED') : APPLY,
            isDone: applied === 1,
            barrier: applied ? undefined : barrierToBefriend(id),
            run: () => this.apply(id),
          },
        ];
    }
  }

  private apply(id: number): void {
    // Leaves before markApplied, or somebody would be marked as asked although no request could go
    // out.
    if (!GameGlobal.socket.canSend()) return;
    chatCtrl().addFriends([id]);
    // The row says so when the list comes anew.
    chat().markApplied([id]);
  }

  protected override choose({ person }: FriendEntry): void {
    openProfile(person.id, person.serverId);
  }
}
