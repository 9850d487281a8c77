/** The leaderboards: whom the server names, and what the window shows of them. */
import { expect, test } from 'vitest';
import { ranks } from '#core/features';
import { RankConst } from '#data/const/RankConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Replies } from '#data/messages/Messages';
import { unionRecord } from '#data/messages/union/union';
import { windows } from '#game/view/rank/windows';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { blank } from '#tests/records/blank';
import { GameClient } from '#tests/server/GameClient';
import { startServer } from '../../server/GameServer.ts';
import { powerOf } from '../../server/hero/HeroRoster.ts';

const { CS_RANK_DATA, SC_RANK_DATA, SC_RECEIVE_UNION_LIST } = ServerConst.MESSAGE_ID;
const { AREAN, CAMPAIGN, LEVEL, TOWER, UNION } = RankConst.RANK_KIND;
/**
 * Taken from the reply itself, so a field that changes in the message shows up here as a type
 * error.
 */
type Entry = Replies[typeof SC_RANK_DATA]['lists'][number]['entries'][number];

test('a server ranks its players and residents, the best first', async () => {
  const server = await startServer({ root: 'dist', log: () => {} });
  const client = new GameClient(server);
  const told = await client.enter('veteran', 8);
  // The boards come unasked when a player enters, and again when he asks for them.
  expect(told.some(({ id }) => id === SC_RANK_DATA)).toBe(true);
  await client.send(CS_RANK_DATA, {});
  const { lists } = await client.next(SC_RANK_DATA);
  // Both sides are sorted, so the order in which the lists arrive does not matter.
  expect(lists.map(({ kind }) => kind).sort()).toEqual([AREAN, LEVEL, CAMPAIGN, TOWER].sort());
  for (const { entries } of lists) {
    expect(entries.length).toBeGreaterThanOrEqual(20);
    expect(entries.map(({ rank }) => rank)).toEqual(entries.map((_, i) => i + 1));
    const values = entries.map(({ value }) => value);
    expect(values).toEqual(values.toSorted((a, b) => b - a));
    const powers = entries.map(({ roleId }) => powerOf(server.world.findRole(roleId)));
    // Among equal values the stronger player stands first. With values 60 and 60 and powers 500
    // and 700 the first index would be found, and the test would fail. The last entry has no
    // neighbour to equal, so it never counts as lower.
    const isLower = (i: number) => values[i] === values[i + 1] && (powers[i] ?? 0) < (powers[i + 1] ?? 0);
    expect(values.findIndex((_, i) => isLower(i))).toBe(-1);
  }
  expect(lists.find(({ kind }) => kind === LEVEL)?.entries[0]?.name).toBe('8服 墨池听雨');
  await server.close();
});

/**
 * Values fall as ranks rise, so the entries agree with their order: rank 4 is role 104 with a
 * value of 56. Whatever is given in `more` comes last and wins.
 */
const entry = (rank: number, more: Partial<Entry> = {}): Entry => ({
  rank,
  roleId: 100 + rank,
  name: `8服 剑客${rank}`,
  value: 60 - rank,
  figureKind: 1,
  figureClass: 1,
  headId: 0,
  headPart: 0,
  guildName: '',
  ...more,
});

test('the player stands below the board, and boards without anybody stay shut', () => {
  const game = startPlay({ windows, role: { level: 30 } });
  // The entries come out of order, and the last has a value of 0. The window has to sort them:
  // rank 1 goes to the podium, and below the first three only rank 4 is left, as an entry without
  // any value is not shown.
  const level = [entry(4, { roleId: OWN_ROLE }), entry(2), entry(1), entry(3), entry(5, { value: 0 })];
  game.reply(SC_RANK_DATA, { value: 0, lists: [{ kind: LEVEL, entries: level }] });
  game.reply(SC_RANK_DATA, { value: 0, lists: [{ kind: AREAN, entries: [entry(1, { value: 2 })] }] });
  const win = game.open('RANK_UI');
  // Opening the window asks for fresh boards, even though some have been told already.
  expect(game.sent(CS_RANK_DATA)).toHaveLength(1);
  const { ownList, rankList, podiumGrp } = win.playerBoard;
  expect(podiumGrp.firstGrp.nameLbl.text).toBe('剑客1');
  expect(rankList.items).toMatchObject([{ rank: 4 }]);
  expect(ownList.items).toMatchObject([{ rank: 4, displayName: '剑客4' }]);

  // No list has come for this tab, so the tap brings a tip and the selection stays where it was.
  // The next tab has one entry, which is enough to open it.
  game.tap(win.tabBar.cellAt(2) as never);
  expect([game.tips(), win.tabBar.selectedIndex]).toEqual([['暂无排名'], 0]);
  game.tap(win.tabBar.cellAt(3) as never);
  expect([win.tabBar.selectedIndex, win.titleLbl.text]).toEqual([3, '军衔榜']);
  expect(ranks().listsByKind[AREAN]?.entries[0]?.valueLabel).toBe('游侠·二阶');
  // The player is not on this board, yet his row stays, with 0 for no rank.
  expect(ownList.items).toMatchObject([{ rank: 0 }]);
});

test('all guilds stand in the list, the first three also on the podium', () => {
  const game = startPlay({ windows });
  const names = ['凌霄阁', '醉梦轩', '万象宫', '照雪楼'];
  // Levels fall from 9 to 6, so the order of the names is also the order of the ranks.
  const unions = names.map((name, i) => blank(unionRecord, { id: i + 1, name, level: 9 - i }));
  game.reply(SC_RECEIVE_UNION_LIST, { appliedUnionIds: [], unions });
  const { unionBoard } = game.open('RANK_UI', UNION);
  // Here the list begins with the first, unlike the board of players, which leaves its first three
  // to the podium.
  expect(unionBoard.rankList.items).toMatchObject(names.map((name, i) => ({ rank: i + 1, name })));
  expect(unionBoard.podiumGrp.thirdGrp.nameLbl.text).toBe('万象宫');
  expect(unionBoard.ownList.items).toEqual([]);
});
