/** What the result of a battle between players says above the rewards. */
import { BattleConst } from '#core/const/BattleConst';
import { arena, battles } from '#core/features';
import type { TextElement } from '#engine';
import type { ResultTexts, Reward } from './ending.ts';

/**
 * Builds two lines for the result: who was beaten or has won, then the points gained or the rank
 * reached. The battle type picks the second line, which stays empty for types that have none.
 * Points and ranks are cut out of the caller's own `rewards`, so whoever shows that list
 * afterwards no longer finds them there.
 */
const { Arena, Union_Fight, DuoQuan, MengZhan_34 } = BattleConst.BATTLE_TYPE;

/** Item ids that stand for points among the rewards. */
const POINTS = { OWN: 0, SECOND: -1, FIRST: -2 } as const;
/**
 * The same id as `POINTS.SECOND`: the battle type decides which is meant.
 */
const RANK = -1;

const OUTCOME = 0xb39977;
const RANK_COLOR = 0xb5393f;

const plain = (text: string): TextElement => ({ text });
const rank = (value: number): TextElement => ({ text: `${value}`, style: { textColor: RANK_COLOR } });

/** Points and ranks come as rewards; they are taken out of the list. */
export function pvpTexts(code: number, type: number, rewards: Reward[]): ResultTexts {
  const opponent = battles().lastBattleExtra;
  const headline = [
    { text: code === 0 ? '战胜了 ' : '败给了 ', style: { textColor: OUTCOME } },
    plain(typeof opponent === 'string' ? opponent : ''),
  ];
  if (type === DuoQuan) return [headline, rankLine(code, takeOut(rewards, [RANK]).at(-1)?.count ?? 0)];
  if (type !== Arena && type !== Union_Fight && type !== MengZhan_34) return [headline, []];
  const points = takeOut(rewards, Object.values(POINTS));
  const sum = (item: number) =>
    points.filter(({ itemId }) => itemId === item).reduce((all, { count }) => all + count, 0);
  // By now the points are out of the list, though no line tells of them.
  if (type === MengZhan_34) return [headline, []];
  const [first, second] = [sum(POINTS.FIRST), sum(POINTS.SECOND)];
  // Sums of 20 and 5 give （基础20，连胜5）; a second sum of 0 drops the brackets.
  const parts = second !== 0 ? `（基础${first}，连胜${second}）` : '';
  return [headline, [plain(`积分 ${sum(POINTS.OWN)}${parts}`)]];
}

function takeOut(rewards: Reward[], items: readonly number[]): Reward[] {
  const taken = rewards.filter(({ itemId }) => items.includes(itemId));
  // Emptied and refilled in place, because the caller keeps this very array.
  rewards.splice(0, rewards.length, ...rewards.filter(reward => !taken.includes(reward)));
  return taken;
}

function rankLine(code: number, now: number): TextElement[] {
  const before = arena().arenaRank;
  if (before === 0 || code === 1) return [];
  if (before === now) return [plain('排名没有变化')];
  // A smaller number is the better rank: from 50 to 42 reads as 42, up by 8.
  return [plain('排名升至第'), rank(now), plain('名，上升'), rank(before - now), plain('名')];
}
