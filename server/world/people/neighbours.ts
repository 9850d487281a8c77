/** The people of the newest server began with it: every night they have come further. */
import { NEWEST_SERVER } from '../../account/servers.ts';
import { tellStrength } from '../../hero/HeroRoster.ts';
import { boards } from '../Board.ts';
import type { Feature } from '../Feature.ts';
import { daily } from '../time/Recurrence.ts';
import type { World } from '../World.ts';
import { FIGURE } from './ResidentLooks.ts';
import { clothesOn, residentsOf } from './Residents.ts';

function grow(world: World): void {
  for (const { heroes, id, looks, player } of residentsOf(NEWEST_SERVER, world.clock.daysOpen)) {
    const role = world.seeRole(id);
    const level = player?.level ?? 1;
    if (!role?.isResident || !heroes || level <= role.state.player.level) continue;
    // What they have reached in contests is their own doing.
    const { lineupTower, skyArena, team, tower } = role.state;
    const grown = world.features.grown(level, heroes.lineup?.length ?? 1);
    Object.assign(role.state, grown, { lineupTower, skyArena, team, tower });
    Object.assign(role.state.heroes, heroes);
    Object.assign(role.state.looks, looks);
    role.state.player.level = level;
    tellStrength(role);
    for (const board of boards.values()) board.grow(role);
  }
}

/** Whoever grows needs other clothes, and nobody wears what another one has on. */
function changeClothes(world: World): void {
  for (const [id, figure] of clothesOn(world.clock.daysOpen)) {
    const role = world.seeRole(id);
    if (role?.isResident) role.state.looks.worn[FIGURE] = figure;
  }
}

export const neighbours = {
  regularly: [
    {
      when: daily('00:00'),
      happens(world) {
        grow(world);
        changeClothes(world);
      },
    },
  ],
} satisfies Feature;
