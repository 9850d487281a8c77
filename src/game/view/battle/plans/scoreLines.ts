/** What battles between players bring besides goods: points and ranks, which come among the rewards. */
import { arena } from '#core/features';
import type { TextElement } from '#engine';
import type { Reward } from '#game/ctrl/battle/battlePlans';

/** Item ids that stand for points. */
const POINTS = { OWN: 0, SECOND: -1, FIRST: -2 } as const;
/**
 * The same number as POINTS.SECOND: whichever function runs first on a list takes these entries,
 * so points and rank can't both be read from one list.
 */
const RANK = -1;
const RANK_COLOR = 0xb5393f;

const plain = (text: string): TextElement => ({ text });
const rank = (value: number): TextElement => ({ text: `${value}`, style: { textColor: RANK_COLOR } });

export function pointsLine(_won: boolean, rewards: Reward[]): TextElement[] {
  const points = takeOut(rewards, Object.values(POINTS));
  const sum = (item: number) =>
    points.filter(({ itemId }) => itemId === item).reduce((all, { count }) => all + count, 0);
  const [first, second] = [sum(POINTS.FIRST), sum(POINTS.SECOND)];
  // With 30 own, 20 first and 10 second points the line reads 积分 30（基础20，连胜10）; without second
  // points the brackets are left out.
  const parts = second !== 0 ? `（基础${first}，连胜${second}）` : '';
  return [plain(`积分 ${sum(POINTS.OWN)}${parts}`)];
}

/** They show in a window of their own. */
export function hidePoints(_won: boolean, rewards: Reward[]): TextElement[] {
  takeOut(rewards, Object.values(POINTS));
  return [];
}

export function rankLine(won: boolean, rewards: Reward[]): TextElement[] {
  const now = takeOut(rewards, [RANK]).at(-1)?.count ?? 0;
  // Read before the new rank overwrites it. From 12 to 9, a victory tells of rank 9 and a rise of
  // 3; a defeat stores the rank but tells nothing.
  const before = arena().arenaRank;
  if (now > 0) arena().arenaRank = now;
  if (before === 0 || !won) return [];
  if (before === now) return [plain('排名没有变化')];
  return [plain('排名升至第'), rank(now), plain('名，上升'), rank(before - now), plain('名')];
}

function takeOut(rewards: Reward[], items: readonly number[]): Reward[] {
  const taken = rewards.filter(({ itemId }) => items.includes(itemId));
  // Changes the caller's own array, so what is taken no longer shows among the goods.
  rewards.splice(0, rewards.length, ...rewards.filter(reward => !taken.includes(reward)));
  return taken;
}
