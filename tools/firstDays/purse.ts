/** How the player shares out coins: what all the ways to grow take, they get evenly. */
import { COIN } from '#data/const/items';
import { buy } from './heroes.ts';
import type { Player } from './Player.ts';

const [A_FEW, ENOUGH] = [10, 50];
/** Steps take more the further one is. */
const MORE_AFTER = 100;

export interface Spending {
  way: string;
  feature: Parameters<Player['isOpen']>[0];
  /** What the coin shop sells for it. */
  materials?: readonly number[];
  play: () => Promise<unknown>;
}

/** The last one may take all that is left. */
export async function shareOut(player: Player, spendings: readonly Spending[]): Promise<void> {
  const open = spendings.filter(({ feature }) => player.isOpen(feature));
  const enough = ENOUGH * (1 + Math.floor(player.state.campaign.stage / MORE_AFTER));
  for (const [i, { materials = [], play, way }] of open.entries()) {
    const share = player.owns(COIN) / (open.length - i);
    await player.ledger.note(way, async () => {
      // Half of it goes into materials, as long as there are few.
      player.keepCoins(player.owns(COIN) - share / 2);
      for (const item of materials)
        while (player.canSpend && player.owns(item) < enough && (await buy(player, item, A_FEW)));
      player.keepCoins(player.owns(COIN) - share / 2);
      await play();
    });
  }
  player.keepCoins(0);
}
