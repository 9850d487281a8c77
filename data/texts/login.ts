/** Login, server list, creation of a role, loading. `{1}` stands for the argument. */
import type { TextData } from './TextData.ts';

/**
 * Supplies the wording from sign-in to the loading screen, under names and, for classes, factions
 * and loading tips, under numbers. `as const` keeps each text as a literal type, which PlacesOf
 * needs to find named places; `satisfies` checks the keys without widening the texts. PlacesOf
 * intersects these texts with those of other files, so a key used twice with different wording
 * would have no possible type. With 7 for its place, SERVER_NAME reads 九霄7服. LOGIN_FCM and
 * AGE_WARN both state the hours for minors, 20:00 to 21:00, so a change to one must reach the
 * other.
 */
export const texts = {
  GAME_NAME: '云渡九霄',
  INPUT_NAME: '请输入账号',
  NAME_ERROR: '名字中含有不可用的字词，请换一个',
  ERROR_NAME_EMPTY: '名字不能为空',
  SERVER_ID: '{1}服',
  SERVER_NAME: '九霄{1}服',
  TEST_SERVER_NAME: '测试服',
  NEAR_SERVER_NAME: '最近登录',
  SERVER_NEW_FLAG: '新服',
  SERVER_CROWD_FLAG: '火爆',
  SERVER_CLOSE_FLAG: '维护',

  LOGIN_SUCC: '登录成功',
  LOGIN_FAIL: '登录失败，请重试',
  LOGIN_FORBID: '账号已封停，如有疑问请联系客服',
  LOGIN_FCM: '未成年人仅可在周五至周日及节假日20:00～21:00登录',
  LOGIN_IP_FORBID: '当前网络地址已被限制登录',
  LOGIN_TIMEOUT: '登录超时，请重试',
  LOGIN_SERVER_ERROR: '服务器异常，请稍后再试',
  LOGIN_SERVER_CLOSED: '服务器尚未开放',
  LOGIN_SERVER_MAINTAIN: '服务器正在维护，请稍后再来',
  LOGIN_SERVER_NUM_LIMIT: '服务器人数已满，请稍后再试',

  ROLE_TYPE_NAME_HUMAN: '人族',
  ROLE_TYPE_NAME_IMMORTAL: '仙族',
  ROLE_TYPE_NAME_DEMON: '魔族',
  ROLE_TYPE_NAME_MONSTER: '妖族',
  ROLE_TYPE_DESC_HUMAN: '以凡躯问天道，攻守兼备，愈战愈勇',
  ROLE_TYPE_DESC_IMMORTAL: '御清风、引灵泉，护佑同伴生生不息',
  ROLE_TYPE_DESC_DEMON: '踏夜而行，引月华疗伤，护同伴周全',
  ROLE_TYPE_DESC_MONSTER: '承上古血脉，镇住强敌，与同伴共进退',
  ROLE_TYPE_SKILL_HUMAN: '御剑而行，攻势如潮',
  ROLE_TYPE_SKILL_IMMORTAL: '守在同伴身旁，生生不息',
  ROLE_TYPE_SKILL_DEMON: '月华所至，伤痛自愈',
  ROLE_TYPE_SKILL_MONSTER: '一声长啸，强敌难行',
  ROLE_TYPE_BIG_SKILL_HUMAN: '怒气满时，攻击全体敌人',
  ROLE_TYPE_BIG_SKILL_IMMORTAL: '怒气满时，为同伴疗伤，或为同伴挡在阵前',
  ROLE_TYPE_BIG_SKILL_DEMON: '怒气满时，为全体队友回复生命',
  ROLE_TYPE_BIG_SKILL_MONSTER: '怒气满时，有机会让敌人无法施展',

  LOADING_TIMEOUT_TIP1: '加载太久？',
  LOADING_TIMEOUT_TIP2: '重新进入游戏',

  ROLE_RESULT_SUCCESS: '角色创建成功',
  ROLE_RESULT_LENLIMIT: '名字最多五个字',
  ROLE_RESULT_EXSITNAME: '这个名字已有人使用',
  ROLE_RESULT_FULL: '本服角色数量已达上限',
  ROLE_RESULT_WORDS: '名字中含有敏感字词',
  ROLE_RESULT_WORDS2: '名字中含有特殊字符',
  ROLE_RESULT_SEX: '请选择性别',

  LOADING_PROMPT_LAB1:
    '健康游戏忠告：抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。\n适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
  LOADING_PROMPT_LAB2:
    '抵制不良游戏 拒绝盗版游戏    注意自我保护 谨防受骗上当\n适度游戏益脑 沉迷游戏伤身    合理安排时间 享受健康生活',

  AGE_WARN:
    '1. 本游戏是一款以东方仙侠为题材的角色扮演手机游戏，适合年满16周岁的用户使用，建议未成年人在家长监护下使用。\n2. 本游戏以虚构的神话故事为背景，画面为国风卡通，战斗自动进行，没有血腥、恐怖的内容。游戏中有文字聊天，聊天内容经过敏感词过滤。\n3. 本游戏设有用户实名认证系统。未实名认证的用户不能进入游戏；未成年用户仅可在周五、周六、周日和法定节假日每日20时至21时登录游戏。未满8周岁的用户不能付费；8周岁以上未满16周岁的用户，单次充值不超过50元，每月累计不超过200元；16周岁以上未满18周岁的用户，单次充值不超过100元，每月累计不超过400元。\n4. 本游戏的阵容搭配需要观察和思考，仙盟玩法鼓励与同伴协作，有助于锻炼策略思维，培养团队意识。',

  // Classes, factions and what they are good at, as the role window asks for them.
  10017: '灵修',
  10018: '灵修',
  10021: '符修',
  10022: '符修',
  10101: '昆仑',
  10102: '蓬莱',
  10301: '引灵泉疗伤，护佑同伴',
  10302: '引灵泉疗伤，护佑同伴',
  10303: '画符为阵，束缚强敌',
  10304: '画符为阵，束缚强敌',

  // What a player reads while the game is loading, one after another by chance.
  10401: '离线时修行不会停下，上线后记得领取游历收益',
  10402: '每天都有免费招募，别忘了到招贤馆看看',
  10403: '打不过首领？先给主力英雄升级，再换上更好的装备',
  10404: '前排放皮厚的英雄，后排的输出才能安心施法',
  10405: '加入仙盟，与盟友一起修习秘术、讨伐叛军',
  10406: '每日任务在零点刷新，活跃度宝箱别忘了领取',
  10407: '限时活动都在主界面两侧，有红点就去看看',
  10408: '多余的装备可以分解，也可以用来熔炼',
  10409: '竞技场的对手每天都在变强，布阵比战力更重要',
  10410: '聚灵阵里的每道灵诀，都让上阵英雄更强',
  10411: '把喜欢的道友加为好友，修仙路上不孤单',
  10412: '久坐伤身，修行之余也要起来走一走',
} as const satisfies TextData;
