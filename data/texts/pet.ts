/** The spirit pet, and the places of its garden: altar, fountain, guardian, tree. */
import type { TextData } from './TextData.ts';

export const texts = {
  MAID_RULE: '灵宠居说明',
  MAID_STEPUP: '升星',
  MIAD_STEPUP2: '升星成功',
  MAID_REFINE: '强化',
  MAID_REFINE1: '强化成功',
  MAID_UPTO: '提升至{1}级',
  MAID_MAXLEVEL: '已达最高等级',
  MAID_TIANFU: '星耀加成',
  MAID_STEP1: '一阶',
  MAID_STEP2: '二阶',
  MAID_STEP3: '三阶',
  MAID_STEP4: '四阶',
  MAID_STEP5: '五阶',
  MAID_STEP6: '六阶',

  // what lies in the grass
  MAID_INTER_TIP1: '今日可拾取',
  MAID_INTER_TIP2: '灵宠寻得了一件宝物',

  // the fountains
  MAID_REBATE_TIP1: '泉水还将涌流',
  MAID_REBATE_TIP2: '今日的泉礼已领取',
  MAID_REBATE_TIP3: '投入灵珠，泉水便会涌流',
  MAID_MAX_DAY: '泉水充盈，无需再投入灵珠',

  // the guardian
  MAID_LINLI: '灵力',
  MAID_LINLI_TIP: '灵力不足',
  MAID_CHULI: '前往',
  MAID_TASK_POWER: '灵力：{power}/{needed}',
  MAID_TIP: '灵力不足，可购买灵力',
  MAID_BUY: '购买灵力',
  MAID_BUG_GET: '可获得灵力',
  MAID_BUY_TIP1: '今日购买次数已用完',

  // the tree
  MAID_GIFT: '照料',
  MAID_GIFT_ITEM1: '浇灌',
  MAID_GIFT_ITEM2: '修枝',
  MAID_GIFT_ITEM3: '祈愿',
  MAID_GIFT_TIP1: '今日还可照料灵树',
  MAID_TEASECOUNT: '剩余照料次数：{1}',
  MAID_COOLDOWN: '{1}后可再次照料',
  MAID_TEASE_TIP1: '今日照料次数已用完',

  // the places of the garden
  MAID_WENDAO: '灵宠居',
  MAID_WENDAO_ITEM1: '灵树',
  MAID_WENDAO_ITEM2: '灵泉',
  MAID_WENDAO_ITEM3: '灵坛',
  MAID_WENDAO_ITEM4: '守护',
  MAID_WENDAO_TEXT1: '照料灵树，收获灵果',
  MAID_WENDAO_TEXT2: '投入灵珠，日日有礼',
  MAID_WENDAO_TEXT3: '供奉灵物，强化灵饰',
  MAID_WENDAO_TEXT4: '消耗灵力，完成委托',
} as const satisfies TextData;
