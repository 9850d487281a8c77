/** Small helpers of everything that is shown: taps, qualities, red dots, lists, names of pictures, sizes. */
import type { Stage } from '#engine';
import { GameGlobal } from '../GameGlobal.ts';
import { display } from './ui/display.ts';
import { guide } from './ui/guide.ts';
import { lists } from './ui/lists.ts';
import { pictures } from './ui/pictures.ts';
import { quality } from './ui/quality.ts';
import { redDot } from './ui/redDot.ts';
import { taps } from './ui/taps.ts';
import { withGetters } from './withGetters.ts';

/** In points, except those of the window, which are pixels of the page. */
const sizes = {
  get stageWidth(): number {
    return GameGlobal.stage.width;
  },
  get stageHeight(): number {
    return GameGlobal.stage.height;
  },
  get stage(): Stage {
    return GameGlobal.stage;
  },
  /** Milliseconds from frame to frame. */
  get frameTime(): number {
    return 1000 / GameGlobal.stage.frameRate;
  },
  get windowWidth(): number {
    return Math.trunc(innerWidth);
  },
  get windowHeight(): number {
    return Math.trunc(innerHeight);
  },
  designWidth: 640,
  designHeight: 1136,
};

export const UIUtil = withGetters(
  { ...taps, ...quality, ...redDot, ...guide, ...lists, ...pictures, ...display },
  sizes,
);
