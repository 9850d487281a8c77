/** Tells the player what the server objects to, and the game what it has to know of it. */
import type { TextKey } from '#core/const/LanguageConst';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import type { PlainEvent } from '#core/GameMessager';
import { getText } from '#core/getText';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LogUtil } from '#core/utils/LogUtil';
import { TextUtil } from '#core/utils/TextUtil';
import { ServerConst } from '#data/const/ServerConst';
import { UnionConst } from '#data/const/UnionConst';
import type { Replies } from '#data/messages/Messages';

const { MESSAGE_ID } = ServerConst;

type ServerError = Replies[typeof MESSAGE_ID.SC_SYS_ERROR];
type Answer = (code: number, args: readonly string[]) => void;

/** Of `kind`: the code answers a request. */
const RESULT = 1;

/** A failure that stands alone, but is told like a result. */
const MILD_FAILURE = 268;
/** Too little of currency 1001: the player is shown where to get more. */
const NO_JADE = 46;
/** Names the item of parameter 350, which the server leaves out. */
const NO_KEY_ITEM = 485;
const KEY_ITEM = 350;
const SILENT = [454, 534];
const OUT_OF_PALACE = 808;

const refuse = (text: string) => GameGlobal.tips.refuse(text);
const say = (text: string) => GameGlobal.tips.say(text);

/** Texts for some codes; the others say nothing. */
const only =
  (keys: Record<number, TextKey>, tell = refuse): Answer =>
  code => {
    const key = keys[code];
    if (key) tell(getText(key));
  };

const drawResult = only({ 444: 'WELFARE_PRIZE_TIMES_LESS', 445: 'ACTIVITY_END_TIP' });

const PALACE_NEWS = {
  801: 'DEVIL_PALACE_OVER',
  802: 'DEVIL_PALACE_NOT_OPEN',
  803: 'DEVIL_PALACE_PLAYER_FULL',
  804: 'DEVIL_PALACE_NOT_QUA',
  805: 'DEVIL_PALACE_BATTLE_CD',
  806: 'DEVIL_PALACE_GET_NEW_BOX',
  807: 'DEVIL_PALACE_LOST_BOX',
} as const;

/** Requests that are answered in their own way. */
const ANSWERS: Record<number, Answer> = {
  /** The server names the missing item by its id. */
  [MESSAGE_ID.CS_FORGE_ACT](code, [item = '']) {
    GameGlobal.tips.warn(textOf(code, [ConfigUtil.getField('ITEM', item, 'name', '')]));
  },
  /** The player knows nothing of these. */
  [MESSAGE_ID.CS_UPDATE_GUIDE]() {},
  [MESSAGE_ID.CS_DEMON_WEAPON_ENCHANT]: only({ 3056: 'DEMON_WEAPON_SWALLOW_FAIL' }),
  [MESSAGE_ID.CS_HERO_STAGE_JB_UPSTAR]: only({ 3057: 'HERO_STAGE_JB_UP_FAIL' }),
  [MESSAGE_ID.CS_WHEEL_DRAW_AWARD](code, args) {
    GameGlobal.messager.dispatch(MessageConst.SET_LUCK_BTN_ENABLED, true);
    drawResult(code, args);
  },

  [MESSAGE_ID.CS_DEVIL_PALACE_NEXT]: only({ 800: 'DEVIL_PALACE_SCROCE_LESS' }),
  [MESSAGE_ID.CS_PALACE_CLEAR_REBORNCD_REQUEST]: only({ 800: 'DEVIL_PALACE_REBORN_COST_NOT_ENOUGH' }),
  [MESSAGE_ID.CS_MAP_MOVE_REQUEST](code) {
    if (code === OUT_OF_PALACE) GameGlobal.messager.dispatch(MessageConst.DEVIL_PALACE_OUT);
  },
  [MESSAGE_ID.SC_SYS_ERROR]: only(PALACE_NEWS, say),
  /** What others have done to the player. */
  0: (code, args) => showResult(code, args, say),
};

/** Requests whose windows wait for their end, whatever it is. */
const NEWS: Record<number, readonly PlainEvent[]> = {
  [MESSAGE_ID.CS_GET_SERVICEOPEN_INFO]: [MessageConst.SERVICE_OPEN_NOOPEN],
  [MESSAGE_ID.CS_UNIVERSE_HELP]: [MessageConst.DEVIL_HELP_SUCCESS],
  [MESSAGE_ID.CS_UNIVERSE_SEEK_HELP]: [
    MessageConst.DEVIL_BEHELP_SUCCESS,
    MessageConst.DEVIL_BEHELP_SUCCESS_ClOSE,
  ],
};

export function showServerError({ kind, code, request, args }: ServerError): void {
  if (kind === RESULT) {
    if (code !== 0) (ANSWERS[request] ?? showResult)(code, args);
    for (const event of NEWS[request] ?? []) GameGlobal.messager.dispatch(event);
  } else if (code === MILD_FAILURE) showResult(code, args);
  else if (code !== 0) showFailure(code, request, args);
}

function showFailure(code: number, request: number, args: readonly string[]): void {
  const hasGuild = code === UnionConst.RESULT.LANG_LEGION_CREATE_SUCCEED;
  if (hasGuild && request === MESSAGE_ID.CS_REQUEST_CREATE_UNION) {
    GameGlobal.messager.dispatch(MessageConst.UNION_CREATE_SUCCESS);
  }
  const text = textOf(code, args);
  if (text) GameGlobal.tips.warn(text);
}

function showResult(code: number, args: readonly string[], tell = refuse): void {
  if (code === NO_JADE) GameGlobal.messager.dispatch(MessageConst.NOT_ENOUGH_MOENY);
  else if (code === NO_KEY_ITEM) {
    const item = ConfigUtil.getParam(KEY_ITEM, 0);
    tell(textOf(code, [...args, ConfigUtil.getField('ITEM', item, 'name', '')]));
  } else if (!SILENT.includes(code)) tell(textOf(code, args));
}

function textOf(code: number, args: readonly unknown[]): string {
  const text = ConfigUtil.getField('LANGUAGE_FIG', code, 'language', '');
  if (!text) LogUtil.warn('GameCtrl', `There is no text for the server's code ${code}`);
  return TextUtil.formatArray(text, args);
}
