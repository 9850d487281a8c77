/*
 * Gives sample arguments for opening windows, keyed by window name. An entry is either the
 * argument list itself or a function that first fills the model it is handed and then returns the
 * list.
 */
import type { WindowArguments } from '#core/GameViewer';
import { tables } from '#data/tables/arena/universe';

const peer = {
  roleId: 208_001,
  serverId: 8,
  name: '素衣问剑',
  level: 168,
  faceId: 0,
  figureKind: 2,
  figureClass: 1,
  lookId: 0,
};

const post = Object.values(tables.UNIVERSE_JOB_FIG)[0] as never;

const unit = {
  roleId: 208_001,
  serverId: 8,
  name: '素衣问剑',
  motto: '剑在人在',
  camp: 2,
  post: 0,
  redUntil: 0,
  state: 0,
  side: 0,
  hp: 100,
  attacksLeft: 5,
  modelId: 0,
  level: 168,
  figureKind: 2,
  figureClass: 1,
  lookId: 0,
};

const IN_A_WHILE = 4_000_000_000;

export const args = {
  DEVIL_COMES_CHOOSE_ALETR: ['确定要加入紫霄阵营吗？本次来袭期间不能更换。', 3],
  ARENA_OFFCIAL_ITEM_INFO_VIEW: [60],
  FIND_HELP_VIEW: [true],
  TRIAL_FINDINFO_VIEW: [
    { type: 2, players: [peer, { ...peer, roleId: 2, name: '九霄云外逍遥散仙不归客人' }] },
  ],
  TRIAL_HELPSURE_ALERT: [
    '8服的素衣问剑愿助你渡过飞升试炼，是否接受？',
    IN_A_WHILE,
    [[1002, 20_000]],
    null,
    null,
  ],
  UNIVERSE_ENTER_VIEW: [1001],
  UNIVERSE_JOB_VIEW: ({ ARENA }) => {
    // The order of the spread counts: an existing `mapInfo` overrides the empty `tasks`, but never
    // the `mapId` of 1001.
    ARENA.mapInfo = { tasks: [], ...ARENA.mapInfo, mapId: 1001 } as never;
    const held = { 1: '素衣问剑', 2: '玄剑栖梧', 5: '云崖知秋' };
    // Integer keys come as strings in ascending order, hence `Number`; post 5 is third, so its
    // holder is 208_001 + 2 = 208_003.
    ARENA.jobList = Object.entries(held).map(([postId, holderName], i) => ({
      postId: Number(postId),
      holderId: 208_001 + i,
      holderName,
      holderServerId: 8,
    }));
    return [];
  },
  UNIVERSE_JOB_OPERATE_VIEW: [undefined, post],
  UNIVERSE_OPERATE_VIEW: [unit],
  UNIVERSE_TRIAL_SELECT_VIEW: [{ trialId: 1, state: 0 }],
  UNIVERSE_TURN_REWARD_VIEW: [1],
} satisfies WindowArguments;
