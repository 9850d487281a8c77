/** What the rules of many activity buttons ask. */
import type { ActivityConst } from '#core/const/ActivityConst';
import { type FeatureId, SystemConst } from '#core/const/SystemConst';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';

type EntryIndex = (typeof ActivityConst.ENTRY_INDEX)[keyof typeof ActivityConst.ENTRY_INDEX];

const { ACTIVITY, CARBON, COMMON } = SystemConst.SYSTEM_ID;

export const activities = () => GameGlobal.system.getModel(ACTIVITY);
export const dungeons = () => GameGlobal.system.getModel(CARBON);

export const isOpen = (feature: FeatureId, tip = false) =>
  GameGlobal.system.getModel(COMMON).isSystemOpen(feature, tip);

/** The stage of the campaign that the player fights for lies beyond this one. */
export const isBeyond = (stage: number) => dungeons().getCurrentStageId() > stage;
/** By then players collect heroes and look for advice. */
export const isExperienced = () => isBeyond(50);

/** Apps under review show little but the game itself. */
export const isFree = () => !GameGlobal.settings.restricted;
export const canSell = () => isFree() && Boolean(GameGlobal.settings.showExtraEntries);
export const canOffer = (entry: EntryIndex) =>
  canSell() && activities().hasWelfareRedDot(entry) && !Util.beforeStageLimit(dungeons().getCurrentStageId());

/** New players are left alone with activities. */
export const isEntryGateOpen = () => dungeons().hasAnyDungeonNotice();
export const isInvited = () => isFree() && isEntryGateOpen();
/** Some hosts want no festivals. */
export const isInvitedToFeast = () => isInvited() && !GameGlobal.settings.hideActivities;
