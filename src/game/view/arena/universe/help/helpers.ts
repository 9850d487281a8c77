/** What the windows of help have in common: how players are written, and what help costs and brings. */
import { player } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import type { ItemCount } from '#data/tables/Tables';
import type { Reply } from '#game/model/Reply';
import type { HeadCircleItem } from '#game/view/common/parts/HeadCircleItem';

export type TrialHelpPlayer = Reply<'SC_UNIVERSE_SEEKER'>['players'][number];

const parameter = (id: number): ItemCount =>
  (ConfigUtil.getField('SYSTEM_PARAM_FIG', id, 'value', []) as unknown as readonly ItemCount[])[0] ?? [0, 0];

/** What a helper gives, what asking everybody costs, and what helping brings. */
export const helpCost = () => parameter(1871);
export const askingCost = () => parameter(1872);
export const helpReward = () => parameter(1873);

export const showPeer = (head: HeadCircleItem, { faceId, figureClass, figureKind }: TrialHelpPlayer): void =>
  head.setHeadFrom(faceId, figureKind, figureClass);

export const owned = (item: number): number => player().getResourceAmount(item);
