/** After a defeat: what would have turned it, or makes the line-up stronger most for a tap right now, and the way there. */

import { heroes, jumpCtrl } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { JumpConst, type JumpType } from '#data/const/JumpConst';
import { type BestStep, bestStep } from '#game/model/hero/bestStep';
import { wouldWinElsewhere } from './betterPlaces.ts';
import { firstPlace, leadToSpend } from './leadToStrength.ts';

export interface Advice {
  readonly text: string;
  follow(): void;
}

const WORDS: Record<BestStep['way'], string> = {
  dress: '有装备可以穿上',
  firstMount: '可以骑上坐骑了',
  firstArtifact: '可以佩戴神兵了',
  talisman: '可以佩戴法宝了',
  soul: '可以装上仙魂了',
  level: '现在就能升级',
  star: '可以升星了',
  breakLevel: '可以突破了',
  awakeningStage: '可以觉醒了',
  equipment: '的装备可以强化',
  artifact: '的神兵可以提升',
  mount: '的坐骑可以提升',
};

/** Elsewhere the hand shows what there is to do. */
const ELSEWHERE: Partial<Record<JumpType, string>> = {
  [JumpConst.TYPE.BATTLE]: '游历所得还未领取，领来便能提升英雄',
  [JumpConst.TYPE.BUILD]: '洞府中有功法可以提升，全队都会变强',
};

const PLACES: Advice = {
  text: '让守护与治疗站到前排，这一战就有望取胜',
  follow: () => GameGlobal.viewer.open('BATTLE_FORMATION_UI'),
};

/** None when nothing can grow. */
export function adviceAfterDefeat(): Advice | undefined {
  if (wouldWinElsewhere()) return PLACES;
  if (heroes().canFillLineup()) {
    return { text: '阵中还有空位，可以再上阵一名英雄', follow: () => jumpCtrl().leadToGrowth() };
  }
  const elsewhere = ELSEWHERE[firstPlace() ?? JumpConst.TYPE.HERO];
  if (elsewhere) return { text: elsewhere, follow: leadToSpend };
  const { hero, way } = bestStep() ?? {};
  if (!hero || !way) return undefined;
  const { level, name } = hero.heroData;
  return {
    text: `${name}（${level}级）${WORDS[way]}`,
    follow: () => {
      // From there the hand goes on as on any way to more strength.
      if (jumpCtrl().leadToSystem(JumpConst.TYPE.TRAIN, hero.lineupPosition - 1, ['nextStep']))
        jumpCtrl().stayWhile(() => heroes().canGrow(), leadToSpend);
    },
  };
}
