/** The road between battles: how the heroes walk it, and whom they meet there. */
import { beforeEach, expect, test, vi } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { HeroConst } from '#data/const/HeroConst';
import { placeOfWaypoint, WAYPOINTS } from '#data/const/road';
import { ServerConst } from '#data/const/ServerConst';
import { type DisplayNode, Group, Label } from '#engine';
import { MainScene } from '#game/scene/MainScene';
import { findMonsterSpots } from '#game/view/battle/road/Encounter';
import type { Battle } from '#rules/battle/Battle';
import { fighter } from '#tests/battles/battles';
import { startPlay } from '#tests/bench/play';
import { lineupEntry, newHero } from '../../server/hero/HeroRoster.ts';

const { SC_HERO_FIGHT_LIST } = ServerConst.MESSAGE_ID;
const { ATT_P, DEF_P } = HeroConst.ATTR;
const MONSTER = 61004;

let game: ReturnType<typeof startPlay>;
beforeEach(() => {
  game = startPlay();
  lineUp(52_011, 55_006, 53_001);
});

/**
 * Each id becomes a hero numbered by its position from 1, which is also its place in the line-up.
 * The client takes the message as a new line-up.
 */
const lineUp = (...ids: number[]) =>
  game.reply(SC_HERO_FIGHT_LIST, {
    heroes: ids.map((id, i) => lineupEntry(newHero(i + 1, id), i + 1)),
  });

const battleScreen = () => {
  const screen = GameGlobal.viewer.getView('BATTLE_UI');
  if (!screen) throw new Error('The battle screen is not open');
  return screen;
};
const road = () => battleScreen().idleMap;

/** Whom the party meets: the first wave of an idle fight. */
const meet = (count: number, attack = 600, defence = 0) => {
  const side = (attrs: Record<number, number>) => ({
    waves: [{ heros: Array.from({ length: count }, (_, i) => fighter({ id: MONSTER, attrs }, i)) }],
  });
  // Only attack on the own side and defence on the other are set, which is what the blows on the
  // road are reckoned from. The cast stands in for the rest of a battle.
  const battle = { ownSide: side({ [ATT_P]: attack }), enemySide: side({ [DEF_P]: defence }) };
  road().setBattle(battle as unknown as Battle);
};

/**
 * Plays at most 1000 steps of 20 ms, which is 20 seconds, and fails if it has not happened by
 * then. The short steps catch states that last only a moment.
 */
const until = (isSo: () => boolean) => {
  for (let i = 0; i < 1000 && !isSo(); i++) game.wait(20);
  expect(isSo()).toBe(true);
};
const hearLoot = () => {
  const heard = vi.fn();
  GameGlobal.messager.addListener(MessageConst.GUAJI_MON_DEAD, heard, {});
  return heard;
};

test('the road is a loop of steps, with room for monsters beside all of it', () => {
  // A step changes either coordinate by at most one, so diagonals count. The modulo compares the
  // last waypoint with the first, which proves that the loop is closed.
  const isStep = ([x, y]: readonly [number, number], i: number) => {
    const [nextX, nextY] = WAYPOINTS[(i + 1) % WAYPOINTS.length] ?? [0, 0];
    return Math.max(Math.abs(nextX - x), Math.abs(nextY - y)) === 1;
  };
  expect([WAYPOINTS.length, WAYPOINTS.every(isStep)]).toEqual([208, true]);
  const counts = WAYPOINTS.map(cell => findMonsterSpots(cell).length);
  // The groups add up to 208, the number of waypoints, so none has fewer than four spots or more
  // than eight.
  expect([4, 5, 6, 7, 8].map(count => counts.filter(one => one === count).length)).toEqual([
    2, 6, 146, 48, 6,
  ]);
});

test('nobody is seen to walk before there is ground', async () => {
  const seen = () => [battleScreen().country.alpha, road().alpha];
  // A few frames pass before the pictures are loaded, and both the land and the party must still
  // be fully transparent.
  game.frames(2);
  expect(seen()).toEqual([0, 0]);
  await game.loaded();
  game.wait(1000);
  expect(seen()).toEqual([1, 1]);
});

test('where the picture of the land is lost, the land is bare, and nothing shows of the painting before it', async () => {
  game = startPlay({ lostFiles: Array.from({ length: 9 }, (_, i) => `bg_road_1_${i + 1}_png`) });
  lineUp(52_011);
  await game.loaded();
  const painting = MainScene.backgroundImage;
  // The screen of another test may have covered it.
  Object.assign(painting, { visible: true, covered: false });
  expect([battleScreen().country.alpha, painting.isSeen]).toEqual([0, true]);
  // Pictures that are lost must not hold the party back for good: the land appears without them
  // and covers the painting.
  game.wait(10_000);
  expect([battleScreen().country.alpha, painting.isSeen]).toEqual([1, false]);
});

test('the party walks in a row, two steps apart, its lead in the middle of what is free of the screen', () => {
  const { heroes, currentIndex } = road();
  // The index runs two waypoints ahead of the lead. From there each hero stands two further back:
  // start, start - 2, start - 4.
  const start = currentIndex - 2;
  heroes.forEach((hero, i) => {
    expect([hero.x, hero.y]).toEqual(Object.values(placeOfWaypoint(start - 2 * i)));
  });
  until(() => road().legCount === 4);
  // The road is a loop, so the expected index wraps at its length.
  expect(road().currentIndex).toBe((start + 8) % WAYPOINTS.length);
  // The place is measured on the stage, since it is the land that moves under the lead to keep him
  // in the middle.
  const { x, y } = heroes[0]?.toStage() ?? { x: 0, y: 0 };
  expect(Math.abs(x - 375)).toBeLessThan(5);
  expect(Math.abs(y - 627)).toBeLessThan(5);
});

test('on every fifth leg monsters come out, fall and leave something behind, and the party goes on', () => {
  const loot = hearLoot();
  // Chance is pinned so that the encounter runs the same way each time.
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  meet(6);
  until(() => road().inEncounter);
  expect(road().legCount).toBe(5);
  // Nobody else comes meanwhile.
  meet(1);
  until(() => loot.mock.calls.length > 0);
  until(() => !road().inEncounter);
  // At least four drops show that the group of six was fought and not the single monster announced
  // during the encounter.
  expect(loot.mock.calls.length).toBeGreaterThanOrEqual(4);
  expect(road().legCount).toBe(6);
});

test.each([
  ['attack less defence, in six blows', 700, 100, '100'],
  ['at least one each', 100, 900, '1'],
])('monsters lose %s', (_, attack, defence, text) => {
  // The first row reckons (700 - 100) / 6 = 100 for each blow. In the second the defence outweighs
  // the attack, and the loss is held at 1.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  meet(1, attack, defence);
  // The numbers show only for a short while, so every text on the road is gathered at each step,
  // down through nested groups.
  const told = new Set<string>();
  const read = (node: DisplayNode) => {
    if (node instanceof Label) told.add(node.text);
    if (node instanceof Group) node.children.forEach(read);
  };
  until(() => {
    read(road());
    return told.has(text);
  });
});

test('where nobody waits, the party only rests', () => {
  const loot = hearLoot();
  // No battle was set here, so the stop on the fifth leg happens without monsters, and it must end
  // by itself and leave nothing behind.
  until(() => road().inEncounter);
  until(() => !road().inEncounter);
  expect(loot).not.toHaveBeenCalled();
});

test('another line-up walks on at once, also out of an ambush', () => {
  meet(3);
  until(() => road().inEncounter);
  // Well into the ambush, so that the new line-up has to break it off and not merely arrive before
  // it.
  game.wait(900);
  lineUp(55_006);
  expect([road().heroes.length, road().inEncounter]).toEqual([1, false]);
  const [lead] = road().heroes;
  const before = lead?.x ?? 0;
  const top = lead?.y ?? 0;
  game.wait(200);
  // The distance counts in any direction, since the way the lead is heading depends on where the
  // road has brought him.
  expect(Math.hypot((lead?.x ?? 0) - before, (lead?.y ?? 0) - top)).toBeGreaterThan(5);
});
