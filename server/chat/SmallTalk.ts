/** What residents say, to everybody and to those who speak to them. */
import { stickerText } from '#game/model/chat/stickers';

/** On the channels, of their own accord. */
const REMARKS = [
  '今天的仙玉又不够用了…',
  '有没有一起打世界首领的？下一场见',
  '终于突破瓶颈了，开心！',
  '竞技场刚被人挤下去，今晚就夺回来',
  '新人求教，英雄先升级还是先突破？',
  '先突破，卡等级了再说',
  '招贤令攒到十张一起用，总觉得运气会好些',
  '刚才十连出了仙品，感谢天道！',
  '又是一把紫色…我和仙品无缘',
  '镇妖塔这一层的首领也太硬了',
  '换个站位试试，前排多放一个肉',
  '早上好各位道友，今天也要勤加修炼',
  '云舟护送的路上又被劫了，是谁！',
  '嘿嘿，路过借几箱灵石',
  '仙盟招人，活跃就行，不看战力',
  '我们盟今晚一起捐献，冲五级',
  '有人卖萌换好友吗，列表空荡荡的',
  '加我加我，每天都在线',
  '这把仙剑的特效太好看了',
  '装备强化先强武器，别问我怎么知道的',
  '别忘了领邮件里的奖励，过期就没了',
  '差点忘了，多谢提醒',
  '洞府的灵液终于攒够升主殿了',
  '游历一晚上，铜贝满得溢出来',
  '有没有夜猫子一起守矿',
  '遗迹探索刚过半就被抢了，气哭',
  '下次记得带上减伤的英雄',
  '听说明天有新活动？',
  '活动商店的头像框一定要换，限时的',
  '青铜剑修在线求大佬带飞',
  '名将试炼的次数大家都用完了吗',
  '用完了，今天还差一个成就',
  '刚升了一大级，属性涨了好多',
  '日常任务做完啦，去喝杯茶',
  '谁抢到刚才那个大红包了？',
  '手慢无，每次都差一步',
  '这个阵容克制法系，大家可以抄作业',
  '求一个中期阵容推荐',
  '两前四后，带一个治疗，稳',
  '世界首领的伤害排名我进前十了！',
  '恭喜恭喜，沾沾喜气',
  '今日宜招募，忌强化',
  '坐骑真的跑得比我心态还快',
  '仙魂要配同系，别乱戴',
  '月色真好，适合闭关',
  '潜水多年，冒个泡',
  '刚认识的道友人真好，送了我一整套攻略',
  '有没有老乡，江南来的',
  '蜀中剑客在此',
  '北境冰原来的路过',
  '今天的签到领了吗',
  '领了，还差两天拿大奖',
  '天梯匹配到同一个人三次，缘分啊',
  '那个人可能就是我，哈哈',
  '打了个盹，醒来已经下一关了',
  '谁能告诉我星辉石哪里来得快',
  '商店每天免费刷新别忘了',
  '这关打了二十次终于过了！！',
  '修仙路漫漫，有你们作伴真好',
  '准备下线了，各位晚些见',
];

/** To somebody who has said something. */
const ANSWERS = [
  '哈哈，说得对',
  '同感同感',
  '道友好！',
  '厉害了，求带',
  '原来如此，学到了',
  '在的在的',
  '我也这么觉得',
  '刚在打首领，才看到',
  '没问题，晚点一起',
  '笑死我了',
  '多谢道友！',
  '加油，马上就突破了',
  '我还差得远呢',
  '改天切磋一下？',
  '嗯嗯，记住了',
  '今天运气如何？',
  '刚好我也在想这个',
  '稳住，我们能赢',
  '等我升两级再来',
  '有道理，我试试看',
];

/** To questions. */
const ADVICE = [
  '先把主力英雄升上去，别分散',
  '输了点「我要变强」，会告诉你缺什么',
  '这个我也不太清楚，问问盟里的大佬',
  '看看商店，有时候会打折',
  '多打日常副本，材料很快就够了',
  '换一下站位可能就过了',
  '攒着，过几天有活动',
  '我是先突破再强化的，感觉还行',
  '竞技场商店里可以换',
  '等级高了自然就懂了，哈哈',
];

/** To somebody who shows something off. */
const PRAISE = ['阵容不错啊！', '看起来好强，求带', '改天来切磋切磋', '学到了，回去照着摆', '佩服佩服'];

/** Ids of stickers that fit nearly everything. */
const STICKERS = [1, 2, 3, 6, 7, 23, 101, 102, 104, 107, 108];
const STICKER_CHANCE = 0.15;

const pick = <Entry>(entries: readonly Entry[]): Entry =>
  entries[Math.floor(entries.length * Math.random())] as Entry;

/** Nobody repeats what was just `heard`. */
export function remark(heard: readonly string[]): string {
  if (Math.random() < STICKER_CHANCE) return stickerText(pick(STICKERS));
  return pick(REMARKS.filter(text => !heard.includes(text)));
}

/** Stickers are answered with stickers, and links with praise. */
export function answerTo(content: string): string {
  if (content.startsWith('#[')) return stickerText(pick(STICKERS));
  if (content.includes('?link ')) return pick(PRAISE);
  return pick(/[?？吗呢]|怎么|哪里|什么/.test(content) ? ADVICE : ANSWERS);
}
