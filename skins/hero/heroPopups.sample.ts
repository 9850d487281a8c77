/*
 * Supplies fixed sample arguments for opening windows about heroes, keyed by window name.
 * `satisfies` checks every entry against the window's own arguments.
 */
import type { WindowArguments } from '#core/GameViewer';

/**
 * Pairs of an id and an amount, shared by the awakening and the return window.
 */
const materials = [
  [1004, 43_190_500],
  [200_802, 2325],
  [200_803, 1375],
  [200_804, 2200],
  [340_003, 12],
  [350_004, 9],
] as const;

/** Two attributes at every twentieth level. */
const bonuses = [20, 40, 60, 80, 100].map(level => ({
  level,
  addition: [
    [1, 10 * level],
    [5, 100 * level],
  ] as const,
}));

/**
 * Each array is spread over the window's parameters in order.
 */
export const args = {
  HERO_INFO_VIEW: [55_006],
  SKILL_DETAIL_VIEW: [550_062],
  SHENGE_TALENT_VIEW: [4, 3],
  HERO_AWARK_SUCCESS: [materials, 55_106],
  RELICS_REPLACE_UI: [
    { id: 361_001, name: '长生', quality: 5, des: '生命提升4%' },
    { id: 361_006, name: '涅槃', quality: 7, des: '全部属性提升4%' },
  ],
  RETURN_DETAIL: ['', '重置后英雄回到初始状态，并返还以下材料：', materials, [[1001, 70]]],
  SET_RATE: [80, 60, 5],
  HERO_USE_ITEM_POP: [200_802, 99],
  ADD_ATTR_LIST: [{ activate: 1, list: bonuses }, '强化至{1}级', '强化加成'],
} satisfies WindowArguments;
