/** Digging for treasures during a festival. */
import { Family } from '#core/base/Family';
import { MessageConst } from '#core/const/MessageConst';
import { activities, items } from '#core/features';
import { tell } from '#core/news';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { LocalDataUtil } from '#core/utils/LocalDataUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import type { ItemCount, RowOf } from '#data/tables/Tables';
import type { Reply } from '../../Reply.ts';

type DigState = Reply<'SC_TREASURE_MJ_INFO'>;
type GoodsGroup = Reply<'SC_TREASURE_MJ_DIRECT_INFO_UPDATE'>;

export interface TreasureStage {
  cfg: RowOf<'ACT_BOX_FIG'>;
  activity: number;
  /** From 1. */
  stage: number;
  need: number;
  rewards: readonly ItemCount[];
  /** How often the player has dug. */
  num: number;
  /** 1 once the reward is taken. */
  status: number;
}

const { KIND, TREASURE_KIND } = ActivityConst;
const { HUASHEN, MERGE_HUASHEN, MERGE_SHENLING, MERGE_SHOUHU, SHENLING, SHOUHU } = TREASURE_KIND;
const { MIDIAN, SHENWEN, SHIPIN } = TREASURE_KIND;

/** By kind: rows of the rules. */
const HELP: Partial<Record<number, number>> = { [SHIPIN]: 228, [SHENWEN]: 229, [MIDIAN]: 230 };

export class TreasureDigState extends Family {
  /** By activity. */
  treasureDigStates: Partial<Record<number, DigState>> = {};
  /**
   * Undefined until the first full list arrives. Updates of single groups are ignored until then,
   * and no goods count as waiting.
   */
  treasureDigGoods: GoodsGroup[] | undefined;

  /**
   * Replaces the whole state of that activity. Unlike the goods below, it sends no message and
   * touches no red dot, so readers work out stages and free digs from it when asked.
   */
  onTreasureDigState(state: DigState): void {
    this.treasureDigStates[state.actId] = state;
  }

  setTreasureDigGoods({ groups }: Reply<'SC_TREASURE_MJ_DIRECT_INFO'>): void {
    this.treasureDigGoods = groups;
    tell(MessageConst.MJ_DIRECT_INFO_UPDATE);
  }

  /**
   * A partial update needs the full list: before that it is dropped without a message. Afterwards
   * the goods of the group with the same kind are swapped in place. A kind that is not in the list
   * is not added, but the message goes out all the same.
   */
  updateTreasureDigGoods({ goods, kind }: GoodsGroup): void {
    if (!this.treasureDigGoods) return;
    const group = this.treasureDigGoods.find(known => known.kind === kind);
    if (group) group.goods = goods;
    tell(MessageConst.MJ_DIRECT_INFO_UPDATE);
  }

  getTreasureDigState(activity: number): DigState | undefined {
    return this.treasureDigStates[activity];
  }

  /**
   * Empty until the state of the activity has arrived. Callers that test for a waiting reward rely
   * on this and get false.
   */
  getTreasureStageRows(activity: number, sorted = false): TreasureStage[] {
    const state = this.treasureDigStates[activity];
    if (!state) return [];
    // The filter has to run before the numbering: `i` counts only rows of this activity, and the
    // same `i` picks the mark in `state.stages`. The third matching row becomes stage 3 and reads
    // `stages[2]`. A mark that is absent counts as 0, not taken.
    const rows = Object.values(ConfigUtil.getTable('ACT_BOX_FIG') ?? {})
      .filter(row => row.activity === activity)
      .map((cfg, i) => ({
        cfg,
        activity,
        stage: i + 1,
        need: cfg.count,
        rewards: cfg.rewards,
        num: state.count,
        status: state.stages[i] ?? 0,
      }));
    // Untaken stages come first, each part in the order of stages: marks 1, 0, 0 give stages 2, 3,
    // 1. The sort works on the array just built, so the stored state keeps its order.
    return sorted ? rows.sort((a, b) => a.status - b.status || a.stage - b.stage) : rows;
  }

  /** Places of two festivals share a kind: that of the first. */
  treasureKindIndex(kind: number): number | undefined {
    // The kinds named here are settled before the range check and the subtraction, so neither
    // applies to them. Of the rest, those outside SHIPIN to MERGE_HUASHEN have no place, and those
    // above HUASHEN are moved down by it: HUASHEN + 1 becomes 1.
    if (kind === MERGE_SHOUHU) return SHOUHU;
    if (kind === MERGE_SHENLING) return SHENLING;
    if (kind === SHOUHU || kind === SHENLING) return kind;
    if (kind < SHIPIN || kind > MERGE_HUASHEN) return undefined;
    return kind > HUASHEN ? kind - HUASHEN : kind;
  }

  /** What a draw of the activity takes; 0 where there are none. */
  getTreasureTicket(activity: number): number {
    return ConfigUtil.getField('TREASURE_PARAM_FIG', activity, 'costItemId', 0);
  }

  getTreasureHelpText(activity: number): string {
    const { kind, treasure = 0 } = activities().getActivityConfig(activity) ?? {};
    // False for activities of another kind and undefined for places without a help row. Both end
    // in the empty text below.
    const rule = kind === KIND.TREASURE_MJ && HELP[this.treasureKindIndex(treasure) ?? 0];
    return rule ? ConfigUtil.getField('PLAY_RULE_FIG', rule, 'content', '') : '';
  }

  // ---- what waits

  isTreasureFreeDig(activity: number): boolean {
    // Without a state there is no known time for the free dig, so nothing is reported as free.
    const state = this.treasureDigStates[activity];
    return state !== undefined && Util.isPast(state.freeAt);
  }

  hasTreasureStageReward(activity: number): boolean {
    // Reaching the number exactly is enough: with need 50, 49 digs give false and 50 give true,
    // until the mark leaves 0.
    return this.getTreasureStageRows(activity).some(({ need, num, status }) => status === 0 && num >= need);
  }

  /** Until the player has looked at the exchange once, unless it shall not remind. */
  hasTreasureExchangeRedDot(activity: number): boolean {
    // Both ways to silence the dot are asked first, so the exchange rows are gone through only
    // when it could still show.
    if (!activities().isExchangeUnviewed(activity)) return false;
    if (LocalDataUtil.getRoleValue<boolean>('MJ_EXCHANGE_NOT_TIPS', false)) return false;
    return activities()
      .getExchangeRows(activity)
      .some(({ cost, restTimes }) => restTimes > 0 && items().hasAllCosts(cost));
  }

  hasTreasureGoodsReward(activity: number): boolean {
    const { treasure } = activities().getActivityConfig(activity) ?? {};
    // Groups are matched by the treasure kind of the activity, not by its id, so activities of one
    // kind share their goods.
    const groups = this.treasureDigGoods?.filter(({ kind }) => kind === treasure) ?? [];
    return groups.some(({ goods }) => goods.some(({ waiting }) => waiting > 0));
  }

  hasTreasureDigItems(activity: number, count: number): boolean {
    const ticket = this.getTreasureTicket(activity);
    // Ticket 0 means that the activity has none. The check keeps the answer false then, even for a
    // count of 0.
    return ticket > 0 && items().getItemCount(ticket) >= count;
  }

  /** What calls to the place from outside, too. */
  hasTreasureCall(activity: number): boolean {
    return (
      this.isTreasureFreeDig(activity) ||
      this.hasTreasureStageReward(activity) ||
      this.hasTreasureExchangeRedDot(activity)
    );
  }

  /**
   * Adds to the call what shows only here: paid goods that wait, and a single ticket in the bag.
   */
  hasTreasureRedDot(activity: number): boolean {
    return (
      this.hasTreasureCall(activity) ||
      this.hasTreasureGoodsReward(activity) ||
      this.hasTreasureDigItems(activity, 1)
    );
  }
}
