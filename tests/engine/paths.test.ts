/*
 * Draws small maps as text, runs AStar over them and compares the path found with one written out
 * as coordinates. ground turns the rows into a Grid, and wayOver gives the path as text, or null
 * when the search fails. Two tests look at what a search leaves behind: one uses a single AStar
 * twice, the other a single Grid.
 */
import { expect, test, vi } from 'vitest';
import { AStar } from '#game/view/battle/road/AStar';
import { Grid } from '#game/view/battle/road/Grid';

/** `#` is blocked; the way leads from `A` to `B`. */
function ground(...rows: string[]): Grid {
  // The first row sets the width, so the rows need equal lengths.
  const grid = new Grid(rows[0]?.length ?? 0, rows.length);
  for (const [y, row] of rows.entries()) {
    for (const [x, cell] of [...row].entries()) {
      grid.setWalkable(x, y, cell !== '#');
      if (cell === 'A') grid.setStartNode(x, y);
      if (cell === 'B') grid.setEndNode(x, y);
    }
  }
  return grid;
}

/**
 * Each node becomes its x and y digits, so (1, 2) reads "12"; this stays readable while both are
 * below ten.
 */
function wayOver(grid: Grid): string | null {
  const search = new AStar();
  return search.findPath(grid) ? search.foundPath.map(({ x, y }) => `${x}${y}`).join(' ') : null;
}

test.each([
  ['straight on', ['A..B'], '00 10 20 30'],
  ['across a corner between blocked cells', ['A#', '#B'], '00 11'],
  ['around a wall', ['A#B', '.#.', '...'], '00 01 12 21 20'],
  ['along a ring, the shorter way', ['A....', '.###.', 'B###.', '.....'], '00 01 02'],
  ['by the first of several ways that cost the same', ['A..', '...', '.B.'], '00 01 12'],
])('a path leads %s', (_, rows, path) => {
  expect(wayOver(ground(...rows))).toBe(path);
});

test('whoever is there already has arrived', () => {
  const grid = ground('A.B');
  grid.setEndNode(0, 0);
  expect(wayOver(grid)).toBe('00');
});

test('an end behind walls is not reached, and the last path stays', () => {
  const info = vi.spyOn(console, 'info').mockImplementation(() => {});
  const search = new AStar();
  search.findPath(ground('AB'));
  const path = search.foundPath;
  expect(search.findPath(ground('A.#B'))).toBe(false);
  // Identity is compared: a failed search keeps the earlier array, so callers must go by the
  // return value.
  expect(search.foundPath).toBe(path);
  expect(search.exploredNodes.map(({ x }) => x)).toEqual([0, 1]);
  expect(info).toHaveBeenCalledTimes(1);
});

test('an earlier search leaves nothing that leads the next one astray', () => {
  const rows = ['A....', '.###.', '..#..', '#...#', '....B'];
  const grid = ground(...rows);
  // wayOver makes a new AStar each time, so what carries over to the next search is the grid with
  // its nodes.
  wayOver(grid);
  grid.setStartNode(4, 2);
  grid.setEndNode(0, 1);
  const fresh = ground(...rows);
  fresh.setStartNode(4, 2);
  fresh.setEndNode(0, 1);
  expect(wayOver(grid)).toBe(wayOver(fresh));
  // Two failed searches would both give null and pass the comparison above.
  expect(wayOver(grid)).not.toBeNull();
});

test('steps onto hard ground cost more', () => {
  const grid = ground('A.B', '...');
  const node = grid.getNode(1, 0);
  // The straight way 00 10 20 now enters a cell of fivefold cost, so two diagonal steps through 11
  // are cheaper.
  if (node) node.costMultiplier = 5;
  expect(wayOver(grid)).toBe('00 11 20');
});
