/** After a defeat: who of the line-up can become stronger right now, by what, and the way there. */

import { heroes, jumpCtrl } from '#core/features';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import type { FightHeroData } from '#game/model/hero/FightHeroData';

const { EQUIP_UPGRADE, HERO_2, HERO_ADVANCE, HERO_UPSTAR, TRAIN } = JumpConst.TYPE;

export interface Advice {
  readonly text: string;
  follow(): void;
}

type Lack = readonly [isLacking: (hero: FightHeroData) => boolean, words: string, where: JumpType];

/** What helps most for its price comes first, as `npm run days` counts it. */
const LACKS: readonly Lack[] = [
  [hero => hero.hasEmptyEquipSlot(), '还有装备没穿上', TRAIN],
  [hero => hero.canLevelUp(), '现在就能升级', HERO_2],
  [hero => hero.canStarUp(), '可以升星了', HERO_UPSTAR],
  [hero => hero.canBreak(), '可以突破了', HERO_ADVANCE],
  [hero => hero.equipSlots.some(piece => piece?.canStrengthen()), '的装备可以强化', EQUIP_UPGRADE],
];

/** None when nothing can grow. */
export function adviceAfterDefeat(): Advice | undefined {
  if (heroes().canFillLineup()) {
    return { text: '阵中还有空位，可以再上阵一名英雄', follow: () => jumpCtrl().leadToGrowth() };
  }
  const weakestFirst = [...heroes().getLineupHeroes()].sort((a, b) => a.heroData.level - b.heroData.level);
  for (const [isLacking, words, where] of LACKS) {
    const hero = weakestFirst.find(isLacking);
    if (!hero) continue;
    const { level, name } = hero.heroData;
    return {
      text: `${name}（${level}级）${words}`,
      follow: () => jumpCtrl().leadToSystem(where, hero.lineupPosition - 1),
    };
  }
  return undefined;
}
