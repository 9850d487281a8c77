/** Which features of the game a role may use, and the small rewards for each that has opened. */
import { CommonConst } from '#data/const/CommonConst';
import { ServerConst } from '#data/const/ServerConst';
import { type FeatureId, SystemConst } from '#data/const/SystemConst';
import { awaitedFor } from '#rules/conditions/sales';
import { tables } from '../../data/tables/main/features.ts';
import type { FeatureRow } from '../../data/tables/Tables.ts';
import { award } from '../shop/bag.ts';
import type { Feature } from '../world/Feature.ts';
import { checkClaim } from '../world/Refusal.ts';
import type { Role } from '../world/Role.ts';
import { readRow } from '../world/TableRows.ts';
import { openDay } from './time.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Features that have opened, also while the player was away, and previews whose reward was taken. */
    features: { open: number[]; news: number[]; claimed: number[] };
  }
}

const { SC_SYSTEM_OPEN_LIST, SC_SYSTEM_OPEN_LIST_UPDATE } = ServerConst.MESSAGE_ID;
const { SC_FEATURE_GET_STATUS, CS_ENTER_GAME_SUCCESS, CS_FEATURE_GET_REWARD } = ServerConst.MESSAGE_ID;

/** Kind of a condition to what it counts. */
const COUNTS: Record<number, (role: Role) => number> = {
  1: ({ state }) => state.player.level,
  2: ({ state }) => state.campaign.stage - 1,
  4: openDay,
};

/** Conditions count from left to right. */
function isReached(role: Role, { conditions = [] }: Omit<FeatureRow, 'id'>): boolean {
  let reached = true;
  let isAlternative = false;
  for (const condition of conditions) {
    if (typeof condition === 'string') isAlternative = condition === '|';
    else {
      const [kind, value] = condition;
      const holds = (COUNTS[kind]?.(role) ?? 0) >= value;
      reached = isAlternative ? reached || holds : reached && holds;
    }
  }
  return reached;
}

/** Of residents, who have no list of what is open to them. */
export const hasReached = (role: Role, feature: FeatureId): boolean =>
  isReached(role, readRow('SYSTEM_OPEN_FIG', feature) ?? { name: '', unlockText: '' });

/** What a role can use now and could not before. It stays open whatever happens. */
function takeOpened(role: Role): FeatureId[] {
  const { open } = role.state.features;
  const opened = Object.entries(tables.SYSTEM_OPEN_FIG)
    .filter(([id, feature]) => !open.includes(Number(id)) && isReached(role, feature))
    .map(([id]) => Number(id) as FeatureId);
  open.push(...opened);
  return opened;
}

export const isOpen = ({ state }: Role, feature: FeatureId): boolean => state.features.open.includes(feature);

/** Whether nothing has to open before all of the items are of use. */
export const canUse = (role: Role, items: readonly number[]): boolean =>
  !awaitedFor(items, feature => isOpen(role, feature));

/** To be called when a role has reached a level or a stage. */
export function openMore(role: Role): void {
  const ids = takeOpened(role);
  if (ids.length === 0) return;
  if (role.client) role.send(SC_SYSTEM_OPEN_LIST_UPDATE, { ids });
  else if (!role.isResident) role.state.features.news.push(...ids);
  role.world.features.opened(role, ids);
}

export const openFeatures = {
  beginner: { features: { open: [], news: [], claimed: [] } },
  veteran: { features: { open: Object.values(SystemConst.FEATURE_ID), news: [], claimed: [] } },

  enter(role) {
    takeOpened(role);
    const { features } = role.state;
    role.send(SC_SYSTEM_OPEN_LIST, { ids: features.open });
    role.send(SC_FEATURE_GET_STATUS, { ids: features.claimed });
  },
  newDay: openMore,
  requests: {
    /** What has opened while the player was away is greeted on the main screen, which stands by now. */
    [CS_ENTER_GAME_SUCCESS](role) {
      const { features } = role.state;
      if (features.news.length > 0) role.send(SC_SYSTEM_OPEN_LIST_UPDATE, { ids: features.news });
      features.news = [];
    },

    [CS_FEATURE_GET_REWARD](role, { sysId }) {
      const { open, claimed } = role.state.features;
      const preview = readRow('FEATURE_PREVIEW', sysId);
      checkClaim(preview && open.includes(Number(preview.type)), claimed.includes(sysId));
      claimed.push(sysId);
      award(role, preview.rewards, CommonConst.ITEM_SOURCE.SOURCE_SYSTEM_OPEN);
      role.send(SC_FEATURE_GET_STATUS, { ids: claimed });
    },
  },
} satisfies Feature;
