/** Whoever comes in finds the game, not a row of windows; and at most one a day has something to sell. */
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

const { CS_GET_GUAJI_REWARD } = ServerConst.MESSAGE_ID;
const PRICE = /[¥￥]\s*\d|\d\s*元/;

const DAYS = 8;
const VISITS = ['08:05', '20:00'];
const STAGES = 6;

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
  const logins: ViewId[][] = [];
  const offers: ViewId[][] = [];
  for (let day = 1; day <= DAYS; day++) {
    const met: Awaited<ReturnType<typeof wait>> = [];
    for (const time of VISITS) {
      switches.clock({ day, time });
      await reload();
      GameGlobal.settings.showExtraEntries = true;
      const greeted = await wait(3);
      logins.push(greeted.map(({ id }) => id));
      for (let i = 0; i < STAGES; i++) {
        const stage = role.state.campaign.stage + 1;
        switches.progress({ stage, level: Math.ceil(stage / 3) });
        game.frames(2);
        stages.won?.({} as never);
      }
      // Every day something else.
      for (const deed of Object.values(DEED))
        if (deed % DAYS === day % DAYS) role.state.deeds[deed] = (role.state.deeds[deed] ?? 0) + 1000;
      GameGlobal.socket.send(CS_GET_GUAJI_REWARD, {});
      met.push(...greeted, ...(await wait(2)));
      while (activities().popPendingGift());
      met.push(...(await wait(5)));
    }
    offers.push(met.filter(({ sells }) => sells).map(({ id }) => id));
  }
  // What was asked last is answered in this time.
  await new Promise(setImmediate);
  expect(logins.filter(ids => ids.length > 3)).toEqual([]);
  // On one of the first days the first recharge and the level fund open with their stages.
  expect(offers.filter(ids => ids.length > 1).length).toBeLessThan(2);
  expect(offers.flat().length).toBeGreaterThan(1);
});
