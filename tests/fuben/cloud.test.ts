/** The cloud dungeon: walking from cell to cell, fighting what stands there, and opening the next layer. */
import { describe, expect, test } from 'vitest';
import { player as ownPlayer } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import type { Label } from '#engine';
import { areNeighbours } from '#rules/cloudGrid';
import { startPlay } from '#tests/bench/play';
import { coinsIn } from '#tests/records/coinsIn';
import { serveVeteran } from '#tests/server/serveVeteran';
import { monsterSide } from '../../server/battle/BattleSides.ts';
import { cloud } from '../../server/fuben/cloud.ts';
import type { Role } from '../../server/world/Role.ts';
import { readRow } from '../../server/world/TableRows.ts';

/**
 * Follows a walk through a layer of five by five cells, first as the server rules it and then as
 * the window plays it. The server tests share one veteran, and layers, position and stamina carry
 * over, so their order matters. They overwrite cells that were drawn by chance, to make each
 * outcome certain. The window tests lay out a grid through made-up replies and tap its cells, then
 * compare the figure, the tips and the requests sent.
 */
const ID = ServerConst.MESSAGE_ID;
const { North } = BattleConst.BATTLE_TYPE;
const NOT_NOW = 4155;
const [JADE, STAMINA, CLOUD_COIN] = [1001, 1018, 1020];
const CLOUD = SystemConst.FEATURE_ID.NORTHERN_EXPEDITION;

const blankCell = { eventId: 0, monsterId: 0, hp: 0, finished: 0, opened: 0, extraFlag: 0 };

test('cells touch six others', () => {
  // Takes the nine places around and including 3,3. Besides the place itself, 2,2 and 4,4 drop
  // out: a step that changes x and y in the same direction does not lead to a neighbour, while 2,4
  // and 4,2 do touch.
  const around = [-1, 0, 1].flatMap(dx => [-1, 0, 1].map(dy => ({ x: 3 + dx, y: 3 + dy })));
  const touching = around.filter(place => areNeighbours({ x: 3, y: 3 }, place));
  expect(touching.map(({ x, y }) => `${x}${y}`)).toEqual(['23', '24', '32', '34', '42', '43']);
});

describe('the server', async () => {
  const { server, player } = await serveVeteran();

  // Returns the live cell of the server's state, so writing to it changes the layer. A wrong
  // coordinate throws here instead of failing later on undefined.
  const cellAt = (x: number, y: number) => {
    const cell = player.state.cloud.cells.find(one => one.x === x && one.y === y);
    if (!cell) throw new Error('There is no such cell');
    return cell;
  };
  // Takes the start from the server's own position, so a refusal can only be due to the target.
  const step = (toX: number, toY: number) => {
    const { x: fromX, y: fromY } = player.state.cloud.position;
    return { fromX, fromY, toX, toY };
  };
  const move = async (x: number, y: number) => {
    await player.send(ID.CS_CARBON_CLOUD_MOVE, step(x, y));
    await player.next(ID.SC_CARBON_CLOUD_GRID_POS);
  };
  // Fights in the cell and reports a victory. The key from the battle data must go back with the
  // report, and waiting for the result makes sure that the cell has changed when this returns.
  const win = async (x: number, y: number) => {
    await player.send(ID.CS_CARBON_CLOUD_CHALLENGE, { x, y });
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    await player.next(ID.SC_BATTLE_RESULT);
  };

  test('a layer is walked to its guard, who opens the next one', async () => {
    // Layer 4 is as far as this veteran has come, so layer 5 is still out of reach.
    expect(await player.refusal(ID.CS_CARBON_CLOUD_ENTER, { type: 5 })).toBe(NOT_NOW);
    await player.send(ID.CS_CARBON_CLOUD_ENTER, { type: 4 });
    await player.next(ID.SC_CARBON_CLOUD_LEVEL);
    // What chance has drawn gives way to one of each.
    for (const cell of player.state.cloud.cells)
      if (cell.x + cell.y < 10) Object.assign(cell, { monsterId: 0, eventId: 0, hp: 0 });
    Object.assign(cellAt(2, 1), { monsterId: 13, hp: 10_000 });
    cellAt(3, 1).eventId = 1;

    expect(await player.refusal(ID.CS_CARBON_CLOUD_ENTER, { type: 3 })).toBe(NOT_NOW);
    // From the start at 1,1 these are a cell two steps away, the diagonal that does not touch, and
    // the cell the player already stands on.
    for (const [x, y] of [
      [3, 1],
      [2, 2],
      [1, 1],
    ] as const)
      expect(await player.refusal(ID.CS_CARBON_CLOUD_MOVE, step(x, y))).toBe(NOT_NOW);

    await move(2, 1);
    // The monster is in the way.
    expect(await player.refusal(ID.CS_CARBON_CLOUD_MOVE, step(3, 1))).toBe(NOT_NOW);
    await win(2, 1);
    expect(cellAt(2, 1)).toMatchObject({ hp: 0, finished: 1 });
    // The cell was refused just before. With the monster beaten it can be entered, and the event
    // placed there pays out on arrival.
    expect(await player.gains(ID.CS_CARBON_CLOUD_MOVE, step(3, 1))).toEqual([
      [201_407, 12],
      [1002, coinsIn(player, 12)],
    ]);
    // This step was sent through gains and not through move, so its position message is awaited
    // here.
    await player.next(ID.SC_CARBON_CLOUD_GRID_POS);

    for (const [x, y] of [
      [4, 1],
      [5, 1],
      [5, 2],
      [5, 3],
      [5, 4],
      [5, 5],
    ] as const)
      await move(x, y);
    // Eight steps were taken at 1 stamina each: 2,1 and 3,1, then the six above. That leaves 92 of
    // 100, so refused steps and the first fight cost nothing.
    expect(player.state.bag[STAMINA]).toBe(92);
    // Standing beside the guard in his cell is not enough; the award waits until he is beaten.
    expect(await player.refusal(ID.CS_CARBON_CLOUD_BOSS_AWARD, {})).toBe(NOT_NOW);
    await win(5, 5);
    expect(await player.gains(ID.CS_CARBON_CLOUD_BOSS_AWARD, {})).toContainEqual([JADE, 90]);
    // The award ends the layer: layer 0 means that none is being walked, and the highest one open
    // has gone from 4 to 5.
    expect(player.state.cloud).toMatchObject({ topLayer: 5, layer: 0 });
    await player.next(ID.SC_CARBON_CLOUD_LEVEL);
  });

  test('whoever loses wounds the monster, and pays for another try', async () => {
    await player.send(ID.CS_CARBON_CLOUD_ENTER, { type: 5 });
    await player.next(ID.SC_CARBON_CLOUD_LEVEL);
    // The number 40 has to be the one looked up in the table below, so that the reported survivor
    // belongs to this monster.
    Object.assign(cellAt(1, 2), { monsterId: 40, hp: 10_000 });
    await move(1, 2);
    // Read after the step, so that only the price of the second try shows in the difference.
    const stamina = player.state.bag[STAMINA] ?? 0;
    const side = { losses: 0, damage: 0, healing: 0 };
    const [guard] = monsterSide(readRow('NORTHING_RANDOM_FIG', 40)?.battleId ?? 0, 1).waves[0]?.heros ?? [];
    // Hands the server a lost battle directly, without playing it. The id 12 leads to the cell at
    // x 1 and y 2, and the guard on position 1 is reported alive with 1000 health.
    cloud.battles[North].end?.(server.world.rolesOf('veteran')[0] as Role, {
      key: 0,
      type: North,
      id: 12,
      bossFlag: 0,
      won: false,
      rounds: 20,
      time: 1,
      waves: 0,
      waveTime: 0,
      begun: 0,
      attacker: { ...side, survivors: [] },
      defender: { ...side, survivors: [{ pos: 1, id: guard?.id ?? 0, health: 1000 }] },
    });
    expect(cellAt(1, 2).hp).toBeGreaterThan(0);
    // The cell must hold less than the 1000 health reported, so the survivor's health is not
    // simply copied into it.
    expect(cellAt(1, 2).hp).toBeLessThan(1000);
    await win(1, 2);
    // The first fight in a cell was free, but this one follows a defeat and takes 1 stamina.
    expect(player.state.bag[STAMINA]).toBe(stamina - 1);
  });

  test('layers that are done are swept for stamina, which is sold and full again in the morning', async () => {
    const { bag } = player.state;
    const { [JADE]: jade = 0 } = bag;
    // A sweep costs 10 stamina: 25 becomes 15, and the 5 set further down is too little. Layer 5
    // was entered but not finished, so it cannot be swept.
    bag[STAMINA] = 25;
    expect(await player.gains(ID.CS_CARBON_CLOUD_SWEEP, { level: 1 })).toContainEqual([CLOUD_COIN, 100]);
    expect(bag[STAMINA]).toBe(15);
    expect(await player.refusal(ID.CS_CARBON_CLOUD_SWEEP, { level: 5 })).toBe(NOT_NOW);
    bag[STAMINA] = 5;
    expect(await player.refusal(ID.CS_CARBON_CLOUD_SWEEP, { level: 1 })).toBeGreaterThan(0);
    await player.send(ID.CS_CARBON_CLOUD_BUY_TIMES, { times: 2 });
    expect((await player.next(ID.SC_CARBON_CLOUD_BUY_TIMES)).bought).toBe(2);
    // Each purchase brings 10 stamina, so two raise 5 to 25, for 120 jade in all.
    expect([bag[STAMINA], bag[JADE]]).toEqual([25, jade - 120]);
    bag[STAMINA] = 3;
    server.switches.clock({ time: '00:01' });
    // Midnight sets stamina to 100 and does not add to it, otherwise the 3 would still show.
    expect(bag[STAMINA]).toBe(100);
  });

  test('the last layer is done like the others', async () => {
    Object.assign(player.state.cloud, { topLayer: 10, layer: 0 });
    await player.send(ID.CS_CARBON_CLOUD_ENTER, { type: 10 });
    await player.next(ID.SC_CARBON_CLOUD_LEVEL);
    // Puts the player straight into the guard's cell and takes the guard's life, which is all that
    // the award asks for.
    player.state.cloud.position = { x: 5, y: 5 };
    cellAt(5, 5).hp = 0;
    expect(await player.gains(ID.CS_CARBON_CLOUD_BOSS_AWARD, {})).toContainEqual([JADE, 150]);
    // The counter moves on to 11 to mark the tenth layer as done, although no eleventh can be
    // entered. Without this step layer 10 would never count as finished and could not be swept.
    expect((await player.next(ID.SC_CARBON_CLOUD_DATA)).topLayer).toBe(11);
    expect(await player.refusal(ID.CS_CARBON_CLOUD_ENTER, { type: 11 })).toBe(NOT_NOW);
    player.state.bag[STAMINA] = 10;
    expect(await player.gains(ID.CS_CARBON_CLOUD_SWEEP, { level: 10 })).toContainEqual([CLOUD_COIN, 1000]);
  });
});

describe('the window', () => {
  let game: ReturnType<typeof startPlay>;
  // Builds the whole grid with the figure at 1,1. Only cells whose coordinates add up to less than
  // 5 are opened, and a guard stands at 5,5. The wait lets the window settle before the first tap.
  const open = (stamina: number) => {
    game = startPlay({ open: [CLOUD], role: { resource1018: stamina, resource1001: 1000 } });
    const line = [1, 2, 3, 4, 5];
    const cells = line.flatMap(x =>
      line.map(y => ({
        ...blankCell,
        x,
        y,
        opened: x + y < 5 ? 1 : 0,
        ...(x === 5 && y === 5 && { monsterId: 4, hp: 10_000 }),
      })),
    );
    game.reply(ID.SC_CARBON_CLOUD_GRID, { cells });
    game.reply(ID.SC_CARBON_CLOUD_GRID_POS, { x: 1, y: 1, fightState: 1 });
    game.reply(ID.SC_CARBON_CLOUD_LEVEL, { layer: 1 });
    const panel = game.open('FUBEN_WIN', CLOUD).panelGrp.childAt(0) as never as Skin<'CloudPanelSkin'>;
    game.wait(1500);
    // Cells are stored from the far corner backwards: 5,5 is child 0, 2,1 is child 23 and 1,1 is
    // child 24.
    const tap = (x: number, y: number) =>
      game.tap(
        (panel.gridGrp.cellGrp.childAt(5 * (5 - y) + 5 - x) as never as Skin<'CloudGridItemSkin'>).baseImg,
      );
    return { panel, tap };
  };

  test('a refused step brings the figure back, and the player can take another one', () => {
    const { panel, tap } = open(5);
    const { walkerGrp } = panel.gridGrp;
    const { x, y } = walkerGrp;
    // The cell at 2,2 does not touch 1,1 and is passed over without a word, while the distant
    // guard gives a tip. Neither tap sends a step.
    tap(2, 2);
    tap(5, 5);
    game.wait(1000);
    expect(game.sent(ID.CS_CARBON_CLOUD_MOVE)).toEqual([]);
    expect(game.tips()).toEqual(['先走到首领身旁，才能发起挑战']);
    tap(2, 1);
    // Comes while the first step is still under way, so it must be ignored and only the step to
    // 2,1 may be sent.
    tap(1, 2);
    game.wait(1000);
    expect(game.sent(ID.CS_CARBON_CLOUD_MOVE)).toEqual([{ fromX: 1, fromY: 1, toX: 2, toY: 1 }]);
    expect(walkerGrp.x).toBe(x + 90);
    // The figure has already moved by 90 before the server answers. The error names the request it
    // belongs to, and the figure goes back to where it stood.
    game.reply(ID.SC_SYS_ERROR, {
      kind: 1,
      code: NOT_NOW,
      request: ID.CS_CARBON_CLOUD_MOVE,
      args: [],
    });
    game.wait(100);
    expect([walkerGrp.x, walkerGrp.y]).toEqual([x, y]);
    // Shows that the refusal has also freed the window for another step, and that the same tap
    // works now.
    tap(1, 2);
    game.wait(1000);
    expect(game.sent(ID.CS_CARBON_CLOUD_MOVE)).toHaveLength(2);
  });

  test('after a defeat the hand points at the monster, which keeps the mist around it', () => {
    const { panel } = open(5);
    const cell = (x: number, y: number, more: object) => ({ ...blankCell, x, y, opened: 1, ...more });
    const cells = [
      cell(1, 1, { finished: 1 }),
      cell(2, 1, { monsterId: 1, hp: 5000 }),
      cell(3, 1, { opened: 0 }),
    ];
    // Replaces the grid from open with three cells: the one left behind, the monster's, and one
    // still under mist. The fightState of 2 tells of the defeat.
    game.reply(ID.SC_CARBON_CLOUD_GRID, { cells });
    game.reply(ID.SC_CARBON_CLOUD_GRID_POS, { x: 2, y: 1, fightState: 2 });
    const hand = GameGlobal.viewer.getView('FUBEN_WIN')?.findHandPart();
    // Child 23 is the cell at 2,1, counted as in tap.
    const here = panel.gridGrp.cellGrp.childAt(23) as never as Skin<'CloudGridItemSkin'>;
    expect(hand).toBe(here.baseImg);
  });

  test('what a step has taken rises beside the figure and beside the stamina', () => {
    const { panel, tap } = open(5);
    tap(2, 1);
    game.wait(1000);
    // The balance drops from 5 to 4 before the position arrives, and both labels must show that
    // difference of 1.
    ownPlayer().resource1018 = 4;
    game.reply(ID.SC_CARBON_CLOUD_GRID_POS, { x: 2, y: 1, fightState: 1 });
    game.wait(50);
    // The list is live: read once here, it has emptied itself by the last check, after the labels
    // have gone.
    const rising = panel.effectGrp.children as readonly Label[];
    expect(rising.map(({ text }) => text)).toEqual(['-1', '体力-1']);
    game.wait(1500);
    expect(rising).toHaveLength(0);
  });

  test('without stamina the player is offered more, and does not walk', () => {
    const { tap } = open(0);
    tap(2, 1);
    game.wait(1000);
    expect(game.sent(ID.CS_CARBON_CLOUD_MOVE)).toEqual([]);
    expect(GameGlobal.viewer.getView('COMMON_BUY_UI')).toBeDefined();
  });

  // With jade the purchase window opens, without it an alert. Each row also makes sure that the
  // other window stays closed.
  test.each([
    [1000, 'COMMON_BUY_UI', 'ALERT_UI'],
    [0, 'ALERT_UI', 'COMMON_BUY_UI'],
  ] as const)('whoever wants more stamina with %i jade sees %s', (resource1001, seen, unseen) => {
    game = startPlay({ open: [CLOUD], role: { resource1001 } });
    game.tap(game.open('CARBON_CLOUD_LEVEL').buyBtn);
    const { viewer } = GameGlobal;
    expect([viewer.getView(seen) !== undefined, viewer.getView(unseen)]).toEqual([true, undefined]);
  });
});
