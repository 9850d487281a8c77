/** The numbers in the rules of events and offers are those by which the server counts. */
import { expect, test } from 'vitest';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { PARAMETER } from '#data/const/parameters';
import { RecruitConst } from '#data/const/RecruitConst';
import { POOL_PLACES } from '#rules/prayAltar';
import { SEARCH } from '../../data/tables/activity/events/relicSearch.ts';
import { readParameter, readRow, rowsOf } from '../../server/world/TableRows.ts';

const { KIND } = ActivityConst;
/**
 * Serves twice: to turn days into weeks, and to wrap a span of weekdays round the end of the week.
 */
const WEEK = 7;

/** Counts are written in words up to ten. */
const inWords = (count: number) => (count > 10 ? `${count}` : Util.numeralText(count));
const sumOf = (numbers: readonly number[]) => numbers.reduce((sum, number) => sum + number, 0);
/**
 * Undefined where the activity has no such row. Most callers then fall back to 0, so the phrase
 * looked for would name a zero.
 */
const draws = (activity: number) => readRow('TREASURE_PARAM_FIG', activity);
/**
 * Takes the price of the first row that belongs to the activity; differing prices in later rows
 * would go unnoticed. Without a row the phrase would contain "undefined" and not be found.
 */
const turnPrice = (activity: number) =>
  rowsOf('REWARD_TURNTABLE_FIG').find(([, row]) => row.activity === activity)?.[1].price;
const every = (activity: number) => readRow('ACTIVITY_TIME_FIG', activity)?.every ?? 0;
/**
 * One entry for each box, with repeats kept: the number of ones tells how many boxes the first
 * round has, and the greatest entry how many rounds there are.
 */
const boxes = rowsOf('BLIND_BOX_FIG').map(([, { round }]) => round);
/**
 * A set, since many rewards can share a slot and each slot counts once. Slots of 0 or less are
 * left out of the count.
 */
const saleSlots = new Set(
  rowsOf('XCQJ_REWARD_FIG')
    .map(([, { slot }]) => slot)
    .filter(slot => slot > 0),
);
/**
 * The second number of each pair of ranks; the greatest of them is the last place that still gets
 * a reward.
 */
const raceRanks = rowsOf('ACTIVITY_RANK_REWARD').map(([, { rank }]) => rank[1]);

/** By activity, or by the row of the rules. */
const SAID: readonly (readonly [where: number, what: string])[] = [
  [21_021, `每充值${turnPrice(21_021)}元`],
  [21_023, `每消费${turnPrice(21_023)}仙玉`],
  [21_024, `每充值${readParameter(PARAMETER.LUCK_PRICE)[0]}元`],
  [21_081, `每招募${inWords(draws(21_081)?.sureAfter ?? 0)}次`],
  [22_001, `持续${inWords(every(22_001) / WEEK)}周`],
  [24_001, `每${inWords(every(24_001))}天`],
  [27_007, `每招募${inWords(draws(27_007)?.sureAfter ?? 0)}次`],
  [27_008, `每转动${inWords(draws(27_008)?.progressMax ?? 0)}次`],
  [27_009, `每充值${turnPrice(27_009)}元`],
  [27_107, `每招募${inWords(draws(27_107)?.sureAfter ?? 0)}次`],
  [27_108, `每消费${draws(27_108)?.hintAmount}仙玉`],
  [27_108, `自选${inWords(sumOf(draws(27_108)?.tierLimits ?? []))}件`],
  [27_109, `每阵${inWords(boxes.filter(round => round === 1).length)}只`],
  [27_109, `共${inWords(Math.max(...boxes))}阵`],
  [28_101, `${inWords(saleSlots.size)}个时段`],
  [227, `招募满${readParameter(RecruitConst.PARAM.WISH_PROGRESS)[0]}次`],
  [241, `每${draws(SEARCH)?.sureAfter}层`],
  [244, `${inWords(sumOf(POOL_PLACES))}件`],
  [245, `${inWords(readParameter(PARAMETER.ALTAR_ROUND_TIME)[0])}秒`],
  [255, `${inWords(rowsOf('ACTIVITY_RANK').length)}张榜单`],
  [255, `前${inWords(Math.max(...raceRanks))}名`],
];

test.each(SAID)('the rules of %i say %s', (where, what) => {
  // Activities carry their text as a description. Where there is none, the same number is looked
  // up among the rules of play, so both kinds of number can stand in one list.
  const text = readRow('ACTIVITY_TIME_FIG', where)?.description ?? readRow('PLAY_RULE_FIG', where)?.content;
  // Tags go first, as a number set in colour would otherwise be cut off from the words around it.
  // A missing text fails here too.
  expect(text?.replace(/<[^>]+>/g, '')).toContain(what);
});

test('where each day of a feast has its gift, there are as many as days', () => {
  // Returns the names of feasts that don't fit, so that a failure shows which ones they are.
  const short = rowsOf('ACTIVITY_TIME_FIG').flatMap(([id, { kind, name, time }]) => {
    if (kind !== KIND.SEVEN_LOGIN_TYPE) return [];
    const [first, last] = time as readonly [number, number];
    const gifts = rowsOf('LOGIN_REWARD_FIG').filter(([, { activity }]) => activity === id).length;
    // The span may run over the end of the week: from 6 to 1 it is (1 - 6 + 7) % 7 + 1 = 3 days.
    // Without the added week the remainder would be negative. Equal ends make one day.
    return gifts === ((last - first + WEEK) % WEEK) + 1 ? [] : [name];
  });
  expect(short).toEqual([]);
});

test('no two activities share a name: letters say by it where their rewards come from', () => {
  // Rows without a name add nothing, or they would count as sharing one.
  const names = rowsOf('ACTIVITY_TIME_FIG').flatMap(([, { name }]) => name ?? []);
  // Keeps a name wherever it stands later than its first place, so the list holds just the
  // repeated ones.
  expect(names.filter((name, i) => names.indexOf(name) !== i)).toEqual([]);
});
