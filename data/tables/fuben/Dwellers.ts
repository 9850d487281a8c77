/** Who lives where: clouds, dungeons and towers have monsters of their own. */
import type { SkillIcon } from '../../../art/skillIcons.ts';
import type { Role } from '../hero/heroes.ts';

/**
 * The order of the four parts counts, since `dwellers` takes them apart by position.
 */
type Dweller = readonly [name: string, role: Role, skill: string, icon: SkillIcon];

/** By place. The last one of each leads the others. */
export const HABITATS = {
  青云径: [
    ['衔露鹤', 'healer', '鹤唳清音', 'crane'],
    ['逐云狼', 'fighter', '踏云扑杀', 'wolf'],
    ['拦路石灵', 'guard', '横石拦路', 'boulder'],
    ['云径守将', 'fighter', '穿云一枪', 'thrust'],
  ],
  听雨林: [
    ['听雨树精', 'guard', '盘根', 'roots'],
    ['花斑山豹', 'fighter', '林间突袭', 'claws'],
    ['青藤女妖', 'helper', '缠藤', 'vines'],
    ['百兽林王', 'guard', '百兽之吼', 'tiger'],
  ],
  丹枫谷: [
    ['衔枫雀', 'fighter', '霞羽', 'arrows'],
    ['赤尾灵狐', 'helper', '狐影迷踪', 'fox'],
    ['枫叶老妖', 'healer', '落叶归根', 'petals'],
    ['烧云羽姬', 'fighter', '火烧云', 'phoenix'],
  ],
  寒烟渡: [
    ['渡口寒鸦', 'fighter', '寒鸦啄目', 'shadow'],
    ['冰魄', 'helper', '凝冰', 'frost'],
    ['摆渡鬼翁', 'healer', '渡魂', 'soul_fire'],
    ['寒江水王', 'guard', '冰封江面', 'ice_cage'],
  ],
  流火原: [
    ['火羽鸦', 'fighter', '火羽齐飞', 'fire_ball'],
    ['熔岩石怪', 'guard', '熔岩重拳', 'eruption'],
    ['流火精魄', 'helper', '燎原', 'fire_wave'],
    ['焰须老魔', 'fighter', '焚野', 'fire_ring'],
  ],
  镜月湖: [
    ['捧珠蚌女', 'healer', '明珠润泽', 'purify'],
    ['镜湖青蛟', 'fighter', '翻江', 'whirlpool'],
    ['睡莲花妖', 'helper', '莲香入梦', 'sleep'],
    ['月湖龙女', 'fighter', '月下潮生', 'wave'],
  ],
  断魂崖: [
    ['断崖蝠妖', 'fighter', '吸血', 'drain'],
    ['无归游魂', 'helper', '摄魄', 'ghosts'],
    ['守崖狼卒', 'guard', '死守', 'taunt'],
    ['断魂鬼将', 'fighter', '断魂刀', 'cleave'],
  ],
  星陨台: [
    ['陨星石魔', 'guard', '陨石', 'meteor'],
    ['逐星鹿', 'healer', '星辉', 'halo'],
    ['追星精怪', 'fighter', '流星疾走', 'dash'],
    ['摇光星君', 'helper', '七星连珠', 'formation'],
  ],
  无涯海: [
    ['负甲龟丞', 'guard', '玄甲', 'tortoise'],
    ['巡海夜叉', 'fighter', '分水叉', 'thrust'],
    ['怒涛蛟', 'fighter', '怒涛', 'dragon'],
    ['无涯龙王', 'guard', '龙王之怒', 'dragon_roar'],
  ],
  九霄殿: [
    ['金甲天兵', 'guard', '天兵结阵', 'armour'],
    ['衔诏青鸟', 'healer', '天诏', 'bless'],
    ['镇殿金狮', 'fighter', '狮吼', 'rage'],
    ['九霄天王', 'fighter', '九霄神雷', 'thunder_storm'],
  ],
  悟道石窟: [
    ['面壁石俑', 'guard', '石拳', 'fists'],
    ['听经老猿', 'helper', '棒喝', 'enlighten'],
    ['石窟守者', 'guard', '铜皮铁骨', 'golden_bell'],
  ],
  聚宝秘库: [
    ['持斧山贼', 'fighter', '劈山斧', 'smash'],
    ['盗宝狐贼', 'helper', '顺手牵羊', 'assassinate'],
    ['秘库大当家', 'fighter', '开山刀', 'slash'],
  ],
  流光矿洞: [
    ['晶石怪', 'guard', '晶甲', 'reflect'],
    ['矿洞蝠', 'fighter', '黑暗俯冲', 'shadow'],
    ['流光矿母', 'helper', '流光乱舞', 'moon'],
  ],
  青丘狐国: [
    ['摇铃狐童', 'helper', '摇铃惑心', 'charm'],
    ['执扇狐娘', 'healer', '狐香', 'petals'],
    ['斗笠狐侠', 'fighter', '狐影剑', 'fox'],
    ['青丘狐后', 'helper', '倾国', 'sleep'],
  ],
  巨野泽: [
    ['披甲泥鳄', 'guard', '死亡翻滚', 'bite'],
    ['采菱水妖', 'healer', '菱歌', 'rain'],
    ['芦荡鹭妖', 'fighter', '长喙如枪', 'crane'],
    ['巨野蛟母', 'helper', '泽中大雾', 'poison'],
  ],
  铁索关: [
    ['执戟残兵', 'fighter', '残阵冲锋', 'thrust'],
    ['铁索力士', 'guard', '断索', 'quake'],
    ['关楼弓手', 'fighter', '居高临下', 'arrow_rain'],
    ['铁关守将', 'guard', '一夫当关', 'rock_wall'],
  ],
  残钟岭: [
    ['残钟石灵', 'guard', '残钟余响', 'golden_bell'],
    ['戴笠药翁', 'healer', '施药', 'bless'],
    ['独行棍师', 'fighter', '乱棍', 'smash'],
    ['惑音老魔', 'helper', '惑心曲', 'curse'],
  ],
  太虚幻境: [
    ['沙漏石灵', 'guard', '流沙', 'boulder'],
    ['逐光蝶妖', 'healer', '蝶梦', 'purify'],
    ['裂空剑影', 'fighter', '裂空', 'flying_sword'],
    ['太虚道主', 'helper', '颠倒乾坤', 'yin_yang'],
  ],
  封神战场: [
    ['阵前盾卒', 'guard', '盾墙', 'shield'],
    ['擂鼓神将', 'helper', '战鼓', 'rally'],
    ['云中女射', 'fighter', '落星箭', 'arrow_shot'],
    ['封神主帅', 'fighter', '号令三军', 'blade_storm'],
  ],
  镇妖塔: [
    ['镇塔石狮', 'guard', '石狮怒吼', 'taunt'],
    ['符纸傀儡', 'healer', '借符还魂', 'talisman'],
    ['囚塔蛇姬', 'fighter', '蛇吻', 'poison_bite'],
    ['千年塔妖', 'fighter', '破封', 'ghosts'],
  ],
} as const satisfies Record<string, readonly Dweller[]>;

/**
 * The literal keys, so a misspelt place is an error when compiling and not an empty list later.
 */
export type Habitat = keyof typeof HABITATS;
/**
 * A union of the literal names, which exists only because `HABITATS` is declared `as const`;
 * without that it would be plain `string`.
 */
export type DwellerName = (typeof HABITATS)[Habitat][number][0];

/**
 * The first dweller's id; the others follow one by one across all places. The 77 of them end at
 * 61,177 and their leaders run from 61,201 to 61,277. More than 100 dwellers would make the two
 * ranges overlap.
 */
const FIRST = 61_101;
/** Between a monster and the same one as a leader. */
const AS_LEADER = 100;

/**
 * Keeps the order in which the places are written above. Both the ids of the monsters and the
 * numbers of the bands are counted from it, so new places belong at the end.
 */
const habitats = Object.entries<readonly Dweller[]>(HABITATS);

/**
 * The index runs on over the flattened list and does not start again at each place: the first of
 * 听雨林 has i = 4, hence id 61,105 and 61,205 as a leader. Adding or removing one in the middle
 * shifts the ids of all after it. The cast restores the literal names, which the wider type of
 * `habitats` has turned into `string`.
 */
export const dwellers = habitats
  .flatMap(([habitat, list]) => list.map(dweller => ({ habitat, dweller })))
  .map(({ habitat, dweller: [name, role, skill, icon] }, i) => ({
    id: FIRST + i,
    leader: FIRST + i + AS_LEADER,
    habitat,
    name: name as DwellerName,
    role,
    skill,
    icon,
  }));

/**
 * Keeps the written order, so the last entry is still the one that leads the others.
 */
export const dwellersOf = (habitat: Habitat) => dwellers.filter(one => one.habitat === habitat);

/**
 * Each place has a hundred numbers and each leader ten of them, so the leader's position and the
 * count of followers must both stay below 10, or bands collide. For 悟道石窟, the eleventh place, its
 * third dweller with two followers gives 30,000 + 1000 + 20 + 2 = 31,022.
 */
const FIRST_BAND = 30_000;

/** The row of the monster group in which one of the place, counted from 0, leads so many of its neighbours. */
export const bandId = (habitat: Habitat, leader: number, followers: number): number =>
  FIRST_BAND + 100 * habitats.findIndex(([name]) => name === habitat) + 10 * leader + followers;
