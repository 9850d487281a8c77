/** Whether a role has risen into the universe, where the great events take place. */
import { ServerConst } from '#core/const/ServerConst';
import type { Feature } from './Feature.ts';

declare module './Role.ts' {
  interface RoleParts {
    /** 1 for those who have. */
    universe: { state: number };
  }
}

export const universe = {
  beginner: { universe: { state: 0 } },
  veteran: { universe: { state: 1 } },
  grown: level => ({ universe: { state: level > 150 ? 1 : 0 } }),

  enter(role) {
    role.send(ServerConst.MESSAGE_ID.SC_CARBON_FEISHENGINFO, role.state.universe);
  },
} satisfies Feature;
