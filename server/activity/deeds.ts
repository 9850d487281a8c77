/** Counts what players do, for the tasks of activities: each remembers how much it was when it began. */
import { ServerConst } from '#core/const/ServerConst';
import { DEED, type Deed } from '../../data/tables/activity/Deeds.ts';
import type { Feature } from '../world/Feature.ts';
import type { Role } from '../world/Role.ts';

declare module '../world/Role.ts' {
  interface RoleParts {
    /** Since the role was made. */
    deeds: Deeds;
  }
}

export type Deeds = Partial<Record<Deed, number>>;

const ID = ServerConst.MESSAGE_ID;

/** Each of these requests counts once when it was granted. */
const REQUESTS: Partial<Record<number, Deed>> = {
  [ID.CS_BATTLE_END_RESULT]: DEED.WIN_BATTLE,
  [ID.CS_CARBON_ARENA_FIGHT]: DEED.ARENA,
  [ID.CS_CARBON_TOWER_CHALLENGE]: DEED.TOWER,
  [ID.CS_GET_GUAJI_REWARD]: DEED.EARNINGS,
  [ID.CS_GET_QUICK_GUAJI_REWARD]: DEED.JOURNEY,
  [ID.CS_SHOP_BUY]: DEED.SHOP,
  [ID.CS_HERO_LEVELUP]: DEED.HERO_LEVEL,
  [ID.CS_HERO_EQUIP_STRENGTH]: DEED.EQUIPMENT,
  [ID.CS_DONATE_TO_UNION]: DEED.DONATE,
  [ID.CS_BATTLE_BOSS]: DEED.BOSS,
  [ID.CS_CARBON_CLOUD_MOVE]: DEED.CLOUD,
  [ID.CS_REQUEST_CHARTING]: DEED.BOAT,
  [ID.CS_CHAT]: DEED.CHAT,
};

/** For what no request says, such as how many heroes were drawn at once. */
export function countDeed({ state }: Role, deed: Deed, times = 1): void {
  state.deeds[deed] = (state.deeds[deed] ?? 0) + times;
}

/** To be remembered as a task begins. */
export const deedsSoFar = ({ state }: Role): Deeds => ({
  ...state.deeds,
  [DEED.LOGIN]: state.player.loginDays,
});

/** How often it was done since then. */
export const deedsSince = (role: Role, before: Deeds, deed: Deed): number =>
  (deedsSoFar(role)[deed] ?? 0) - (before[deed] ?? 0);

export const deeds = {
  beginner: { deeds: {} },
  answered(role, request) {
    const deed = REQUESTS[request];
    if (deed) countDeed(role, deed);
  },
  paid: (role, { price }) => countDeed(role, DEED.RECHARGE, price),
} satisfies Feature;
