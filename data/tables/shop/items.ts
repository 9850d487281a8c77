/** Money, materials and chests; heroes as the bag shows them. */
import { HeroConst } from '#data/const/HeroConst';
import {
  COIN,
  GREAT_BREAK_STONE,
  GREAT_STAR_STONE,
  JOURNEY_COINS,
  LOOSE_SILVER,
  RECRUIT_TICKET,
} from '#data/const/items';
import { JumpConst } from '#data/const/JumpConst';
import { PackageConst } from '#data/const/PackageConst';
import { SystemConst } from '#data/const/SystemConst';
import { devilRewards } from '../arena/devilComes.ts';
import { palaceItems, palaceRewards } from '../arena/devilPalace.ts';
import { DRAW_TICKET, universeRewards } from '../arena/universe.ts';
import { speedUpItems } from '../build/buildings.ts';
import { formationItems } from '../build/formations.ts';
import { techniqueItems } from '../build/techniques.ts';
import { bossRewards } from '../fuben/bosses.ts';
import { towerRewards } from '../fuben/tower.ts';
import { gardenItems } from '../garden/fishing.ts';
import { beastItems } from '../hero/beasts.ts';
import { equipmentId, gear } from '../hero/gear.ts';
import { godItems } from '../hero/gods.ts';
import { heroes, trueForms } from '../hero/heroes.ts';
import { growthItems } from '../hero/heroGrowth.ts';
import { horcruxItems } from '../hero/horcrux.ts';
import { petItems } from '../hero/pet.ts';
import { relicItems } from '../hero/relics.ts';
import { totemItems } from '../hero/totems.ts';
import { transformItems } from '../hero/transforms.ts';
import { lookItems } from '../main/looks.ts';
import { itemsOf, prop, together } from '../Rows.ts';
import type { ItemRow, TableData } from '../Tables.ts';
import { rebelRewards } from '../union/union.ts';

/**
 * Assembles the item table and the table of rewards. Small builders fix an item's type and bag
 * tab, and rows written here are merged with those that the hero, building, garden and other
 * modules prepare for their own things. Chests tie the two tables together: a chest's useValues
 * name a row of DROP_FIG, which lists what comes out. Worth.ts reads type and quality from the
 * finished ITEM rows to price what has no rate or worth of its own. Everything is built on import,
 * so the modules merged here must not need these tables while they load.
 */
const { ATTR } = HeroConst;
/**
 * Two separate classifications: ITEM_TYPE says what an item is, and BAG_KIND under which tab it
 * lies. They need not agree, as the talisman piece shows, which is a chip by type but lies among
 * the talismans. Pricing in Worth.ts looks at the item type and never at the tab, so moving a
 * thing to another tab leaves its price alone, while changing its type may not.
 */
const { BAG_KIND, ITEM_TYPE } = PackageConst;
/**
 * Places to jump to, not types of items, in spite of the short name. Rows list them under sources,
 * to say where a thing can be got; the types of items are reached through ITEM_TYPE.
 */
const { TYPE } = JumpConst;
/**
 * Needed for the features of the treasure chest 210002, the one row written here that names a
 * feature.
 */
const { FEATURE_ID } = SystemConst;

/**
 * Takes name, quality, icon, text and, if need be, further fields. Choosing this builder has a
 * consequence for pricing: worthOfOne throws for a currency that has neither a rate in PER_JADE
 * nor an entry in WORTH, instead of falling back on its colour. Whoever adds a currency that shops
 * sell or offers contain must therefore give it one of the two. Tickets such as 40251 are built
 * with prop although they stand in for jade.
 */
const currency = itemsOf(ITEM_TYPE.TYPE_CURRENCY, BAG_KIND.TYPE_PROP);
/**
 * Serves ordinary heroes and true forms alike. The hero's own id goes where other rows pass the
 * name of an icon. Both lists are joined before they become rows, so a true form that shared an id
 * with a hero would replace it. The type matters for the price too: Worth.ts values heroes by
 * quality from its own list, 60 jade for quality 5 and 360 for quality 6, rather than tripling
 * with each colour.
 */
const hero = itemsOf(ITEM_TYPE.TYPE_HERO, BAG_KIND.TYPE_HERO);
/**
 * Used here for 390999, which other souls swallow. By its type and purple quality it would be
 * worth 60 jade, but WORTH names it and is asked first, so it counts as 30.
 */
const soul = itemsOf(ITEM_TYPE.TYPE_XIANHUN, BAG_KIND.TYPE_XIANHUN);
/**
 * A piece needs two fields beside its type: subType PIECES, and compose with the result and how
 * many pieces it takes. Thirty of 210003 make one 335002. The treasure map follows the same
 * pattern through prop, ten of 210001 making one 210002, so being composable does not depend on
 * this builder.
 */
const talismanPiece = itemsOf(ITEM_TYPE.TYPE_CHIP, BAG_KIND.TYPE_TALISMAN);

/** So many of them make something whole. */
const PIECES = 52;
/** Gives all of its reward. */
const OPENED = { useKind: 1, usable: 1 } as const;

/** Where materials for equipment are sold. */

/** There are no blue heroes: whoever has such stones from before can sell them. */
const LEFT_OVER = { price: [COIN, 1000] } as const;

/** By the number of the enchantment. */
const enchants = (id: number) => ({ useKind: 30, useValues: [id] });

/**
 * Later keys win: a row written below a spread replaces a merged one with the same id, while a
 * merged row replaces one written above it, without any error from the spread itself. What
 * useValues means depends on useKind. With OPENED it is a DROP_FIG row given whole: purse 200104
 * points to row 2, 60 JOURNEY_COINS, which at a third of a jade each make the 20 that Worth.ts
 * asks for the purse, so change both together. Kind 13 lets the player choose one entry of the
 * row, and kind 30 holds an enchantment's number instead.
 */
export const tables = {
  ITEM: {
    1001: currency('仙玉', 6, 'diamond', '天地灵气凝成的美玉，九霄通用', {
      sources: [TYPE.TOWER, TYPE.ARENA, TYPE.RECHARGE],
    }),
    1002: currency('铜贝', 3, 'coin', '凡间与洞府都用得上的钱币', {
      sources: [TYPE.ENTER_BATTLE, TYPE.DAILY, TYPE.GOLD_CHALLENGE],
    }),
    1003: currency('绑玉', 5, 'jade_coin', '只能自用的仙玉'),
    1004: currency('修为', 4, 'hero_exp', '用于提升英雄等级', { sources: [TYPE.ENTER_BATTLE, TYPE.DAILY] }),
    1005: currency('赏金', 4, 'bounty', '斩妖除魔、护送云舟的酬劳，可在多家商店兑换', {
      sources: [TYPE.ARENA_TOP, TYPE.WORLD_BOSS, TYPE.BOAT],
    }),
    1006: currency('盟贡', 4, 'guild_merit', '为仙盟出力所得，可在仙盟商店兑换', {
      sources: [TYPE.GUILD_BUILD],
    }),
    1007: currency('虎符', 4, 'war_tally', '调兵的信物，上古战场与异界入侵所得', {
      sources: [TYPE.CROSS_BATTLE, TYPE.ALIEN_INVASION],
    }),
    1008: currency('英魂', 5, 'soul', '在背包中遣散英雄所得，可在仙魂商店兑换', { sources: [TYPE.BAG] }),
    1009: currency('声望', 4, 'prestige', '竞技场所得，可在竞技商店兑换', { sources: [TYPE.ARENA] }),
    1010: currency('玄铁', 4, 'iron_bar', '在背包中分解装备所得', { sources: [TYPE.BAG] }),
    1011: currency('灵箭', 4, 'bow', '演武所用的箭支'),
    1012: currency('仙缘', 5, 'fate_rings', '招募英雄所得，可用来结识心仪的英雄', {
      sources: [TYPE.RECRUIT],
    }),
    1013: currency('积分', 4, 'arena_medal', '参加活动所得'),
    1017: currency('星尘', 5, 'star_dust', '分解命星与寻宝所得', { sources: [TYPE.SECRET_FIND] }),
    1018: currency('体力', 3, 'vigour', '在迷雾仙境中行走所需'),
    1019: currency('历练', 4, 'exp', '完成每日任务所得，每份为角色增加本级所需经验的1%'),
    1020: currency('云币', 4, 'cloud_coin', '迷雾仙境中的钱币，可在仙境商店兑换', { sources: [TYPE.FUBEN] }),
    1021: currency('灵液', 4, 'water', '用于升级洞府建筑', { sources: [TYPE.MINE] }),
    1022: currency('灵气', 4, 'wind_essence', '用于修习聚灵阵', { sources: [TYPE.MINE] }),
    1023: currency('精力', 3, 'stamina', '占领灵脉所需，随时间恢复'),
    1024: currency('夺矿令', 5, 'pickaxe', '挑战灵脉占领者所需的令牌'),
    1025: currency('灵石', 4, 'spirit_ore', '占领灵脉所需，随时间恢复'),
    40336: currency('悟道珠', 5, 'orb', '参悟幻境天赋所需，通关章节可得'),
    40337: currency('幻币', 4, 'phantom_coin', '只在幻境中流通的钱币'),
    [LOOSE_SILVER]: currency('碎银', 3, 'loose_silver', '小游戏中所得的银钱，只能在那个游戏里使用'),
    40351: currency('莲灯', 5, 'wish_lamp', '点一盏莲灯，可在幻境中祈得一件奇物，领取赐福可得'),
    40251: prop('观星盘', 5, 'star_dial', '照见命星所在，命星寻宝时可代替仙玉'),
    40253: prop('访剑帖', 5, 'weapon_card', '拜访铸剑师的名帖，神兵寻宝时可代替仙玉'),
    40256: prop('相马经', 5, 'book_mounts', '辨识良驹的古书，坐骑寻宝时可代替仙玉'),
    40257: prop('宝光罗盘', 5, 'treasure_compass', '指针随宝光转动，法宝寻宝时可代替仙玉'),
    40063: currency('日活跃度', 4, 'light_essence', '完成每日任务所得，可提升战令等级'),
    40064: currency('周活跃度', 5, 'honour', '完成每周任务所得，可提升战令等级'),
    40065: currency('月活跃度', 6, 'glory', '完成当期任务所得，可提升战令等级'),
    1031: currency('铜贝', 3, 'coin', '英雄游历所得，关卡越高，所得越多'),
    1032: currency('修为', 4, 'hero_exp', '英雄游历所得，关卡越高，所得越多'),
    1037: currency('争霸令', 5, 'contest_cup', '跨服争霸的信物，可在跨服商店兑换', {
      sources: [TYPE.CROSS_COMPTITION],
    }),
    210238: currency('天晶', 5, 'crystals', '天界流通的晶石，可在仙魂商店兑换', { sources: [TYPE.FLY] }),
    1501: currency('仙盟经验', 4, 'guild_exp', '用于提升仙盟等级'),

    ...Object.fromEntries(
      [...heroes, ...trueForms].map(({ id, name, quality, text }) => [id, hero(name, quality, id, text)]),
    ),

    ...together<ItemRow>(
      growthItems,
      gear,
      lookItems,
      relicItems,
      godItems,
      beastItems,
      petItems,
      horcruxItems,
      totemItems,
      transformItems,
      speedUpItems,
      techniqueItems,
      formationItems,
      palaceItems,
      gardenItems,
    ),

    340001: prop('升星石', 3, 'star_stone', '蓝色英雄升星时可代替同品质英雄', LEFT_OVER),
    340002: prop('上品升星石', 4, 'star_stone', '紫色英雄升星时可代替同品质英雄'),
    340003: prop('仙品升星石', 5, 'star_stone', '橙色英雄升星时可代替同品质英雄'),
    340004: prop('神品升星石', 6, 'star_stone', '红色英雄升星时可代替同品质英雄'),
    350001: prop('突破石', 3, 'break_stone', '蓝色英雄突破时可代替同名英雄', LEFT_OVER),
    350002: prop('上品突破石', 4, 'break_stone_fine', '紫色英雄突破时可代替同名英雄'),
    350003: prop('仙品突破石', 5, 'break_stone_rare', '橙色英雄突破时可代替同名英雄'),
    350004: prop('神品突破石', 6, 'break_stone_rare', '红色英雄突破时可代替同名英雄'),
    350005: prop('混沌突破石', 7, 'break_stone_rare', '金色英雄突破时可代替同名英雄'),

    32000: prop('昆吾砂', 5, 'spirit_sand', '昆吾山中的金砂，用于锻造金色装备', { useValues: [100] }),
    200301: prop('精炼石', 4, 'refine_stone', '用于精炼装备', {
      note: '在英雄的装备中使用',
      sources: [TYPE.DAILY, TYPE.TOWER],
    }),
    200302: prop('天外陨铁', 5, 'iron_bar', '用于装备升星'),
    200303: prop('鎏金砂', 6, 'gold_ore', '用于为金色装备鎏金'),
    200311: prop('攻击宝石', 4, 'gem_red', '镶嵌后提升攻击'),
    200312: prop('生命宝石', 4, 'gem_green', '镶嵌后提升生命'),
    200313: prop('物防宝石', 4, 'gem_yellow', '镶嵌后提升物防'),
    200314: prop('法防宝石', 4, 'gem_blue', '镶嵌后提升法防'),
    200321: prop('鉴定符', 6, 'talisman', '用于鉴定红色以上的装备'),
    200322: prop('拓印卷', 6, 'scroll_sealed', '将阵营之力拓印到装备上'),
    200331: prop('烈焰符', 6, 'talisman_fire', '为鉴定过的装备附上烈焰之力', enchants(1)),
    200332: prop('玄冰符', 6, 'talisman_ice', '为鉴定过的装备附上玄冰之力', enchants(2)),
    200333: prop('惊雷符', 6, 'talisman_thunder', '为鉴定过的装备附上惊雷之力', enchants(3)),
    200334: prop('疾风符', 6, 'talisman_wind', '为鉴定过的装备附上疾风之力', enchants(4)),
    201406: prop('祭炼丹', 4, 'elixir', '用于祭炼法宝'),
    201407: prop('星辉石', 4, 'star_dust', '用于点亮命星'),
    202301: prop('驯兽果', 5, 'fruit', '用于驯养坐骑', {
      attrs: [
        [ATTR.HP, 100],
        [ATTR.DEF_P, 5],
        [ATTR.DEF_M, 5],
      ],
    }),
    202302: prop('养兵露', 5, 'weapon_dew', '用于温养神兵', {
      attrs: [
        [ATTR.ATT_P, 10],
        [ATTR.ATT_M, 10],
        [ATTR.HP, 50],
      ],
    }),
    202311: prop('星纹铁', 4, 'ore', '用于强化神兵'),
    202312: prop('天工锤', 5, 'forge_hammer', '用于精炼神兵'),
    202321: prop('灵兽草', 4, 'herb', '用于提升坐骑等级'),
    202322: prop('腾云丹', 5, 'exp_pill_large', '用于坐骑进阶'),
    390999: soul('魂玉', 4, 'crystal', '可供仙魂吞噬', {
      subType: 3,
      useValues: [200],
    }),
    200101: prop('干粮', 1, 'grain', '行路之人的口粮', { price: [1002, 10] }),
    200102: prop('止血草', 2, 'herb', '山间常见的草药', { price: [1002, 50] }),
    200103: prop('九转玲珑续命还魂金丹', 7, 'elixir', '传说中能起死回生的仙丹，炼成一炉需九九八十一年'),
    200104: prop('铜贝袋', 3, 'purse', '打开后获得英雄游历一小时所得的铜贝', {
      ...OPENED,
      batch: 1,
      useValues: [2],
    }),
    200105: prop('行囊', 4, 'travel_bag', '打开后获得行走江湖所需的物品', { ...OPENED, useValues: [3] }),
    200229: prop('招贤令', 3, 'recruit_token', '可招募一次英雄', {}),
    200230: prop('归来令', 5, 'recruit_token', '可在「英雄归来」中招募一次，累计招募的宝箱中可得'),
    200918: prop('灵液瓶', 4, 'water_flask', '打开后获得500灵液，用于升级洞府建筑', {
      ...OPENED,
      batch: 1,
      useValues: [4],
    }),
    200919: prop('转盘券', 5, 'ticket_wheel', '可转动一次福缘转盘或如意转盘，福缘兑换可得'),
    200920: prop('福缘豆', 5, 'luck_beans', '结缘的豆子，可在福缘兑换中换取物品，单笔充值可得'),
    200906: prop('竞猜券', 4, 'ticket', '用于跨服争霸的竞猜'),
    [DRAW_TICKET]: prop('天机签', 5, 'ticket_heaven', '天界的机缘，一签一缘', { sources: [TYPE.SKY_ORB] }),
    209901: prop('改名卡', 5, 'name_card', '可更改一次名字', { subType: 99, usable: 1 }),
    209902: prop('转职卡', 5, 'fate_card', '可更换一次职业', { subType: 108, usable: 1 }),
    200801: prop('晋升令', 4, 'rise_token', '英雄升级时使用，可提高成功率'),
    210559: prop('洗魂露', 5, 'wash_water', '用于洗练仙魂的词条'),
    210560: prop('寻魂灯', 5, 'soul_lamp', '照亮魂魄来路，寻魂时可代替铜贝'),
    210001: prop('藏宝图', 4, 'map', '集齐十张可拼出一只藏宝匣', {
      subType: PIECES,
      compose: [210002, 10],
    }),
    210002: prop('藏宝匣', 5, 'chest_gold', '以十张藏宝图拼成，可从几件珍宝中选择一件', {
      useKind: 13,
      useValues: [1],
      usable: 1,
      batch: 1,
      features: [FEATURE_ID.SHOP],
    }),
    /** Its tab is that of what it becomes. */
    210003: talismanPiece('照妖镜残片', 5, 'mirror_piece', '集齐30片可炼成照妖镜', {
      subType: PIECES,
      compose: [335002, 30],
    }),
  },

  DROP_FIG: {
    ...bossRewards,
    ...devilRewards,
    ...towerRewards,
    ...rebelRewards,
    ...universeRewards,
    ...palaceRewards,
    /** What the treasure chest offers. */
    1: {
      rewards: [
        [GREAT_STAR_STONE, 1],
        [RECRUIT_TICKET, 2],
        [GREAT_BREAK_STONE, 1],
      ],
    },
    /** What is in a purse, and in a traveller's bag. */
    2: { rewards: [[JOURNEY_COINS, 60]] },
    3: {
      rewards: [
        [200101, 20],
        [200102, 10],
        [equipmentId(3, 1), 1],
        [equipmentId(3, 3), 1],
      ],
    },
    /** What a flask pours out. */
    4: { rewards: [[1021, 500]] },
  },
} satisfies TableData;
