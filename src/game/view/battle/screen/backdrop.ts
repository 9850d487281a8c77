/** Where a battle is fought, and what drifts through the air there. */
import { ArtConst } from '#core/const/ArtConst';
import { BattleConst } from '#core/const/BattleConst';
import { arena, carbon, player } from '#core/features';
import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { Util } from '#core/utils/Util';
import { assets, FrameClip } from '#engine';
import type { Battle } from '#game/model/battle/Battle';
import type { BattleUI } from '../BattleUI.ts';

const { BATTLE_TYPE } = BattleConst;

const PLAIN = '1_1';
const places: Partial<Record<number, string>> = {
  [BATTLE_TYPE.PALACE_PVP]: 'palace',
  [BATTLE_TYPE.PALACE_MON]: 'palace',
  [BATTLE_TYPE.PALACE_BOSS]: 'palace',
  [BATTLE_TYPE.DEVIL_COMES]: 'beast',
  [BATTLE_TYPE.CHAOTIC_BATTLE]: 'chaos',
};

const SCALE = 4;
/** How far above the middle of the screen the weather begins. */
const heights: Readonly<Record<string, number>> = { '1_1': 766, '1_2': 666, '2_1': 796, '2_2': 466 };

/** Nothing for battles that are fought where the player's own road leads. */
function placeOf({ battleType }: Battle): string | undefined {
  const map = arena().mapInfo?.mapId;
  if (battleType === BATTLE_TYPE.Universe && map) return `map_${map}`;
  const isAbove = battleType === BATTLE_TYPE.Campaign && carbon().isStageCapLifted();
  return isAbove ? 'heaven' : places[battleType];
}

const pictureOf = (place: string) => `bg_arena_${place}${ArtConst.IMAGE}`;

export const backdrop = {
  refreshModeExtras(this: BattleUI): void {
    if (this.screenMode !== 'idle') this.applyBattleBackdrop();
  },

  applyBattleBackdrop(this: BattleUI): void {
    this.clearBackdropClips();
    const { battleData: battle } = this;
    const { settings } = GameGlobal;
    if (!battle) return;
    if (settings.restricted && settings.restrictBattleView) {
      this.backdropImage.source = pictureOf(PLAIN);
      return;
    }
    const special = placeOf(battle);
    const variant = battle.battleType === BATTLE_TYPE.Immortal ? 1 : battle.sceneVariant;
    const road = `${player().figureKind}_${variant}`;
    const isSpecial = special !== undefined && assets.has(pictureOf(special));
    this.backdropImage.source = pictureOf(isSpecial ? special : road);
    if (!isSpecial && !settings.simpleMode) this.letWeatherIn(road);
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

export type Backdrop = typeof backdrop;
