/** The shared parts that classes drive, as windows fill them: a bar of points, a podium. */
import { type Component, Group } from '#engine';
import { Podium } from '#game/view/common/parts/Podium';
import { PointBar } from '#game/view/common/parts/PointBar';

const REWARDS = [[1001, 50]] as const;

export function fillPrizes(page: Group): void {
  if (!(page.find('podium') instanceof Group)) return;
  const { podium, boxBar } = page as Component & Skin<'ShowcasePrizes'>;
  new PointBar(boxBar, () => {}).show(
    65,
    [20, 40, 60, 80, 100].map((points, i) => ({ points, rewards: REWARDS, taken: i === 0 })),
  );
  new Podium(podium).show([
    { role: 1, name: '九霄云外逍遥散仙不归客人', value: '1234.57亿' },
    { role: 2, name: '云中君', value: '98.3万' },
  ]);
}
