/** What the server does with a battle that the player still watches when the next one is asked for. */
import { expect, test } from 'vitest';
import { BattleConst } from '#data/const/BattleConst';
import { ServerConst } from '#data/const/ServerConst';
import { serveVeteran } from '#tests/server/serveVeteran';

const ID = ServerConst.MESSAGE_ID;
const { Campaign, Tower } = BattleConst.BATTLE_TYPE;
const { player } = await serveVeteran();

const fight = (type: number, id: number, bossFlag = 0) =>
  player.send(ID.CS_BATTLE_CAMPAIGN, { type, id, bossFlag, autoFlag: 0 });

test('the heroes on the road wait for it, and a second battle settles the first', async () => {
  const { floor } = player.state.tower;
  player.state.campaign.progress = 1000;
  await fight(Tower, floor + 1);
  const { battleKey } = await player.next(ID.SC_BATTLE_DATA);
  // Without the boss flag this is only a fight on the road. It must not replace the battle being
  // watched, so the key stays the same.
  await fight(Campaign, player.state.campaign.stage);
  expect(player.state.battle.fought?.key).toBe(battleKey);
  // A boss is a battle of its own, so the pending one is settled first: the result of the tower
  // arrives before the data of the new fight.
  await fight(Campaign, player.state.campaign.stage, 1);
  expect(await player.next(ID.SC_BATTLE_RESULT)).toMatchObject({ type: Tower });
  expect(await player.next(ID.SC_BATTLE_DATA)).toMatchObject({ battleType: Campaign, bossFlag: 1 });
});
