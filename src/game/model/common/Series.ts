/** Fights that follow one another by themselves, until the player stops them, loses or begins another one. */

import type { ViewId } from '#core/const/ViewConst';
import { battles, carbon } from '#core/features';
import { ConfigUtil } from '#core/utils/ConfigUtil';
import { BattleConst, type BattleType } from '#data/const/BattleConst';
import { SystemConst } from '#data/const/SystemConst';

const { Campaign, Tower, LINEUP_TOWER } = BattleConst.BATTLE_TYPE;
const { LINEUP_TOWER: LINEUP, TOWER } = SystemConst.FEATURE_ID;

export interface Series {
  readonly type: BattleType;
  /** As players know it. */
  readonly name: string;
  /** Where it is begun and stopped. */
  readonly window: ViewId;
}

const nameOf = (feature: number) => ConfigUtil.getField('SYSTEM_OPEN_FIG', feature, 'name', '');

/** One at a time. */
export function runningSeries(): Series | undefined {
  if (battles().towerAutoContinue) return { type: Tower, name: nameOf(TOWER), window: 'TOWER_VIEW' };
  if (carbon().lineupAutoChallenge)
    return { type: LINEUP_TOWER, name: nameOf(LINEUP), window: 'LINEUP_TOWER_VIEW' };
  return battles().autoChallenge ? { type: Campaign, name: '关卡', window: 'BATTLE_UI' } : undefined;
}
