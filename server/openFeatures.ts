/** Which features of the game a role may use. */
import { ServerConst } from '#core/const/ServerConst';
import { SystemConst } from '#core/const/SystemConst';
import { tables } from '../data/tables/features.ts';
import type { FeatureRow } from '../data/tables/Tables.ts';
import type { Feature } from './Feature.ts';
import type { Role } from './Role.ts';
import { openDay } from './time.ts';

/** Kind of a condition to what it counts. Nothing is counted yet of features still to come. */
const COUNTS: Record<number, (role: Role) => number> = {
  1: ({ state }) => state.player.level,
  4: openDay,
};

/** Conditions count from left to right. */
function isOpen(role: Role, { conditions = [] }: Omit<FeatureRow, 'id'>): boolean {
  let open = true;
  let isAlternative = false;
  for (const condition of conditions) {
    if (typeof condition === 'string') isAlternative = condition === '|';
    else {
      const [kind, value] = condition;
      const holds = (COUNTS[kind]?.(role) ?? 0) >= value;
      open = isAlternative ? open || holds : open && holds;
    }
  }
  return open;
}

export const openFeatures = {
  enter(role) {
    const ids = role.state.veteran
      ? Object.values(SystemConst.FEATURE_ID)
      : Object.entries(tables.SYSTEM_OPEN_FIG)
          .filter(([, feature]) => isOpen(role, feature))
          .map(([id]) => Number(id));
    role.send(ServerConst.MESSAGE_ID.SC_SYSTEM_OPEN_LIST, { ids });
  },
} satisfies Feature;
