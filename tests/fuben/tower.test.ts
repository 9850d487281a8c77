/** The tower of trials: how players climb it, and how they win and lose the records of its floors. */
import { beforeEach, describe, expect, test } from 'vitest';
import { battles } from '#core/features';
import { UIUtil } from '#core/utils/UIUtil';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { serveVeteran } from '#tests/server/serveVeteran';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { deedsSince, deedsSoFar } from '../../server/activity/deeds.ts';
import { heldFloor } from '../../server/fuben/tower.ts';
import type { Role } from '../../server/world/Role.ts';

const ID = ServerConst.MESSAGE_ID;
/**
 * Climbing and fighting for a record are battles of different types; seeTheEnd checks which of the
 * two has taken place.
 */
const { Tower, Tower_Owner } = BattleConst.BATTLE_TYPE;

// One role goes through all of these tests. Each of them sets the floor it needs directly in the
// role's state, instead of winning every floor below.
describe('the server', async () => {
  const { server, player } = await serveVeteran();
  let role: Role;

  role = server.world.rolesOf('veteran')[0] as Role;

  const fight = (id: number) =>
    player.send(ID.CS_BATTLE_CAMPAIGN, { type: Tower, id, bossFlag: 0, autoFlag: 0 });
  // Takes the key from the battle data, reports a victory with it and waits for the result. It has
  // to follow a request that really begins a battle, or no data will come.
  const seeTheEnd = async (type: number = Tower) => {
    const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
    await player.send(ID.CS_BATTLE_END_RESULT, { result: 0, battleKey, round: 0, time: 0 });
    expect(await player.next(ID.SC_BATTLE_RESULT)).toMatchObject({ type, result: 0 });
  };
  const wanted = (challengePos: number) => player.send(ID.CS_CARBON_TOWER_CHALLENGE, { challengePos });
  // Waits for the next error and gives its code, so it is called after a request that has to fail.
  const refusal = async () => (await player.next(ID.SC_SYS_ERROR)).code;

  test('floors are won one after the other, each once', async () => {
    role.state.tower.floor = 4;
    // Deeds are compared with this earlier count, so that what the veteran did before does not
    // matter.
    const before = deedsSoFar(role);
    await fight(5);
    await seeTheEnd();
    expect([role.state.tower.floor, deedsSince(role, before, DEED.TOWER)]).toEqual([5, 1]);
    // With floor 5 just won, 5 would be a second time, 7 would leave out 6, and 0 is no floor at
    // all.
    for (const floor of [5, 7, 0]) {
      await fight(floor);
      expect(await refusal()).toBe(4150);
    }
  });

  test('a record is won from its holder, and the one before is given up', async () => {
    role.state.tower.floor = 35;
    await player.send(ID.CS_CARBON_TOWER_RANK, { rankType: 9 });
    const { records } = await player.next(ID.SC_CARBON_TOWER_DATA);
    // The holder is looked up before the fight, since afterwards the record names the player.
    const loser = server.world.findRole(records.find(({ floor }) => floor === 30)?.roleId ?? 0);
    await wanted(30);
    await seeTheEnd(Tower_Owner);
    // A role holds one floor at most, and 0 means none: the loser has nothing left.
    expect([heldFloor(role), heldFloor(loser)]).toEqual([30, 0]);

    // Floor 30 is his own already, 40 lies above the 35 he has passed, and 25 has no record to win
    // although he has passed it.
    for (const floor of [30, 40, 25]) {
      await wanted(floor);
      expect(await refusal()).toBe(4150);
    }
    await wanted(20);
    await seeTheEnd(Tower_Owner);
    // Winning floor 20 has given up floor 30. Wanting it back brings an update that names the
    // floor, and no battle is waited for.
    await wanted(30);
    expect(await player.next(ID.SC_CARBON_TOWER_DATA_UPDATE)).toEqual({ floor: 30 });
  });

  test('whoever comes first to a floor holds its record, which is paid every evening', async () => {
    role.state.tower.floor = 99;
    // An ordinary climb, not a fight for a record: nobody has been on floor 100, so the first
    // victory there makes him its holder.
    await fight(100);
    await seeTheEnd();
    expect(heldFloor(role)).toBe(100);
    const letters = role.state.mail.all.length;
    server.switches.clock({ time: '22:00' });
    // Earlier letters are cut off, so that an old one can not pass for the new one. The goods may
    // hold more than the pair that is looked for.
    expect(role.state.mail.all.slice(letters)).toContainEqual(
      expect.objectContaining({ title: '塔主奖励', goods: expect.arrayContaining([[1001, 300]]) }),
    );
  });
});

describe('the window', () => {
  let game: ReturnType<typeof startPlay>;
  beforeEach(() => {
    game = startPlay({ open: [SystemConst.FEATURE_ID.TOWER] });
  });
  // Tells the window how far the player has come: the entry names the last floor passed, not the
  // next one.
  const pass = (floor: number) =>
    game.reply(ID.SC_DUP_INFO_LIST, {
      battleType: Tower,
      entries: [{ entryId: floor, progress: 0 }],
      finished: false,
    });

  // Each row gives the floors passed, the floors shown, how many of those are marked as cleared,
  // and what stands above them. After 4 floors it shows 1 to 5 with four cleared, and 6 comes
  // next. After 97 it shows 97 to 100 with one cleared, as there are no more floors to fill the
  // fifth group.
  test.each([
    [0, [1, 2, 3, 4, 5], 0, '往上　第6层'],
    [4, [1, 2, 3, 4, 5], 4, '往上　第6层'],
    [95, [96, 97, 98, 99, 100], 0, 'top'],
    [97, [97, 98, 99, 100], 1, 'near'],
    [100, [97, 98, 99, 100], 4, 'near'],
  ])('after %i floors it shows those around the next one', (passed, floors, cleared, above) => {
    pass(passed);
    const view = game.open('TOWER_VIEW');
    const groups = [view.floorGrp1, view.floorGrp2, view.floorGrp3, view.floorGrp4, view.floorGrp5];
    const shown = groups.filter(({ visible }) => visible);
    expect(shown.map(({ floorLbl }) => floorLbl.text)).toEqual(floors.map(floor => `第${floor}层`));
    expect(shown.filter(({ clearedGrp }) => clearedGrp.visible)).toHaveLength(cleared);
    const [next, top, near] = [view.nextGrp.visible, view.endImg.visible, view.nearTopImg.visible];
    // What is not visible is false and is filtered out, so this also proves that no two of the
    // three show at once.
    expect([next && view.nextGrp.nextLbl.text, top && 'top', near && 'near'].filter(Boolean)).toEqual([
      above,
    ]);
    // After floor 100 there is nothing left to challenge.
    expect(view.challengeBtn.visible).toBe(passed < 100);
  });

  test('the climb goes on by itself unless another one does', () => {
    pass(4);
    const { autoGrp } = game.open('TOWER_VIEW');
    // While another automatic challenge is running, the tap must leave both the box and the
    // setting off. With that one ended, the same tap counts.
    battles().autoChallenge = true;
    game.tap(autoGrp.autoBox);
    expect([autoGrp.autoBox.selected, battles().towerAutoContinue]).toEqual([false, false]);
    battles().autoChallenge = false;
    game.tap(autoGrp.autoBox);
    // A lamp lights up each second, so after 2.1 seconds two of three are on. Two seconds later
    // the countdown is over and floor 5, the one after the 4 passed, has been asked for.
    game.wait(2100);
    const { lampImg1, lampImg2, lampImg3 } = autoGrp.lampGrp;
    expect([lampImg1, lampImg2, lampImg3].map(({ source }) => source === 'img_lamp_on_png')).toEqual([
      true,
      true,
      false,
    ]);
    game.wait(2000);
    expect(game.sent(ID.CS_BATTLE_CAMPAIGN).at(-1)).toMatchObject({ type: Tower, id: 5, bossFlag: 1 });
  });

  test('a record shows whose it is and who may want it', () => {
    pass(25);
    // The looks shared by all rows. The first row sets its frame after spreading them, since the
    // later value wins.
    const nobody = { faceModelId: 0, figureKind: 1, figureClass: 1, lookPartId: 0 };
    const frame = 70_003;
    const records = [
      { floor: 30, roleId: 9, name: '8服 素衣问剑', ...nobody, lookPartId: frame },
      { floor: 20, roleId: OWN_ROLE, name: '8服 叶凡', ...nobody },
      { floor: 10, roleId: 0, name: '', ...nobody },
    ];
    game.reply(ID.SC_CARBON_TOWER_DATA, { records });
    const { recordList } = game.open('CARBON_TOWER_RANK_UI').recordScroller;
    const rows = records.map((_, i) => recordList.cellAt(i) as never as Skin<'TowerRankItemSkin'>);
    // With 25 floors passed, floor 30 is out of reach and shows its lock, floor 20 is the player's
    // own and offers no challenge, and floor 10 has no holder and can be challenged.
    expect(rows.map(({ challengeBtn, needGrp }) => [challengeBtn.visible, needGrp.lockImg.visible])).toEqual([
      [false, true],
      [false, false],
      [true, true],
    ]);
    expect(rows[0]?.headGrp.frameImg.source).toBe(UIUtil.headFrameImage(frame));
    game.tap((rows[2] as Skin<'TowerRankItemSkin'>).challengeBtn);
    expect(game.sent(ID.CS_CARBON_TOWER_CHALLENGE)).toEqual([{ challengePos: 10 }]);
  });
});
