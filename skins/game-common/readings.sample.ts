/*
 * Sample arguments for the two reading windows: rules as one string, tips as styled runs.
 */
import type { WindowArguments } from '#core/GameViewer';

/**
 * The last rule carries font markup, to show a colour within a line.
 */
const rules = [
  '每日可进入秘境三次，次日零点重置次数',
  '首次通关每一层都有额外奖励，之后可一键扫荡',
  '上阵英雄在秘境中的生命不会恢复，请妥善安排阵容',
  '通关记录每周日结算，前一百名可获得<font color="#a34a0e">仙品宝箱</font>',
].join('|');

/**
 * Line breaks stand inside the runs.
 */
const tips = [
  { text: '佩戴 5 枚 10 级仙魂  ' },
  { text: '(3/5)\n', style: { textColor: 0xd41501 } },
  { text: '生命 +12,000   攻击 +960\n' },
  { text: '佩戴 3 枚 20 级仙魂  ' },
  { text: '(3/3)\n', style: { textColor: 0x3aa148 } },
  { text: '生命 +36,000   攻击 +2,880   速度 +20' },
];

export const args = {
  RULE_UI: [rules, '秘境规则', '每日秘境'],
  TIPS_UI: ['仙魂共鸣', tips],
} satisfies WindowArguments;
