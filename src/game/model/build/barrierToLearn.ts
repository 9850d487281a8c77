/** How far the hall of techniques lets the player go. */

import { house, items } from '#core/features';
import { BuildConst } from '#data/const/BuildConst';
import { whyNotStudy } from '#rules/conditions/techniques';
import { type Barrier, barredBy } from '../common/Barrier.ts';
import type { GongfaDetailData } from './GongfaDetailData.ts';

const { ACADEMY } = BuildConst.BUILD_KIND;

/** Another copy of its book. */
export const barrierToStudy = ({ count }: GongfaDetailData): Barrier | undefined =>
  barredBy(whyNotStudy(count, house().levelOf(ACADEMY)));

/** Whether the hall is high enough for the next level. */
export const canLearn = ({ row }: GongfaDetailData): boolean =>
  row !== undefined && house().levelOf(ACADEMY) >= row.needLevel;

/** Likewise, and it can be paid right now. */
export const canRaise = (technique: GongfaDetailData): boolean =>
  canLearn(technique) && items().hasAllCosts(technique.row?.upgradeCost);
