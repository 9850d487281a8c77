/** All that players may ask for in activities because they have earned it. */
import { ActivityConst } from '#data/const/ActivityConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Requests } from '#data/messages/Messages';
import { CELEBRATION } from '../../../data/tables/activity/events/celebration.ts';
import type { Tables } from '../../../data/tables/Tables.ts';
import { runningActivities } from '../../../server/activity/ActivityRuns.ts';
import type { Role } from '../../../server/world/Role.ts';
import { rowsOf } from '../../../server/world/TableRows.ts';

const ID = ServerConst.MESSAGE_ID;
const { LOOP_GIFT_OP, RELIC_CLAIM, SHOP_OPERATION } = ActivityConst;
const DAILY_RECHARGE = 21_004;
const ALL = 1;

/**
 * The mapped type is indexed by its own keys, which gives a union of pairs. An id can therefore
 * stand only beside the record of its own request.
 */
type Ask = { [Id in keyof Requests]: readonly [request: Id, record: Requests[Id]] }[keyof Requests];
export interface Claim {
  readonly activity: number;
  readonly ask: Ask;
}

/** What each row of an activity may be asked for; `order` is its place among them, from 1. */
const FOR_ROWS: { [Name in keyof Tables]?: (activity: number, row: number, order: number) => Ask[] } = {
  RECH_REWARD_FIG: (act_id, id) => [[ID.CS_GET_RECHARGE_REWARD, { act_id, id }]],
  DAILYRECH_FIG: (_, id) => [[ID.CS_GET_DAILYRECH_AWARD, { id }]],
  SINGLERECHARGE_FIG: (act_id, gift_id) => [[ID.CS_SINGLERECHARGE_AWARDNEW, { act_id, gift_id }]],
  INVESTPLAN_FIG: (act_id, id) => [[ID.CS_GET_INVESTREWARD, { act_id, ids: [id] }]],
  REWARD_CONSUMPTION_FIG: (act_Id, id) => [[ID.CS_GET_CONSUMPTION_REWARD, { act_Id, cfg_Ids: [id] }]],
  // One row is put to three different requests, since the table alone doesn't settle here which of
  // them it is for. The last one takes the row's id as a rank.
  DIRECT_BIG_RECHARGE_FIG: (act_id, id) => [
    [ID.CS_GET_MID_DIRECT_RECHARGE_REWARD, { id }],
    [ID.CS_GET_NEW_DIRECT_REWARD, { act_id, child_id: id }],
    [ID.CS_TREASURE_MJ_DIRECT_REWARD, { act_sub_type: 0, rank: id }],
  ],
  LOOP_GIFT: (act_id, child_id) => [[ID.CS_LOOP_DIRECT_OP, { act_id, child_id, op_type: LOOP_GIFT_OP.TAKE }]],
  CUSTOM_GIFT_FIG: (actId, childId) => [[ID.CS_CUSTOM_GIFT_GET_REWARD, { actId, childId }]],
  LOGIN_REWARD_FIG: (actId, id) => [[ID.CS_GET_SEVEN_LOGIN_REWARD_INFO, { actId, ids: [id] }]],
  // The first two requests name a box by its row id, the third by its place within the activity:
  // the third box of an activity is asked for as `reward_id: 3`, whatever its id is.
  ACT_BOX_FIG: (actId, id, order) => [
    [ID.CS_ELITE_RECRUIT_REWARD, { actId, ids: [id] }],
    [ID.CS_WHEEL_DRAW_GET_BOX_REWARD, { actId, ids: [id] }],
    [ID.CS_TREASURE_MJ_GET_REWARD, { act_id: actId, reward_id: order }],
  ],
  SKY_LIGHT_FIG: (act_id, _, order) => [[ID.CS_SKY_LIGHT_GET_REWARD, { act_id, order }]],
  ACTVITY_WARM_UP_FIG: (_, stepId) => [[ID.CS_GET_PRAY_TREE_REWARD, { stepId }]],
  TASK_FIG: (act_id, taskId) => [
    [ID.CS_ELF_STORE_TASK_REWARD, { taskId }],
    [ID.CS_PRAY_ALTAR_GET_TASK_REWARD, { taskId }],
    [ID.CS_PROTOCOLS_GETREWARD, { taskType: 0, taskId }],
    [ID.CS_GET_ACT_TASK_REWARD, { act_id, task_ids: [taskId] }],
  ],
  RELIC_SEARCH_TASK_FIG: (_, taskId) =>
    [RELIC_CLAIM.TASK, RELIC_CLAIM.GUILD_TASK].map(taskType => [
      ID.CS_YJTB_GET_TASK_REWARD,
      { taskId, taskType },
    ]),
  /** A beast for each day, with as many boxes. */
  COMBIEND_BOSS_CFG: (actId, _, id) => [[ID.CS_GET_COMBINED_BOSS_REWARD_INFO, { actId, day: 1, id }]],
};

/**
 * Several rows may share a price, and the request names nothing but the price, so the set keeps
 * each one once.
 */
const steps = new Set(rowsOf('CONTINUE_DAILY_RECHARGE').map(([, { price }]) => price));

/**
 * The first two groups are empty unless the activity is the one they are meant for. The last two
 * asks are made for whatever activity is given.
 */
const ofActivity = (actId: number): Ask[] => [
  ...(actId === DAILY_RECHARGE
    ? [...steps].map((pay_money): Ask => [ID.CS_GET_CON_RECHARGE_REWARD, { pay_money }])
    : []),
  ...(actId === CELEBRATION
    ? [[ID.CS_ELF_STORE_SHOP, { opType: SHOP_OPERATION.LEVEL_UP, buyId: 0, buyNum: 0 }] as const]
    : []),
  [ID.CS_RECAHRGE_REBATE_DRAW, { act_id: actId, rebate_num: 0 }],
  [ID.CS_ZHAN_LING_GET_REWARD, { actId, lv: 0, type: 0, oneKey: ALL }],
];

/** Of what belongs to no activity of the table. */
const OTHERS: readonly Ask[] = [
  ...rowsOf('ONLINE_GIFT_FIG').map(([id]): Ask => [ID.CS_GET_ONLINE_REWARD, { id }]),
  [ID.CS_GET_LEVEL_FUNDS_REWARD, {}],
];

/**
 * Only lists what may be asked; nothing is sent from here. Row asks come first, table by table in
 * the order of `FOR_ROWS`, then those of whole activities, then those under activity 0.
 */
export function claimsOf(role: Role): Claim[] {
  const running = runningActivities(role);
  const forRows = Object.entries(FOR_ROWS).flatMap(([table, asks]) => {
    const rows = rowsOf(table as keyof Tables) as [id: number, row: { activity?: number; actId?: number }][];
    return running.flatMap(activity =>
      rows
        .filter(([, row]) => (row.activity ?? row.actId) === activity)
        .flatMap(([id], i) => asks(activity, id, i + 1).map(ask => ({ activity, ask }))),
    );
  });
  return [
    ...forRows,
    ...running.flatMap(activity => ofActivity(activity).map(ask => ({ activity, ask }))),
    ...OTHERS.map(ask => ({ activity: 0, ask })),
  ];
}
