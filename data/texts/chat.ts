/** Chat, friends and mail. */
import type { TextData } from './TextData.ts';

/**
 * Words the channel names, closed channels and friend requests; `{1}` in CHAT_LIMIT_TIME is the
 * number of seconds still to wait.
 */
export const texts = {
  CHAT_CHAT: '聊天',
  CHAT_MAIL: '邮件',
  CHAT_FRIEND: '好友',
  CHAT_TYPE_WORLD: '世界',
  CHAT_TYPE_UNION: '仙盟',
  CHAT_TYPE_CROSS: '跨服',
  CHAT_TYPE_UNIVERSE: '天界',
  CHAT_OPEN_CROSS: '跨服频道尚未开放',
  CHAT_OPEN_UNIVERSE: '天界频道尚未开放',
  CHAT_LIMIT_TIME: '请{1}秒后再发言',
  FRIEND_ASKED: '已申请',
} as const satisfies TextData;
