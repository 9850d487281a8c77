/** Where a battle is fought, and what drifts through the air there. */

import { player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { assets, FrameClip } from '#engine';
import { battlePlan } from '#game/ctrl/battle/battlePlans';
import type { Battle } from '#rules/battle/Battle';
import { battleTypeRow } from '#rules/battle/battleTypes';
import type { BattleUI } from '../BattleUI.ts';

const PLAIN = '1_1';

const SCALE = 4;
/** How far above the middle of the screen the weather begins. */
const heights: Readonly<Record<string, number>> = { '1_1': 766, '1_2': 666, '2_1': 796, '2_2': 466 };

/** Nothing for battles that are fought where the player's own road leads. */
const placeOf = (battle: Battle): string | undefined =>
  battlePlan(battle.battleType).ground?.(battle) ?? battleTypeRow(battle.battleType).ground;

const pictureOf = (place: string) => `bg_arena_${place}${ArtConst.IMAGE}`;

/** `weather` drifts over the player's own road. */
export interface Ground {
  readonly picture: string;
  readonly weather?: string;
}

export function groundOf(battle: Battle): Ground {
  const { isPlain, settings } = GameGlobal;
  if (isPlain) return { picture: pictureOf(PLAIN) };
  const special = placeOf(battle);
  if (special !== undefined && assets.has(pictureOf(special))) return { picture: pictureOf(special) };
  const variant = battle.battleType === BattleConst.BATTLE_TYPE.Immortal ? 1 : battle.sceneVariant;
  const road = `${player().figureKind}_${variant}`;
  return { picture: pictureOf(road), ...(!settings.simpleMode && { weather: road }) };
}

/** Where the heroes will most likely fight next. */
export const grounds = (): string[] => [1, 2].map(variant => pictureOf(`${player().figureKind}_${variant}`));

export const backdrop = {
  refreshModeExtras(this: BattleUI): void {
    if (this.screenMode !== 'idle') this.applyBattleBackdrop();
    else this.leaveBackdrop();
  },

  /** On the road, its room on the graphics card is for those whom the heroes meet there. */
  leaveBackdrop(this: BattleUI): void {
    this.clearBackdropClips();
    this.backdropImage.source = null;
  },

  applyBattleBackdrop(this: BattleUI): void {
    this.clearBackdropClips();
    if (!this.battleData) return;
    const { picture, weather } = groundOf(this.battleData);
    this.backdropImage.source = picture;
    if (weather) this.letWeatherIn(weather);
  },

  letWeatherIn(this: BattleUI, place: string): void {
    const clip = filled(new FrameClip(), { scaleX: SCALE, scaleY: SCALE });
    clip.y = this.backdropClipLayer.height / 2 - (heights[place] ?? 0);
    this.backdropClipLayer.addChild(clip);
    Util.loadMovieClip(this, clip, `clip_weather_${place}`, () => clip.play(ArtConst.ACTION.PLAY, -1));
  },

  clearBackdropClips(this: BattleUI): void {
    for (const clip of [...this.backdropClipLayer.children]) Util.removeMovieClip(clip as FrameClip);
  },
};
