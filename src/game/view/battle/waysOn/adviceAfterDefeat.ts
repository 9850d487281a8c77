/** After a defeat: what would have turned it, or makes the line-up stronger most for a tap right now, and the way there. */

import { heroes, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { JumpConst } from '#data/const/JumpConst';
import { type BestStep, bestStep } from '#game/model/hero/bestStep';
import type { FightHeroData } from '#game/model/hero/FightHeroData';
import { wouldWinElsewhere } from './betterPlaces.ts';

export interface Advice {
  readonly text: string;
  follow(): void;
}

const WORDS: Record<BestStep['way'], string> = {
  level: '现在就能升级',
  star: '可以升星了',
  breakLevel: '可以突破了',
  awakeningStage: '可以觉醒了',
  equipment: '的装备可以强化',
  artifact: '的神兵可以提升',
  mount: '的坐骑可以提升',
};
const DRESS = '有装备可以穿上';

/** As the hand goes there. */
function mostWorth(): readonly [hero: FightHeroData, words: string] | undefined {
  const dressed = heroes().lineupHeroMap.find(hero => hero.bestEquipment().length > 0);
  if (dressed) return [dressed, DRESS];
  const best = bestStep();
  return best && [best.hero, WORDS[best.way]];
}

const PLACES: Advice = {
  text: '让守护与治疗站到前排，这一战就能取胜',
  follow: () => GameGlobal.viewer.open('BATTLE_FORMATION_UI'),
};

/** None when nothing can grow. */
export function adviceAfterDefeat(): Advice | undefined {
  if (wouldWinElsewhere()) return PLACES;
  if (heroes().canFillLineup()) {
    return { text: '阵中还有空位，可以再上阵一名英雄', follow: () => jumpCtrl().leadToGrowth() };
  }
  const [hero, words] = mostWorth() ?? [];
  if (!hero) return undefined;
  const { level, name } = hero.heroData;
  return {
    text: `${name}（${level}级）${words}`,
    follow: () => {
      // From there the hand goes on as on any way to more strength.
      if (jumpCtrl().leadToSystem(JumpConst.TYPE.TRAIN, hero.lineupPosition - 1, ['nextStep']))
        jumpCtrl().stayWhile(() => heroes().canGrow());
    },
  };
}
