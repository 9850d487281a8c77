/** Clothes, hair and weapons in which players and residents go about, for men and women of four peoples. */

const PEOPLES = ['human', 'beast', 'immortal', 'demon'] as const;
export type People = (typeof PEOPLES)[number];

/** Men's, then women's; in each row the humble first. Each name is drawn in `art/figures/` under the same name. */
const NAMES = {
  human: [
    '布衣少年 采药郎 负薪樵夫 青衫书生 江湖游侠 走镖客 铁匠师傅 神射手 剑门弟子 白袍枪将 铁甲统领 紫宸剑侯',
    '浣纱女 卖茶娘 采莲女 悬壶医女 绣衣侠女 听雨琴师 红妆刀客 飞燕弓手 剑门师姐 花木将军 舞剑大家 凤仪郡主',
  ],
  beast: [
    '熊耳小子 獠牙力士 灰狐行商 牛角樵夫 鹿角隐士 赤狐刀客 虎头镖师 羽冠斥候 雪豹猎手 金狮武师 青鹿祭司 九尾狐君',
    '花狸丫头 狐家绣娘 鹿铃儿 雀羽舞姬 赤狐女侠 山猫弓手 花鹿医女 白狐琴师 虎纹女将 藤萝精灵 孔雀公主 九尾天狐',
  ],
  immortal: [
    '扫云童子 炼丹道童 竹笛散人 青莲道士 醉月剑仙 鹤发真人 棋道仙翁 执卷星官 御剑仙君 银甲天将 雷部真君 紫微帝君',
    '采露仙童 捧灯仙侍 碧波仙子 流云仙子 百花仙子 素琴仙子 青鸾使者 霜华仙子 织霞仙子 玉衡女将 广寒仙子 瑶台圣女',
  ],
  demon: [
    '独角小卒 赤角力士 提灯鬼差 狂刀魔客 铁面刑官 夜行刺客 血河枪将 骨笛巫师 炎魔战将 阴司判官 黑翼魔君 修罗魔王',
    '小魔女 朱鳞 引魂女 紫角伞娘 暗香刺客 青蛊巫女 血衣舞姬 冥河琴女 炎刃女将 夜翼使者 曼珠夫人 罗刹女王',
  ],
} as const satisfies Record<People, readonly [men: string, women: string]>;

type Words<Text extends string> = Text extends `${infer First} ${infer Rest}` ? First | Words<Rest> : Text;
export type OutfitName<Of extends People> = Words<(typeof NAMES)[Of][number]>;

export interface Outfit {
  /** Also the id of its figure. */
  id: number;
  name: string;
  people: People;
  /** 1 for men, 2 for women. */
  sex: number;
  quality: number;
  /** Of the player who can wear it. */
  level: number;
}

const FIRST = 57_001;
/** From the humblest to the noblest of a row. */
const LEVELS = [5, 10, 16, 22, 30, 38, 46, 55, 65, 80, 100, 120];
const QUALITIES = [3, 3, 3, 3, 4, 4, 4, 5, 5, 6, 6, 7];

export const outfits: readonly Outfit[] = PEOPLES.flatMap((people, p) =>
  NAMES[people].flatMap((names, s) =>
    names.split(' ').map((name, i) => ({
      id: FIRST + 100 * p + 20 * s + i,
      name,
      people,
      sex: s + 1,
      quality: QUALITIES[i] ?? 3,
      level: LEVELS[i] ?? 1,
    })),
  ),
);

/** The third class of the women is the fourth of the men, and the other way round. */
const BY_CLASS: readonly (readonly People[])[] = [
  ['human', 'beast', 'immortal', 'demon'],
  ['human', 'beast', 'demon', 'immortal'],
];

export const peopleOf = ({ sex, camp }: { readonly sex: number; readonly camp: number }): People =>
  BY_CLASS[sex - 1]?.[camp - 1] ?? 'human';
