/** The home base: its buildings, and the work and the heroes in them. */
import type { Descriptions, Fields } from '../Messages.ts';
import { formation, lineupHero, wornGear } from '../Records.ts';

/** Times are seconds of the server's clock, 0 for none. */
export const building = {
  /** One of `BuildConst`. */
  type: 'uint8',
  level: 'int32',
  /** Of a mine: since when its output counts. */
  outputTime: 'int32',
  /** When the next level is reached. */
  endTime: 'int32',
  /** Of a mine: 1 while it produces, 2 once there is something to fetch. */
  state: 'uint8',
} as const satisfies Fields;

/** `type` is that of its group, 1 to 6. */
export const technique = { itemId: 'int32', level: 'int32', count: 'int32' } as const satisfies Fields;

export const workshop = {
  /** 1 or 2. */
  type: 'uint8',
  /** 1 for a short term, 2 for a long one. */
  termKind: 'uint8',
  level: 'int32',
  exp: 'int32',
  termEndTime: 'int32',
} as const satisfies Fields;

const spiritStep = { type: 'uint8', level: 'int32' } as const satisfies Fields;
const building_id = 'uint8';
const technique_id = { type: 'uint8', item_tid: 'int32' } as const satisfies Fields;
const place = { id: 'int64', pos: 'uint8' } as const satisfies Fields;
const result = { state: 'uint8' } as const satisfies Fields;
const entries = [{ entryId: 'int32', value: 'int32' }] as const;

export const house = {
  // buildings
  CS_DONGFU_REQUEST: {},
  SC_BUILD_LIST_DATA: { buildings: [building] },
  SC_BUILD_UPDATE_LISTDATA: { buildings: [building] },
  CS_BUILD_LVLUP: { build_id: building_id },
  CS_BUILD_REAP: { build_id: building_id },
  /** Items that shorten the work, and how many of each. */
  CS_REDUCE_BUILDCD_REQUEST: { buildId: building_id, itemTid: ['int32'], itemNum: ['int32'] },

  // techniques
  CS_GONGFA_REQUEST: {},
  SC_DONGFU_DATA: { groups: [{ type: 'uint8', list: [technique] }] },
  CS_GONGFA_UPSTEP_REQUEST: technique_id,
  CS_GONGFA_TUPO_REQUEST: technique_id,
  SC_GONGFA_UPSTEP: { type: 'uint8', itemId: 'int32', level: 'int32' },

  // spirit gathering
  CS_JULINGCHI_STEPINFO_REQUEST: {},
  SC_JULINGCHI_STEP_LISTDATA: { steps: [spiritStep] },
  CS_JULINGCHI_UPSTEP_REQUEST: { type: 'uint8' },
  SC_JULINGCHI_UPSTEP: spiritStep,

  // formations
  SC_FORMATION_DATA: { activeId: 'int32', items: [formation] },
  SC_FORMATION_UPDATE: { items: [formation] },
  CS_FORMATION_LEVEL_UP: { id: 'int32' },
  CS_FORMATION_USE: { id: 'int32' },

  // garrison
  /** Asks for the whole home base, and so for the heroes in the garrison. */
  CS_ZHAN_ZHEN_REQUEST: {},
  SC_ZHANZHEN_HEROLIST_DATA: {
    heroes: [{ ...place, heroes: [lineupHero], artifacts: [wornGear], mounts: [wornGear] }],
  },
  CS_HERO_SHANG_ZHEN: place,
  CS_HERO_XIAZHEN: place,
  /** `type`: 1 star, 2 break, 3 level, 5 awakening, 6 the awakening begins anew. `costId` is the hero that is used up. */
  CS_HERO_SHANGZHENG_UPLEVEL_REQUEST: { ...place, costId: 'int64', type: 'uint8' },
  CS_HERO_SHANGZHENG_WAKE_RESTORE_PREVIEW: place,
  CS_HERO_SHANGZHENG_ARTIFACT_REQUEST: {
    id: 'int64',
    heroPos: 'uint8',
    artifactId: 'int64',
    artifactPos: 'int32',
    type: 'uint8',
  },
  CS_HERO_SHANGZHENG_MOUNT_REQUEST: {
    id: 'int64',
    heroPos: 'uint8',
    mountId: 'int64',
    mountPos: 'int32',
    type: 'uint8',
  },

  // workshops
  SC_SHUGELIST: { workshops: [workshop] },
  /** `year`: 1 for a short term, 2 for a long one. */
  CS_SHUGE_UPREQUEST: { type: 'uint8', year: 'uint8' },
  CS_FINISH_SHUGE_UPREQUEST: { type: 'uint8' },
  /** The workshop's level, the product's row, the product, and how many. */
  CS_START_REFINE_REQUEST: { dl_item_tid: 'int32', df_item_tid: 'int32', dy_item_tid: 'int32', num: 'int32' },
  SC_REFINEDAN_RESULT: result,
  SC_REFINE_DANFANG_LIST: { entries, entries2: entries },
  CS_QUICK_FINISH_REFINEREQUEST: {},
  CS_GET_LIANDAN_AWARD_REQUEST: {},

  // blueprints
  SC_QIDING_LIST: { entries, entries2: entries },
  CS_START_PAPER_REQUEST: { qd_item_tid: 'int32', paper_id: 'int32', num: 'int32' },
  CS_QUICK_FINISH_PAPER_REQUEST: {},
  CS_GETPAPER_AWARD_REQUEST: {},
  SC_PAPER_RESULT: {
    ...result,
    entryId: 'int32',
    info1: 'int32',
    info2: 'int32',
    info3: 'int32',
    info4: 'int32',
    resultList: ['int32'],
  },
} as const satisfies Descriptions;

type House = typeof house;
declare module '../Messages.ts' {
  interface Messages extends House {}
}
