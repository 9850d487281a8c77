/*
 * Walks a plain figure over the showcase map and checks the helpers around it: the camera, the
 * reuse of figures, strollers, the room between people and the popup above a figure. `openMap`
 * gives each test a fresh play in which the player's figure stands at 300, 700. Walks and popups
 * go on as `game.wait` and `game.frames` move time, while strollers and elbowroom also need their
 * `update` called after each step. Places are those of a figure's `x` and `y`, not of its middle.
 */
import { expect, test } from 'vitest';
import { type Component, Group } from '#engine';
import { Elbowroom } from '#game/view/common/map/Elbowroom';
import { MapPopup } from '#game/view/common/map/MapPopup';
import { UnitPool } from '#game/view/common/map/UnitPool';
import { WalkingMap } from '#game/view/common/map/WalkingMap';
import { Wanderer } from '#game/view/common/map/Wanderer';
import { startPlay } from '#tests/bench/play';

/**
 * Notes what the map asks of a figure instead of playing an animation. The size matters: its half,
 * 100, is part of the places expected below.
 */
class Figure extends Group {
  facing = 0;
  isMoving = false;
  who = '';
  constructor() {
    super();
    Object.assign(this, { width: 200, height: 200 });
  }
  /**
   * Turning also counts as setting off. `stopAnimation` leaves `facing` alone, so the last
   * direction can still be read after an arrival.
   */
  setFacing(side: 1 | -1): void {
    this.facing = side;
    this.isMoving = true;
  }
  stopAnimation(): void {
    this.isMoving = false;
  }
}

const place = ({ x, y }: { x: number; y: number }) => [Math.round(x), Math.round(y)];
/** A walk ends some points before its target. */
const nearly = (node: { x: number; y: number }) => place({ x: node.x / 10, y: node.y / 10 });

function openMap() {
  const game = startPlay();
  const { mapGrp } = game.wear('ShowcaseMap');
  const map = new WalkingMap<Figure>(mapGrp);
  const own = new Figure();
  map.enter(own, 300, 700);
  return { game, mapGrp, map, own };
}

test('the player walks where he taps, and the map moves under him up to its edges', () => {
  const { game, mapGrp, map, own } = openMap();
  // The middle of the figure, 300 + 100, comes to 375 on the stage, and its `y` of 700 to 667.
  expect(place(mapGrp)).toEqual([375 - 400, 667 - 700]);
  const { stage } = game;
  // Takes a point of the map and turns it into one of the stage, so the tests need not care how
  // far the map has moved.
  const tap = (x: number, y: number) => {
    const { x: stageX, y: stageY } = mapGrp.toStage(x, y);
    mapGrp.emit('tap', { id: 0, stageX, stageY });
  };
  // The figure goes to 600, 700, which is 100 left of the tap and 160 above it. At 450 after one
  // second it makes 150 points a second, so the 300 points take two.
  tap(700, 860);
  expect([own.facing, own.isMoving]).toEqual([1, true]);
  game.wait(1000);
  expect(place(own)).toEqual([450, 700]);
  game.wait(1100);
  expect([nearly(own), own.isMoving, map.isWalking]).toEqual([[60, 70], false, false]);
  expect(place(mapGrp)).toEqual([275 - Math.round(own.x), -33]);

  // Neither over the bars at the top nor out of the map.
  tap(50, 100);
  game.wait(5000);
  // He is held at 0, 200. Centred on him the map would lie at 275, 467, but its edge may not come
  // into the stage, so both stay 0.
  expect([nearly(own), place(mapGrp), own.facing]).toEqual([[0, 20], [0, 0], -1]);
  // Far beyond the map the other edges hold: it is 1125 wide and 1734 high, and its last point
  // meets that of the stage.
  map.camera.lookAt(9000, 9000);
  expect(place(mapGrp)).toEqual([stage.width - 1125, stage.height - 1734]);
});

test('an arrival is told once, and not when the player has gone elsewhere or stopped', () => {
  const { game, map } = openMap();
  const arrived: string[] = [];
  map.walkTo(600, 860, () => arrived.push('monster'));
  // Replaces the walk to the monster before it has ended, and with it what was to be told.
  map.walkTo(500, 860, () => arrived.push('box'));
  game.wait(3000);
  map.walkTo(900, 860, () => arrived.push('gate'));
  game.wait(100);
  map.stop();
  game.wait(3000);
  expect(arrived).toEqual(['box']);
});

test('figures of those who left serve for others', () => {
  const { mapGrp } = openMap();
  let made = 0;
  const pool = new UnitPool(mapGrp.unitGrp, {
    idOf: (who: string) => who,
    make: () => {
      made++;
      return new Figure();
    },
    draw: (unit, who, isNew) => {
      // `isNew` means new for this one, not freshly made: 'c' gets the figure that 'a' left and is
      // still drawn as new, while 'b' keeps his own and is drawn again.
      unit.who = isNew ? who : `${who} again`;
    },
  });
  pool.show(['a', 'b']);
  const [a, b] = pool.all;
  pool.show(['b', 'c']);
  expect([made, pool.get('a'), pool.get('b') === b, pool.get('c') === a]).toEqual([2, undefined, true, true]);
  expect(pool.all.map(({ who, visible }) => [who, visible])).toEqual([
    ['b again', true],
    ['c', true],
  ]);
  pool.remove('c');
  expect(a?.visible).toBe(false);
});

test('a stroller stays within his part of the map, looks where he goes and can be kept waiting', () => {
  const { game, mapGrp } = openMap();
  const unit = mapGrp.unitGrp.addChild(new Figure());
  const wanderer = new Wanderer(unit);
  wanderer.area = { x: 100, y: 200, width: 300, height: 100 };
  wanderer.scatter();
  for (let i = 0; i < 200; i++) {
    const { x } = unit;
    game.wait(100);
    // Read before `update()`, which may already turn him towards his next goal, while the step
    // compared below belongs to the old direction.
    const { facing } = unit;
    wanderer.update();
    expect(unit.x >= 100 && unit.x <= 400 && unit.y >= 200 && unit.y <= 300).toBe(true);
    if (unit.x !== x) expect(Math.sign(unit.x - x)).toBe(facing);
  }
  const stood = place(unit);
  game.wait(5000);
  // Five seconds have passed without an update, and none of them may be made up for by a leap.
  wanderer.update(true);
  expect(place(unit)).toEqual(stood);
});

test.each([3, 20])(
  '%i who stand where the player does are shown beside him and each other, and keep their places',
  count => {
    const { game, mapGrp, own } = openMap();
    const people = Array.from({ length: count }, (_, i) => {
      const passerId = 11 + i;
      const unit = mapGrp.unitGrp.addChild(new Figure());
      return Object.assign(unit, { passerId, x: own.x, y: own.y });
    });
    // Elbowroom moves the picture by its pivot and leaves `x` and `y` as they are, so the shown
    // place is the difference of the two.
    const shown = ({ x, y, pivotX, pivotY }: Figure) => ({ x: x - pivotX, y: y - pivotY });
    const elbowroom = new Elbowroom();
    // Three seconds in steps of 100 ms, as the figures need time to drift apart or back.
    const pass = () => {
      for (let i = 0; i < 30; i++) {
        game.wait(100);
        elbowroom.update(own, people);
      }
    };
    const all = [own, ...people].map((unit, i) => [unit, i] as const);
    pass();
    for (const [one, i] of all)
      for (const [other] of all.slice(i + 1)) {
        const [from, to] = [shown(one), shown(other)];
        // Each pair is looked at once; with twenty people and the player that makes 210.
        expect(Math.hypot(from.x - to.x, from.y - to.y)).toBeGreaterThan(90);
      }
    expect([shown(own), ...people.map(place)]).toEqual([
      { x: own.x, y: own.y },
      ...people.map(() => place(own)),
    ]);
    // Once they have gone on, they are shown where they are.
    for (const unit of people) unit.x += 400 * (unit.passerId - 10);
    pass();
    for (const unit of people) expect(Math.abs(shown(unit).x - unit.x)).toBeLessThan(1);
  },
);

test('nobody stands on what can be tapped, however wide it is', () => {
  const { game, mapGrp, own } = openMap();
  // Covers 500 to 960 across and 300 to 770 down, so its middle is 730, 535. The four start with
  // their middles at 700 to 880, 520, all of them on it.
  const gate = Object.assign(new Group(), { x: 500, y: 300, width: 460, height: 470 });
  const people = [1, 2, 3, 4].map(passerId => {
    const unit = mapGrp.unitGrp.addChild(new Figure());
    return Object.assign(unit, { passerId, x: 540 + 60 * passerId, y: 420 });
  });
  const elbowroom = new Elbowroom();
  for (let i = 0; i < 30; i++) {
    game.wait(100);
    elbowroom.update(own, people, [gate]);
  }
  for (const { height, pivotX, pivotY, width, x, y } of people) {
    const middle = { x: x - pivotX + width / 2, y: y - pivotY + height / 2 };
    const isOnIt = Math.abs(middle.x - 730) < 230 && Math.abs(middle.y - 535) < 235;
    expect(isOnIt).toBe(false);
  }
});

test('what can be done opens above one figure at a time and goes with it', () => {
  const { game, mapGrp, map, own } = openMap();
  const popup = new MapPopup(mapGrp);
  const done: string[] = [];
  const [first, second] = ['a', 'b'].map(who => {
    const unit = mapGrp.unitGrp.addChild(new Figure());
    Object.assign(unit, { who, x: 300, y: 700 });
    return unit;
  }) as [Figure, Figure];
  // The second opening takes the popup away from the first figure. With a single action the second
  // button stays hidden.
  for (const unit of [first, second])
    popup.open(unit, unit.who, [{ label: '攻击', run: () => done.push(unit.who) }]);
  game.wait(300);
  expect([popup.isOpenFor(first), popup.isOpenFor(second), popup.secondBtn.visible]).toEqual([
    false,
    true,
    false,
  ]);
  second.x += 50;
  game.frames();
  expect(popup.x + popup.width / 2).toBe(second.x + second.width / 2);
  // Centred above the figure the popup would now reach over the right edge, so it has to stop
  // following and stay within the stage.
  second.x += 400;
  game.frames();
  expect(popup.toStage(popup.width, 0).x).toBeLessThan(game.stage.width);
  // A hasty finger neither does it twice nor walks away from it.
  for (let tap = 0; tap < 2; tap++) game.tap(popup.firstBtn as Component);
  expect([done, map.isWalking, own.isMoving]).toEqual([['b'], false, false]);
  game.wait(400);
  expect(popup.visible).toBe(false);
  // At the edge of the screen it keeps clear of the map's buttons, and its tail points at the figure all the same.
  second.x = 600 - (mapGrp.x ?? 0);
  popup.open(second, 'b', []);
  const edge = popup.toStage(popup.width, 0).x;
  expect([edge, popup.tailImg.toStage(popup.tailImg.width / 2).x > edge - 60]).toEqual([645, true]);
  popup.open(first, 'a', []);
  // The popup also closes when its figure goes out of sight, without a tap.
  first.visible = false;
  game.frames();
  expect(popup.visible).toBe(false);
});
