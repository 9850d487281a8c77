/** Removes, greys, shakes and animates what is shown. */

import { GameGlobal } from '#core/GameGlobal';
import { filled } from '#core/utils/filled';
import { ArtConst } from '#data/const/ArtConst';
import { AudioConst } from '#data/const/AudioConst';
import { ColorConst } from '#data/const/ColorConst';
import {
  type Component,
  type DisplayNode,
  FrameClip,
  Group,
  Image,
  stopTweens,
  stopTweensDeep,
  tween,
} from '#engine';
import { animation } from '../general/animation.ts';
import { escapeMarkup } from '../markup.ts';

type Target = DisplayNode | null | undefined;

/** On parchment: what is reached, and what is not yet. */
const HIGHLIGHT = '#14703f';
const PLAIN = '#6b4a2c';

/** Where a shaken node jumps, as parts of the amplitude. */
const JUMPS = [
  [-0.175, 0.175],
  [-0.25, 0],
  [-0.175, -0.175],
  [0, -0.25],
  [0.175, -0.175],
  [0.175, 0.175],
  [0, 0.25],
] as const;
/** Each round is so much weaker than the one before. */
const CALMING = 3;

const FLOAT = 10;
const TURN_TIME = 1500;

interface Place {
  readonly x: number;
  readonly y: number;
  readonly centerX: number | null;
  readonly centerY: number | null;
}

/** Where shaken nodes belong, and where the last jump has left them. */
const shaken = new WeakMap<DisplayNode, { readonly home: Place; readonly now: Place }>();

const placeOf = ({ x, y, centerX, centerY }: DisplayNode): Place => ({ x, y, centerX, centerY });

function placeAt(target: DisplayNode, { x, y, centerX, centerY }: Place, dx: number, dy: number): void {
  if (centerX === null) {
    target.x = x + dx;
    target.y = y + dy;
  } else {
    target.centerX = centerX + dx;
    target.centerY = centerY === null ? null : centerY + dy;
  }
}

/** Whoever has moved the node since the last jump has given it another place. */
function homeOf(target: DisplayNode): Place {
  const place = placeOf(target);
  const last = shaken.get(target);
  const isMoved = last?.now.centerX !== place.centerX || (place.centerX === null && last?.now.x !== place.x);
  // A new object each time tells this shake from earlier ones.
  const home = last && !isMoved ? { ...last.home } : place;
  shaken.set(target, { home, now: place });
  return home;
}

interface Burst {
  readonly x?: number;
  readonly y?: number;
  readonly scale?: number;
  readonly withSound?: boolean;
  readonly onComplete?: (() => void) | null | undefined;
}

export const display = {
  /** Plays the burst of an improvement in the middle of what has grown. */
  celebrate(grown: Target, scale = 1, withSound = true): void {
    if (!grown) return;
    const [x, y] = [grown.width / 2, grown.height / 2];
    // A picture holds nothing, so it plays beside it.
    if (grown instanceof Group) display.celebrateIn(grown, { x, y, scale, withSound });
    else {
      const place = { x: grown.x + x * grown.scaleX, y: grown.y + y * grown.scaleY };
      display.celebrateIn(grown.parent, { ...place, scale, withSound });
    }
  },

  /** The same at any place of `parent`. */
  celebrateIn(parent: Target, { onComplete, scale = 1, withSound = true, x = 0, y = 0 }: Burst = {}): void {
    if (!(parent instanceof Group)) return;
    const clip = filled(new FrameClip(), { x, y, scaleX: scale, scaleY: scale, inFlow: false });
    const end = () => animation.removeMovieClip(clip);
    clip.on('complete', () => {
      end();
      onComplete?.();
    });
    clip.on('removed', end);
    parent.addChild(clip);
    animation.loadMovieClip(null, clip, ArtConst.EFFECT_CLIP, () => clip.play(ArtConst.ACTION.PLAY));
    if (withSound) GameGlobal.sound.playEffect(AudioConst.EFFECT_ID.UPGRADE_SUCC);
  },

  /** The same for those who work on the game elsewhere, and know the places. */
  playEffectClip(
    _owner: unknown,
    parent: Target,
    scale = 1,
    withSound = false,
    x = 0,
    y = 0,
    onComplete?: (() => void) | null,
  ): void {
    display.celebrateIn(parent, { onComplete, scale: scale || 1, withSound, x, y });
  },

  /** Gives back nothing, for the field that held the node. */
  removeDisplay(target: Target): null {
    if (target) {
      stopTweens(target);
      target.removeFromParent();
    }
    return null;
  },

  removeTweensDeep(target: Target): void {
    if (target) stopTweensDeep(target);
  },

  /** For texts that are joined and then read by `TextUtil.parseRichText`. The text itself is no markup. */
  colorMarkup: (text: string, highlighted?: unknown, color = PLAIN): string =>
    `<font color="${highlighted ? HIGHLIGHT : color}">${escapeMarkup(text)}</font>`,

  /** Gives the button another picture in all its states. */
  setButtonImage(button: Component | null | undefined, picture: string): void {
    const face = button?.childAt(0);
    if (!(button && face instanceof Image)) return;
    face.source = picture;
    for (const state of button.stateNames) {
      for (const property of button.propertiesIn(state)) {
        if (property.part === face && property.name === 'source') property.setValue(state, picture);
      }
    }
  },

  setGray(target: Target, gray: unknown, touchable?: boolean): void {
    if (!target) return;
    target.filters = gray ? [ColorConst.GRAY] : null;
    if (touchable !== undefined) target.touchable = touchable;
  },

  /** For cards: paper without its colour is brighter than the paper around it, so it fades as well. */
  setGrayCard(target: Target, gray: unknown): void {
    display.setGray(target, gray);
    if (target) target.alpha = gray ? 0.7 : 1;
  },

  /** Both go on until their tweens are stopped. `step` is a quarter of the floater's way up and down, in ms. */
  spinAndFloat(spinner: DisplayNode, _unused: unknown, step: number, floater?: Target): void {
    if (floater) {
      const { y } = floater;
      const motion = tween(floater, { loop: true });
      for (const next of [y - FLOAT, y, y + FLOAT, y]) motion.to({ y: next }, step);
    }
    spinner.rotation = 0;
    tween(spinner, { loop: true }).to({ rotation: 360 }, TURN_TIME);
  },

  /**
   * `step` ms from jump to jump. A node that is centred stays so at every size of its parent, and one that is shaken again,
   * or was stopped on the way, comes to rest where it was before all of it.
   */
  shake(target: Target, amplitude?: number, step?: number, rounds?: number, onDone?: () => void): void {
    if (!target) return;
    const home = homeOf(target);
    const jump = (dx: number, dy: number) => () => {
      // A later shake has taken over.
      if (shaken.get(target)?.home !== home) return;
      placeAt(target, home, dx, dy);
      shaken.set(target, { home, now: placeOf(target) });
    };
    const motion = tween(target);
    let force = amplitude || 50;
    for (let round = 0; round < (rounds || 3); round++) {
      for (const [dx, dy] of JUMPS) motion.wait(step || 20).call(jump(dx * force, dy * force));
      force = Math.max(1, force - CALMING);
    }
    motion.wait(step || 20).call(jump(0, 0));
    if (onDone) motion.call(onDone);
  },

  /** For windows that load much: percent. */
  setLoadingProgress(value: number): void {
    const view = GameGlobal.viewer.getView('CUSTOM_LOADING_VIEW') as
      | { setProgress?(value: number): void }
      | undefined;
    view?.setProgress?.(value);
  },
};
