/** The builds and hosts for which the client is packaged. */
import type { ValueOf } from '#data/const/ValueOf';

const PLATFORM = {
  DEBUG: 'debug',
  WEB: 'web',
  ANDROID: 'android',
  IOS1: 'ios1',
  IOS2: 'ios2',
  BR: 'br',
  BRIOS: 'br_ios',
  BRIOS2: 'br_ios2',
  WX: 'wx',
  WXIOS: 'wx_ios',
  WXBRAPK: 'wx_br_apk',
  BR_QM: 'br_qm',
  BR_APK_2: 'br_apk2',
  WX_PELT: 'wx_pelt',
  WX_PELT_IOS: 'wx_pelt_ios',
  WX_DORN: 'wx_dorn',
  WX_DORN_IOS: 'wx_dorn_ios',
  QUICK_BR: 'quick_br',
  QUICK_BR_APK: 'quick_br_apk',
  WX_VLMA: 'wx_vlma',
  WX_VLMA_IOS: 'wx_vlma_ios',
  DY_BR: 'dy_br',
  DY_BR_IOS: 'dy_br_ios',
  DY_BR_APK: 'dy_br_apk',
  KS_BR: 'ks_br',
  KS_BR_IOS: 'ks_br_ios',
  CHANNEL_A_APK: 'channel_a_apk',
  CHANNEL_B_IOS: 'channel_b_ios',
  WX_CHANNEL_B: 'wx_channel_b',
  WX_CHANNEL_B_IOS: 'wx_channel_b_ios',
  CHANNEL_C_IOS: 'channel_c_ios',
  WX_CHANNEL_D: 'wx_channel_d',
  WX_CHANNEL_D_IOS: 'wx_channel_d_ios',
} as const;

export type PlatformName = ValueOf<typeof PLATFORM>;

export const PlatformConst = {
  /** As host pages write them into the settings. */
  PLATFORM,

  /** The id that the login request carries. */
  PF_IDS: {
    [PLATFORM.DEBUG]: 1,
    [PLATFORM.WEB]: '2',
    [PLATFORM.ANDROID]: '3',
    // Both app-store builds log in as one platform.
    [PLATFORM.IOS1]: '4',
    [PLATFORM.IOS2]: '4',
    [PLATFORM.BR]: '5',
    [PLATFORM.BRIOS]: '6',
    [PLATFORM.BRIOS2]: '7',
    [PLATFORM.WX]: '8',
    [PLATFORM.WXIOS]: '9',
    [PLATFORM.WXBRAPK]: '10',
    [PLATFORM.BR_QM]: '11',
    [PLATFORM.BR_APK_2]: '12',
    [PLATFORM.WX_PELT]: '13',
    [PLATFORM.WX_PELT_IOS]: '14',
    [PLATFORM.WX_DORN]: '15',
    [PLATFORM.WX_DORN_IOS]: '16',
    [PLATFORM.QUICK_BR]: '17',
    [PLATFORM.QUICK_BR_APK]: '18',
    [PLATFORM.WX_VLMA]: '19',
    [PLATFORM.WX_VLMA_IOS]: '20',
    [PLATFORM.DY_BR]: '21',
    [PLATFORM.DY_BR_IOS]: '22',
    [PLATFORM.DY_BR_APK]: '23',
    [PLATFORM.KS_BR]: '24',
    [PLATFORM.KS_BR_IOS]: '25',
    [PLATFORM.CHANNEL_A_APK]: '26',
    [PLATFORM.CHANNEL_B_IOS]: '27',
    [PLATFORM.WX_CHANNEL_B]: '28',
    [PLATFORM.WX_CHANNEL_B_IOS]: '29',
    [PLATFORM.CHANNEL_C_IOS]: '30',
    [PLATFORM.WX_CHANNEL_D]: '31',
    [PLATFORM.WX_CHANNEL_D_IOS]: '32',
  } satisfies Record<PlatformName, string | number>,

  /** Taken when the settings name no platform; only here does their debug switch count. */
  DEFAULT: PLATFORM.DEBUG,

  /** Hosts that run the client as a mini game; group A runs it so too. */
  MINI_GAME_HOSTS: [
    PLATFORM.WX,
    PLATFORM.WXIOS,
    PLATFORM.WX_PELT,
    PLATFORM.WX_PELT_IOS,
    PLATFORM.WX_DORN,
    PLATFORM.WX_DORN_IOS,
    PLATFORM.WX_VLMA,
    PLATFORM.WX_VLMA_IOS,
    PLATFORM.WX_CHANNEL_B,
    PLATFORM.WX_CHANNEL_B_IOS,
    PLATFORM.WX_CHANNEL_D,
    PLATFORM.WX_CHANNEL_D_IOS,
  ] as readonly string[],
  HOST_GROUP_A: [PLATFORM.KS_BR, PLATFORM.KS_BR_IOS] as readonly string[],
  /** Hosts that are reached through the second host object. */
  HOST_GROUP_B: [PLATFORM.DY_BR, PLATFORM.DY_BR_IOS] as readonly string[],

  /** An app whose page tells its own top inset and in which the client shows the agreements itself. */
  IN_APP_PAGE: PLATFORM.BR_APK_2,
} as const;
