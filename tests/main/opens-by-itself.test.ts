/**
 * Whoever comes in finds the game, not a row of windows. An hour passes before anything is for sale, then at most one window a
 * day has something to sell, and each of the first days brings a few new buttons.
 */
import { expect, test } from 'vitest';
import type { ViewId } from '#core/const/ViewConst';
import { activities } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { ServerConst } from '#data/const/ServerConst';
import { Label } from '#engine';
import { stages } from '#game/view/battle/plans/stages';
import { seenBelow } from '#tests/players/below';
import { startOnDay } from '#tests/players/newcomer';
import { SCREEN } from '#tests/players/openWindows';
import { DEED } from '../../data/tables/activity/Deeds.ts';
import { apps } from '../../server/account/apps.ts';

const { CS_GET_GUAJI_REWARD } = ServerConst.MESSAGE_ID;
const PRICE = /[¥￥]\s*\d|\d\s*元/;

const VISITS = ['08:05', '20:00'];
/** By day: how far diligent players are after each visit. */
const REACHED = [
  [47, 61],
  [79, 91],
  [97, 103],
  [115, 119],
  [125, 131],
  [140, 150],
  [161, 172],
  [178, 184],
];
/** On the second morning: more can't be met. Chat, jade and the two arrows that fold buttons away stand beside them. */
const MOST_BUTTONS = 20 - 4;

test('a player who does everything and pays nothing is left alone for eight days', async () => {
  const { game, reload, role, settle, switches } = await startOnDay(1, 1);
  const { viewer } = GameGlobal;
  /** Closes whatever opens by itself meanwhile, and tells what it was. */
  const wait = async (times: number) => {
    const met: { id: ViewId; sells: boolean }[] = [];
    for (let i = 0; i < times; i++) {
      await settle();
      game.wait(3000);
      const id = viewer.topViewId();
      const window = id && !SCREEN.includes(id) && viewer.getView(id);
      if (!window) continue;
      const sells = seenBelow(window).some(node => node instanceof Label && PRICE.test(node.text));
      met.push({ id, sells });
      viewer.close(id, true);
    }
    return met;
  };
  const buttons = () => {
    const strip = viewer.getView('BATTLE_UI')?.activityButtonLayer;
    return strip ? seenBelow(strip).flatMap(({ name }) => (name.endsWith('Btn') ? [name] : [])) : [];
  };
  const logins: ViewId[][] = [];
  const offers: ViewId[][] = [];
  const seen: string[][] = [];
  for (const [i, goals] of REACHED.entries()) {
    for (const [visit, goal] of goals.entries()) {
      switches.clock({ day: i + 1, time: VISITS[visit] as string });
      await reload();
      const { threshold: versionThreshold } = apps.questions.version();
      Object.assign(GameGlobal.settings, { showExtraEntries: true, appMode: true, versionThreshold });
      const greeted = await wait(3);
      logins.push(greeted.map(({ id }) => id));
      for (let stage = role.state.campaign.stage + 1; stage <= goal; stage++) {
        switches.progress({ stage, level: Math.ceil(stage / 3.1) });
        game.frames(2);
        stages.won?.({} as never);
      }
      // Every day something else.
      for (const deed of Object.values(DEED))
        if (deed % REACHED.length === i) role.state.deeds[deed] = (role.state.deeds[deed] ?? 0) + 1000;
      GameGlobal.socket.send(CS_GET_GUAJI_REWARD, {});
      const met = [...greeted, ...(await wait(2))];
      while (activities().popPendingGift());
      met.push(...(await wait(5)));
      offers.push(met.filter(({ sells }) => sells).map(({ id }) => id));
      seen.push(buttons());
    }
  }
  // What was asked last is answered in this time.
  await new Promise(setImmediate);
  expect(logins.filter(ids => ids.length > 3)).toEqual([]);
  const offersByDay = REACHED.map((_, day) => offers.slice(2 * day, 2 * day + 2).flat());
  expect(offers[0]).toEqual([]);
  expect(offersByDay.filter(ids => ids.length > 1)).toEqual([]);
  expect(offers.flat()).not.toEqual([]);

  const [, , morning = []] = seen;
  expect(morning.length).toBeLessThanOrEqual(MOST_BUTTONS);
  const newButtons = seen.map((ids, visit) => ids.filter(id => !seen.slice(0, visit).flat().includes(id)));
  for (let day = 1; day < 5; day++) {
    const met = newButtons.slice(2 * day, 2 * day + 2).flat();
    expect([day, met, met.length > 0 && met.length < 5]).toEqual([day, met, true]);
  }
});
