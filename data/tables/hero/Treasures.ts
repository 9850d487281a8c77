/** The treasures that heroes wear beside their equipment: every one of them, with its look. */
import type { ItemIcon } from '../../../art/itemIcons.ts';
import { range } from '../Rows.ts';

export type TreasureKind = 'artifact' | 'mount' | 'fateStar' | 'talisman' | 'soul';

export interface Treasure {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  readonly icon: ItemIcon;
  readonly description: string;
  /** Nobody wears two fate stars, talismans or souls of one type. */
  readonly type: number;
}

type Line = readonly [
  id: number,
  name: string,
  quality: number,
  icon: ItemIcon,
  description: string,
  type?: number,
];

const treasures = (lines: readonly Line[]): readonly Treasure[] =>
  lines
    .map(([id, name, quality, icon, description, type = 1]) => ({
      id,
      name,
      quality,
      icon,
      description,
      type,
    }))
    .sort((a, b) => a.quality - b.quality || a.type - b.type);

/** By type, from 1: each star shines in three qualities, the first of which has the star's plain name. */
const STARS = [
  [330001, '天枢', 4, 'star_pole', '北斗第一星'],
  [330002, '天璇', 5, 'star_whirl', '北斗第二星'],
  [330003, '天玑', 5, 'star_heap', '北斗第三星'],
  [330004, '天权', 6, 'star_gem', '北斗第四星'],
  [330005, '玉衡', 6, 'star_fall', '北斗第五星'],
  [330006, '开阳', 7, 'star_beam', '北斗第六星'],
] as const;
const SHINING: Readonly<Record<number, string>> = { 5: '微光', 6: '明辉', 7: '极曜' };
/** Ids of the further qualities of one star lie so far from each other. */
const NEXT_QUALITY = 10;

const fateStars = STARS.flatMap(([id, name, ownQuality, icon, description]): Line[] => {
  const others = range(5, 7).filter(quality => quality !== ownQuality);
  const type = id - 330_000;
  return [
    [id, name, ownQuality, icon, description, type],
    ...others
      .slice(-2)
      .map(
        (quality, n): Line => [
          id + NEXT_QUALITY * (n + 1),
          `${name}·${SHINING[quality]}`,
          quality,
          icon,
          description,
          type,
        ],
      ),
  ];
});

/** Of each kind, from the plainest to the best. */
export const TREASURES: Readonly<Record<TreasureKind, readonly Treasure[]>> = {
  artifact: treasures([
    [310001, '裂空戟', 5, 'halberd', '戟锋所指，长空为之裂开'],
    [310002, '焚天叉', 6, 'sword_fire', '取地火炼成，挥动时烈焰焚天'],
    [310003, '秋水剑', 7, 'sword_jade', '剑身如水，照见生死'],
  ]),
  mount: treasures([
    [320001, '踏雪驹', 5, 'horse', '日行千里，踏雪无痕'],
    [320002, '衔烛狐', 6, 'fox', '所过之处，草木皆暖'],
    [320003, '凌云鹤', 7, 'crane', '乘风而上，一日九霄'],
  ]),
  fateStar: treasures(fateStars),
  talisman: treasures([
    [335001, '引魂铃', 4, 'bell', '铃声一响，魂魄归位', 1],
    [335011, '夜行铃', 6, 'bell', '铃声沉沉，夜路无鬼敢拦', 1],
    [335021, '三清铃', 7, 'bell', '道门法铃，三声而鬼神退', 1],
    [335002, '照妖镜', 5, 'mirror', '照出万物的本相', 2],
    [335012, '玄光镜', 6, 'mirror', '镜中可见千里之外', 2],
    [335022, '轮回镜', 7, 'mirror', '一照前世，再照来生', 2],
    [335013, '伏魔印', 5, 'seal', '印文一落，邪魔伏首', 3],
    [335003, '翻天印', 6, 'seal', '落下时有山岳之重', 3],
    [335023, '定鼎印', 7, 'seal', '上古传国之印，镇守气运', 3],
    [335014, '七宝塔', 5, 'pagoda', '七层宝光，护持其主', 4],
    [335024, '雷峰塔', 6, 'pagoda', '塔下压着一段旧缘', 4],
    [335004, '玲珑塔', 7, 'pagoda', '塔中自有一方天地', 4],
  ]),
  soul: treasures([
    [345003, '玉兔魂', 2, 'rabbit_soul', '轻灵跳脱，初开灵智', 1],
    [345004, '黄雀魂', 2, 'sparrow_soul', '羽翼虽小，志在云霄', 2],
    [345005, '白鹿魂', 2, 'deer_soul', '行于林间，不染尘埃', 3],
    [345006, '苍狼魂', 3, 'wolf_soul', '月下长啸，百兽避让', 4],
    [345007, '雪狐魂', 3, 'fox_soul', '九尾未成，已通人心', 5],
    [345008, '猎鹰魂', 3, 'eagle_soul', '目光所及，无处可藏', 6],
    [345009, '猛虎魂', 4, 'tiger_soul', '一声长吟，山风骤起', 7],
    [345010, '巨熊魂', 4, 'bear_soul', '力能撼山，心如磐石', 8],
    [345011, '灵蛇魂', 4, 'snake_soul', '蛰伏经年，一击必中', 9],
    [345012, '玄龟魂', 5, 'turtle_soul', '背负河图，寿与天齐', 10],
    [345013, '麒麟魂', 5, 'unicorn_soul', '仁兽之灵，所至祥瑞', 11],
    [345014, '鲲魂', 5, 'whale_soul', '北冥有鱼，其大无涯', 12],
    [345001, '龙魂', 6, 'dragon_soul', '真龙残魂，蕴含无尽战意', 13],
    [345002, '凤魂', 6, 'phoenix_soul', '涅槃之火凝成的仙魂', 14],
    [345015, '鹏魂', 6, 'roc_soul', '扶摇直上，九万里风', 15],
  ]),
};

// ---- the first ones

/** Stages of the campaign at which heroes get places for them (`features.ts`). */
const FIRST_STAGES: Readonly<Record<TreasureKind, number>> = {
  talisman: 62,
  fateStar: 86,
  artifact: 94,
  mount: 100,
  soul: 112,
};
/** From one to the next. */
const STAGES_BETWEEN = 2;
/** So many slots are filled along the way, for so many heroes. */
const MOST = 6;
const HEROES = 3;

/** The plainest of each type, for one hero after the other. */
function firstOf(kind: TreasureKind): readonly Treasure[] {
  const all = TREASURES[kind];
  const plainest = all.filter(({ type }, i) => all.findIndex(other => other.type === type) === i);
  return Array<readonly Treasure[]>(HEROES).fill(plainest.slice(0, MOST)).flat();
}

/** What lies at the way to a stage, by id. */
export const treasuresAt = (stage: number): number[] =>
  (Object.keys(FIRST_STAGES) as TreasureKind[]).flatMap(kind => {
    const number = (stage - FIRST_STAGES[kind]) / STAGES_BETWEEN;
    return firstOf(kind)[number]?.id ?? [];
  });
