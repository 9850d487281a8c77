/** How players help each other through the trial before the world maps. */
import { MessageFamily } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { tell } from '#core/news';
import { session } from '#core/session';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ArenaConst } from '#data/const/ArenaConst';
import { PARAMETER } from '#data/const/parameters';
import { ServerConst } from '#data/const/ServerConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ItemCount } from '#data/tables/Tables';
import type { ArenaModel } from '../../model/ArenaModel.ts';
import type { Reply } from '../../model/Reply.ts';
import type { ArenaCtrl } from '../ArenaCtrl.ts';

/**
 * Stores the state of the help between players, sends the requests for it and asks the player when
 * somebody seeks or offers help. Both kinds of question run through `askForHelp`, which waits,
 * shows the window and gives it two callbacks. The callback that is used sends the answer through
 * the request method belonging to that side.
 */
const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;

/**
 * Both invitations are read through this one type, so `askForHelp` relies on the two replies
 * having these fields in common.
 */
type Peer = Reply<'SC_UNIVERSE_ASSIGN_HELP'>;

/** On both sides. */
const [ACCEPT, REFUSE] = [1, 3] as const;
/**
 * The same two codes fit `GIVE_HELP` and `ASK_HELP`, which lets either request method serve as the
 * `answer` of `askForHelp`.
 */
type HelpAnswer = typeof ACCEPT | typeof REFUSE;
/** Milliseconds until the player is asked. */
const QUESTION_DELAY = 2000;

export class TrialHelpMessages extends MessageFamily<ArenaModel> {
  /**
   * No news is named for the state, while the information below has two.
   */
  onTrialHelpState = this.keep(ID.SC_UNIVERSE_SEEKER, this.model.setTrialHelpState);
  onTrialHelpInfo = this.keep(
    ID.SC_UNIVERSE_HELP_INFO,
    this.model.setTrialHelpInfo,
    M.UNIVERSE_HELP_UPDATE,
    M.DEVIL_STATUS_INFO,
  );

  constructor(ctrl: ArenaCtrl) {
    super(ctrl);
    const { socket } = GameGlobal;
    socket.addListener(ID.SC_UNIVERSE_FINDINFO, this.onFindPlayerResult, this);
    socket.addListener(ID.SC_UNIVERSE_ASSIGN_HELP, this.onTrialHelpInvite, this);
    socket.addListener(ID.SC_UNIVERSE_ASSIGN_BEHELP, this.onTrialHelpRequest, this);
  }

  requestTrialHelpInfo(): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_HELP_INFO, {});
  }

  requestTrialHelpSlot(index: number): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_GET_SEEKER, { index });
  }

  /** Of whoever helps. */
  requestTrialHelpInvite(type: ValueOf<typeof ArenaConst.GIVE_HELP>, peerRid: number): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_HELP, { type, peerRid });
  }

  /** Of whoever is helped. */
  requestTrialHelpAnswer(type: ValueOf<typeof ArenaConst.ASK_HELP>, peerRid: number): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_SEEK_HELP, { type, peerRid });
  }

  requestFindPlayerByName(type: ValueOf<typeof ArenaConst.FIND_HELP>, name: string): void {
    GameGlobal.socket.send(ID.CS_UNIVERSE_FIND, { type, name });
  }

  onFindPlayerResult(reply: Reply<'SC_UNIVERSE_FINDINFO'>): void {
    // The player found is not stored; the window that searched has to take the result from the
    // news.
    tell(M.DEVIL_PALACE_FIND_DATA, reply);
  }

  /** Somebody asks for the player's help. */
  onTrialHelpInvite(peer: Reply<'SC_UNIVERSE_ASSIGN_HELP'>): void {
    // Only this side gets a price to show. The other question passes null.
    const price = ConfigUtil.getParam(PARAMETER.HELP_PRICE);
    this.askForHelp(peer, '向你求助，是否助其渡过飞升试炼？', price, this.requestTrialHelpInvite);
  }

  /** Somebody offers the player help. */
  onTrialHelpRequest(peer: Reply<'SC_UNIVERSE_ASSIGN_BEHELP'>): void {
    this.askForHelp(peer, '愿助你渡过飞升试炼，是否接受？', null, this.requestTrialHelpAnswer);
  }

  /** Each of them has a question of its own. */
  askForHelp(
    { roleId, serverId, name, expireTime }: Peer,
    wish: string,
    price: readonly ItemCount[] | null,
    answer: (type: HelpAnswer, peer: number) => void,
  ): void {
    // The outer call fixes the answer, the inner one sends it when the player chooses. For role
    // 42, `say(ACCEPT)` leads to type 1 with `peerRid` 42 and `say(REFUSE)` to type 3. `call` is
    // needed because the method arrives without its object.
    const say = (type: HelpAnswer) => () => answer.call(this, type, roleId);
    // Built at once from this invitation, so one that comes during the delay cannot change its
    // words or its callbacks.
    const text = `${serverId}服的${name}${wish}`;
    // `expireTime` is passed on as it came, without taking off the two seconds waited here.
    session.after(QUESTION_DELAY, () => {
      GameGlobal.viewer.show('TRIAL_HELPSURE_ALERT', text, expireTime, price, say(ACCEPT), say(REFUSE));
    });
  }
}
