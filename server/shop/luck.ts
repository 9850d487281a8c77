/*
 * Spreads news of great heroes to the whole server. Recruiting passes in the best hero of a draw,
 * while the habit lets residents announce one they already have, so their news changes no roster.
 */
import { RED } from '#data/const/qualities';
import { recruitNews } from '#rules/chat/recruitNews';
import { announce } from '../chat/chat.ts';
import type { Feature } from '../world/Feature.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';

/** For whoever gives heroes away: tells the whole server, if the hero is great enough. */
export function tellOfHero(role: Role, configId: number): void {
  const hero = readRow('HERO', configId);
  if (hero && hero.quality >= RED) announce(role, recruitNews(role.state.name, hero.name));
}

export const luck = {
  habits: [
    {
      timesADay: 3,
      act(resident) {
        const { all } = resident.state.heroes;
        // `Math.random()` stays below 1, so the index never passes the end; an empty roster gives
        // undefined and no news.
        const found = all[Math.floor(all.length * Math.random())];
        if (found) tellOfHero(resident, found.configId);
      },
    },
  ],
} satisfies Feature;
