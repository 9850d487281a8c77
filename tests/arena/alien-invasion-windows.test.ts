/** The windows of the invasion: who gets where, what is refused before it is asked, and how they end. */
import { beforeEach, expect, test } from 'vitest';
import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { ArenaConst } from '#data/const/ArenaConst';
import { ServerConst } from '#data/const/ServerConst';
import { SystemConst } from '#data/const/SystemConst';
import { invasion } from '#data/messages/arena/invasion';
import { universe } from '#data/messages/arena/universe';
import type { PlanesInvasionMapView } from '#game/view/arena/invasion/PlanesInvasionMapView';
import { UniverseItem } from '#game/view/arena/universe/UniverseItem';
import type { UniverseWin } from '#game/view/arena/universe/UniverseWin';
import { OWN_ROLE, startPlay } from '#tests/bench/play';
import { tell } from '#tests/bench/tell';
import { blank } from '#tests/records/blank';

const ID = ServerConst.MESSAGE_ID;
const [HEAVEN, CORES] = [1001, 1004];
const [JADE, CRYSTAL] = [1001, 210_238];
const [unit] = universe.SC_UNIVERSE_PLAYER_UPDATE.units;
const { FEATURE_ID } = SystemConst;
const HOUR = 3600;
const { INTRUDER_BATTLE: FIGHTING, INTRUDER_DIE: DEAD, INTRUDER_NORMAL: NORMAL } = ArenaConst.INTRUDER_STATE;

/**
 * Made anew before each test, so that requests and tips counted in one test do not come from
 * another.
 */
let game: ReturnType<typeof startPlay>;
let now = 0;
beforeEach(() => {
  game = startPlay({
    now: '2026-01-06 20:10',
    role: { level: 200, resource1001: 100, resource1002: 100_000, resource1004: 100_000 },
    open: [FEATURE_ID.UNIVERSE, FEATURE_ID.ALIEN_CROSS],
  });
  // Read after startPlay, which is given the date of the game. Times in the messages are counted
  // in seconds, therefore the milliseconds are divided and rounded down.
  now = Math.floor(Date.now() / 1000);
});

/**
 * The invasion began ten minutes ago and lasts another hour, and the player belongs to centre 1.
 * The plane is declared further down, which works because this body runs within the tests, when
 * the whole module has been evaluated.
 */
const tellInfo = () =>
  game.reply(
    ID.SC_ALIEN_CROSS_INFO,
    blank(invasion.SC_ALIEN_CROSS_INFO, {
      startTime: now - 600,
      endTime: now + HOUR,
      ownCentreId: 1,
      planes: [plane],
      centres: [1, 2, 3, 4].map(centreId => ({ centreId, score: 0 })),
    }),
  );
/**
 * The name is the id as text, so a test can find the figure of role 8 by the label '8'. What is
 * given in more comes last and wins over the defaults.
 */
const person = (roleId: number, more = {}) =>
  blank(unit, { roleId, name: `${roleId}`, camp: 11, attacksLeft: 5, ...more });

/** The player stands on a map of another centre. */
const invade = (mapId: number, more = {}, ...others: ReturnType<typeof person>[]) => {
  // The order is that of a real arrival: the state of the invasion, the player's stay at centre 3,
  // the map, then the figures on it. Side 1 makes the own figure an invader; the frames give the
  // windows time to open.
  tellInfo();
  const position = { centreId: 3, stayEnd: now + 600, woundName: '远客', woundNumber: 2, ...more };
  game.reply(ID.SC_ALIEN_INVASION_INFO, blank(invasion.SC_ALIEN_INVASION_INFO, position));
  game.reply(ID.SC_ALIEN_INVASION_MAP, { centreId: 3, mapId, stayEnd: now + 600 });
  game.reply(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: 1, units: [person(OWN_ROLE, { side: 1 }), ...others] });
  game.frames(3);
};
test.each([
  ['an invader', 1, ID.CS_ALIEN_CROSS_MAP],
  ['somebody at home', 0, ID.CS_UNIVERSE_ENTER_QUIT],
] as const)('%s goes through the gate by his own way', (_, side, request) => {
  // Both rows start from the same invasion; the update of type 2 then sets the side of the own
  // figure. The gate must look at that side: the two requests have the same content and differ in
  // their id alone.
  invade(HEAVEN);
  tellInfo();
  game.reply(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: 2, units: [person(OWN_ROLE, { side })] });
  const map = GameGlobal.viewer.getView('UNIVERSE_WIN');
  game.tap(map?.mapGrp.gateGrp as never);
  expect(game.sent(request)).toEqual([{ mapId: CORES, type: 1 }]);
});

test('an invader who has looked at something else finds his map again, and whoever he turns to waits for him', () => {
  invade(HEAVEN, {}, person(8, { camp: 13 }));
  // Another page takes the place of the map, though the server still has the player on it.
  // Entering the same map again must therefore show the window without a request, which the empty
  // list below proves.
  tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
  game.frames(2);
  game.tap(game.open('UNIVERSE_ENTER_VIEW', HEAVEN).enterBtn);
  game.frames(2);
  const map = GameGlobal.viewer.getView('UNIVERSE_WIN') as UniverseWin;
  expect([map?.topGrp.planesBtn.visible, game.sent(ID.CS_ALIEN_CROSS_MAP)]).toEqual([false, []]);

  const other = map.mapGrp.unitGrp.children.find(
    item => item instanceof UniverseItem && item.nameLbl.text === '8',
  ) as UniverseItem;
  // Tells how far the figure gets in a second. Its coordinates are copied first, because the same
  // object is read again after the wait.
  const walk = () => {
    const { x, y } = other;
    game.wait(1000);
    return Math.hypot(other.x - x, other.y - y);
  };
  expect(walk()).toBeGreaterThan(0);
  // Where it strolls is left to chance, and others may stand before it.
  other.emit('tap', { id: 0, stageX: 0, stageY: 0 });
  expect(walk()).toBe(0);
});

/**
 * The core with key 2 lies at centre 3, which is where invade puts the player. Changing
 * targetCentreId is thus enough to take it out of his sight.
 */
const plane = { planeKey: 2, targetCentreId: 3, hp: 3, maxHp: 1000 };
/**
 * Looked up at each call, because the window may have been closed or replaced since. The cast
 * hides that the result can be undefined, on which the last test relies.
 */
const cores = () => GameGlobal.viewer.getView('PLANES_INVASION_MAP_VIEW') as PlanesInvasionMapView;
/**
 * Changes the own figure by an update of type 2 and leaves the others as they are. Call it after
 * invade, which sets the figure anew.
 */
const become = (state: number, side = 1) =>
  game.reply(ID.SC_UNIVERSE_PLAYER_UPDATE, { type: 2, units: [person(OWN_ROLE, { side, state })] });

test('the cores that the centre holds are shown, and follow the news', () => {
  invade(CORES);
  const { core1, core2 } = cores().mapGrp;
  // One core is told, so the second place stays empty.
  expect([core1.visible, core1.shareLbl.text, core2.visible]).toEqual([true, '0.1%', false]);
  game.reply(ID.SC_CORE_UPDATE, { planes: [{ ...plane, hp: 1000 }] });
  expect(core1.shareLbl.text).toBe('100%');
  // A core that has gone to centre 1 is no longer at centre 3 and disappears. The full news of
  // tellInfo names centre 3 again and brings it back.
  game.reply(ID.SC_CORE_UPDATE, { planes: [{ ...plane, targetCentreId: 1 }] });
  expect(core1.visible).toBe(false);
  tellInfo();
  expect(core1.visible).toBe(true);
});

test('where the land has lost its core and holds no other, it says who has it', () => {
  invade(CORES);
  const { lostGrp } = cores().topGrp;
  // So far one core lies here, so nothing is said about a loss.
  expect(lostGrp.visible).toBe(false);
  // Both cores are now at centre 1, among them the one with key 3, which belongs to this land.
  // Centre 3 is left with none, and the text names the holder.
  const planes = [plane, { ...plane, planeKey: 3 }].map(one => ({ ...one, targetCentreId: 1 }));
  game.reply(ID.SC_ALIEN_CROSS_INFO, blank(invasion.SC_ALIEN_CROSS_INFO, { endTime: now + HOUR, planes }));
  expect([lostGrp.visible, lostGrp.lostLbl.text]).toEqual([true, '灵核已被青龙位面夺走']);
});

test('the wounded are not to be seen until they are well again', () => {
  invade(CORES, {}, person(8));
  // A figure that is hidden and one that has been removed both count as unseen, so the test does
  // not depend on how the map does it.
  const other = () =>
    cores().mapGrp.unitGrp.children.some(
      item => item instanceof UniverseItem && item.nameLbl.text === '8' && item.visible,
    );
  const fare = (state: number) =>
    game.reply(ID.SC_INVASION_PLAYER_UPDATE, { units: [{ id: 8, state, hp: 100 }] });
  fare(DEAD);
  expect(other()).toBe(false);
  fare(NORMAL);
  expect(other()).toBe(true);
});

test.each([
  ['an invader', NORMAL, 1, [{ type: 10, id: 2, value: 0 }], []],
  ['a wounded one', DEAD, 1, [], ['你身负重伤，无法行动']],
  ['somebody at home', NORMAL, 0, [], ['守卫本位面时，无需攻打灵核']],
])('%s attacks a core', (_, state, side, sent, tips) => {
  invade(CORES);
  become(state, side);
  // The argument is a place in the row of shown cores, not a key: place 0 holds the core with key
  // 2, hence id 2 in the request. The wounded and the defender get a tip instead, and nothing is
  // sent.
  cores().attackPlane(0);
  expect(game.sent(ID.CS_UNIVERSE_OPERATE)).toEqual(sent);
  expect(game.tips()).toEqual(tips);
});

/**
 * Map 0 with type 2 leads out of the maps. The wounded one sends it twice, since he has to pass
 * the hub on his way home.
 */
const HOME = { mapId: 0, type: 2 };
test.each([
  ['steps out to the hub', NORMAL, [{ mapId: CORES, type: 2 }]],
  ['ends no fight', FIGHTING, []],
  ['goes home when he is wounded, once he has said so', DEAD, [HOME, HOME]],
])('an invader who leaves %s', (_, state, sent) => {
  invade(CORES);
  become(state);
  game.tap(cores().bottomGrp.leaveBtn);
  game.frames(2);
  // The rows share this body, and not all of them have to be confirmed. Where no question is open,
  // the tap on the button has already done its work.
  const alert = GameGlobal.viewer.getView('ALERT_UI');
  if (alert) game.tap(alert.confirmBtn);
  expect(game.sent(ID.CS_ALIEN_CROSS_MAP)).toEqual(sent);
});

test('a wound is told until it has healed', () => {
  // The wound lasts three seconds. Some frames later the window is still there, while five seconds
  // more are enough to close it; the 2 in the text is the woundNumber of invade.
  invade(CORES, { woundEnd: now + 3, mapId: CORES });
  game.frames(3);
  expect(GameGlobal.viewer.getView('SEVERE_WOUND_VIEW')?.textLbl.text).toContain('第2次重伤');
  game.wait(5000);
  expect(GameGlobal.viewer.getView('SEVERE_WOUND_VIEW')).toBeUndefined();
});

test('somebody at home hears of his wound, too', () => {
  invade(CORES);
  // A defender hears of his wound by a message of its own, which has an end and a name but no
  // number. The text is therefore checked for the name.
  game.reply(ID.SC_DEFANSE_UPDATE, { endTime: now + 3, name: '远客' });
  game.frames(3);
  expect(GameGlobal.viewer.getView('SEVERE_WOUND_VIEW')?.textLbl.text).toContain('远客');
});

test.each([0, CORES])('whoever is led home from map %i is in his own hub', mapId => {
  // For map 0 the stay is told once more without a map, so that he stands in the hub of the other
  // centre. The last news names no centre at all, and that ends the stay in both rows.
  invade(mapId);
  if (mapId === 0)
    game.reply(ID.SC_ALIEN_INVASION_INFO, blank(invasion.SC_ALIEN_INVASION_INFO, { centreId: 3 }));
  game.reply(ID.SC_ALIEN_INVASION_INFO, blank(invasion.SC_ALIEN_INVASION_INFO));
  game.frames(3);
  expect(GameGlobal.viewer.getView('UNIVERSE_MAIN_WIN')).toBeDefined();
  expect(GameGlobal.viewer.getView('ALIEN_INVASION_MAIN_VIEW')).toBeUndefined();
});

test('a tap on another centre leads there, one on the own nowhere', () => {
  tellInfo();
  const hall = game.open('ALIEN_INVASION_ACT_VIEW');
  // Centre 1 is the own one according to tellInfo, so its card must open nothing. It is tapped
  // first, while no entrance can be left from the other card.
  game.tap(hall.centreGrp.card1);
  expect(GameGlobal.viewer.getView('ALIEN_INVASION_ENT_VIEW')).toBeUndefined();
  game.tap(hall.centreGrp.card2);
  const entrance = GameGlobal.viewer.getView('ALIEN_INVASION_ENT_VIEW');
  expect(game.sent(ID.CS_OFFICIAL_INFO)).toEqual([{ center_id: 2 }]);
  game.tap(entrance?.joinBtn as never);
  expect(game.sent(ID.CS_ALIEN_CROSS_PLENAS)).toEqual([{ center_id: 2 }]);
  expect(GameGlobal.viewer.getView('ALIEN_INVASION_ACT_VIEW')).toBeUndefined();
});

test('the ranks of a kind are asked for once, and the log begins with the latest', () => {
  const ranks = game.open('ALIEN_RANK_VIEW');
  // The event is emitted by hand after the index is set, as a tap on the bar would do it. The type
  // in the request is the index plus one: 3 asks for type 4.
  const choose = (index: number) => {
    ranks.tabBar.selectedIndex = index;
    ranks.tabBar.emit('change');
  };
  game.reply(ID.SC_ALIEN_CROSS_RANK, { type: 1, centres: [], players: [] });
  choose(3);
  // The ranks of type 1 were asked for on opening and have been answered, so going back to the
  // first tab sends nothing more.
  choose(0);
  expect(game.sent(ID.CS_ALIEN_CROSS_RANK)).toEqual([{ type: 1 }, { type: 4 }]);

  const { logScroller } = game.open('ALIEN_INVASION_LOG_VIEW');
  const [logLine] = invasion.SC_ALIEN_LOGS.logA;
  const at = (time: number) => blank(logLine, { time, kind: 1 });
  // The two lists are merged before they are sorted: 1 and 3 from the one and 2 from the other
  // become 3, 2, 1.
  game.reply(ID.SC_ALIEN_LOGS, { logA: [at(1), at(3)], logB: [at(2)] });
  expect((logScroller.logList.items as { time: number }[]).map(({ time }) => time)).toEqual([3, 2, 1]);
});

test('the last price of the day goes on for the own plane, and its limit is told', () => {
  const view = game.open('PLANES_VIEW');
  const tellPlane = (upgradesToday: number) =>
    game.reply(ID.SC_PLANES_INFO, blank(invasion.SC_PLANES_INFO, { level: 1, stage: 1, upgradesToday }));
  // Nine upgrades are done, so the tenth and last of the day is on offer.
  tellPlane(9);
  const { attrList, gemBtn, gemList, itemBtn, itemList } = view.growGrp;
  expect([gemList.items, itemList.items]).toEqual([[[JADE, 30]], [[CRYSTAL, 50]]]);
  expect((attrList.items as readonly [number][]).map(([attr]) => attr)).toEqual([1, 3, 4, 5]);
  game.tap(itemBtn);
  // Whoever lacks crystals is shown where they are found.
  expect(GameGlobal.viewer.topViewId()).toBe('ITEM_FROM');
  GameGlobal.viewer.close('ITEM_FROM');
  // The player's 100 jade would pay 30 twice. A single request shows that the second tap is
  // ignored while the first one waits for its answer.
  for (const button of [gemBtn, gemBtn]) game.tap(button);
  expect(game.sent(ID.CS_PLANES_UPGRADE)).toEqual([{ type: 1 }]);
  tellPlane(10);
  game.tap(gemBtn);
  expect([game.sent(ID.CS_PLANES_UPGRADE).length, game.tips()]).toEqual([1, ['今日培养次数已用完']]);
});

test('tasks that can be claimed come first, claimed ones last', () => {
  // Flags stand in the order of the ids, from 1: task 1 is claimed, 2 is open, 3 can be claimed.
  // Tasks without a flag count as open and keep their order, which gives 3, then 2, 4, 5, 6, then
  // 1.
  game.reply(ID.SC_ALIEN_TASK_INFO, { flags: [2, 0, 1] });
  const { rewardList } = game.open('ALIEN_TASK_VIEW').rewardScroller;
  const ids = (rewardList.items as readonly { id: number }[]).map(({ id }) => id);
  expect(ids).toEqual([3, 2, 4, 5, 6, 1]);
});

test('a defender who has gone to another page stays there, whatever the map tells', () => {
  const tellMap = (mapId: number) =>
    game.reply(ID.SC_UNIVERSE_DATA, blank(universe.SC_UNIVERSE_DATA, { mapId }));
  // Map 0 comes first, because the first news of a session does not open every map. The moves
  // after it do, and end at the cores.
  for (const mapId of [0, HEAVEN, CORES]) tellMap(mapId);
  game.frames(2);
  expect(cores()).toBeDefined();
  tell(MessageConst.CHANGE_MODULE, 'UNIVERSE_MAIN_WIN');
  // He is on this map already. News that repeats it must not pull him away from the page he has
  // chosen.
  tellMap(CORES);
  game.frames(2);
  expect(cores()).toBeUndefined();
});
