/** The heroes whom players meet. Bags, line-ups and items know them by these numbers; a new one takes a number that no other has had. */
export const HERO = {
  QINGHE: 53_001,
  SHIGAN: 53_004,
  LIUQI: 53_005,
  YUNXIU: 53_007,
  YANCHIXIA: 54_002,
  YOULI: 54_007,
  BAIZE: 54_010,
  XUANMING: 54_012,
  YECHA: 54_017,
  LINGXIAOZI: 55_005,
  HONGLING: 55_006,
  CANGWU: 55_008,
  MEIYING: 55_011,
  GUSHE: 55_013,
  JIUYOU: 55_019,
  JINWU: 55_021,
} as const;
