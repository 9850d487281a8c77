/** Tasks count what was done, by whatever button, and not how often it was tapped. */
import { expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { CarbonConst } from '#data/const/CarbonConst';
import { ChatConst } from '#data/const/ChatConst';
import { HeroConst } from '#data/const/HeroConst';
import { PackageConst } from '#data/const/PackageConst';
import { RecruitConst } from '#data/const/RecruitConst';
import { ServerConst } from '#data/const/ServerConst';
import type { Requests } from '#data/messages/Messages';
import { serveVeteran } from '#tests/server/serveVeteran';
import { DEED, type Deed } from '../../data/tables/activity/Deeds.ts';
import { newHero } from '../../server/hero/HeroRoster.ts';

const ID = ServerConst.MESSAGE_ID;
const { LEVEL } = HeroConst.EQUIP_STEPS;
const { EQUIP_REBORN } = PackageConst.RESOLVE_KIND;
const [JADE, COIN, HERO_EXP, TICKET] = [1001, 1002, 1004, 200_229];
const OWN_CHARACTER = 1;
/** Sold for coins, any number of them. */
const ORDERS = 4001;

/**
 * One player serves all tests here, so their order matters: bag, equipment and deeds carry over
 * from each to the next. Counts are therefore measured as differences.
 */
const { player, server } = await serveVeteran();
const { state } = player;
// Enough of each that no cost gets in the way of a request.
for (const item of [JADE, COIN, HERO_EXP, TICKET]) state.bag[item] = 900_000_000;
/**
 * Read anew on each call, so it reflects what is worn at that moment. The tests work with the
 * first four pieces.
 */
const worn = () => Object.values(state.equipment.worn).slice(0, 4);
/**
 * A piece without a level counts as 0.
 */
const levels = () => worn().reduce((sum, { info }) => sum + (info.level ?? 0), 0);
for (const { info } of worn()) info.level = 10;
const character = state.heroes.all.find(({ instanceId }) => instanceId === OWN_CHARACTER);
if (character) character.level = 11;
// An hour has passed since the earnings were last taken, so there is something to claim.
state.idle.takenAt -= 3_600_000;

/** Sends it, and gives what was counted. */
async function counted<Id extends keyof Requests>(deed: Deed, id: Id, record: Requests[Id]): Promise<number> {
  // The difference is taken around one request. Two of them must not run at the same time, or each
  // would count the deeds of the other.
  const before = state.deeds[deed] ?? 0;
  await player.send(id, record);
  // Answered in order, and told to nobody who has not asked.
  await player.send(ID.CS_REQUEST_UNION_LIST, {});
  // Once the list of unions has arrived, the request before it has been dealt with. This also
  // works for requests that are refused or send no answer of their own.
  await player.next(ID.SC_RECEIVE_UNION_LIST);
  return (state.deeds[deed] ?? 0) - before;
}

test('levels of equipment count, one by one and all at once', async () => {
  for (const type of [LEVEL.ONE, LEVEL.ALL, LEVEL.SEVERAL]) {
    // Four pieces at level 10 make 40, so levels() - 40 is what the request has raised.
    for (const { info } of worn()) info.level = 10;
    // The single step names one piece, and the other two ways name all four.
    const ids = type === LEVEL.ONE ? worn().slice(0, 1) : worn();
    const steps = await counted(DEED.EQUIPMENT, ID.CS_HERO_EQUIP_STRENGTH, {
      ids: ids.map(({ uid }) => uid),
      type,
    });
    // The type stands in the pair so that a failure shows which of the three ways it was.
    expect([type, steps]).toEqual([type, levels() - 40]);
    // At least one level for each piece named, so a request that raised nothing would not pass.
    expect(steps).toBeGreaterThanOrEqual(ids.length);
  }
});

test('levels that were given back count no second time', async () => {
  const [piece] = worn();
  const uid = piece?.uid ?? 0;
  // The place where the first piece is worn, needed to take it off and to put it back there.
  const key = Number(Object.keys(state.equipment.worn)[0]);
  const raise = () => counted(DEED.EQUIPMENT, ID.CS_HERO_EQUIP_STRENGTH, { ids: [uid], type: LEVEL.ONE });
  // Level 2 is the height that the piece has reached before it is given back.
  Object.assign(piece?.info ?? {}, { level: 2 });
  await counted(DEED.EQUIPMENT, ID.CS_HERO_EQUIP_DEMOUNT, { id: uid, position: key });
  // The piece must be taken off before it can be reborn. The counts of these steps are not used:
  // counted() just makes sure that each is done before the next.
  await counted(DEED.EQUIPMENT, ID.CS_FORGE_ACT, { type: EQUIP_REBORN, ids: [uid] });
  await counted(DEED.EQUIPMENT, ID.CS_HERO_EQUIP_MOUNT, { id: uid, position: key });
  // The piece starts again from 0. Levels 1 and 2 were reached before and count nothing, and level
  // 3 is the first new one.
  expect([await raise(), await raise(), await raise()]).toEqual([0, 0, 1]);
});

test('each thing that is done counts as often as it was done', async () => {
  // The entries are awaited one after the other, so no request falls into the count of another.
  // Ten draws in one request count as ten, and three goods in one purchase as three.
  expect({
    draws: await counted(DEED.RECRUIT, ID.CS_HERO_RECRUIT, { type: RecruitConst.DRAW.TEN }),
    goods: await counted(DEED.SHOP, ID.CS_SHOP_BUY, { id: ORDERS, num: 3, extra: 0 }),
    gifts: await counted(DEED.DONATE, ID.CS_DONATE_TO_UNION, { id: 1, num: 2 }),
    levels: await counted(DEED.HERO_LEVEL, ID.CS_HERO_LEVELUP, { id: OWN_CHARACTER, type: 1 }),
    earnings: await counted(DEED.EARNINGS, ID.CS_GET_GUAJI_REWARD, {}),
    journeys: await counted(DEED.JOURNEY, ID.CS_GET_QUICK_GUAJI_REWARD, {}),
    words: await counted(DEED.CHAT, ID.CS_CHAT, {
      channel: ChatConst.CHANNEL.CHANNEL_WORLD,
      type: 0,
      content: '各位道友好',
    }),
  }).toEqual({ draws: 10, goods: 3, gifts: 2, levels: 1, earnings: 1, journeys: 1, words: 1 });
});

test('a fight counts when it was fought, and neither when it is refused nor when it is seen again', async () => {
  await player.send(ID.CS_CARBON_ARENA_DATA, {});
  // The rival comes from the ladder as the player has just seen it, because the request names both
  // the role and its rank.
  const [rival] = (await player.next(ID.SC_CARBON_ARENA_DATA)).ladder;
  const fight = { id: rival?.roleId ?? 0, rank: rival?.rank ?? 0, kind: 0 };
  // The rank does not fit the rival, so the fight is refused and must not count.
  expect(await counted(DEED.ARENA, ID.CS_CARBON_ARENA_FIGHT, { ...fight, rank: 99 })).toBe(0);
  expect(await counted(DEED.ARENA, ID.CS_CARBON_ARENA_FIGHT, fight)).toBe(1);
  // The key of the battle is held by the server and has to come back with its end.
  const { key: battleKey = 0 } = state.battle.fought ?? {};
  const end = { result: 0, battleKey, round: 0, time: 0 };
  expect(await counted(DEED.WIN_BATTLE, ID.CS_BATTLE_END_RESULT, end)).toBe(1);
  // The same end is sent again, but a battle is won once.
  expect(await counted(DEED.WIN_BATTLE, ID.CS_BATTLE_END_RESULT, end)).toBe(0);
});

test('dungeons count by each button that leads through them', async () => {
  const { CaiLiao, Tower } = BattleConst.BATTLE_TYPE;
  // Within this test COIN is a kind of dungeon and hides the item of the same name above.
  const { COIN, STONE } = CarbonConst.MATERIAL_KIND;
  /** Until the player has seen the end. */
  const fought = async (deed: Deed, type: number, id: number) => {
    // What the start and the end count is added up, so the result is 1 whichever of the two
    // moments counts the deed, but 2 if both did.
    const begun = await counted(deed, ID.CS_BATTLE_CAMPAIGN, { type, id, bossFlag: 0, autoFlag: 0 });
    const { key: battleKey = 0 } = state.battle.fought ?? {};
    const end = { result: 0, battleKey, round: 0, time: 0 };
    return begun + (await counted(deed, ID.CS_BATTLE_END_RESULT, end));
  };
  await player.send(ID.CS_CARBON_MATERIAL, {});
  const { current } = await player.next(ID.SC_CARBON_MATERIAL);
  // The dungeon that is open to this player now, as the server tells it.
  const stones = current.find(({ kind }) => kind === STONE)?.currentDungeonId ?? 0;
  server.switches.clock({ time: '12:01' });
  // Fights and sweeps of the same kind are measured side by side. One request can stand for
  // several deeds: the sweep of dungeons counts 2 here and that of the clouds 10 steps, while the
  // record of the tower counts 1.
  expect({
    floor: await fought(DEED.TOWER, Tower, state.tower.floor + 1),
    record: await counted(DEED.TOWER, ID.CS_CARBON_TOWER_CHALLENGE, { challengePos: 10 }),
    dungeon: await fought(DEED.DUNGEON, CaiLiao, stones),
    sweep: await counted(DEED.DUNGEON, ID.CS_CARBON_SWEEP_DUP, {
      dupType: CaiLiao,
      id: COIN,
      time: 0,
      param: 0,
    }),
    boat: await counted(DEED.BOAT, ID.CS_REQUEST_CHARTING, { boatId: 1 }),
    steps: await counted(DEED.CLOUD, ID.CS_CARBON_CLOUD_SWEEP, { level: 1 }),
    boss: await counted(DEED.BOSS, ID.CS_BATTLE_BOSS, { bossId: 1 }),
  }).toEqual({ floor: 1, record: 1, dungeon: 1, sweep: 2, boat: 1, steps: 10, boss: 1 });
});

test('what only the main line asks for counts where it is done', async () => {
  const [PEACEFUL_MINE, TOMB, FIRST_WORKSHOP, FLAGS, INVASION] = [3, 4, 1, 1, 1];
  // Gives the player a run of this invasion to repeat, but keeps one that is already there.
  state.stagedInvasion.runs[INVASION] ??= { round: 1, time: 60 };
  const [rival] = state.skyArena.rivals;
  const spare = [991, 992];
  // Two heroes are added just to be dismissed, so that none of the player's own is lost.
  state.heroes.all.push(...spare.map(id => newHero(id, 54_002)));
  const brew = { dl_item_tid: 0, df_item_tid: FLAGS, dy_item_tid: 0, num: 2 };
  // One order for two flags counts 2, and one request that dismisses two heroes counts 2 as well.
  // The others count one deed for one request.
  expect({
    mine: await counted(DEED.MINE, ID.CS_CARBON_STONE_STATION_ENTER, { cityId: PEACEFUL_MINE }),
    relic: await counted(DEED.RELIC, ID.CS_CARBON_RELIC_OPEN_LINE, { id: TOMB }),
    ladder: await counted(DEED.SKY_ARENA, ID.CS_ARENA_CHALLENGE, { id: rival?.role ?? 0 }),
    invasion: await counted(DEED.INVASION, ID.CS_CARBON_INVASION_QUICK, { id: INVASION }),
    flags: await counted(DEED.BREW, ID.CS_START_REFINE_REQUEST, brew),
    study: await counted(DEED.STUDY, ID.CS_SHUGE_UPREQUEST, { type: FIRST_WORKSHOP, year: 1 }),
    dismissed: await counted(DEED.DISMISS, ID.CS_FORGE_ACT, {
      type: PackageConst.RESOLVE_KIND.HERO_RESOLVE,
      ids: spare,
    }),
  }).toEqual({ mine: 1, relic: 1, ladder: 1, invasion: 1, flags: 2, study: 1, dismissed: 2 });
});
