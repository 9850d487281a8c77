/** Which activities run on the player's server, and what the tables say of them. */
import { Family } from '#core/base/Family';
import { activities, common, game } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { SystemConst } from '#data/const/SystemConst';
import { MINUTE } from '#data/const/time';
import type { RowOf } from '#data/tables/Tables';
import { activityRange } from '#rules/activityTimes';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Range } from '#rules/serverDays';
import type { Reply } from '../Reply.ts';

export type OpenActivity = Reply<'SC_ALL_ACT_STATUS'>['activities'][number];
export type ActivityConfig = RowOf<'ACTIVITY_TIME_FIG'>;

/** One of a group: what the server says of it, and its row. */
export interface GroupMember {
  act_id: number;
  status: OpenActivity;
  cfg: ActivityConfig;
}

/** What no table of ours tells of a time. */
const UNTOLD = { date: [], time: [], isReset: false, des: '', openday: [], platform: -1, belong: 0 } as const;

interface TimeWindow {
  actId: number;
  name: string;
  type: number;
  /** Missing where the activity has no time. */
  range: Range | undefined;
}

const RUNS = 1;
/** The client never shows them as running. */
const HIDDEN: Range = [32_044, 32_050];

const isHidden = (activity: number) => HIDDEN[0] <= activity && activity <= HIDDEN[1];

export const isRunning = ({ endTime, startTime }: OpenActivity): boolean =>
  Util.isPast(startTime) && !Util.isPast(endTime);

/** What has no end has not ended either. */
const hasEnded = ({ endTime }: OpenActivity): boolean => endTime > 0 && Util.isPast(endTime);

export class OpenActivityState extends Family {
  /** By activity id. What has ended stays until the server tells anew; `listOpenActivities` leaves it out. */
  openActivities: Partial<Record<number, OpenActivity>> = {};
  /** On the server's clock. */
  private toldAt = 0;

  setOpenActivities({ activities: told }: Reply<'SC_ALL_ACT_STATUS'>): void {
    this.toldAt = Util.serverNow();
    const open = told.filter(({ actId, state }) => state === RUNS && !isHidden(actId));
    this.openActivities = Object.fromEntries(open.map(activity => [activity.actId, activity]));
    activities().rollUpRedDots();
  }

  /** What runs changes at midnight, and the server may say so a moment before the client's clock gets there. */
  get isToldToday(): boolean {
    return this.toldAt === 0 || Util.isToday(this.toldAt + MINUTE);
  }

  getActivityConfig(activity: number): ActivityConfig | undefined {
    return ConfigUtil.getRow('ACTIVITY_TIME_FIG', activity);
  }

  /** Those that have a row, by ascending id. */
  listOpenActivities(): GroupMember[] {
    return Object.values(this.openActivities).flatMap(status => {
      const cfg = status && !hasEnded(status) && this.getActivityConfig(status.actId);
      return cfg ? [{ act_id: status.actId, status, cfg }] : [];
    });
  }

  /** Whatever hub shows it. */
  isKindRunning(kind: number): boolean {
    return this.listOpenActivities().some(({ cfg, status }) => cfg.kind === kind && isRunning(status));
  }

  getOpenActivitiesOfGroup(group: number): GroupMember[] {
    const { hideActivities, restricted } = GameGlobal.settings;
    if (restricted || hideActivities || !common().isSystemOpen(SystemConst.FEATURE_ID.ACTIVITY)) return [];
    return this.listOpenActivities()
      .filter(({ cfg, status }) => cfg.group === group && isRunning(status))
      .sort((a, b) => (b.cfg.weight ?? 0) - (a.cfg.weight ?? 0) || b.act_id - a.act_id);
  }

  getOpenHolidayActivities(): GroupMember[] {
    return this.getOpenActivitiesOfGroup(ActivityConst.GROUP.HOLIDAY_ACTIVITY);
  }

  /** Empty for an activity that the tables don't know. */
  getActivityTimeWindow(activity: number, ignoresOpenDays = false): Partial<TimeWindow & typeof UNTOLD> {
    const row = this.getActivityConfig(activity);
    if (!row) return {};
    const range = activityRange(row, game(), ignoresOpenDays);
    return { ...UNTOLD, actId: activity, name: row.name ?? '', type: row.timeType ?? 0, range };
  }

  /** What is recharged for on a day; later days have what the last one has, and day 0 stands for all. */
  getDayRewardRows(activity: number, day = 0): { id: number; config: RowOf<'RECH_REWARD_FIG'> }[] {
    const rows = rowsOfActivity(ConfigUtil.getTable('RECH_REWARD_FIG'), activity);
    const last = Math.max(0, ...rows.map(([, row]) => row.day ?? 0));
    return rows
      .filter(([, row]) => day === 0 || (row.day ?? 0) === Math.min(day, last))
      .map(([id, config]) => ({ id, config }));
  }
}
