/** The guild. */
import type { TextData } from './TextData.ts';

/**
 * Words guild founding: `{1}` is its price in 仙玉, not a name.
 */
export const texts = {
  UNION_CREATE_XIANYU_CONSUME: '创建仙盟需要{1}仙玉',
  UNION_CREATE_NAME_SENSITIVE_WARNING: '仙盟名称中含有敏感字词',
} as const satisfies TextData;
