/** What keeps a building from its next level. */

import { heroes, house, player } from '#core/features';
import { getText } from '#core/getText';
import { BuildConst } from '#data/const/BuildConst';
import { type Barrier, unless, warnUnless } from '../common/Barrier.ts';
import type { BuildInfoData } from './BuildInfoData.ts';

const { ACADEMY, MAIN, TECHNOLOGY } = BuildConst.BUILD_KIND;

/** Their windows tell already what the next level brings; all others tell it first, and the price there. */
export const ASKED: readonly number[] = [MAIN, ACADEMY, TECHNOLOGY];

/** The main building follows the own character, all others follow it. */
export function barrierToLevel({ row, type }: BuildInfoData): Barrier | undefined {
  const needed = row?.needLevel ?? 0;
  if (type === MAIN) return warnUnless(heroes().getLeaderLevel() >= needed, `请先将主角升至${needed}级`);
  return unless(needed <= house().levelOf(MAIN), getText('RENMAI_LEVEL_TIPS'));
}

/** In the order of the tests. */
export function barrierToUpgrade(building: BuildInfoData): Barrier | undefined {
  const { row, type } = building;
  const price = row?.cost?.[0]?.[1] ?? 0;
  const short = unless(
    !ASKED.includes(type) || player().resource1021 >= price,
    getText('LINGYE_NEED_TIPS', price),
  );
  const low = barrierToLevel(building);
  return type === MAIN ? (low ?? short) : (short ?? low);
}

/** Whoever builds elsewhere waits for that. */
export const barrierToWork = (building: BuildInfoData): Barrier | undefined =>
  unless(!building.isMax, getText('LEVEL_TOP_TIPS')) ??
  house().barrierToBuild() ??
  barrierToUpgrade(building);
