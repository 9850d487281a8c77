/*
 * Checks how features open, are greeted and are rewarded, first in the client and then on a real
 * server. In the client tests the server is played: replies are handed in, and the requests that
 * follow are read back. In the server tests progress raises a level or stage, and a GameClient
 * waits for the messages this sets off, so each test must follow the order in which they come.
 * Both halves meet in the same message ids. The hooks further down stand at the top level, so a
 * server is started and closed around the client tests as well.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { common, featureCtrl, features } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { PlayerConst } from '#data/const/PlayerConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import type { DisplayNode } from '#engine';
import { startPlay } from '#tests/bench/play';
import { GameClient } from '#tests/server/GameClient';
import { type GameServer, startServer } from '../../server/GameServer.ts';

const ID = ServerConst.MESSAGE_ID;
const { FEATURE_ID: F } = SystemConst;
const { PRO_PLAYER_EXP } = PlayerConst.PROPERTY;

// ---- the client

test('a closed feature tells on demand what it waits for', () => {
  const game = startPlay({ open: [F.SHOP] });
  // Without the second argument the question is silent; with it, a closed feature explains itself
  // in a tip. The shop is open and has nothing to explain.
  expect([common().isSystemOpen(F.SHOP, true), common().isSystemOpen(F.GUILD)]).toEqual([true, false]);
  expect(game.tips()).toEqual([]);
  expect(common().isSystemOpen(F.GUILD, true)).toBe(false);
  // Nobody could read anything about a feature that the game does not have.
  expect(common().isSystemOpen(F.KUN, true)).toBe(false);
  // One tip for two closed features: F.KUN adds none.
  expect(game.tips()).toEqual(['角色达到15级开启']);
});

test('every entry into the game tells anew what is open', () => {
  const game = startPlay({ open: [F.SHOP, F.SGZC] });
  // The full list replaces the one before, so the shop is closed again, whereas
  // SC_SYSTEM_OPEN_LIST_UPDATE adds to it.
  game.reply(ID.SC_SYSTEM_OPEN_LIST, { ids: [F.GUILD] });
  expect([F.SHOP, F.GUILD].map(id => common().isSystemOpen(id))).toEqual([false, true]);
  // Still the single request from the beginning: the second list does not contain SGZC and must
  // not ask again.
  expect(game.sent(ID.CS_CARBON_ANCIENTBATTLE_SENDPLAYER)).toHaveLength(1);
});

/**
 * Looked up on every call, since the view changes or closes with each tap.
 */
const greeting = () => GameGlobal.viewer.getView('FEATURE_UNLOCK');
const greeted = () => greeting()?.panelGrp.nameLbl.text;

test('what has just opened is greeted one by one, if players were told of it beforehand', () => {
  const game = startPlay();
  game.reply(ID.SC_SYSTEM_OPEN_LIST_UPDATE, { ids: [F.FRIEND] });
  expect(greeted()).toBeUndefined();
  // Three features in one message, but two greetings: the forge is passed over like the friends
  // above.
  game.reply(ID.SC_SYSTEM_OPEN_LIST_UPDATE, { ids: [F.FORGE, F.GUILD, F.PVE_DUP] });
  expect(game.sent(ID.CS_CARBON_MATERIAL)).toHaveLength(1);
  game.wait(1500);
  expect(greeted()).toBe('仙盟');
  game.tapAt(375, 600);
  expect(greeted()).toBe('日常副本');
  // Any tap leads on, and after the last greeting it closes the view.
  game.tapAt(375, 100);
  expect(greeted()).toBeUndefined();
});

test('what opens while a greeting shows takes its place', () => {
  const game = startPlay();
  game.reply(ID.SC_SYSTEM_OPEN_LIST_UPDATE, { ids: [F.RECRUIT] });
  game.wait(1500);
  // A second message does not queue behind the greeting, as features within one message do; it
  // replaces what is shown.
  game.reply(ID.SC_SYSTEM_OPEN_LIST_UPDATE, { ids: [F.PVE_DUP] });
  expect(greeted()).toBe('日常副本');
});

test('a greeting leads to the feature, and the others go with it', () => {
  const game = startPlay();
  game.reply(ID.SC_SYSTEM_OPEN_LIST_UPDATE, { ids: [F.RECRUIT, F.BUILD, F.PVE_DUP] });
  game.wait(1500);
  game.tap(greeting()?.panelGrp.goBtn as DisplayNode);
  // The greetings still waiting for the other two are dropped, and going to the feature raises no
  // complaint.
  expect([greeted(), game.tips()]).toEqual([undefined, []]);
  expect(GameGlobal.viewer.getView('RECRUIT_VIEW')).toBeTruthy();
});

test('the preview begins with rewards that wait and ends with those that were taken', () => {
  const game = startPlay({ open: [F.EQUIP, F.BUILD, F.TOWER] });
  const names = () =>
    features()
      .features()
      .map(({ name }) => name);
  expect(names().slice(0, 4)).toEqual(['装备', '洞府', '镇妖塔', '招募']);
  // The id of the preview, which is a number of its own and the one the request carries as sysId.
  const equip = Number(features().nextFeaturePreview()?.id);
  featureCtrl().claimFeatureReward(equip);
  // There is no preview 0, so no request may go out; the list of sent ones holds just the first.
  featureCtrl().claimFeatureReward(0);
  expect(game.sent(ID.CS_FEATURE_GET_REWARD)).toEqual([{ sysId: equip }]);

  game.reply(ID.SC_FEATURE_GET_STATUS, { ids: [equip] });
  // Once taken, the reward moves from the front to the very end, and the next open one leads.
  expect([names()[0], names().at(-1)]).toEqual(['洞府', '装备']);
  game.reply(ID.SC_FEATURE_GET_STATUS, {
    ids: features()
      .features()
      .map(({ id }) => Number(id)),
  });
  // With every reward taken there is nothing left to announce.
  expect(features().nextFeaturePreview()).toBeUndefined();
});

test('a reward is claimed where it is looked at, and the next one moves into its place', () => {
  const game = startPlay({ open: [F.EQUIP, F.BUILD] });
  const { claimBtn, descLbl, featureList } = game.open('FEATURE_LIST');
  const before = descLbl.text;
  game.tap(claimBtn);
  // Takes the id from the request itself, so the reply confirms exactly what was claimed. The
  // default stands in if nothing was sent, and then the checks below fail.
  const [{ sysId } = { sysId: 0 }] = game.sent(ID.CS_FEATURE_GET_REWARD);
  game.reply(ID.SC_FEATURE_GET_STATUS, { ids: [sysId] });
  // The selection stays at the first place, but another reward has moved there; that is why the
  // button works again.
  expect([featureList.selectedIndex, claimBtn.enabled]).toEqual([0, true]);
  expect(descLbl.text).not.toBe(before);
  // The third is still closed.
  game.tap(featureList.childAt(2) as DisplayNode);
  expect([claimBtn.enabled, claimBtn.label]).toEqual([false, '未开启']);
});

// ---- the server

const NEWEST = 24;

let server: GameServer;
beforeEach(async () => {
  // A server of its own for each test, so that progress and claimed rewards do not carry over.
  server = await startServer({ root: 'tests', log: () => {} });
});
afterEach(() => server.close());

async function begin(): Promise<GameClient> {
  const client = new GameClient(server);
  await client.begin('newcomer', NEWEST);
  return client;
}

test('features open for a new player as it levels and wins stages, and stay open', async () => {
  const client = await begin();
  // The list came while the role was entering, so it is searched among the replies already
  // received and not awaited.
  const open = client.replies.find(({ id }) => id === ID.SC_SYSTEM_OPEN_LIST)?.record as { ids: FeatureId[] };
  expect(open.ids).toContain(F.HERO);
  expect(open.ids).not.toContain(F.GUILD);

  server.switches.progress({ level: 15 });
  expect((await client.next(ID.SC_PLAYER_LEVEL_UP)).level).toBe(15);
  // Sorted on both sides, because the order within the message does not matter here.
  expect((await client.next(ID.SC_SYSTEM_OPEN_LIST_UPDATE)).ids.sort()).toEqual(
    [F.CHAT, F.CHAT_NEW, F.FRIEND, F.GUILD, F.RED_BAG].sort(),
  );
  server.switches.progress({ stage: 3 });
  expect((await client.next(ID.SC_SYSTEM_OPEN_LIST_UPDATE)).ids).toEqual([F.SHOP, F.BUILD]);
  // The sky arena has no request for it.
  server.switches.progress({ level: 32 });
  expect((await client.next(ID.SC_ARENA_PANELINFO)).opponents).toHaveLength(6);

  // Enters again under the same account: what was opened on the way must now stand in the first
  // list.
  client.close();
  const told = await new GameClient(server).enter('newcomer', NEWEST);
  expect(told.find(({ id }) => id === ID.SC_SYSTEM_OPEN_LIST)?.record).toEqual({
    ids: expect.arrayContaining([F.GUILD, F.SHOP]),
  });
});

test('the reward for an open feature is given once', async () => {
  const client = await begin();
  const GUILD_PREVIEW = 7;
  const claim = () => client.send(ID.CS_FEATURE_GET_REWARD, { sysId: GUILD_PREVIEW });
  // Too early: the guild is still closed, and the claim is refused with a code other than that for
  // a second claim.
  await claim();
  expect((await client.next(ID.SC_SYS_ERROR)).code).toBe(4103);

  server.switches.progress({ level: 15 });
  // Rising a level sends a change of attributes too. It has to be taken off first, or the wait
  // after the claim would receive it in place of the reward.
  expect((await client.next(ID.SC_PLAYER_ATTR)).changes).toEqual([{ id: PRO_PLAYER_EXP, value: 0 }]);
  await claim();
  expect(await client.next(ID.SC_PLAYER_ATTR)).toMatchObject({
    changes: [{ value: 20 }, { value: 105_000 }],
  });
  expect(await client.next(ID.SC_FEATURE_GET_STATUS)).toEqual({ ids: [GUILD_PREVIEW] });
  // The feature is still open, so this refusal can come from nothing but the reward having been
  // taken.
  await claim();
  expect((await client.next(ID.SC_SYS_ERROR)).code).toBe(4119);
});
