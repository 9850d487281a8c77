/** What the windows of help have in common: how players are written, and what help costs and brings. */
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { PARAMETER } from '#data/const/parameters';
import type { Reply } from '#game/model/Reply';
import type { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';

export type TrialHelpPlayer = Reply<'SC_UNIVERSE_SEEKER'>['players'][number];

/** What a helper gives, what asking everybody costs, and what helping brings. */
export const helpCost = () => ConfigUtil.getParam(PARAMETER.HELP_PRICE, 0);
export const askingCost = () => ConfigUtil.getParam(PARAMETER.ASKING_PRICE, 0);
export const helpReward = () => ConfigUtil.getParam(PARAMETER.HELP_REWARD, 0);

export const showPeer = (
  head: HeadCircleItem,
  { faceId, figureClass, figureKind, lookId }: TrialHelpPlayer,
): void => head.setHeadFrom(faceId, figureKind, figureClass, lookId);
