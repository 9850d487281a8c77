/** With any window open, money and materials come and go: it then shows what the same window shows when it is opened anew. */
import { expect, test } from 'vitest';
import { changed } from '#core/fresh';
import { CommonConst } from '#data/const/CommonConst';
import { type DisplayNode, List } from '#engine';
import { seenBelow } from '#tests/players/below';
import { watchClocks } from '#tests/players/clocks';
import { ids, parts, seen, staleness, startWithThings } from '#tests/players/openWindows';
import { BagChange } from '../../server/shop/BagChange.ts';
import { readTable } from '../../server/world/TableRows.ts';

const { SOURCE_GM } = CommonConst.ITEM_SOURCE;

/**
 * A value or a place for one that nobody has filled, and what is written otherwise: 12级, 8服 云中君, 05-01 08:00,
 * 20:00～21:00.
 */
const ODD = /undefined|NaN|\{\d+\}|\bLv\b|\[\d+\]\p{Script=Han}|月\d+日 ?…|… ?[-－—~至到] ?…|\d点[至到]/iu;

/** Lists of places whose first isn't on top. */
const upsideDown = (view: DisplayNode) =>
  seenBelow(view).filter(node => {
    if (!(node instanceof List)) return false;
    const ranks = [...node.items].flatMap(item => (item as { rank?: unknown } | null)?.rank ?? []);
    return ranks.some((rank, i) => Number(rank) > 0 && Number(rank) < Number(ranks[i - 1]));
  });

test.each(parts.map((part, i) => [i, part] as const))(
  'money and materials come and go: windows %i',
  async (_, part) => {
    const { open, pass, role, things } = await startWithThings();
    const stale = {};
    const odd: string[] = [];
    let isRich = true;
    for (const id of part) {
      const view = await open(id);
      if (!view) continue;
      odd.push(...seen(view).flatMap(line => (ODD.test(line) ? [`${id} ${line}`] : [])));
      odd.push(...upsideDown(view).map(({ name }) => `${id} ${name} begins with the last`));
      const standing = watchClocks(view);
      const change = new BagChange(role, SOURCE_GM);
      (isRich ? change.take(things) : change.add(things)).tell();
      isRich = !isRich;
      await pass();
      odd.push(...standing().map(line => `${id} ${line}`));
      // Some end with what they tell of.
      if (view.stage) Object.assign(stale, await staleness(open, id, seen(view)));
    }
    expect(odd).toEqual([]);
    expect(stale).toEqual({});
  },
);

test('a level is called alike by the table and by the windows that write it themselves', () => {
  const names = Object.entries(readTable('LEVEL_EXP_FIG')).flatMap(([level, row]) =>
    [row.levelName1, row.levelName2].filter(name => name !== `${level}级`),
  );
  expect(names).toEqual([]);
});

/** Tabs and lists of which one entry is chosen. */
const choices = (node: DisplayNode): List[] =>
  node.visible
    ? [...(node instanceof List && node.selectedIndex >= 0 ? [node] : []), ...node.nodes.flatMap(choices)]
    : [];

test('what the player has chosen stays when news arrive', async () => {
  const { open, pass } = await startWithThings();
  const lost: string[] = [];
  for (const id of ids) {
    const view = await open(id);
    for (const list of view ? choices(view) : []) {
      if (!list.stage || list.items.length < 2) continue;
      list.selectedIndex = list.selectedIndex === 0 ? 1 : 0;
      list.emit('change');
      list.emit('itemTap', { index: list.selectedIndex, item: list.selectedItem });
      // Some can't be chosen yet.
      const chosen = list.selectedIndex;
      changed();
      await pass();
      if (list.stage && list.selectedIndex !== chosen) lost.push(`${id}.${list.name}`);
    }
  }
  expect(lost).toEqual([]);
});
