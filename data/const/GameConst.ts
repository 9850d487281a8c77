/** Small lists that features share: quality frames and colours, text colours, names, direct storage keys. */
import { ArtConst } from './ArtConst.ts';
import type { TextKey } from './textKeys.ts';

/** One entry for each quality from 1 to 8; entry 0 holds nothing. */
type ByQuality<T> = readonly [null, T, T, T, T, T, T, T, T];

const frame = (quality: number) => ArtConst.QUALITY_FRAME + quality + ArtConst.IMAGE;

const QUALITY_FRAME: ByQuality<string> = [
  null,
  frame(1),
  frame(2),
  frame(3),
  frame(4),
  frame(5),
  frame(6),
  frame(7),
  frame(7),
];

const QUALITY_COLOR: ByQuality<number> = [
  null,
  0xffffff,
  0x148c4c,
  0x1770c3,
  0xb517c3,
  0xc35c17,
  0xc31717,
  0xf6ff00,
  0xf6ff00,
];

export const GameConst = {
  /** Kept in local storage outside the record of `LocalDataConst`. */
  STORAGE_KEY: {
    USER_ID: 'userId',
    VERSION: 'version',
    SOUND_CLOSE: 'soundClose',
    BATTLE_SPEED: 'battleSpeed',
    NOTICE_TIME: 'noticeTime',
    SHARE_POPUP_TIME: 'sharePopupTime',
    ACT_POPUP_TIPS: 'actPopupTips',
    EQUIP_TY_RESULT: 'equipImprintResult',
  },

  /** Days of the week. */
  NAME_LIST_A: [null, '周一', '周二', '周三', '周四', '周五', '周六', '周日'],
  /** Grades of gear by quality. */
  NAME_LIST_B: [null, '凡品', '良品', '上品', '极品', '仙品', '神品', '圣品', '混沌'],
  /** Grades of heroes by quality. */
  NAME_LIST_C: [null, '凡', '良', '优', '极', '仙', '神', '神'],
  /** Places of the line-up. */
  NAME_LIST_D: [null, '前排左', '前排中', '前排右', '后排左', '后排中', '后排右'],

  QUALITY_FRAME,
  QUALITY_FRAME_B: QUALITY_FRAME,
  QUALITY_FRAME_C: QUALITY_FRAME,
  /** Things of quality 1 show no frame here. */
  QUALITY_FRAME_E: [null, '', ...QUALITY_FRAME.slice(2)] as unknown as ByQuality<string>,

  /** In the corners of frames and below names, so that nobody needs the colours to tell them apart. */
  QUALITY_STUDS: [null, 0, 0, 1, 2, 3, 4, 5, 5] satisfies ByQuality<number>,

  QUALITY_COLOR,
  QUALITY_COLOR_B: QUALITY_COLOR,
  QUALITY_COLOR_C: QUALITY_COLOR,
  /** For light grounds. */
  QUALITY_COLOR_DARK: [
    null,
    0xffffff,
    0x148c4c,
    0x1770c3,
    0x48115c,
    0x8a3a05,
    0x770606,
    0xf6ff00,
    0xf6ff00,
  ] satisfies ByQuality<number>,

  QUALITY_NAME: [null, null, '绿色', '蓝色', '紫色', '橙色', '红色', '金色'],

  TEXT_COLOR: {
    RED: 0xd11e1e,
    ORANGE: 0xe85802,
    YELLOW: 0xe85802,
    GREEN: 0x0c9702,
    BLUE: 0x0289e8,
    PURPLE: 0xa13eb7,
    DEEP_BLUE: 0x32364f,
    KHAKI: 0xa48e69,
    MEDIUM_GRAY: 0x788993,
    DEEP_GRAY: 0xb39977,
    LIGHT_GRAY: 0x959595,
  },
  TEXT_COLOR_B: {
    RED: 0xe0333b,
    ORANGE: 0xf48448,
    YELLOW: 0xf48448,
    GREEN: 0x78b458,
    BLUE: 0x5887dd,
    PURPLE: 0xbe5dd9,
    WHITE: 0xded4d4,
  },

  /** The camps of heroes. */
  TIER_TEXT_KEY: ['', 'HERO_CAMP_REN', 'HERO_CAMP_XIAN', 'HERO_CAMP_MO', 'HERO_CAMP_YAO'] satisfies (
    | TextKey
    | ''
  )[],
  /** Marks of a bracket by place: first, second, third, everybody else. */
  TEXT_KEY_LIST_A: [
    '',
    'ARENA_CROSS_CHAMPION_DES1',
    'ARENA_CROSS_CHAMPION_DES2',
    'ARENA_CROSS_CHAMPION_DES3',
    ...Array<TextKey>(8).fill('ARENA_CROSS_CHAMPION_DES4'),
  ] satisfies (TextKey | '')[],
  /** The four parts of a hero's equipment. */
  TEXT_KEY_LIST_B: [
    '',
    'HERO_EQUIP_WUQI',
    'HERO_EQUIP_XIANGLIAN',
    'HERO_EQUIP_YIFU',
    'HERO_EQUIP_XIEZI',
  ] satisfies (TextKey | '')[],

  /** Begin the names of table columns that differ by quality, from quality 3 to 7. */
  QUALITY_KEY: ['blue', 'purple', 'orange', 'red', 'gold'],

  CURRENCY_NAME: { 1001: '仙玉', 1002: '铜贝', 1003: '绑玉', 1004: '修为', 1005: '赏金' },

  /** Why the server ends a connection, by its reason code. */
  CODE_TIP: [
    null,
    '你的账号已在其他设备登录',
    '服务器正在维护，请稍后再来',
    null,
    '你已被管理员请离游戏，如有疑问请联系客服',
  ],

  REALM: { SHEN_JIE: 1001, YAO_JIE: 1002, MO_JIE: 1003, PLANES: 1004 },
} as const;
