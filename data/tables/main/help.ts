/** What the help centre tells: line-ups, ways to grow stronger, where things are found, questions with their answers. */
import { HERO } from '#data/const/heroes';
import { SPIRIT_WATER } from '#data/const/items';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { numbered } from '../Rows.ts';
import type { Row, TableData } from '../Tables.ts';

/**
 * One row for each camp's suggested team. The four below each name five heroes, and a hero may
 * stand in more than one of them, as `HERO.BAIZE` does.
 */
interface LineUpRow extends Row {
  title: string;
  /** With markup. */
  description: string;
  /** Each entry begins with the hero's id. The player's own character joins up to five. */
  heroes: readonly (readonly [hero: number])[];
}

interface AdviceRow extends Row {
  icon: ItemIcon;
  title: string;
  description: string;
  /** Rows of the jump table: where the advice can be followed, and what helps with it. */
  jump: number;
  /**
   * Left out when the advice has a single destination, so whoever reads it must allow for
   * undefined rather than expect an empty list.
   */
  more?: readonly number[];
}

interface ResourceRow extends Row {
  item: number;
  /**
   * Plain text that repeats numbers kept elsewhere: the 30 draws told for item 200229 are also
   * parameter 31 in parameters.ts, and a change there does not reach this sentence.
   */
  description: string;
}

interface QuestionRow extends Row {
  question: string;
  /**
   * May hold markup from `good`, or be plain text.
   */
  answer: string;
}

/**
 * Merges these tables into the shared `Tables` interface; the keys must be spelled exactly as in
 * the `tables` object below.
 */
declare module '../Tables.ts' {
  interface Tables {
    /** Keyed by camp. */
    RECOMMENDED_LINE_UP: LineUpRow;
    CULTIVATION_RECOMMENDATION: AdviceRow;
    WAYOFRESOURCE_PRODUCTION: ResourceRow;
    COMMON_QROBLEM: QuestionRow;
  }
}

/**
 * These numbers serve as row ids as well, because jumps.ts keys the rows of JUMP by their type.
 */
const { TYPE } = JumpConst;

/**
 * Wraps each id in a list of its own, as the row type asks: ids a and b become [[a], [b]]. The
 * order of the arguments is kept.
 */
const lineUp = (title: string, description: string, ...heroes: number[]): LineUpRow => ({
  title,
  description,
  heroes: heroes.map(hero => [hero]),
});

/**
 * The first jump is where the advice is followed, and the rest go to `more`. Hero upstar gets
 * `jump` HERO_UPSTAR and `more` [RECRUIT, SHOP_DIAMOND]; awakening passes one jump, so the spread
 * of `false` adds no key at all.
 */
const advice = (
  icon: ItemIcon,
  title: string,
  description: string,
  jump: JumpType,
  ...more: JumpType[]
): AdviceRow => ({ icon, title, description, jump, ...(more.length > 0 && { more }) });

/**
 * Puts the text in as it is, without escaping, so use it only in fields that are shown with
 * markup.
 */
const good = (text: string) => `<font color="#14703f">${text}</font>`;

/**
 * Line-ups carry explicit keys because those are camps. The other three lists get their keys from
 * `numbered`, so moving or inserting an entry changes the ids of those after it.
 */
export const tables = {
  RECOMMENDED_LINE_UP: {
    1: lineUp(
      '人族快攻队',
      `开局抢攻，适合推进${good('主线关卡')}。石敢守在前排，燕赤霞与红绫趁势收割。`,
      HERO.SHIGAN,
      HERO.YANCHIXIA,
      HERO.HONGLING,
      HERO.QINGHE,
      HERO.BAIZE,
    ),
    2: lineUp(
      '仙族雷霆队',
      `凌霄子的天雷击中全体敌人，玄冥与姑射保全队伍，${good('镇妖塔')}中尤为稳健。`,
      HERO.LINGXIAOZI,
      HERO.XUANMING,
      HERO.GUSHE,
      HERO.YUNXIU,
      HERO.BAIZE,
    ),
    3: lineUp(
      '魔族控制队',
      `魅影与幽璃扰乱后排，九幽伺机而动，是${good('竞技场')}的常胜之选。`,
      HERO.MEIYING,
      HERO.YOULI,
      HERO.JIUYOU,
      HERO.YECHA,
      HERO.CANGWU,
    ),
    4: lineUp(
      '妖族长生队',
      `白泽与苍梧越战越稳，适合回合漫长的${good('世界首领')}。`,
      HERO.BAIZE,
      HERO.CANGWU,
      HERO.LIUQI,
      HERO.QINGHE,
      HERO.GUSHE,
    ),
  },

  CULTIVATION_RECOMMENDATION: numbered([
    advice('hero_exp', '英雄升级', '等级越高属性越强，先提升主力英雄。', TYPE.HERO_2, TYPE.ENTER_BATTLE),
    advice(
      'star_stone',
      '英雄升星',
      '花费少而战力涨得快，有同品质的英雄或升星石时先升星。',
      TYPE.HERO_UPSTAR,
      TYPE.RECRUIT,
      TYPE.SHOP_DIAMOND,
    ),
    advice(
      'sword',
      '装备强化',
      '四件装备齐头并进，铜贝有余时再强化。',
      TYPE.EQUIP_UPGRADE,
      TYPE.TOWER,
      TYPE.SHOP_COIN,
    ),
    advice(
      'break_stone',
      '英雄突破',
      '突破按比例提升全部属性，逢双阶另有加成。',
      TYPE.HERO_ADVANCE,
      TYPE.DAILY,
    ),
    advice('phoenix_soul', '英雄通灵', '红色品质的英雄点亮六条经脉，圆满之后化出真身。', TYPE.HERO_AWAKEN),
    advice(
      'mirror',
      '祭炼法宝',
      '法宝各有妙用，搭配得当便事半功倍。',
      TYPE.HERO_ORNAMENT,
      TYPE.ORNAMENT_FIND,
    ),
    advice('compass', '修炼阵法', '阵法的加成对全队有效。', TYPE.KAOGU),
  ]),

  WAYOFRESOURCE_PRODUCTION: numbered([
    { item: 1002, description: '强化装备、修炼功法都离不开铜贝，英雄游历时也会不断积累。' },
    { item: 1004, description: '用于提升英雄等级，关卡越高得到越多。' },
    { item: 1001, description: '九霄通用的美玉，完成任务与登塔都能获得。' },
    { item: 200229, description: '凭它招募新的英雄，每招募30次必得红色英雄。' },
    { item: SPIRIT_WATER, description: '升级洞府建筑所需，记得每天收取。' },
    { item: 1009, description: '在竞技场切磋所得，可在竞技商店兑换招贤令与突破石。' },
    { item: 1006, description: '为仙盟出力所得，可在仙盟商店兑换。' },
  ]),

  COMMON_QROBLEM: numbered([
    {
      question: '打不过当前关卡怎么办？',
      answer: `先看看${good('快速提升')}里的建议：强化装备、提升主力等级，再调整阵型，让耐打的英雄站在前排。`,
    },
    {
      question: '怎样提升角色等级？',
      answer: `击败${good('关卡首领')}可得经验，点击头像便能看到还差多少。英雄等级以角色等级为限。`,
    },
    {
      question: '离线时还有收益吗？',
      answer: '有。离线期间英雄仍在游历，再次登录即可领取，收益随关卡提高。',
    },
    {
      question: '重复的英雄有什么用？',
      answer: '可以作为升星的材料，也可以遣散换取英魂，在仙魂商店兑换仙魂与英雄觉醒所需的魂魄。',
    },
    {
      question: '怎样加入仙盟？',
      answer: `角色达到15级后，点击主界面下方的${good('仙盟')}，选择合适的仙盟申请即可。`,
    },
    {
      question: '改名与更换职业需要什么？',
      answer: '改名需要改名卡，更换职业需要转职卡。两者在珍宝阁有售，买到后在背包中使用。',
    },
    {
      question: '更换手机后，角色还在吗？',
      answer: '角色保存在服务器上。用同一账号登录，并选择原来的服务器即可。',
    },
  ]),
} satisfies TableData;
