/** Looking for treasures: four kinds, each with a free draw now and then and a treasure after many draws. */
import { Family } from '#core/base/Family';
import { activities, common, items } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { Util } from '#core/utils/Util';
import { ActivityConst } from '#data/const/ActivityConst';
import { SystemConst } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';
import { DRAWS_FOR_TREASURE } from '#rules/prices/drawPrice';
import type { Reply } from '../../Reply.ts';

const { LOOKING_ID_MD, LOOKING_ID_SP, LOOKING_ID_SQ, LOOKING_ID_ZQ } = ActivityConst.LOOKING_ID;
const { LOOKING_MIDIAN, LOOKING_SHENQI, LOOKING_SHIPIN, LOOKING_ZUOQI } = ActivityConst.KIND;
const { LOOKING_MD, LOOKING_SP, LOOKING_SQ, LOOKING_ZQ } = SystemConst.FEATURE_ID;

export type Find = Reply<'SC_LOOKING_INFO'>['states'][number];

/** By activity. Ways to a find name its kind. */
const FINDS = {
  [LOOKING_ID_SQ]: { feature: LOOKING_SQ, kind: LOOKING_SHENQI },
  [LOOKING_ID_MD]: { feature: LOOKING_MD, kind: LOOKING_MIDIAN },
  [LOOKING_ID_SP]: { feature: LOOKING_SP, kind: LOOKING_SHIPIN },
  [LOOKING_ID_ZQ]: { feature: LOOKING_ZQ, kind: LOOKING_ZUOQI },
} as const;
/** Not the id of its activity, which is a number as well. */
export type FindKind = ValueOf<typeof FINDS>['kind'];
const isOpen = (find: number) =>
  common().isSystemOpen(FINDS[find as keyof typeof FINDS]?.feature ?? SystemConst.FEATURE_ID.LOOKING);

const isFree = ({ freeDrawTime }: Find): boolean => Util.isPast(freeDrawTime);

export class LookingState extends Family {
  lookingStates: Find[] = [];

  /** Those that are open to the player. */
  getLookingTabs(): { actId: number; kind: FindKind; name: string }[] {
    return Object.entries(FINDS)
      .map(([id, { kind }]) => ({ actId: Number(id), kind }))
      .filter(({ actId }) => isOpen(actId))
      .map(find => ({ ...find, name: ConfigUtil.getField('TREASURE_PARAM_FIG', find.actId, 'name', '') }));
  }

  isLookingFree(find: number): boolean {
    return this.lookingStates.some(state => state.activityId === find && isFree(state));
  }

  /** Something of the find waits: a free draw, tickets, or a treasure of choice. */
  hasFindRedDot(find: number): boolean {
    const state = this.lookingStates.find(({ activityId }) => activityId === find);
    if (!state || !isOpen(find)) return false;
    return (
      isFree(state) ||
      state.progress >= DRAWS_FOR_TREASURE ||
      items().getItemCount(activities().getTreasureTicket(find)) > 0
    );
  }

  hasLookingRedDot(): boolean {
    return this.lookingStates.some(({ activityId }) => this.hasFindRedDot(activityId));
  }

  /** Draws become free as time goes by: called every second. */
  refreshLookingRedDots(): boolean {
    const { redDots } = activities();
    let hasChanged = false;
    for (const state of this.lookingStates) {
      const waits = isFree(state) && isOpen(state.activityId);
      hasChanged ||= Boolean(redDots[state.activityId]) !== waits;
      redDots[state.activityId] = waits;
    }
    if (hasChanged) activities().rollUpRedDots();
    return hasChanged;
  }
}
