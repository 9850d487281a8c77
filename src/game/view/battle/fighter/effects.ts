/** What surrounds a fighter as long as something works on it: ice, flames, a shield. */

import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { BattleConst } from '#data/const/BattleConst';
import { FrameClip } from '#engine';
import { effectOf } from '#rules/battle/effects';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import { hasClip } from './playClip.ts';

/**
 * Keeps at most one looping clip for each glow key, in a map on the fighter. Codes are turned into
 * keys on the way in and out, so codes with the same glow share a clip, and removing one of them
 * ends it for all.
 */
const { BUFF } = BattleConst;

/** All shields look alike. */
const effectKey = (code: number): number => effectOf(code)?.look.glow ?? 0;

export const effects = {
  showEffect(this: BattleHeroUI, code: number): void {
    const key = effectKey(code);
    const name = ArtConst.BUFF_CLIP + key;
    if (!this.figure.stage || this.effects.has(key) || !hasClip(name)) return;
    const clip = this.figureGroup.addChild(new FrameClip());
    // Entered before the clip has loaded, so a second call meanwhile adds no other.
    this.effects.set(key, clip);
    Util.loadMovieClip(this, clip, name, () => clip.play(ArtConst.ACTION.PLAY, -1));
    // The idle pose is chosen anew when ice comes or goes, after the map has changed.
    if (key === BUFF.FROZEN) this.playIdle();
  },

  removeEffect(this: BattleHeroUI, code: number): void {
    const key = effectKey(code);
    const clip = this.effects.get(key);
    if (!clip) return;
    this.effects.delete(key);
    Util.removeMovieClip(clip);
    if (key === BUFF.FROZEN) this.playIdle();
  },

  removeAllEffects(this: BattleHeroUI): void {
    for (const key of [...this.effects.keys()]) this.removeEffect(key);
  },
};
