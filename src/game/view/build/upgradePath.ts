/** The way to a building's next level, once nothing bars it: the player is asked, or sees what it brings. */
import { house, houseCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { getText } from '#core/getText';
import { Util } from '#core/utils/Util';
import { ASKED } from '#game/model/build/barrierToBuild';

/** `agreed` is called when the player has confirmed the work. */
export function startUpgrade(kind: number, agreed?: () => void): void {
  const { viewer } = GameGlobal;
  const building = house().findBuildingByType(kind);
  const { row } = building ?? {};
  if (!building || !row?.cost) return;
  if (!ASKED.includes(kind)) {
    viewer.open('BUILD_UPGRADE_INFO_VIEW', kind, building.level, agreed);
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
