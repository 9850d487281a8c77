/** Boards of covered boxes, the rewards on the way through them, who has found jade, and counts by price. */
import { Family } from '#core/base/Family';
import { activities } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ValueOf } from '#data/const/ValueOf';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { TextElement } from '#engine';
import { rowsOfActivity } from '#rules/rowsOfActivity';
import type { Reply } from '../../Reply.ts';

/**
 * Stores server replies by activity id and joins them with table rows into lists ready to show.
 * Boards are worked out on request from the stored reply and the boxes of the round, while the
 * rewards on the way are worked out once, when their reply arrives, and kept for one activity at a
 * time. Tier counts and rewards on the way also set red dots.
 */
type BoxBoard = Reply<'SC_BLIND_BOX_INFO'>;
type TierCounts = Reply<'SC_RECHARGE_TURNTABLE_WELFARE_INFO'>;
type Records = Reply<'SC_RECHARGE_TURNTABLE_WELFARE_LOG_INFO'>;

/**
 * An open cell carries the row of its box, or undefined if the table has none for it. Closed cells
 * and the centre carry just the activity and round, so check the status before reading box fields.
 */
export interface BoxCell {
  readonly status: ValueOf<typeof ActivityConst.BOX_CELL>;
  readonly cfg: RowOf<'BLIND_BOX_FIG'> | { readonly act: number; readonly round: number } | undefined;
}

export interface PositionedReward {
  readonly id: number;
  readonly actId: number;
  readonly reward: readonly ItemCount[];
  readonly pos: readonly [group: number, index: number];
  readonly isRare: boolean;
  readonly ownPass: boolean;
}

/** Around it lie the boxes of a board. */
export const CENTRE = 12;
const ON_BOARD = 1;
const { TASK_COMPLETE, TASK_GETTED } = ActivityConst.TASK_STATE;
const [PLAIN, NAME, VALUE] = [{ textColor: 0xe2cfba }, { textColor: 0xffcc00 }, { textColor: 0x19be1c }];

/**
 * Drops the row ids that rowsOfActivity pairs with the rows. Use rowsOfActivity itself where the
 * id is needed.
 */
const listOf = <Row extends { readonly activity: number }>(
  table: Readonly<Record<string, Row>> | undefined,
  activity: number,
): Row[] => rowsOfActivity(table, activity).map(([, row]) => row);

export class BoxBoardState extends Family {
  boxBoardStates: Partial<Record<number, BoxBoard>> = {};
  /**
   * Null means that a round was reported for which the table has no row; a missing entry means
   * that no round above 0 was reported yet.
   */
  currentBoxRounds: Partial<Record<number, RowOf<'BLIND_BOX_BASE_FIG'> | null>> = {};
  tierCountStates: Partial<Record<number, TierCounts>> = {};
  activityRecordStates: Partial<Record<number, Records>> = {};
  progressRewardValue = 0;
  /** Those that can be claimed first. */
  progressRewardRows: { cfg: RowOf<'SKY_LIGHT_FIG'>; status: number; actId: number }[] = [];

  // ---- boards of boxes

  onBoxBoardState(state: BoxBoard): void {
    const { actId, round } = state;
    this.boxBoardStates[actId] = state;
    // A reply with round 0 leaves the last round in place, so it can still be read when no board
    // is being played.
    if (round > 0) this.currentBoxRounds[actId] = this.getBoxRound(actId, round);
  }

  getBoxRounds(activity: number): RowOf<'BLIND_BOX_BASE_FIG'>[] {
    return listOf(ConfigUtil.getTable('BLIND_BOX_BASE_FIG'), activity);
  }

  getBoxRound(activity: number, round: number): RowOf<'BLIND_BOX_BASE_FIG'> | null {
    return this.getBoxRounds(activity).find(row => row.round === round) ?? null;
  }

  getRoundBoxes(activity: number, round: number): RowOf<'BLIND_BOX_FIG'>[] {
    return this.getActivityKindRows(activity, ON_BOARD).filter(row => row.round === round);
  }

  /**
   * The index is the number of the box within its round, not the cell in which it was found.
   */
  getRoundBox(activity: number, round: number, index: number): RowOf<'BLIND_BOX_FIG'> | undefined {
    return this.getRoundBoxes(activity, round).find(row => row.index === index);
  }

  /** While no board is played, all boxes are shown open around the centre. */
  getBoxBoard(activity: number, round: number): BoxCell[] {
    const state = this.boxBoardStates[activity];
    const boxes = this.getRoundBoxes(activity, round);
    const board = { act: activity, round };
    if (!state || state.round <= 0) {
      const cells = boxes.map((cfg): BoxCell => ({ status: ActivityConst.BOX_CELL.OPEN, cfg }));
      // The centre is inserted, not put in place of a box. With 24 boxes, the first 12 keep places
      // 0 to 11, the centre takes 12 and the rest move to 13 to 24. With fewer than 12 boxes it
      // comes last.
      return cells.toSpliced(CENTRE, 0, { status: ActivityConst.BOX_CELL.CENTRE, cfg: board });
    }
    // The server says which box was found in which cell, and cells count from 1. The map is keyed
    // by cell because the board below is built cell by cell.
    const opened = new Map(state.opened.map(({ box, cell }) => [cell, box]));
    // One cell more than there are boxes, to leave room for the centre: 24 boxes give 25 cells. If
    // box 7 was found in cell 3, the entry at index 2 is open with the row of box 7.
    return Array.from({ length: boxes.length + 1 }, (_, i): BoxCell => {
      const box = opened.get(i + 1);
      if (box === undefined) return { status: ActivityConst.BOX_CELL.CLOSED, cfg: board };
      return { status: ActivityConst.BOX_CELL.OPEN, cfg: this.getRoundBox(activity, round, box) };
    });
  }

  // ---- counts by price, and winners

  onTierCountState(state: TierCounts): void {
    this.tierCountStates[state.actId] = state;
    // Goes over the stored states of all activities, not just the new one, so their red dots are
    // set again before the single roll-up.
    for (const known of Object.values(this.tierCountStates))
      if (known) activities().redDots[known.actId] = known.status === TASK_COMPLETE;
    activities().rollUpRedDots();
  }

  getTierCountTexts(activity: number): { name: string }[] {
    const products = ConfigUtil.getChargeTable() ?? {};
    // Counts come without ids and are matched by position: the first belongs to product 1, the
    // second to product 2. A product without a row shows the price 0.
    return (this.tierCountStates[activity]?.counts ?? []).map((count, i) => ({
      name: `${products[i + 1]?.price ?? 0}元档　${count}次`,
    }));
  }

  onActivityRecords(records: Records): void {
    this.activityRecordStates[records.actId] = records;
  }

  getActivityRecordTexts(activity: number): { name: TextElement[] }[] {
    return (this.activityRecordStates[activity]?.records ?? []).map(({ name, value }) => ({
      name: [
        { text: '恭喜 ', style: PLAIN },
        { text: name, style: NAME },
        { text: ' 在活动中', style: PLAIN },
        { text: '获得 ', style: PLAIN },
        { text: `${value}`, style: VALUE },
        { text: ' 仙玉', style: PLAIN },
      ],
    }));
  }

  // ---- rewards on a way

  onProgressRewards({ actId, progress, states }: Reply<'SC_SKY_LIGHT_DATA'>): void {
    // Value and rows are replaced together and belong to the activity of the latest reply,
    // whichever it was.
    this.progressRewardValue = progress;
    const rows = listOf(ConfigUtil.getTable('SKY_LIGHT_FIG'), actId);
    // Orders count from 1 and states from 0, so order 3 reads states[2]. A row is ready when that
    // state is TASK_GETTED and the progress has come to its need; its status is then shown as
    // TASK_COMPLETE.
    const isReady = ({ need, order }: (typeof rows)[number]) =>
      states[order - 1] === TASK_GETTED && progress >= need;
    this.progressRewardRows = rows
      .map(cfg => ({
        cfg,
        status: isReady(cfg) ? TASK_COMPLETE : (states[cfg.order - 1] ?? TASK_GETTED),
        actId,
      }))
      .sort((a, b) => b.status - a.status);
    if (rows.some(isReady)) activities().redDots[actId] = true;
  }

  hasProgressReward(activity: number): boolean {
    // The activity must be compared too, as the rows may be those of another one.
    return this.progressRewardRows.some(
      ({ actId, status }) => actId === activity && status === TASK_COMPLETE,
    );
  }

  // ---- what the tables say

  getAllPositionedRewards(activity: number): PositionedReward[] {
    // The reward list is copied, so changing it leaves the table row alone, but the position is
    // the table's own array. Any rare value above 0 counts as rare, while the pass must be exactly
    // 1.
    return rowsOfActivity(ConfigUtil.getTable('BLIND_BOX_BIG_FIG'), activity).map(
      ([id, { pass, position, rare, rewards }]) => ({
        id,
        actId: activity,
        reward: [...rewards],
        pos: position,
        isRare: rare > 0,
        ownPass: pass === 1,
      }),
    );
  }

  /** Of one group, or the first of each. */
  getPositionedRewards(activity: number, group?: number): PositionedReward[] {
    // Compared with undefined, so that a group 0 would still be taken as a group. Sorting goes by
    // group and then by index: [1, 2] comes before [2, 1].
    return this.getAllPositionedRewards(activity)
      .filter(({ pos: [of, index] }) => (group === undefined ? index === 1 : of === group))
      .sort(({ pos: a }, { pos: b }) => a[0] - b[0] || a[1] - b[1]);
  }

  /** Boxes of a kind, on all boards. */
  getActivityKindRows(activity: number, kind: number): RowOf<'BLIND_BOX_FIG'>[] {
    return listOf(ConfigUtil.getTable('BLIND_BOX_FIG'), activity).filter(row => row.kind === kind);
  }

  /** What it costs to open a box. */
  getActivityFieldValue(activity: number): ItemCount | undefined {
    // Taken from the first round listed, whatever round is being played; undefined if the activity
    // has no rounds.
    return this.getBoxRounds(activity)[0]?.cost;
  }

  /** Of a reward on the way. */
  getRowNeed(id: number): number | undefined {
    // Takes the id of the table row, not its order on the way.
    return ConfigUtil.getRow('SKY_LIGHT_FIG', id)?.need;
  }
}
