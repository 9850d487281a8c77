/**
 * The developer console. It takes what is typed into the box for gift codes, on the debug platform only:
 *
 *     #debug|frame|rate|30     frames a second
 *     #debug|event|speed|3     a command for battles
 *     #debug|log|debug         console lines off or on
 *     #debug|clear             forgets everything kept on the device
 *     #debug|send|12           has the server log the attributes of hero 12
 *     #debug|set|restricted|1  writes a setting of the page
 */
import { TIP_RED } from '#core/tips/meanings';
import { ServerConst } from '#data/const/ServerConst';
import { GameGlobal } from '../GameGlobal.ts';
import { LocalDataUtil } from './LocalDataUtil.ts';
import { LogUtil } from './LogUtil.ts';

const PREFIX = '#debug';
const SEPARATOR = '|';

const COMMANDS: Record<string, (first: string, second: string) => void> = {
  frame(word, rate) {
    if (word !== 'rate') return;
    const { stage } = GameGlobal.viewer;
    if (Number(rate) > 0) stage.frameRate = Number(rate);
    GameGlobal.tips.say(`帧率：${stage.frameRate}`, TIP_RED);
  },
  event: (name, value) => GameGlobal.messager.dispatch('TEST_BATTLE', name, value),
  log(word) {
    if (word === 'debug') GameGlobal.tips.say(`${LogUtil.toggleLevel() ? '已开启' : '已关闭'}日志`, TIP_RED);
  },
  clear() {
    LocalDataUtil.clearAll();
    GameGlobal.tips.say('本地数据已清空');
  },
  send: id => GameGlobal.socket.send(ServerConst.MESSAGE_ID.CS_PRINT_HERO_ATTR_LOG, { id: Number(id) }),
  set: (name, value) => Object.assign(GameGlobal.settings, { [name]: value }),
};

/** Tells whether the text was a command, even one that does not exist. */
export function debugCommand(text: string): boolean {
  if (!GameGlobal.platform.isDebug() || !text.startsWith(PREFIX)) return false;
  const [, command = '', first = '', second = ''] = text.split(SEPARATOR);
  if (Object.hasOwn(COMMANDS, command)) COMMANDS[command]?.(first, second);
  return true;
}
