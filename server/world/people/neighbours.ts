/** The people of the newest server began with it: every hour of the day brings them further. */
import { HOUR } from '#data/const/time';
import { NEWEST_SERVER } from '../../account/servers.ts';
import { LEVELS } from '../../fuben/TeamProgress.ts';
import { tellStrength } from '../../hero/HeroRoster.ts';
import { boards } from '../Board.ts';
import type { Feature } from '../Feature.ts';
import type { RoleParts } from '../Role.ts';
import { every } from '../time/Recurrence.ts';
import type { World } from '../World.ts';
import { FIGURE } from './ResidentLooks.ts';
import { clothesAfter, residentsOf } from './Residents.ts';

/** Ways on which one only ever gets further. The newest server's people go them as others of their level do. */
const WAYS: { readonly [Part in 'lineupTower' | 'team' | 'tower']: (own: RoleParts[Part]) => number } = {
  lineupTower: ({ passed }) => Object.values(passed).reduce((sum, level) => sum + level, 0),
  team: ({ chapter, level }) => LEVELS * chapter + level,
  tower: ({ floor }) => floor,
};

/** Whoever has come further by himself stays there. */
function furtherParts(own: RoleParts, grown: Partial<RoleParts>): Partial<RoleParts> {
  const isFurther = <Part extends keyof typeof WAYS>(part: Part): boolean =>
    WAYS[part](own[part]) > WAYS[part](grown[part] ?? own[part]);
  const parts = (Object.keys(WAYS) as (keyof typeof WAYS)[]).filter(isFurther);
  return Object.fromEntries(parts.map(part => [part, own[part]]));
}

/** That of their own character, who rises with everything else. */
const ownLevel = ({ all }: Partial<RoleParts['heroes']>): number => all?.[0]?.level ?? 0;

function grow(world: World): void {
  for (const { heroes, id, looks, player } of residentsOf(NEWEST_SERVER, world.clock.daysPlayed)) {
    const role = world.seeRole(id);
    const level = player?.level ?? 1;
    if (!role?.isResident || !heroes || ownLevel(heroes) <= ownLevel(role.state.heroes)) continue;
    const grown = world.features.grown(level, heroes.lineup?.length ?? 1);
    // In a contest they have won their place.
    const { skyArena } = role.state;
    Object.assign(role.state, grown, furtherParts(role.state, grown), { skyArena });
    Object.assign(role.state.heroes, heroes);
    Object.assign(role.state.looks, looks);
    role.state.player.level = level;
    tellStrength(role);
    for (const board of boards.values()) board.grow(role);
  }
}

/** Whoever grows needs other clothes, and nobody wears what another one has on. */
function changeClothes(world: World): void {
  for (const [id, figure] of clothesAfter(world.clock.daysPlayed)) {
    const role = world.seeRole(id);
    if (role?.isResident) role.state.looks.worn[FIGURE] = figure;
  }
}

export const neighbours = {
  regularly: [
    {
      when: every(HOUR, HOUR),
      happens(world) {
        grow(world);
        changeClothes(world);
      },
    },
  ],
} satisfies Feature;
