/** The common rows in all their states. Each is shown by the list that is named after its class here. */
import type { CellClass } from '#engine';
import { type DayTab, DayTabRenderer } from '#game/view/common/cells/DayTabRenderer';
import { type ChoiceRecord, ChoiceRow } from '#game/view/common/rows/ChoiceRow';
import type { OfferRecord } from '#game/view/common/rows/OfferRow';
import { OfferRow } from '#game/view/common/rows/OfferRow';
import type { PersonRecord } from '#game/view/common/rows/PersonRow';
import { PersonRow } from '#game/view/common/rows/PersonRow';
import type { RankRecord } from '#game/view/common/rows/RankRow';
import { RankRow } from '#game/view/common/rows/RankRow';
import type { RewardRecord } from '#game/view/common/rows/RewardRow';
import { RewardRow } from '#game/view/common/rows/RewardRow';

const LONG_NAME = '九霄云外逍遥散仙不归客人';
const nothing = (): void => {};

/**
 * The base row asks its subclass what to show for a record and what a claim does. The samples
 * already have the shape that the row shows, so `describe` hands them back as they are, and a tap
 * on the button has no effect. The other row classes here follow the same pattern.
 */
class RewardRows extends RewardRow<RewardRecord> {
  protected describe = (record: RewardRecord) => record;
  protected claim = nothing;
}

/**
 * Differs from `RewardRows` only by `go`, and needs a class of its own because samples are matched
 * to lists by class name.
 */
class TaskRows extends RewardRow<RewardRecord> {
  protected describe = (record: RewardRecord) => record;
  protected claim = nothing;
  /**
   * Replaces a member that `RewardRow` already has.
   */
  protected override go = nothing;
}

class OfferRows extends OfferRow<OfferRecord> {
  protected describe = (record: OfferRecord) => record;
  protected buy = nothing;
}

/**
 * Takes the same records as `OfferRows` but wears another skin, so both looks of an offer can be
 * shown side by side.
 */
class PackRows extends OfferRow<OfferRecord> {
  constructor() {
    // Hands the base class the skin to wear; `OfferRows` passes none and keeps whatever the base
    // class chooses.
    super('PackRowSkin');
  }
  protected describe = (record: OfferRecord) => record;
  protected buy = nothing;
}

/**
 * Exported because the ranking board in the prize samples builds its rows from this class too.
 */
export class RankRows extends RankRow<RankRecord> {
  protected describe = (record: RankRecord) => record;
}

class PersonRows extends PersonRow<PersonRecord> {
  protected describe = (record: PersonRecord) => record;
}

class ChoiceRows extends ChoiceRow<ChoiceRecord> {
  protected describe = (record: ChoiceRecord) => record;
  protected choose = nothing;
}

/**
 * `as const` keeps each entry a pair of fixed length instead of an array of numbers.
 */
const FEW = [
  [1001, 50],
  [200102, 5],
] as const;
/**
 * Starts with the two of `FEW` and goes on to six, with amounts from 5 up to twelve digits, so
 * that both a long line of rewards and a very long number are seen.
 */
const MANY = [...FEW, [200229, 10], [340002, 999], [210002, 12_345], [1002, 123_456_789_012]] as const;
/**
 * A head is described in one of two ways, by kind and class here or by face and frame below; the
 * samples use both.
 */
const HEAD = { kind: 1, figureClass: 1 };
const OTHER_HEAD = { face: 54002, frame: 70_002 };

/**
 * Returns its arguments as a pair and exists for the compiler: one type parameter binds both, so
 * `RankRows` can't be given offers by mistake. Within this function `Record` is that parameter,
 * not TypeScript's own utility type.
 */
const rows = <Record>(cellClass: CellClass, records: readonly Record[]) => [cellClass, records] as const;

/**
 * The records differ on purpose: between them they cover each optional field both given and left
 * out, short and very long titles, and prices both as text and as an item with its amount. A new
 * state of a row is shown by adding a record here. The outer `as const` keeps this a tuple, so
 * each entry retains its own pairing of class and record type. In the last group `chosen: 1` lies
 * within the three options, while -1 can't be the index of any.
 */
export const ROW_SAMPLES = [
  rows<RewardRecord>(RewardRows, [
    { title: '累计充值 680 仙玉', rewards: MANY, state: 'ready' },
    { title: '累计充值 1280 仙玉', rewards: FEW, state: 'open' },
    { title: '登录第一天', rewards: FEW, state: 'taken' },
  ]),
  rows<RewardRecord>(TaskRows, [
    { title: '在竞技场中获胜三十次', rewards: FEW, state: 'ready', progress: [30, 30] },
    {
      title: '在九重天的任意一层连续击败三十位守关仙人且无人倒下',
      rewards: MANY,
      state: 'open',
      progress: [123_456_789_012, 999_999_999_999],
    },
    { title: '拜访仙盟', rewards: FEW, state: 'taken', progress: [1, 1] },
  ]),
  rows<OfferRecord>(OfferRows, [
    {
      title: '赤霄剑匣',
      quality: 5,
      note: '开启后获得一件橙色神兵',
      goods: [[200102, 1]],
      price: [[1001, 680]],
      limit: [0, 3],
    },
    {
      title: '九转玲珑续命还魂金丹',
      quality: 7,
      note: '服下之后百病全消，连伤也一并痊愈了',
      goods: [[200103, 20]],
      price: [[1001, 12_800]],
    },
    { title: '招贤令', quality: 3, goods: [[200229, 10]], price: '￥68', limit: [3, 3] },
    {
      title: '青龙精魄',
      quality: 6,
      note: '融合后可唤醒守护神兽',
      goods: [[340002, 1]],
      price: [[1002, 123_456_789_012]],
      locked: '仙盟达到十级',
    },
  ]),
  rows<OfferRecord>(PackRows, [
    { title: '每日特惠礼包', goods: MANY, price: '￥68', limit: [1, 3] },
    { title: '兑换橙色神兵', goods: FEW, price: [[1001, 680]], limit: [1, 99], action: '兑换' },
    { title: '飞升大礼包', goods: FEW, price: '￥648', locked: '六十级开启' },
  ]),
  rows<RankRecord>(RankRows, [
    { rank: 1, name: LONG_NAME, note: '百花谷 · S12', value: '1234.57亿', head: OTHER_HEAD },
    { rank: 2, name: '云中君', note: '凌霄阁', value: '98.3万', head: HEAD, isOwn: true },
    { rank: 1024, name: '燕赤霞', value: '第 42 章', head: HEAD },
    { rank: 0, name: '凌霄阁', note: '三十人', value: 9860 },
  ]),
  rows<PersonRecord>(PersonRows, [
    {
      name: LONG_NAME,
      level: '300',
      head: OTHER_HEAD,
      note: '战力 1234.57亿',
      presence: '在线',
      isOnline: true,
      actions: [
        { label: '同意', run: nothing, redDot: true },
        { label: '拒绝', run: nothing },
      ],
    },
    {
      name: '云中君',
      level: '68',
      head: HEAD,
      note: '副盟主',
      presence: '三天前',
      actions: [{ label: '邀请', run: nothing }],
    },
    { name: '燕赤霞', level: '1', head: HEAD, note: '战力 9860' },
  ]),
  rows<DayTab>(DayTabRenderer, [
    { name: '第一天' },
    { name: '第二天', red: true },
    { name: '第三天' },
    { name: '第四天', locked: true },
    { name: '第五天', locked: true },
  ]),
  rows<ChoiceRecord>(ChoiceRows, [
    {
      title: '上品奖池',
      chosen: 1,
      options: [
        { name: '神兵', rewards: FEW },
        { name: '九转玲珑续命还魂金丹', rewards: MANY },
        { name: '灵材', rewards: FEW },
      ],
    },
    { title: '中品奖池', chosen: -1, options: [{ name: '神兵', rewards: FEW }] },
  ]),
] as const;
