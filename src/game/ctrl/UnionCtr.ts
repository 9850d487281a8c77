/** Speaks with the server of guilds. Members, the guild's works and its battle have their messages in `union/`. */
import { BaseCtrl } from '#core/base/BaseCtrl';
import { joinFamilies } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { codeText } from '#core/getText';
import { tell } from '#core/news';
import { ServerConst } from '#data/const/ServerConst';
import type { SystemConst } from '#data/const/SystemConst';
import { UnionConst } from '#data/const/UnionConst';
import { families } from '#families/UnionCtr';
import type { Reply } from '../model/Reply.ts';
import { UnionModel } from '../model/UnionModel.ts';

/**
 * Sends the requests about guilds and turns the replies into changes of the model, news and tips.
 * `init` sets up the model, then the listeners, then the families. Most requests have no direct
 * answer in the code: their outcome comes as a result code, which `onResult` looks up in two
 * tables. An entry there often asks for fresh data, whose reply then goes through `keep` into the
 * model.
 */
declare module '#core/GameSystem' {
  interface Controllers {
    [SystemConst.SYSTEM_ID.UNION]: UnionCtr;
  }
}

const ID = ServerConst.MESSAGE_ID;
const M = MessageConst;
const { RED_DOT, RESULT } = UnionConst;
const { UNION_BASE_INFO_CHNAGE, UNION_CHECK_SHINE } = M;

/** Codes whose text is another one's. */
const [REMOVED, ACCEPTED] = [209, 210];

export class UnionCtr extends BaseCtrl<UnionModel> {
  override init(): void {
    this.initModel(UnionModel);
    const { socket } = GameGlobal;
    // The guild's own info names two pieces of news, since the shine depends on it as well as the
    // display.
    this.keep(
      ID.SC_RECEIVE_UNION_INFO,
      info => this.model.setUnionInfo(info),
      UNION_BASE_INFO_CHNAGE,
      UNION_CHECK_SHINE,
    );
    this.keep(ID.SC_RECEIVE_UNION_LIST, list => this.model.setUnionList(list), M.UNION_LIST_INFO_CHANGE);
    socket.addListener(ID.SC_UNION_ID_CHANGE, this.onUnionId, this);
    socket.addListener(ID.SC_UNION_RET_CODE, this.onResult, this);
    socket.addListener(ID.SC_UNION_REDPOINT_NOTIFY, this.onRedDot, this);
    joinFamilies(this, families);
  }

  // ---- requests

  createUnion(
    name: string,
    announcement: string,
    flagModelId: number,
    limitParam: number,
    settings: number,
  ): void {
    const form = { name, announcement, flagModelId, limitParam, settings };
    GameGlobal.socket.send(ID.CS_REQUEST_CREATE_UNION, form);
  }

  requestUnionInfo(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_UNION_INFO, {});
  }

  requestUnionList(): void {
    GameGlobal.socket.send(ID.CS_REQUEST_UNION_LIST, {});
  }

  requestUnionDetails(): void {
    // The three requests go out one after another without waiting, so nothing may rely on the
    // order of their replies.
    this.requestUnionInfo();
    this.requestSkillInfo();
    this.requestRebelInfo();
  }

  applyToUnions(unionList: number[]): void {
    // One message carries the whole list, so a single guild is sent as a list of one.
    GameGlobal.socket.send(ID.CS_REQUEST_JOIN_UNION, { unionList });
  }

  cancelApplications(unionList: number[]): void {
    GameGlobal.socket.send(ID.CS_CANCEL_JION_UNION, { unionList });
  }

  quitUnion(): void {
    GameGlobal.socket.send(ID.CS_QUIT_UNION, {});
  }

  // ---- replies

  private onUnionId(change: Reply<'SC_UNION_ID_CHANGE'>): void {
    // The model gets the new id before the details are asked for. The news follows at once, while
    // those replies are still to come, so its listeners can rely on the id but not on the details.
    this.model.setUnionId(change);
    this.requestUnionDetails();
    tell(M.UNION_CREATE_SUCCESS);
  }

  private onRedDot({ kind }: Reply<'SC_UNION_REDPOINT_NOTIFY'>): void {
    // Other kinds of red dots are passed over here.
    if (kind === RED_DOT.LEGION_ASK_LIST) this.requestOwnUnionState();
  }

  /** What a result changes, before the player reads it. */
  private readonly reactions: Partial<Record<number, () => void>> = {
    // The guild's id at the player and the model's own state are two separate things, and both
    // have to be reset on leaving.
    [RESULT.LANG_LEGION_QUIT_SUCCEED]: () => {
      player().unionId = 0;
      this.model.quitUnion();
    },
    // The flag is set on the spot, without asking the server for the guild again.
    [RESULT.LANG_LEGION_IMPEACH_SUCCEED]: () => {
      this.model.ownUnion.electionFlag = 1;
    },
    // The code tells only that it worked, not the new text, so the guild's info is fetched again.
    [RESULT.LANG_LEGION_ANNOUNCEMENT_SUCCEED]: () => this.requestUnionInfo(),
    [RESULT.LANG_LEGION_SET_LIMIT_SUCCESS]: () => this.requestUnionInfo(),
    [RESULT.LANG_LEGION_REQUEST_SUCCEED]: () => this.requestUnionList(),
  };

  /** Results without a text of their own. */
  private readonly silent: Partial<Record<number, () => void>> = {
    // The code has its own entry because the tip uses text 209 instead of the text of the code
    // that came.
    [RESULT.LANG_LEGION_BE_TICK]: () => {
      player().unionId = 0;
      GameGlobal.tips.say(codeText(REMOVED));
      this.requestUnionList();
    },
    [RESULT.LANG_LEGION_BE_ALLOW_JOIN]: () => {
      this.requestUnionInfo();
      GameGlobal.tips.say(codeText(ACCEPTED));
    },
    /** The server says who it was, and sends the list. */
    [RESULT.LANG_LEGION_BE_REFUSE_JOIN]() {},
    [RESULT.LANG_LEGION_REVOKE_APPLY]: () => this.requestUnionList(),
  };

  private onResult({ code }: Reply<'SC_UNION_RET_CODE'>): void {
    // An entry here ends the matter, even an empty one: a refused application finds a function, so
    // neither a reaction nor a tip follows. The function is called apart from its table, so an
    // entry that needs `this` must be an arrow.
    const only = this.silent[code];
    if (only) {
      only();
      return;
    }
    // The reaction runs before the tip. A code without an entry skips this step and still shows
    // its text, if it has one.
    this.reactions[code]?.();
    const text = codeText(code);
    if (text) GameGlobal.tips.say(text);
  }
}
