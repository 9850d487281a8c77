/** What happens to a fighter: numbers and words rise, it is knocked back, flashes and flinches. */

import { MessageConst } from '#core/const/MessageConst';
import { GameGlobal } from '#core/GameGlobal';
import { Util } from '#core/utils/Util';
import { ArtConst } from '#data/const/ArtConst';
import { assets, clock, ease, stopTweens, tween } from '#engine';
import type { FloatText } from '#rules/battle/BattleFrame';
import { FloatFlag, FloatSign, FloatWord } from '#rules/battle/floatTexts';
import type { BattleHeroUI } from '../BattleHeroUI.ts';
import { hasClip, playOften } from './playClip.ts';

/**
 * Turns what befalls a fighter into movement: a knock-back, a flash, a rising text and a spark
 * with a flinch. For a float text, showFloatText reads the signs within it, moves the fighter at
 * once and leaves flash and spark to timers; beStruck enters only at the spark. The methods run on
 * a BattleHeroUI and share its timers, its death flag and the time of its last flash, so what a
 * later blow does depends on what an earlier one left pending.
 */
const { HIT_CLIP, SKELETON_DATA } = ArtConst;

/** Milliseconds. */
const FLASH_DELAY = 400;
const FLASH_GAP = 200;
const HIT_DELAY = 250;
const RECOVERY = 300;
/**
 * Pairs of an x position and milliseconds at speed 1, 450 in all. The positions are absolute, and
 * the last pair puts the figure back at 0.
 */
const SHAKE = [
  [10, 75],
  [-10, 150],
  [10, 150],
  [-10, 75],
  [0, 0],
] as const;

const KNOCK = 7;
/** The spark of a blow that a shield has taken. */
const WARDED = `${HIT_CLIP}ward`;
/** All flashes take each other's place. */
const FLASH = 'hit';

interface Flash {
  /** What the text holds. */
  of: readonly string[];
  /**
   * Where given, the event's flag must be among these too. A SAVED text with another flag thus
   * passes over the entry of colour 1 and gets colour 2.
   */
  flags?: readonly number[];
  /** Of `Util.colorFilter`. */
  color: number;
  /** Real milliseconds; 0 until the next one. */
  time: number;
}

/** The first that fits counts. */
const flashes: readonly Flash[] = [
  { of: [FloatWord.DODGE], color: 3, time: 0 },
  { of: [FloatSign.LIFE_STEAL, FloatSign.SHIELD], color: 3, time: 250 },
  { of: [FloatSign.REFLECTION, FloatWord.IMMUNE, FloatWord.DISPEL], color: 1, time: 400 },
  {
    of: [FloatSign.ENERGY, FloatWord.SAVED, FloatWord.REVIVED],
    flags: [FloatFlag.ENERGY, FloatFlag.REVIVED],
    color: 1,
    time: 400,
  },
  { of: [FloatWord.SAVED], color: 2, time: 400 },
  { of: [FloatSign.HEAL], color: 3, time: 250 },
  { of: [FloatSign.BLEEDING, FloatSign.CRITICAL], color: 6, time: 400 },
  { of: [FloatSign.FIRE], color: 6, time: 200 },
  { of: [FloatWord.TAUNT], color: 1, time: 400 },
  { of: [FloatSign.DAMAGE], color: 5, time: 0 },
];

/** Whoever gains something is not struck. */
const gentle = [FloatSign.HEAL, FloatSign.ENERGY, FloatSign.LIFE_STEAL];

const holds = (text: string, signs: readonly string[]) => signs.some(sign => text.includes(sign));

/** Quick clips have more frames. */
const hitRate = (frames: number) => (frames > 20 ? 36 : frames >= 15 ? 27 : frames >= 8 ? 14 : 10);

export const suffering = {
  showFloatText(this: BattleHeroUI, event: FloatText): void {
    const { flag, value = 0, params } = event;
    const text = event.text === FloatSign.SHIELD ? event.text + Math.floor(value) : event.text;
    const delay = params?.delay ?? 0;
    this.resetHome();
    if (!text.includes(FloatSign.HEAL)) this.knockBack();
    // A text may hold several signs, so the order of the table decides; an entry without flags
    // takes whatever flag comes.
    const flash = flashes.find(({ of, flags }) => holds(text, of) && (flags?.includes(flag) ?? true));
    this.hitFlash(flash?.color ?? 0, flash?.time ?? 0, text.includes(FloatSign.FIRE) ? 0 : delay);
    GameGlobal.messager.dispatch(MessageConst.SHOW_DAMAGE_TEXT, this, text, flag);
    if (holds(text, gentle)) return;
    // A blow replaces the spark still pending from the one before: of two blows 100 ms apart,
    // without delays, only the second leaves a spark, though both texts rise. Gentle texts have
    // returned already and leave a pending spark alone.
    this.cancel(this.hitEffectTimer);
    this.hitEffectTimer = this.after(HIT_DELAY + delay, () => {
      // What a shield takes leaves no mark on its bearer.
      if (text.includes(FloatSign.SHIELD)) this.showSpark(WARDED, flag);
      else this.showHitEffect(event);
    });
  },

  /** A god strikes a whole side; what it costs each of them is told at once. */
  beStruck(this: BattleHeroUI, effectid: string): void {
    const flag = this.isEnemy ? FloatFlag.ENEMY_HURT : FloatFlag.OWN_HURT;
    this.after(HIT_DELAY, () => this.showHitEffect({ effectid, flag }));
  },

  knockBack(this: BattleHeroUI): void {
    // Both steps aim at places reckoned from homeX, so the fighter ends exactly at home. At speed
    // 2 they take 40 and 25 ms.
    tween(this)
      .to({ x: this.homeX - KNOCK * this.facing }, 80 / this.playerSpeed, ease.quadOut)
      .to({ x: this.homeX }, 50 / this.playerSpeed, ease.quadIn);
  },

  /** Without a colour, the last one goes. */
  hitFlash(this: BattleHeroUI, color: number, duration = 200, delay = 0): void {
    this.after(FLASH_DELAY + delay, () => {
      // Tested when the timer fires, as the fighter may have died while it ran. The gap counts
      // from the last flash let through: of flashes due at 0, 150 and 250 ms, the second is
      // dropped and the third shown.
      if (this.deadFlag || clock.now - this.lastFlashTime < FLASH_GAP) return;
      this.lastFlashTime = clock.now;
      const tint = Util.colorFilter(color);
      if (tint) this.tints.add(FLASH, tint, duration);
      else this.tints.remove(FLASH);
    });
  },

  showSpark(this: BattleHeroUI, name: string, flag: number): void {
    const place = { y: -30, scaleX: flag === FloatFlag.OWN_HURT ? -1.5 : 1.5, scaleY: 1.5 };
    playOften(name, this.figureGroup, { ...place, speed: this.playerSpeed, frameRate: hitRate });
  },

  showHitEffect(this: BattleHeroUI, { effectid, flag }: Pick<FloatText, 'effectid' | 'flag'>): void {
    if (!effectid) return;
    const name = HIT_CLIP + effectid;
    // A clip is preferred to a skeleton, and with neither nothing happens. A clip says nothing of
    // its moments here, so the flinch comes at once and a timer restores the idle pose; each
    // further blow restarts that timer.
    if (hasClip(name)) {
      this.playHurt();
      this.showSpark(name, flag);
      this.cancel(this.idleRestoreTimer);
      this.idleRestoreTimer = this.after(RECOVERY, () => this.playIdle());
    } else if (assets.has(name + SKELETON_DATA)) {
      Util.playSkeletonOnce(name, ArtConst.ACTION.PLAY, this.figureGroup, {
        timeScale: this.playerSpeed,
        // A skeleton names the frame in which it strikes, so the flinch waits for that.
        onFrameEvent: moment => moment === ArtConst.MOMENT.HURT && this.playHurt(),
        onComplete: () => this.playIdle(),
      });
    }
  },

  playHurt(this: BattleHeroUI): void {
    if (this.deadFlag) return;
    const { figure, playerSpeed } = this;
    figure.act(ArtConst.ACTION.HURT);
    // A shake still running would pull x against the new one.
    stopTweens(figure);
    const shake = tween(figure);
    for (const [x, time] of SHAKE) shake.to({ x }, time / playerSpeed);
  },
};
