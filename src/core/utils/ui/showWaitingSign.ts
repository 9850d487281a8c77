import { ArtConst } from '#data/const/ArtConst';
import { FrameClip } from '#engine';
import { GameGlobal } from '../../GameGlobal.ts';
import { filled } from '../filled.ts';
import { Util } from '../Util.ts';

/** Points from the middle of the screen: tips can be read beside it. */
const BELOW_TIPS = 130;

/** It turns above all windows and takes no touches, until `Util.removeMovieClip` takes it away. */
export function showWaitingSign(): FrameClip {
  const clip = GameGlobal.stage.addChild(filled(new FrameClip(), { centerX: 0, centerY: BELOW_TIPS }));
  Util.loadMovieClip(clip, clip, ArtConst.LOADING_CLIP, () => clip.play(ArtConst.ACTION.PLAY, -1));
  return clip;
}
