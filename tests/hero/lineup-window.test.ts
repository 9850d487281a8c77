/** What all windows have in common in which the player goes along the line-up. */
import { expect, test } from 'vitest';
import type { Group } from '#engine';
import { LineupView, type PageTab } from '#game/view/common/bases/LineupView';
import { startPlay } from '#tests/bench/play';

const [STRENGTHEN, REFINE, FORGE] = [1, 2, 3];
const tab = (type: number): PageTab => ({ type, name: `页${type}` });
/** Only the second hero has something to forge, and the third wears nothing. */
const hero = (id: number) => ({
  id,
  heroData: { breakLevel: 0, iconPath: '', level: 1, name: `英雄${id}`, quality: 3, star: 0 },
});
type Hero = ReturnType<typeof hero>;

/**
 * Fills in what LineupView leaves to its windows with fixed answers, and keeps in shown the hero
 * and page of the latest showPage call for the tests to compare.
 */
class Window extends LineupView<Hero> {
  lineup = [hero(1), hero(2), hero(3)];
  shown: unknown[] = [];

  constructor() {
    super('ShowcaseLineup');
  }

  override onOpen(chosen?: Hero, page?: number): void {
    this.start(chosen, page);
  }

  protected entries(): Hero[] {
    return this.lineup;
  }
  protected tabsOf({ id }: Hero): PageTab[] {
    // FORGE exists for hero 2 alone, so a page can be missing once another hero is chosen.
    return [STRENGTHEN, REFINE, ...(id === 2 ? [FORGE] : [])].map(tab);
  }
  protected showChosen(): void {}
  protected showPage(page: number, { id }: Hero): boolean {
    this.shown = [id, page];
    // False for hero 3 means that there is nothing to show: pagesGrp is hidden then and emptyGrp
    // comes in its place.
    return id !== 3;
  }
  protected entryWaits({ id }: Hero): boolean {
    return id === 2;
  }
  protected override tabWaits(page: number): boolean {
    return page === REFINE;
  }
}

const start = (chosen?: Hero, page?: number) => {
  const game = startPlay({ windows: { HERO_EQUIP: Window } });
  const { open } = game as unknown as {
    open(id: string, ...args: unknown[]): Window & Skin<'ShowcaseLineup'>;
  };
  // open was taken off the game, so call gives it back its this.
  const win = open.call(game, 'HERO_EQUIP', chosen, page);
  game.wait(200);
  return { game, win };
};
const hasDot = (node: unknown) => (node as Group).children.some(({ name }) => name === 'redDot');

test('it opens for the first hero, or for the one that it is asked for', () => {
  expect(start().win.shown).toEqual([1, STRENGTHEN]);
  expect(start(hero(2), FORGE).win.shown).toEqual([2, FORGE]);
});

test('hero and page stay while they are there', () => {
  const { game, win } = start(hero(2), REFINE);
  // These are new objects, and hero 2 has moved from index 1 to 2: he is recognised although the
  // object is another one, and the list's selection follows him.
  win.lineup = [hero(4), hero(1), hero(2)];
  win.refresh();
  expect([win.shown, win.heroList.selectedIndex]).toEqual([[2, REFINE], 2]);
  // Hero 2 is gone now, so the choice falls to the first one, while REFINE stays because hero 1
  // has that page too.
  win.lineup = [hero(1), hero(3)];
  win.refresh();
  expect(win.shown).toEqual([1, REFINE]);
  game.tap(win.heroList.cellAt(1) as Group);
  expect([win.shown, win.pagesGrp.visible, win.emptyGrp.visible]).toEqual([[3, REFINE], false, true]);
});

test('red dots lead to the hero and the page where something waits', () => {
  const { game, win } = start();
  expect([0, 1, 2].map(i => hasDot(win.heroList.cellAt(i)))).toEqual([false, true, false]);
  expect([0, 1].map(i => hasDot(win.pageBar.cellAt(i)))).toEqual([false, true]);
  game.tap(win.pageBar.cellAt(1) as Group);
  // tabWaits still answers true for REFINE, but an open page shows no dot.
  expect([win.shown, hasDot(win.pageBar.cellAt(1))]).toEqual([[1, REFINE], false]);
});
