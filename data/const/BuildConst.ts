/** The buildings of the home base; the eight resource buildings stand in a row. */
import type { ValueOf } from './ValueOf.ts';

export const BuildConst = {
  BUILD_KIND: {
    NONE: 0,
    MAIN: 1,
    ACADEMY: 2,
    TECHNOLOGY: 3,
    ARCHAEOLOGY: 4,
    HIRE: 5,
    RES_1: 6,
    RES_2: 7,
    RES_3: 8,
    RES_4: 9,
    RES_5: 10,
    RES_6: 11,
    RES_7: 12,
    RES_8: 13,
    WORKSHOP: 14,
    MOUNT: 15,
    SHOP: 16,
    RECRUIT: 17,
    WORLD_WAR: 18,
    RANK: 19,
    PET: 20,
  },
} as const;

export type BuildKind = ValueOf<typeof BuildConst.BUILD_KIND>;
