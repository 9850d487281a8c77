/** The way to a building's next level: whatever bars it is told; then the player is asked, or sees what it brings. */
import { BuildConst } from '#core/const/BuildConst';
import { heroes, house, houseCtrl, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import type { BuildInfoData } from '#game/model/build/BuildInfoData';
import { type Barrier, unless } from '#game/model/common/Barrier';

const { ACADEMY, MAIN, TECHNOLOGY } = BuildConst.BUILD_KIND;

/** Their windows tell already what the next level brings. */
const ASKED: readonly number[] = [MAIN, ACADEMY, TECHNOLOGY];

/** The main building follows the own character, all others follow it. */
export function barrierToLevel({ row, type }: BuildInfoData): Barrier | undefined {
  const needed = row?.needLevel ?? 0;
  if (type === MAIN) return unless(heroes().getLeaderLevel() >= needed, `主角的英雄等级需达到${needed}级`);
  return unless(needed <= house().levelOf(MAIN), getText('RENMAI_LEVEL_TIPS'));
}

/** In the order of the tests. */
export function barrierToUpgrade(building: BuildInfoData): Barrier | undefined {
  const { row, type } = building;
  const price = row?.cost[0]?.[1] ?? 0;
  const short = unless(
    !ASKED.includes(type) || player().resource1021 >= price,
    getText('LINGYE_NEED_TIPS', price),
  );
  const low = barrierToLevel(building);
  return type === MAIN ? (low ?? short) : (short ?? low);
}

/** Likewise, and whoever builds elsewhere waits for that. */
export const barrierToWork = (building: BuildInfoData): Barrier | undefined =>
  barrierToUpgrade(building) ?? unless(!house().isQueueFull(), getText('HOUSE_BUILD_UP_TIPS'));

/** `agreed` is called when the player has confirmed the work. */
export function startUpgrade(kind: number, agreed?: () => void): void {
  const { tips, viewer } = GameGlobal;
  const building = house().findBuildingByType(kind);
  const { row } = building ?? {};
  if (!building || !row) return;
  if (building.isMax) {
    tips.tipLang('LEVEL_TOP_TIPS');
    return;
  }
  if (house().refuseWhenQueueFull()) return;
  const barrier = barrierToUpgrade(building);
  if (barrier) {
    tips.tipAlt(barrier.text);
    return;
  }
  if (!ASKED.includes(kind)) {
    viewer.open('BUILD_UPGRADE_INFO_VIEW', kind, building.level);
    return;
  }
  const price = row.cost[0]?.[1] ?? 0;
  const question = getText('CONSUME_LINGYE', { price, time: Util.formatSeconds(row.duration) });
  viewer.open('ALERT_UI', question, () => {
    houseCtrl().upgradeBuilding(kind);
    agreed?.();
  });
}

/** Lets the player choose items that shorten the work on a building. */
export function openSpeedUp(kind: number): void {
  GameGlobal.viewer.open('BUILD_UP_SPEED_UI', kind, (items: number[], counts: number[]) =>
    houseCtrl().speedUpBuilding(kind, items, counts),
  );
}
