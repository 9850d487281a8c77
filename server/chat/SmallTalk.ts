/**
 * What residents say, to everybody and to those who speak to them. A line stands with the feature that it speaks of, and only
 * those say it who have come that far.
 */
import { SystemConst } from '#data/const/SystemConst';
import { hourOf } from '#data/const/time';
import { stickerText } from '#rules/chat/stickers';
import { hasReached } from '../account/openFeatures.ts';
import type { Role } from '../world/Role.ts';

type FeatureName = keyof typeof SystemConst.FEATURE_ID;
/** `FIGHT` is open to all. Those of `GUILD` are said by members of one. */
type Lines = { readonly [Name in FeatureName]?: readonly string[] };

/** On the channels, of their own accord. */
const REMARKS: Lines = {
  FIGHT: [
    '新人求教，英雄先升级还是先突破？',
    '换个站位试试，前排多放一个肉',
    '下次记得带上减伤的英雄',
    '别忘了领邮件里的奖励，过期就没了',
    '刚升了一级，属性涨了好多',
    '这个阵容克制法系，大家可以抄作业',
    '求一个阵容推荐',
    '潜水半天，冒个泡',
    '刚认识的道友人真好，送了我一整套攻略',
    '有没有老乡，江南来的',
    '蜀中剑客在此',
    '北境冰原来的路过',
    '打了个盹，醒来已经下一关了',
    '这关打了二十次终于过了！',
    '修仙路漫漫，有你们作伴真好',
    '今天的仙玉又不够用了…',
  ],
  HERO_STEP_UP: ['终于突破瓶颈了，开心！', '先突破，卡等级了再说'],
  RECRUIT: ['招贤令攒到十枚，一次用个痛快', '心愿里的那位终于来了！', '又招来一位重复的英雄，正好升星'],
  EQUIP: ['又是一把紫色…我和仙品无缘', '这把仙剑的特效太好看了'],
  EQUIP_STRENGTH: ['装备强化先强武器，别问我怎么知道的'],
  BUILD: ['洞府的灵液终于攒够升主殿了'],
  ACTIVITY: ['听说明天有新活动？', '今天的签到领了吗'],
  DAILY_TASK: ['日常任务做完啦，去喝杯茶'],
  FRIEND: ['有人卖萌换好友吗，列表空荡荡的', '加我加我，每天都在线'],
  TOWER: ['镇妖塔这一层的首领也太硬了'],
  ARENA: ['竞技场刚被人挤下去，今晚就夺回来'],
  GUILD: ['仙盟招人，活跃就行，不看战力', '我们盟今晚一起捐献，早日升级'],
  RED_BAG: ['谁抢到刚才那个大红包了？', '红包手慢无，每次都差一步'],
  OPEN_HERO_6: ['三前三后，带一个治疗，稳'],
  ORE: ['遗迹探索刚过半就被抢了，气哭'],
  WORLD_BOSS: ['有没有一起打世界首领的？下一场见', '世界首领的伤害排名我进前十了！'],
  KILL_HERO: ['名将试炼的次数大家都用完了吗'],
  BOAT: ['云舟护送的路上又被劫了，是谁！'],
  ARENA_TIANTI: ['天梯匹配到同一个人三次，缘分啊'],
  BATTLE_FIELD: ['有没有一起守灵脉的'],
  EQUIP_STAR: ['谁能告诉我天外陨铁哪里来得快'],
  RIDES: ['坐骑真的跑得比我心态还快'],
  SOUL: ['同种仙魂只能戴一个，多的留着吞噬'],
};

/** Hours of the day in which they are said, too. */
const AT_HOURS: readonly (readonly [from: number, to: number, text: string])[] = [
  [6, 10, '早上好各位道友，今天也要勤加修炼'],
  [6, 12, '游历一晚上，铜贝满得溢出来'],
  [21, 24, '准备下线了，各位明天见'],
  [0, 5, '这个时辰还有夜猫子在吗'],
  [20, 24, '月色真好，适合闭关'],
];

/** To somebody who has said something; the first that fits. */
const ANSWERS: readonly (readonly [subject: RegExp, lines: Lines])[] = [
  [/谢谢|多谢|感谢/, { FIGHT: ['客气了', '小事一桩', '道友不必多礼'] }],
  [/恭喜|厉害|佩服/, { FIGHT: ['过奖过奖', '多谢道友！', '哈哈，运气好'] }],
  [
    /早上好|早安|晚上好|中午好|下午好|晚安|你好|您好|大家好|道友好/,
    { FIGHT: ['道友好！', '你好你好', '道友好，幸会幸会'] },
  ],
  [/在吗|在么|在不在|有人吗|有人么/, { FIGHT: ['在的在的', '在，道友请讲', '在呢，刚打完一场'] }],
  [
    /一起|组队|同去|来不来|来吗|约吗|切磋/,
    { FIGHT: ['好啊，算我一个', '没问题，到时候叫我', '这会儿走不开，下次一定'] },
  ],
  [
    /仙盟|盟主|盟里|盟友|捐献|叛军|争霸/,
    {
      FIGHT: ['仙盟里人多热闹，挺好的'],
      GUILD: ['盟里的事，大家一起出力', '每日记得捐献，仙盟升级全靠它', '有空多打叛军，奖励不少'],
    },
  ],
  [
    /[?？吗呢]|怎么|哪里|什么|如何/,
    {
      FIGHT: [
        '先把主力英雄升上去，别分散',
        '输了先看战败后的指点，缺什么补什么',
        '这个我也不太清楚，等别的道友来答吧',
        '换一下站位可能就过了',
        '等级高了自然就懂了，哈哈',
      ],
      HERO_STEP_UP: ['我是先突破再强化的，感觉还行'],
      SHOP: ['看看商店，有时候会打折'],
      PVE_DUP: ['多打日常副本，材料很快就够了'],
    },
  ],
  [
    /./,
    {
      FIGHT: [
        '哈哈，说得对',
        '同感同感',
        '原来如此，学到了',
        '我也这么觉得',
        '笑死我了',
        '加油，马上就突破了',
        '我还差得远呢',
        '嗯嗯，记住了',
        '刚好我也在想这个',
        '有道理，我试试看',
      ],
    },
  ],
];

/** To somebody who shows something off. */
const PRAISE: Lines = { FIGHT: ['阵容不错啊！', '看起来好强，求带', '学到了，回去照着摆', '佩服佩服'] };

/** Ids of stickers that fit nearly everything. */
const STICKERS = [1, 2, 3, 6, 7, 23, 101, 102, 104, 107, 108];
const STICKER_CHANCE = 0.15;

const pick = <Entry>(entries: readonly Entry[]): Entry =>
  entries[Math.floor(entries.length * Math.random())] as Entry;

/** What is true of the speaker. */
const linesOf = (speaker: Role, lines: Lines): string[] =>
  Object.entries(lines).flatMap(([name, texts]) => {
    const isMember = name !== 'GUILD' || speaker.state.fame.guild !== '';
    return isMember && hasReached(speaker, SystemConst.FEATURE_ID[name as FeatureName]) ? texts : [];
  });

/** Nobody repeats what was just `heard`. */
export function remark(speaker: Role, heard: readonly string[]): string {
  if (Math.random() < STICKER_CHANCE) return stickerText(pick(STICKERS));
  const hour = hourOf(speaker.world.clock.now);
  const fitting = AT_HOURS.flatMap(([from, to, text]) => (from <= hour && hour < to ? text : []));
  const lines = [...linesOf(speaker, REMARKS), ...fitting];
  // Whoever knows few has heard all of them sooner or later.
  const latest = heard.slice(-Math.floor(lines.length / 2));
  return pick(lines.filter(text => !latest.includes(text)));
}

/** Stickers are answered with stickers, and links with praise. */
export function answerTo(speaker: Role, content: string): string {
  if (content.startsWith('#[')) return stickerText(pick(STICKERS));
  if (content.includes('?link ')) return pick(linesOf(speaker, PRAISE));
  const [, lines = PRAISE] = ANSWERS.find(([subject]) => subject.test(content)) ?? [];
  return pick(linesOf(speaker, lines));
}
