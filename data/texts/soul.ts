/** The souls that heroes wear. */
import type { TextData } from './TextData.ts';

/**
 * Words the wearing, devouring and drawing of souls. SOUL_SUIT names its two places, so PlacesOf
 * demands both `count` and `level`; SOUL_COLOR_TEXT1 wraps its place in font markup, which plain
 * labels would show as it stands.
 */
export const texts = {
  SOUL_COLOR_TEXT1: '<font color="#3aa148">{1}</font>',
  SOUL_DRAW_GET_TIP: '获得了{1}',
  SOUL_RULE: '仙魂说明',
  SOUL_DEVOUR: '请先选择要吞噬的仙魂',
  SOUL_DEVOUR_MAX: '已达最高等级，无需吞噬',
  SOUL_DEVOUR_SUCCED: '吞噬成功',
  SOUL_LEVEL_ONE: '1级',
  SOUL_LEVEL: '等级：{1}',
  SOUL_FAN: '凡魂',
  SOUL_HUANG: '黄魂',
  SOUL_XUAN: '玄魂',
  SOUL_DI: '地魂',
  SOUL_TIAN: '天魂',
  SOUL_LOCK: '突破{1}阶解锁',
  SOUL_NOT_EQUIP: '未佩戴',
  SOUL_NOT_LOCK: '这个槽位尚未开放',
  SOUL_REFINE: '已洗练：',
  HAVE: '拥有：',
  SOUL_REFINE_COST: '消耗：',
  SOUL_SUIT: '{count}个仙魂达到{level}级',
} as const satisfies TextData;
