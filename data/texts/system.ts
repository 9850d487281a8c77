/** Newly opened features, settings, help and offline earnings. */
import type { TextData } from './TextData.ts';

/**
 * Words notices, settings, help tabs and offline earnings. Hours and minutes are separate texts
 * with one place each, so a span of both needs two lookups, such as 2小时 and 30分钟.
 */
export const texts = {
  SYSTEM_OPEN: '{1}已开启',
  SETTING_SOUND_OPEN: '音效已开启',
  SETTING_SOUND_CLOSE: '音效已关闭',
  SETTING_IS_SWITCH_ACCOUNT: '确定要切换账号吗？',
  SETTING_INPUT_CODE: '请输入兑换码',
  HELP_TAB_NAME1: '快速提升',
  HELP_TAB_NAME2: '资源获取',
  HELP_TAB_NAME3: '常见问题',
  HELP_REWARD: '奖励',
  HELP_MONEY: '获取铜贝',
  OFFLINE_REVENUE_HOUR: '{1}小时',
  OFFLINE_REVENUE_MIN: '{1}分钟',
  OFFLINE_REVENUE_COST: '消耗{1}仙玉',
  OFFLINE_REVENUE_MONEY: '游历收益：{1}',
  OFFLINE_REVENUE_MONEY_NOT_ENOUGH: '仙玉不足',

  OUT_DATE: '已过期',
} as const satisfies TextData;
