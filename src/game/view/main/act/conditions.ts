/** What the rules of many activity buttons ask. */

import { activities, carbon, common } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import type { ActivityConst } from '#data/const/ActivityConst';
import type { FeatureId } from '#data/const/SystemConst';
import type { ValueOf } from '#data/const/ValueOf';

type EntryIndex = ValueOf<typeof ActivityConst.ENTRY_INDEX>;

export const isOpen = (feature: FeatureId, tip = false) => common().isSystemOpen(feature, tip);

/** The stage of the campaign that the player fights for lies beyond this one. */
export const isBeyond = (stage: number) => carbon().getCurrentStageId() > stage;
/** By then players collect heroes and look for advice. */
export const isExperienced = () => isBeyond(50);

/** Apps under review show little but the game itself. */
export const isFree = () => !GameGlobal.settings.restricted;
export const canSell = () => isFree() && Boolean(GameGlobal.settings.showExtraEntries);
export const canOffer = (entry: EntryIndex) =>
  canSell() && activities().hasWelfareRedDot(entry) && !Util.beforeStageLimit(carbon().getCurrentStageId());

/** New players are left alone with activities. */
export const isEntryGateOpen = () => carbon().hasAnyDungeonNotice();
export const isInvited = () => isFree() && isEntryGateOpen();
/** Some hosts want no festivals. */
export const isInvitedToFeast = () => isInvited() && !GameGlobal.settings.hideActivities;
