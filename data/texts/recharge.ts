/** Recharge products and the two month cards. */
import type { TextData } from './TextData.ts';

/**
 * Words the shop for paid products and its cards. CHARGE_DESC1 to CHARGE_DESC3 form one sentence
 * in that order, the third opening with a comma. Places here are all `{1}`, so PlacesOf does not
 * check what fills them.
 */
export const texts = {
  CHARGE_DESC1: '每档首次购买可得',
  CHARGE_DESC2: '双倍仙玉',
  CHARGE_DESC3: '，仅此一次',
  CHARGE_MONEY: '{1}元',
  CHARGE_RESEND: '加赠{1}',
  CHARGE_TIME_LIMIT: '首充双倍',
  CHARGE_FIRST_CHARGE: '首充双倍',
  CHARGE_TIMES: '剩余{1}次',
  CHARGE_COST_NUM: '累计充值{1}元',

  MONTH_CARD_DESC1: '立即获得{1}仙玉',
  MONTH_CARD_DESC2: '每日可领{1}仙玉，当日有效',
  MONTH_CARD_DESC3: '剩余{1}天',
  MONTH_CARD_DESC4: '永久有效',
  MONTH_CARD_DESC5: '游历收益提升{1}%',
  MONTH_CARD_DESC6: '洞府可同时升级两座建筑',
  MONTH_CARD_ITEM_NAME1: '月卡',
  MONTH_CARD_ITEM_NAME2: '终身卡',
  MONTH_CARD_MONEY: '{1}元购买',
  MONTH_CARD_CHARGE: '立即购买',
  MONTH_CARD_GET: '领取',
  MONTH_CARD_GETED: '已领取',
  MONTH_CARD_OFFICE: '特权已生效',
} as const satisfies TextData;
